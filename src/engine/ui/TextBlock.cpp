#include "engine/ui/TextBlock.h"

#include "engine/ui/Typeface.h"

namespace {
bool IsSpace(char32_t c)
{
    return c == U' ' || c == U'\t' || c == 0x3000;
}

bool IsChinese(char32_t c)
{
    return c >= 0x2E80 && c < 0xFFE0;
}

bool IsOneOf(char32_t c, std::u32string_view list)
{
    return list.find(c) != std::u32string_view::npos;
}

// Whether a line may end between these two.
bool MayBreak(char32_t before, char32_t after)
{
    if (IsSpace(after))
        return false;
    if (IsSpace(before))
        return true;
    if (IsOneOf(
            after,
            U",.:;!?)]}%\u2019\u201D\u2026\u3001\u3002\u3009\u300B\u300D\u300F\u3011\uFF01\uFF05\uFF09\uFF0C"
            U"\uFF0E\uFF1A\uFF1B\uFF1F\uFF5E") ||
        IsOneOf(before, U"([{\u2018\u201C\u3008\u300A\u300C\u300E\u3010\uFF08"))
        return false;
    return IsChinese(before) || IsChinese(after) || before == U'-';
}

class Setter
{
public:
    Setter(std::u32string_view text, Typeface& typeface, float size, float width)
        : m_Text(text), m_Typeface(typeface), m_Size(size), m_Width(width)
    {
        m_Block.letters.reserve(text.size());
    }

    TextBlock Run()
    {
        for (std::size_t i = 0; i < m_Text.size();) {
            const char32_t c = m_Text[i];
            if (c == U'\n') {
                EndLine(m_Block.letters.size());
                m_MayBreak = 0;
                ++i;
                continue;
            }
            const std::size_t count = m_Block.letters.size();
            const bool first = count == m_LineStart;
            const float advance = m_Typeface.Advance(c) * m_Size;
            const float kerning =
                first ? 0.f : m_Typeface.Kerning(m_Block.letters.back().character, c) * m_Size;
            if (!first && MayBreak(m_Block.letters.back().character, c))
                m_MayBreak = count;
            if (m_Width > 0.f && !first && !IsSpace(c) && m_Pen + kerning + advance > m_Width + 0.01f) {
                // Back to where the line may end; a word longer than a line ends anywhere.
                const std::size_t taken = m_MayBreak > m_LineStart ? count - m_MayBreak : 0;
                i -= taken;
                m_Block.letters.resize(count - taken);
                EndLine(m_Block.letters.size());
                continue;
            }
            m_Block.letters.push_back({c, m_Pen + kerning});
            m_Pen += kerning + advance;
            ++i;
        }
        EndLine(m_Block.letters.size());
        return std::move(m_Block);
    }

private:
    void EndLine(std::size_t end)
    {
        std::size_t last = end; // spaces at the end take no room
        while (last > m_LineStart && IsSpace(m_Block.letters[last - 1].character))
            --last;
        const float width = last == m_LineStart
                                ? 0.f
                                : m_Block.letters[last - 1].x +
                                      m_Typeface.Advance(m_Block.letters[last - 1].character) * m_Size;
        m_Block.lines.push_back({static_cast<int>(m_LineStart), static_cast<int>(end), width});
        m_Block.extent.x = std::max(m_Block.extent.x, width);
        m_LineStart = end;
        m_Pen = 0.f;
    }

    std::u32string_view m_Text;
    Typeface& m_Typeface;
    float m_Size, m_Width, m_Pen = 0.f;
    std::size_t m_LineStart = 0, m_MayBreak = 0; // letters
    TextBlock m_Block;
};
} // namespace

float TextBlock::Baseline(int line) const
{
    return size * (Typeface::kLineHeight / 2.f + Typeface::kMiddle) + lineStep * static_cast<float>(line);
}

TextBlock LayOutText(std::u32string_view text, Typeface& typeface, float size, float spacing, float width)
{
    TextBlock block = Setter(text, typeface, size, width).Run();
    block.size = size;
    block.lineStep = size * Typeface::kLineHeight * spacing;
    block.extent.y =
        size * Typeface::kLineHeight + block.lineStep * static_cast<float>(block.lines.size() - 1);
    return block;
}

TextBlock FitText(std::u32string_view text, Typeface& typeface, float least, float most, float spacing,
                  Vector2 room, bool wrap)
{
    const auto layOut = [&](float size) {
        return LayOutText(text, typeface, size, spacing, wrap ? room.x : 0.f);
    };
    const auto fits = [room](const TextBlock& block) {
        // A single line may reach into the room that it leaves above and below its letters.
        const float height = block.lines.size() == 1 ? block.size : block.extent.y;
        return block.extent.x <= room.x + 0.01f && height <= room.y + 0.01f;
    };
    TextBlock best = layOut(most);
    if (fits(best) || least >= most)
        return best;
    int low = static_cast<int>(std::ceil(least)), high = static_cast<int>(std::ceil(most)) - 1;
    best = layOut(static_cast<float>(low));
    while (low < high) {
        const int middle = (low + high + 1) / 2;
        TextBlock tried = layOut(static_cast<float>(middle));
        if (fits(tried)) {
            best = std::move(tried);
            low = middle;
        } else {
            high = middle - 1;
        }
    }
    return best;
}

void ShortenText(TextBlock& block, Typeface& typeface, float width)
{
    constexpr char32_t kEllipsis = U'\u2026';
    if (block.lines.size() != 1 || block.extent.x <= width + 0.01f)
        return;
    std::vector<TextBlock::Letter>& letters = block.letters;
    const float dots = typeface.Advance(kEllipsis) * block.size;
    float end = block.extent.x;
    while (!letters.empty() && (end + dots > width || IsSpace(letters.back().character))) {
        end = letters.back().x;
        letters.pop_back();
    }
    letters.push_back({kEllipsis, end});
    block.lines.front() = {0, static_cast<int>(letters.size()), end + dots};
    block.extent.x = end + dots;
}
