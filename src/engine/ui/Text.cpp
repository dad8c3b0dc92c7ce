#include "engine/ui/Text.h"

#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/QuadMesh.h"
#include "engine/ui/Typeface.h"

REGISTER_COMPONENT(Text);

namespace {
constexpr float kCapitals = 0.73f; // their height, in ems
} // namespace

void Text::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("Text", m_Text)("Font", m_Font)("Size", m_Size)("Align", m_Align)("VerticalAlign", m_VerticalAlign);
    fields("Wrap", m_Wrap)("LineSpacing", m_LineSpacing)("SmallestSize", m_SmallestSize)("FitWidth", m_FitWidth);
    fields("FitHeight", m_FitHeight)("LowerColor", m_LowerColor)("Outline", m_Outline)("OutlineColor", m_OutlineColor);
    fields("Shadow", m_Shadow)("ShadowColor", m_ShadowColor);
}

const TextBlock& Text::LinesFor(Vector2 room) const
{
    const bool shrinks = m_SmallestSize > 0.f && m_SmallestSize < m_Size;
    const bool wraps = m_Wrap && !m_FitWidth;
    if (m_Setting.text != m_Text || m_Setting.font != m_Font || m_Setting.size != m_Size ||
        m_Setting.smallest != m_SmallestSize || m_Setting.spacing != m_LineSpacing || m_Setting.wrap != wraps ||
        m_Setting.width != (wraps || shrinks ? room.x : 0.f) || m_Setting.height != (shrinks ? room.y : 0.f)) {
        m_Setting = {m_Text, m_Font, m_Size, m_SmallestSize, m_LineSpacing, wraps || shrinks ? room.x : 0.f,
                     shrinks ? room.y : 0.f, wraps};
        std::u32string characters = FromUtf8(m_Text);
        std::erase(characters, U'\r');
        Typeface& typeface = Typeface::Named(m_Font);
        m_Block = shrinks ? FitText(characters, typeface, m_SmallestSize, m_Size, m_LineSpacing, room, wraps)
                          : LayOutText(characters, typeface, m_Size, m_LineSpacing, wraps ? room.x : 0.f);
        m_Inking = {};
    }
    return m_Block;
}

Vector2 Text::NaturalSize() const
{
    return LayOutText(FromUtf8(m_Text), Typeface::Named(m_Font), m_Size, m_LineSpacing, 0.f).extent;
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

void Text::Paint(DrawList& list, const ElementFrame& frame)
{
    const Color color = m_Color * frame.tint;
    if (color.a <= 0.f || m_Text.empty())
        return;
    const TextBlock& block = LinesFor({frame.rect.width, frame.rect.height});

    // Letters are drawn at the size in which they are seen. While a text grows or shrinks it keeps those that it has,
    // and gets its own when it has come to rest.
    const float scale = frame.placing.yAxis.Length(), canvasScale = Camera::ViewSize().x / Canvas::kWidth;
    const bool rests = std::abs(scale - m_LastScale) < 1e-7f;
    if (rests || m_InkScale == 0.f)
        m_InkScale = rests ? scale : std::max(scale, canvasScale);
    m_LastScale = scale;
    const float pixelsPerUnit = m_InkScale * list.pixelsPerUnit;
    const int pixels = std::max(1, static_cast<int>(std::lround(block.size * pixelsPerUnit)));
    const int outline = m_Outline > 0.f ? std::max(1, static_cast<int>(std::lround(m_Outline * pixelsPerUnit))) : 0;
    Ink({GlyphPages::Generation(), pixels, outline});

    // An upright text at rest is put on whole pixels, each of its own on one of the screen.
    const Affine& placing = frame.placing;
    const bool exact = scale == m_InkScale && placing.xAxis.y == 0.f && placing.xAxis.x > 0.f && placing.yAxis.x == 0.f &&
                       placing.yAxis.y > 0.f;
    const Rect view = Camera::View();
    const float toPixels = list.pixelsPerUnit;
    const auto onPixels = [&](Vector2 pen) {
        const Vector2 world = placing.Apply(pen);
        return Vector2{view.x + std::round((world.x - view.x) * toPixels) / toPixels,
                       view.Top() - std::round((view.Top() - world.y) * toPixels) / toPixels};
    };
    const float unit = exact ? 1.f / toPixels : block.size / static_cast<float>(pixels); // of one pixel of ink

    const Vector2 room{frame.rect.width, frame.rect.height};
    const float free = room.y - block.extent.y;
    const float top = frame.rect.Top() - (m_VerticalAlign == VerticalAlign::Top      ? 0.f
                                          : m_VerticalAlign == VerticalAlign::Middle ? free / 2.f
                                                                                     : free);
    QuadMesh* mesh = &QuadMesh::Begin(exact ? Affine{} : placing);
    const Texture* page = nullptr;
    const auto layer = [&](const std::vector<const Glyph*>& glyphs, Vector2 shift, Color upper, Color lower) {
        const bool shaded = !(upper == lower);
        for (int l = 0; l < static_cast<int>(block.lines.size()); ++l) {
            const TextBlock::Line& line = block.lines[l];
            const float left = frame.rect.x + (m_Align == TextAlign::Left     ? 0.f
                                               : m_Align == TextAlign::Center ? (room.x - line.width) / 2.f
                                                                              : room.x - line.width);
            for (int i = line.first; i < line.end; ++i) {
                const Glyph& glyph = *glyphs[i];
                if (!glyph.page)
                    continue;
                if (glyph.page != page) {
                    mesh->SendGlyphs(list, page);
                    mesh = &QuadMesh::Begin(exact ? Affine{} : placing);
                    page = glyph.page;
                }
                Vector2 pen = Vector2{left + block.letters[i].x, top - block.Baseline(l)} + shift;
                if (exact)
                    pen = onPixels(pen);
                const Vector2 corner = pen + glyph.offset * unit, size = glyph.size * unit;
                const auto shade = [&](float pixelsUp) {
                    const float height = pixelsUp / (kCapitals * static_cast<float>(pixels));
                    return Lerp(lower, upper, std::clamp(height, 0.f, 1.f));
                };
                mesh->Add({corner.x, corner.y, size.x, size.y}, glyph.part,
                          shaded ? shade(glyph.offset.y + glyph.size.y) : upper, shaded ? shade(glyph.offset.y) : upper);
            }
        }
    };
    const auto& shape = outline > 0 ? m_Outlines : m_Letters;
    if (m_Shadow.x != 0.f || m_Shadow.y != 0.f)
        layer(shape, m_Shadow, m_ShadowColor.WithAlpha(m_ShadowColor.a * color.a), m_ShadowColor.WithAlpha(m_ShadowColor.a * color.a));
    if (outline > 0)
        layer(shape, {}, m_OutlineColor.WithAlpha(m_OutlineColor.a * color.a), m_OutlineColor.WithAlpha(m_OutlineColor.a * color.a));
    layer(m_Letters, {}, color, color * m_LowerColor);
    mesh->SendGlyphs(list, page);
}
