#include "engine/ui/Typeface.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/FontFile.h"

#include <map>

struct TypefaceFile
{
    using Typefaces = std::map<std::string, Typeface, std::less<>>;
    static Typefaces& All()
    {
        static Typefaces all = ReadAll();
        return all;
    }
    static Typefaces ReadAll()
    {
        Typefaces all;
        const DataNode file = DataNode::FromFile(Files::Asset("fonts.json"));
        for (const auto& [name, fonts] : file.Members())
            for (const DataNode& node : fonts.Items())
                ReadFont(all[name], node);
        return all;
    }
    static void ReadFont(Typeface& typeface, const DataNode& node)
    {
        std::string path;
        int face = 0;
        float scale = 1.f, raise = 0.f;
        Fields fields;
        fields("File", path)("Face", face)("Scale", scale)("Raise", raise);
        FieldReader reader;
        fields.Read(node, reader);
        if (auto font = FontFile::Open(path, face)) {
            static int number = 0;
            typeface.m_Members.push_back({std::move(font), scale, raise, number++});
        }
    }
};

Typeface::~Typeface() = default;

bool Typeface::IsKnown(std::string_view name)
{
    return TypefaceFile::All().contains(name);
}

Typeface& Typeface::Named(std::string_view name)
{
    auto& all = TypefaceFile::All();
    if (const auto found = all.find(name); found != all.end())
        return found->second;
    Log::Error("there is no typeface \"" + std::string(name) + "\" in assets/fonts.json");
    static Typeface none;
    return all.empty() ? none : all.begin()->second;
}

const Typeface::Letter& Typeface::Find(char32_t character)
{
    constexpr char32_t kBox = U'\u25A1';
    const auto [place, isNew] = m_Letters.try_emplace(character, Letter{character, -1, 0.f});
    Letter& letter = place->second;
    if (!isNew)
        return letter;
    for (int i = 0; i < static_cast<int>(m_Members.size()); ++i)
        if (m_Members[i].file->Has(character))
            return letter = {character, i, m_Members[i].file->Advance(character) * m_Members[i].scale};
    if (character != kBox && !IsUnseen(character))
        letter = Find(kBox);
    return letter;
}

float Typeface::Advance(char32_t character)
{
    return Find(character).advance;
}

float Typeface::Kerning(char32_t first, char32_t second)
{
    // Only Latin letters are kerned; Chinese characters keep to their squares, and digits to their columns.
    if (first > 0x17F || second > 0x17F || first <= U' ' || second <= U' ' ||
        (first >= U'0' && first <= U'9'))
        return 0.f;
    const auto [place, isNew] = m_Kernings.try_emplace(static_cast<std::uint64_t>(first) << 32 | second, 0.f);
    const Letter &a = Find(first), &b = Find(second);
    if (isNew && a.member >= 0 && a.member == b.member)
        place->second = m_Members[a.member].file->Kerning(first, second) * m_Members[a.member].scale;
    return place->second;
}

const Glyph& Typeface::GlyphOf(char32_t character, int pixels, int outline)
{
    static const Glyph none;
    const Letter& letter = Find(character);
    if (letter.member < 0)
        return none;
    const Member& member = m_Members[letter.member];
    const std::uint64_t key =
        static_cast<std::uint64_t>(letter.drawn) | static_cast<std::uint64_t>(pixels) << 21 |
        static_cast<std::uint64_t>(outline) << 35 | static_cast<std::uint64_t>(member.number) << 45;
    if (const Glyph* glyph = GlyphPages::Find(key))
        return *glyph;
    Vector2 offset;
    const Image ink = member.file->Draw(
        letter.drawn, std::max(1, static_cast<int>(std::lround(static_cast<float>(pixels) * member.scale))),
        outline, offset);
    offset.y += std::round(member.raise * static_cast<float>(pixels));
    return GlyphPages::Add(key, ink, offset);
}
