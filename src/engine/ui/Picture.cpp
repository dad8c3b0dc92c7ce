/*
 * Turns the three kinds of picture into textured rectangles or a fan of triangles. Each Paint
 * multiplies its own colour by the frame's tint, fills the shared QuadMesh and sends it to the
 * draw list. Picture chooses between a straight path, which cuts the sprite into up to nine
 * pieces, and a round one for pies; MixedPicture lays two sprites over one another, and
 * PartPicture shows a window of one. As the mesh is shared, it must be sent before the next Begin.
 */
#include "engine/ui/Picture.h"

#include "engine/ui/QuadMesh.h"

#include <array>

REGISTER_COMPONENT(Picture);
REGISTER_COMPONENT(MixedPicture);
REGISTER_COMPONENT(PartPicture);

void Graphic::Describe(Fields& fields)
{
    fields("Color", m_Color)("CatchesTouches", m_CatchesTouches);
}

void Picture::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("Sprite", m_Sprite)("Fill", m_Fill)("FillAmount", m_FillAmount)("FlipX", m_FlipX);
}

void Picture::TakeNativeSize()
{
    if (m_Sprite)
        GetObject().MakeLayout().SetSize(m_Sprite->size);
}

void Picture::Paint(DrawList& list, const ElementFrame& frame)
{
    const Color color = m_Color * frame.tint;
    if (color.a <= 0.f || frame.rect.width <= 0.f || frame.rect.height <= 0.f || m_FillAmount <= 0.f)
        return;
    // A full pie is just the rectangle, so from 1 upwards it takes the straight path, which also
    // keeps the borders. PaintRound therefore gets amounts between 0 and 1, both excluded.
    const bool round = m_Fill == Fill::Clockwise || m_Fill == Fill::CounterClockwise;
    if (round && m_FillAmount < 1.f)
        PaintRound(list, frame, color);
    else
        PaintStraight(list, frame, color);
}

namespace {
// Where the lines between the pieces run along one side: the borders keep their size, or shrink alike when
// there is no room for both.
struct Lines
{
    std::array<float, 4> place, texture;
};
// `place` is in UI units, `texture` in shares of the sprite. With length 60, natural 100 and
// borders of 40 and 40, shrink is 0.75: the places are 0, 30, 30, 60 and the texture is cut at 0,
// 0.4, 0.6, 1. The middle piece is then empty and is left out later.
Lines CutSide(float length, float natural, float first, float last)
{
    const float both = first + last, shrink = both > length ? length / both : 1.f;
    return {{0.f, first * shrink, length - last * shrink, length},
            {0.f, first / natural, 1.f - last / natural, 1.f}};
}
} // namespace

void Picture::PaintStraight(DrawList& list, const ElementFrame& frame, Color color)
{
    // A face in the frame goes before the picture's own sprite. The borders are looked up again
    // when the pointer differs from last time, not at each paint.
    const Sprite* sprite = frame.face ? frame.face : static_cast<const Sprite*>(m_Sprite);
    if (sprite != m_BordersOf) {
        m_BordersOf = sprite;
        m_Borders = sprite ? BordersOf(sprite->name) : Borders{};
    }
    const Rect& rect = frame.rect;
    const Vector2 natural = sprite ? sprite->size : Vector2{1.f, 1.f};
    const Lines columns = CutSide(rect.width, natural.x, m_Borders.left, m_Borders.right);
    const Lines rows =
        CutSide(rect.height, natural.y, m_Borders.top, m_Borders.bottom); // from the top, as pictures lie

    // What the fill amount shows, as distances from the upper left corner.
    Vector2 from, to{rect.width, rect.height};
    const float shown = std::min(m_FillAmount, 1.f);
    switch (m_Fill) {
    // With a width of 200 and a quarter shown, FromLeft keeps 0 to 50 and FromRight 150 to 200.
    // These are distances before flipping: with m_FlipX, FromLeft grows from the right edge of the
    // screen rectangle.
    case Fill::FromLeft:
        to.x *= shown;
        break;
    case Fill::FromRight:
        from.x = to.x * (1.f - shown);
        break;
    case Fill::FromTop:
        to.y *= shown;
        break;
    case Fill::FromBottom:
        from.y = to.y * (1.f - shown);
        break;
    default:
        break;
    }

    QuadMesh& mesh = QuadMesh::Begin(frame.placing);
    const bool sliced = m_Borders.Any();
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            // Without borders the first piece spans all three columns and rows, and the function
            // returns after it.
            const int right = sliced ? column + 1 : 3, below = sliced ? row + 1 : 3;
            const float x1 = columns.place[column], x2 = columns.place[right], y1 = rows.place[row],
                        y2 = rows.place[below];
            const float left = std::max(x1, from.x), end = std::min(x2, to.x);
            const float top = std::max(y1, from.y), bottom = std::min(y2, to.y);
            // Besides dropping pieces that the fill hides, this keeps `along` from dividing by
            // zero: the visible part lies within x1 to x2 and y1 to y2, so neither pair can be
            // equal here.
            if (left < end && top < bottom) {
                const auto along = [](float at, float a, float b, float ta, float tb) {
                    return ta + (tb - ta) * (at - a) / (b - a);
                };
                // The texture is cut in the same proportion as the piece, so filling uncovers the
                // sprite and doesn't squeeze it.
                const float u1 = along(left, x1, x2, columns.texture[column], columns.texture[right]);
                const float u2 = along(end, x1, x2, columns.texture[column], columns.texture[right]);
                const float v1 = along(top, y1, y2, rows.texture[row], rows.texture[below]);
                const float v2 = along(bottom, y1, y2, rows.texture[row], rows.texture[below]);
                // Flipping mirrors the place within the rectangle and gives the texture a negative
                // width, so the borders change sides along with the picture.
                const float x = m_FlipX ? rect.Right() - end : rect.x + left;
                mesh.Add({x, rect.Top() - bottom, end - left, bottom - top},
                         m_FlipX ? Rect{u2, v1, u1 - u2, v2 - v1} : Rect{u1, v1, u2 - u1, v2 - v1}, color);
            }
            if (!sliced)
                return mesh.Send(list, sprite);
        }
    }
    mesh.Send(list, sprite);
}

// A pie that begins at the middle of the upper edge, cut from the rectangle.
void Picture::PaintRound(DrawList& list, const ElementFrame& frame, Color color) const
{
    // Flipping mirrors the pie too: a clockwise one then runs the other way, and a
    // counterclockwise one runs clockwise.
    const bool backwards = (m_Fill == Fill::CounterClockwise) != m_FlipX;
    const auto corner = [&](Vector2 at) { // from (-1, -1) to (1, 1)
        const Vector2 place =
            frame.rect.Center() + Vector2{at.x * frame.rect.width, at.y * frame.rect.height} * 0.5f;
        const float u = m_FlipX ? 0.5f - at.x / 2.f : 0.5f + at.x / 2.f;
        return DrawVertex{place, {u, 0.5f - at.y / 2.f}, color};
    };
    // Eighths of the way round, each to the next corner or middle of an edge.
    static constexpr Vector2 kRound[] = {{0, 1},   {1, 1},  {1, 0},  {1, -1}, {0, -1},
                                         {-1, -1}, {-1, 0}, {-1, 1}, {0, 1}};
    // The centre comes first, so all triangles of the fan meet there. That also covers pies of
    // more than half, which aren't convex.
    std::vector<DrawVertex> corners{corner({})};
    const float angle = m_FillAmount * 2.f * kPi, eighths = m_FillAmount * 8.f;
    const auto add = [&](Vector2 at) { corners.push_back(corner({backwards ? -at.x : at.x, at.y})); };
    // An amount of 0.3 is 2.4 eighths, so the points 0, 1 and 2 are added, up to the middle of the
    // right edge. The ray's end at 108 degrees closes the pie.
    for (int i = 0; static_cast<float>(i) < eighths; ++i)
        add(kRound[i]);
    const Vector2 ray{std::sin(angle), std::cos(angle)};
    // Dividing by the larger coordinate pushes the ray out to the square's edge: (0.95, -0.31)
    // becomes about (1, -0.32).
    add(ray / std::max(std::abs(ray.x), std::abs(ray.y)));

    QuadMesh& mesh = QuadMesh::Begin(frame.placing);
    mesh.AddFan(corners);
    mesh.Send(list, m_Sprite);
}

void MixedPicture::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("First", m_First)("Second", m_Second)("MixRatio", m_MixRatio);
}

void MixedPicture::Paint(DrawList& list, const ElementFrame& frame)
{
    const float ratio = std::clamp(m_MixRatio, 0.f, 1.f);
    const auto paint = [&](const Sprite* sprite, float share) {
        const Color color = m_Color * frame.tint;
        if (!sprite || share <= 0.f)
            return;
        QuadMesh& mesh = QuadMesh::Begin(frame.placing);
        mesh.Add(frame.rect, {0.f, 0.f, 1.f, 1.f}, color.WithAlpha(color.a * share));
        mesh.Send(list, sprite);
    };
    // The first stays whole while the second comes over it and then goes from under it, so that the ground
    // never shines through.
    paint(m_First, std::min(1.f, 2.f - 2.f * ratio));
    // At a ratio of 0.25 the first has a share of 1 and the second 0.5; at 0.75 it is the first
    // that has 0.5. At either end one share is 0 and that sprite isn't drawn.
    paint(m_Second, std::min(1.f, 2.f * ratio));
}

void PartPicture::Describe(Fields& fields)
{
    Graphic::Describe(fields);
    fields("Sprite", m_Sprite)("PartFrom", m_PartFrom)("PartSize", m_PartSize);
}

void PartPicture::Paint(DrawList& list, const ElementFrame& frame)
{
    if (!m_Sprite)
        return;
    QuadMesh& mesh = QuadMesh::Begin(frame.placing);
    // m_PartFrom counts upwards but the mesh's texture downwards, hence the turn: the lowest
    // quarter, from 0 with size 0.25, begins at 0.75.
    mesh.Add(frame.rect, {m_PartFrom.x, 1.f - m_PartFrom.y - m_PartSize.y, m_PartSize.x, m_PartSize.y},
             m_Color * frame.tint);
    mesh.Send(list, m_Sprite);
}
