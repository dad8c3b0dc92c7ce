/*
 * Lays out a text, fetches pictures of its letters and paints them in layers. Two caches build on
 * each other: LinesFor keeps the block of lines for the current settings and room, and Ink keeps
 * glyph pointers for that block at one pixel size. Paint calls them in this order, then lets a
 * LetterPainter collect the quads. The glyph lists run parallel to the block's letters, so a new
 * block must always lead to new ink.
 */
#include "engine/ui/Text.h"

#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/QuadMesh.h"
#include "engine/ui/Typeface.h"

REGISTER_COMPONENT(Text);

namespace {
constexpr float kCapitals = 0.73f; // their height, in ems
constexpr int kLargePixels = 28;
} // namespace

void Text::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("Text", m_Text)("Font", m_Font)("Size", m_Size)("Align", m_Align)("VerticalAlign",
                                                                             m_VerticalAlign);
    fields("Wrap", m_Wrap)("LineSpacing", m_LineSpacing)("SmallestSize", m_SmallestSize)("FitWidth",
                                                                                         m_FitWidth);
    fields("FitHeight", m_FitHeight)("LowerColor", m_LowerColor)("Outline", m_Outline)("OutlineColor",
                                                                                       m_OutlineColor);
    fields("Shadow", m_Shadow)("ShadowColor", m_ShadowColor)("Shortens", m_Shortens);
}

bool FieldTraits<FontName>::Read(const DataNode& node, FontName& value, FieldReader&)
{
    value = node.AsText();
    return node.IsText() && Typeface::IsKnown(value);
}

const TextBlock& Text::LinesFor(Vector2 room) const
{
    const bool shrinks = m_SmallestSize > 0.f && m_SmallestSize < m_Size;
    // A text that sets its own width can't also be broken at that width, so m_FitWidth turns
    // wrapping off.
    const bool wraps = m_Wrap && !m_FitWidth;
    // The room takes part only where it matters: the width if the text wraps or shrinks, the
    // height if it shrinks. Otherwise both are stored as 0, and an element that changes its size
    // doesn't cause a new layout. Any further setting that affects the layout has to be compared
    // and stored here as well.
    if (m_Setting.text != m_Text || m_Setting.font != m_Font || m_Setting.size != m_Size ||
        m_Setting.smallest != m_SmallestSize || m_Setting.spacing != m_LineSpacing ||
        m_Setting.wrap != wraps || m_Setting.width != (wraps || shrinks ? room.x : 0.f) ||
        m_Setting.height != (shrinks ? room.y : 0.f)) {
        m_Setting = {m_Text,
                     m_Font,
                     m_Size,
                     m_SmallestSize,
                     m_LineSpacing,
                     wraps || shrinks ? room.x : 0.f,
                     shrinks ? room.y : 0.f,
                     wraps};
        std::u32string characters = FromUtf8(m_Text);
        std::erase(characters, U'\r');
        Typeface& typeface = Typeface::Named(m_Font);
        m_Block = shrinks ? FitText(characters, typeface, m_SmallestSize, m_Size, m_LineSpacing, room, wraps)
                          : LayOutText(characters, typeface, m_Size, m_LineSpacing, wraps ? room.x : 0.f);
        if (m_Shortens && shrinks && !wraps)
            ShortenText(m_Block, typeface, room.x);
        // The glyph pointers belong to the old letters; clearing the key makes the next Ink fetch
        // them anew.
        m_Inking = {};
    }
    return m_Block;
}

Vector2 Text::FitSize(Vector2 size) const
{
    if (!m_FitWidth && !m_FitHeight)
        return size;
    const Vector2 extent = LinesFor(size).extent;
    return {m_FitWidth ? extent.x : size.x, m_FitHeight ? extent.y : size.y};
}

void Text::Ink(const Inking& inking) const
{
    // The key holds the generation of the glyph pages too, so the stored pointers are dropped when
    // that number changes, even if the size stays the same.
    if (m_Inking == inking)
        return;
    m_Inking = inking;
    m_Letters.clear();
    m_Outlines.clear();
    Typeface& typeface = Typeface::Named(m_Font);
    for (const TextBlock::Letter& letter : m_Block.letters) {
        m_Letters.push_back(&typeface.GlyphOf(letter.character, inking.pixels, 0));
        if (inking.outline > 0)
            m_Outlines.push_back(&typeface.GlyphOf(letter.character, inking.pixels, inking.outline));
    }
}

// Gives the start of the line's baseline, from the lower left corner of the room with y upwards.
// In a room 100 high, a block of 40 set to the middle has 30 above it; a baseline 15 below the
// block's top then lies at 100 - 30 - 15 = 55. Lines wider than the room get a negative free width
// and, when centred, stick out equally on both sides.
Vector2 Text::LineStart(int line, Vector2 room) const
{
    const TextBlock& block = LinesFor(room);
    const float freeWidth = room.x - block.lines[line].width, freeHeight = room.y - block.extent.y;
    const float left = m_Align == TextAlign::Left     ? 0.f
                       : m_Align == TextAlign::Center ? freeWidth / 2.f
                                                      : freeWidth;
    const float above = m_VerticalAlign == VerticalAlign::Top      ? 0.f
                        : m_VerticalAlign == VerticalAlign::Middle ? freeHeight / 2.f
                                                                   : freeHeight;
    return {left, room.y - above - block.Baseline(line)};
}

Rect Text::Caret(Vector2 room) const
{
    const TextBlock& block = LinesFor(room);
    const int last = static_cast<int>(block.lines.size()) - 1;
    const Vector2 start = LineStart(last, room);
    float end = 0.f;
    // If the last line holds no letters, the block's last letter belongs to an earlier line, so
    // the caret stays at the start of the line.
    if (!block.letters.empty() && block.lines[last].first < block.lines[last].end) {
        const TextBlock::Letter& letter = block.letters.back();
        end = letter.x + Typeface::Named(m_Font).Advance(letter.character) * block.size;
    }
    return {start.x + end + 2.f, start.y - block.size * 0.15f, std::max(2.f, block.size * 0.06f),
            block.size * 1.05f};
}

namespace {
// Puts the letters of one text on the list, layer by layer: shadow, outline, letters.
class LetterPainter
{
public:
    // `unit` is the side of one pixel of the letters' pictures. An exact text is put on whole pixels of the
    // screen.
    LetterPainter(DrawList& list, const Affine& placing, bool exact, float unit)
        : m_List(list), m_Placing(placing), m_Exact(exact), m_Unit(unit), m_View(Camera::View())
    {
        Begin();
    }
    // Sends what the last page has gathered. The painter holds the shared QuadMesh for as long as
    // it lives, so nothing else may call Begin before it is gone.
    ~LetterPainter() { m_Mesh->SendGlyphs(m_List, m_Page); }

    // Both colours belong to the ends of the letters' capitals, `capitals` pixels high.
    // Small Latin letters keep their exact distances instead of whole columns of pixels.
    void Add(const Glyph& glyph, Vector2 pen, bool inColumns, Color upper, Color lower, float capitals)
    {
        if (!glyph.page)
            return;
        // A mesh goes out with one texture, so a letter from another page first sends what is
        // there. For the very first letter the mesh is empty and nothing is sent.
        if (glyph.page != m_Page) {
            m_Mesh->SendGlyphs(m_List, m_Page);
            Begin();
            m_Page = glyph.page;
        }
        const Vector2 corner = (m_Exact ? OnPixels(pen, inColumns) : pen) + glyph.offset * m_Unit,
                      size = glyph.size * m_Unit;
        // Heights count from the baseline. With capitals of 20 pixels, a letter from 0 to 10 runs
        // from the lower colour to halfway between the two; what hangs below the baseline keeps
        // the lower colour.
        const auto shade = [&](float height) {
            return Lerp(lower, upper, std::clamp(height / capitals, 0.f, 1.f));
        };
        const bool even = upper == lower;
        m_Mesh->Add({corner.x, corner.y, size.x, size.y}, glyph.part,
                    even ? upper : shade(glyph.offset.y + glyph.size.y),
                    even ? upper : shade(glyph.offset.y));
    }

private:
    // Exact letters are already placed by OnPixels, so the mesh must not apply the placing a
    // second time.
    void Begin() { m_Mesh = &QuadMesh::Begin(m_Exact ? Affine{} : m_Placing); }
    // Sideways, 10.3 pixels become 11 and 10.2 become 10. Upright it rounds to the nearest row,
    // counted from the top of the view.
    Vector2 OnPixels(Vector2 pen, bool inColumns) const
    {
        const float pixels = m_List.pixelsPerUnit;
        const Vector2 world = m_Placing.Apply(pen);
        // Rather to the right: a Chinese character must not run into the digit before it.
        return {inColumns ? m_View.x + std::floor((world.x - m_View.x) * pixels + 0.75f) / pixels : world.x,
                m_View.Top() - std::round((m_View.Top() - world.y) * pixels) / pixels};
    }

    DrawList& m_List;
    Affine m_Placing;
    bool m_Exact;
    float m_Unit;
    Rect m_View;
    QuadMesh* m_Mesh = nullptr;
    const Texture* m_Page = nullptr;
};
} // namespace

void Text::Paint(DrawList& list, const ElementFrame& frame)
{
    const Color color = m_Color * frame.tint;
    if (color.a <= 0.f || m_Text.empty())
        return;
    const Vector2 room{frame.rect.width, frame.rect.height};
    const TextBlock& block = LinesFor(room);

    // Letters are drawn at the size in which they are seen. While a text grows or shrinks it keeps those that
    // it has, and gets its own when it has come to rest.
    const Affine& placing = frame.placing;
    const float scale = placing.yAxis.Length();
    const bool rests = std::abs(scale - m_LastScale) < 1e-7f;
    // A text first painted while its scale still changes has no letters to keep. It takes at least
    // the view's width over the canvas's, so that one growing from almost nothing doesn't start
    // with tiny pictures and stretch them.
    if (rests || m_InkScale == 0.f)
        m_InkScale = rests ? scale : std::max(scale, Camera::ViewSize().x / Canvas::kWidth);
    m_LastScale = scale;
    const float pixelsPerUnit = m_InkScale * list.pixelsPerUnit;
    const int pixels = std::max(1, static_cast<int>(std::lround(block.size * pixelsPerUnit)));
    const int outline =
        m_Outline > 0.f ? std::max(1, static_cast<int>(std::lround(m_Outline * pixelsPerUnit))) : 0;
    Ink({GlyphPages::Generation(), pixels, outline});

    // Whole pixels make sense only for letters drawn at their own scale and neither turned nor
    // mirrored. Otherwise the unit is chosen so that `pixels` of them make up block.size in the
    // element's frame, and the placing does the rest.
    const bool exact = scale == m_InkScale && placing.xAxis.y == 0.f && placing.yAxis.x == 0.f &&
                       placing.xAxis.x > 0.f && placing.yAxis.y > 0.f;
    LetterPainter painter(list, placing, exact,
                          exact ? 1.f / list.pixelsPerUnit : block.size / static_cast<float>(pixels));
    const float capitals = kCapitals * static_cast<float>(pixels);
    const auto layer = [&](const std::vector<const Glyph*>& glyphs, Vector2 shift, Color upper, Color lower) {
        for (int line = 0; line < static_cast<int>(block.lines.size()); ++line) {
            const Vector2 start = Vector2{frame.rect.x, frame.rect.y} + LineStart(line, room) + shift;
            // Letters are counted through the whole text, not by line: with 12 shown and lines of
            // 0 to 10 and 10 to 20, the second stops at 12. A negative count shows all.
            const int end =
                m_ShownLetters < 0 ? block.lines[line].end : std::min(m_ShownLetters, block.lines[line].end);
            for (int i = block.lines[line].first; i < end; ++i)
                painter.Add(*glyphs[i], start + Vector2{block.letters[i].x, 0.f},
                            pixels >= kLargePixels || block.letters[i].character > 0x2E80, upper, lower,
                            capitals);
        }
    };
    if (m_Shadow.x != 0.f || m_Shadow.y != 0.f) {
        // Shadow and outline take the text's alpha as a factor, so they fade along with it. The
        // shadow is cast by the outlined shapes if there are any.
        const Color shadow = m_ShadowColor.WithAlpha(m_ShadowColor.a * color.a);
        layer(outline > 0 ? m_Outlines : m_Letters, m_Shadow, shadow, shadow);
    }
    if (outline > 0) {
        const Color around = m_OutlineColor.WithAlpha(m_OutlineColor.a * color.a);
        layer(m_Outlines, {}, around, around);
    }
    // The lower colour is a factor on the text's own, not a colour in its stead.
    layer(m_Letters, {}, color, color * m_LowerColor);
}
