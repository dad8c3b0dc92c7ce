#include "engine/ui/FontFile.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"

#include <map>

namespace {
constexpr int kMeasuringSize = 200; // pixels: large enough for rounding not to matter
}

std::shared_ptr<FontFile> FontFile::Open(const std::string& path, int face)
{
    static std::map<std::pair<std::string, int>, std::shared_ptr<FontFile>> open;
    const auto [place, isNew] = open.try_emplace({path, face});
    if (!isNew)
        return place->second;
    if (!TTF_WasInit() && TTF_Init() != 0)
        Log::Error(std::string("texts can't be shown: ") + TTF_GetError());
    if (TTF_Font* font = TTF_OpenFontIndex(path.c_str(), kMeasuringSize, face)) {
        TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
        place->second.reset(new FontFile(font));
    } else {
        Log::Error(path + ": the font can't be read; ./play installs what is missing");
    }
    return place->second;
}

FontFile::~FontFile()
{
    if (TTF_WasInit())
        TTF_CloseFont(m_Font);
}

void FontFile::Use(int pixels, int outline)
{
    if (m_Pixels != pixels)
        TTF_SetFontSize(m_Font, pixels);
    if (m_Outline != outline)
        TTF_SetFontOutline(m_Font, outline);
    m_Pixels = pixels;
    m_Outline = outline;
}

bool FontFile::Has(char32_t character) const
{
    return TTF_GlyphIsProvided32(m_Font, character) != 0;
}

float FontFile::Advance(char32_t character)
{
    Use(kMeasuringSize, 0);
    int advance = 0;
    TTF_GlyphMetrics32(m_Font, character, nullptr, nullptr, nullptr, nullptr, &advance);
    return static_cast<float>(advance) / kMeasuringSize;
}

int FontFile::WidthOf(std::u32string_view text) const
{
    int width = 0;
    TTF_SizeUTF8(m_Font, ToUtf8(text).c_str(), &width, nullptr);
    return width;
}

// The library only kerns whole texts, so the pair is measured between two posts.
float FontFile::Kerning(char32_t first, char32_t second)
{
    Use(kMeasuringSize, 0);
    const std::u32string a(1, first), b(1, second), post = U"H";
    const int pair = WidthOf(post + a + b + post) + WidthOf(post + post);
    const int apart = WidthOf(post + a + post) + WidthOf(post + b + post);
    return static_cast<float>(pair - apart) / kMeasuringSize;
}

Image FontFile::Draw(char32_t character, int pixels, int outline, Vector2& offset)
{
    Use(pixels, outline);
    int left = 0;
    TTF_GlyphMetrics32(m_Font, character, &left, nullptr, nullptr, nullptr, nullptr);
    SDL_Surface* drawn = TTF_RenderGlyph32_Blended(m_Font, character, {255, 255, 255, 255});
    if (!drawn)
        return {};
    const auto opacity = [drawn](int x, int y) {
        const auto* row =
            static_cast<const std::uint8_t*>(drawn->pixels) + static_cast<std::ptrdiff_t>(y) * drawn->pitch;
        return static_cast<std::uint8_t>(reinterpret_cast<const std::uint32_t*>(row)[x] >> 24);
    };
    int x1 = drawn->w, x2 = 0, y1 = drawn->h, y2 = 0;
    for (int y = 0; y < drawn->h; ++y) {
        for (int x = 0; x < drawn->w; ++x) {
            if (opacity(x, y) == 0)
                continue;
            x1 = std::min(x1, x);
            x2 = std::max(x2, x + 1);
            y1 = std::min(y1, y);
            y2 = y + 1;
        }
    }
    Image ink;
    if (x1 < x2) {
        ink = Image(x2 - x1, y2 - y1);
        for (int y = y1; y < y2; ++y)
            for (int x = x1; x < x2; ++x) {
                const std::uint8_t a = opacity(x, y);
                ink.At(x - x1, y - y1) = {a, a, a, a};
            }
        // The pen starts at the left edge, or further in when the letter reaches out to the left.
        // The library counts the outline twice into the ascent, and it lies once above the letters.
        const int pen = std::max(0, -left) + outline, baseline = TTF_FontAscent(m_Font) - outline;
        offset = {static_cast<float>(x1 - pen), static_cast<float>(baseline - y2)};
    }
    SDL_FreeSurface(drawn);
    return ink;
}
