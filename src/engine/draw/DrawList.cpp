/*
 * Collects sprites and meshes as triangles and turns them into batches for the device. The Add
 * methods append to m_Vertices and m_Indices, divided into pieces that share texture, blend, clip
 * and place. Finish then drops the pieces outside the view or their clip, sorts the rest by layer
 * and order, joins those that can go in one call and writes the result to vertices, indices and
 * batches. A clip holds for what is added between PushClip and PopClip, and Clear empties the list
 * for a new picture.
 */
#include "engine/draw/DrawList.h"

#include "engine/draw/RepeatMesh.h"

namespace {

constexpr float kUnit = 1.f / 100.f; // of the picture, in the world
// How far back a piece looks for others like it, and how closely it looks at what is in its way.
constexpr int kGroupsBack = 24, kPiecesBack = 24;

constexpr std::uint16_t kQuad[] = {0, 1, 2, 0, 2, 3};

// Added light covers nothing: it has colour and no opacity.
Pixel InkFor(Pixel color, Blend blend)
{
    if (blend == Blend::Add)
        color.a = 0;
    return color;
}

bool Meet(const Rect& a, const Rect& b)
{
    // Edges that only touch don't count, so neighbouring tiles are not in each other's way.
    return a.x < b.Right() && b.x < a.Right() && a.y < b.Top() && b.y < a.Top();
}
Rect Union(const Rect& a, const Rect& b)
{
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.Right(), b.Right()) - x, std::max(a.Top(), b.Top()) - y};
}

Rect SpriteFrame(const Sprite& sprite)
{
    // A sprite of 200 by 100 with its pivot at (0.5, 0.5) gives the frame -1, -0.5, 2, 1.
    const Vector2 size = sprite.size * kUnit;
    return {-size.x * sprite.pivot.x, -size.y * sprite.pivot.y, size.x, size.y};
}

// Below each texture the device keeps it once more in white, when somebody asks for it: so a flash takes no
// call of its own.
Rect WhitePart(const Sprite& sprite)
{
    Rect part = sprite.part;
    part.y += DrawList::kWhite;
    return part;
}

void SetQuad(DrawVertex* corners, const Rect& frame, const Affine& placing, const Rect& part, Pixel ink)
{
    const Vector2 right = placing.xAxis * frame.width, up = placing.yAxis * frame.height;
    const Vector2 lowerLeft = placing.Apply({frame.x, frame.y});
    // World y goes up and texture y goes down, so the lower corners get the part's Top, its larger
    // y.
    corners[0] = {lowerLeft, {part.x, part.Top()}, ink};
    corners[1] = {lowerLeft + right, {part.Right(), part.Top()}, ink};
    corners[2] = {lowerLeft + right + up, {part.Right(), part.y}, ink};
    corners[3] = {lowerLeft + up, {part.x, part.y}, ink};
}

} // namespace

void DrawList::PushClip(const Rect& world)
{
    // Clips stay in the list after PopClip, since pieces refer to them by number until Clear.
    clips.push_back(m_OpenClips.empty() ? world : clips[m_OpenClips.back()].Common(world));
    m_OpenClips.push_back(static_cast<int>(clips.size()) - 1);
}

void DrawList::PopClip()
{
    m_OpenClips.pop_back();
}

void DrawList::FadeSince(std::size_t mark, float opacity)
{
    // Colours are already multiplied by their opacity, so all four parts fade alike. Adding 0.5
    // rounds: 201 at 0.5 gives 101. The opacity must be from 0 to 1, or the result may not fit a
    // byte.
    const auto fade = [opacity](std::uint8_t part) {
        return static_cast<std::uint8_t>(static_cast<float>(part) * opacity + 0.5f);
    };
    for (std::size_t i = mark; i < m_Vertices.size(); ++i) {
        const Pixel ink = m_Vertices[i].color;
        m_Vertices[i].color = {fade(ink.r), fade(ink.g), fade(ink.b), fade(ink.a)};
    }
}

bool DrawList::Piece::GoesWith(const Piece& other) const
{
    return texture == other.texture && multiply == other.multiply && clip == other.clip;
}

// Returns the last piece when the new triangles fit it, otherwise starts one. Only the last can
// grow, so each piece's vertices and indices lie in one unbroken run. The reference holds until
// another piece is added.
DrawList::Piece& DrawList::PieceFor(const Texture* texture, Blend blend)
{
    const auto vertex = static_cast<std::uint32_t>(m_Vertices.size()),
               index = static_cast<std::uint32_t>(m_Indices.size());
    const Piece piece{const_cast<Texture*>(texture),
                      blend == Blend::Multiply,
                      false,
                      m_OpenClips.empty() ? -1 : m_OpenClips.back(),
                      m_Place,
                      vertex,
                      index,
                      vertex,
                      index,
                      {},
                      -1};
    if (m_Pieces.empty() || !m_Pieces.back().GoesWith(piece) || !(m_Pieces.back().place == m_Place))
        m_Pieces.push_back(piece);
    return m_Pieces.back();
}

DrawVertex* DrawList::AddQuad(const Texture* texture, Blend blend)
{
    Piece& piece = PieceFor(texture, blend);
    const std::uint32_t first = piece.endVertex;
    m_Vertices.resize(first + 4u);
    for (const std::uint32_t corner : kQuad)
        m_Indices.push_back(first + corner);
    piece.endVertex += 4;
    piece.endIndex += 6;
    // The corners must be filled at once: the next thing added may move the vector's memory.
    return &m_Vertices[first];
}

void DrawList::Add(const Sprite& sprite, const Affine& placing, Color color, float flash, Blend blend)
{
    const Texture* texture = sprite.texture;
    if (!texture)
        return;
    const Rect frame = SpriteFrame(sprite);
    SetQuad(AddQuad(texture, blend), frame, placing, sprite.part, InkFor(color, blend));
    if (flash > 0.f) {
        // The white copy goes over the sprite, as strong as the flash. It lands in the same piece,
        // because GoesWith doesn't compare usesWhite, and so needs no call of its own.
        SetQuad(AddQuad(texture, blend), frame, placing, WhitePart(sprite),
                InkFor(Color{1.f, 1.f, 1.f, color.a * std::min(flash, 1.f)}, blend));
        m_Pieces.back().usesWhite = true;
    }
}

void DrawList::AddMesh(const Sprite& sprite, std::span<const DrawVertex> corners,
                       std::span<const std::uint16_t> order, float flash, Blend blend)
{
    const Texture* texture = sprite.texture;
    if (!texture)
        return;
    AddTo(texture, sprite.part, corners, order, blend);
    if (flash > 0.f) {
        std::vector<DrawVertex> white(corners.begin(), corners.end());
        for (DrawVertex& vertex : white)
            vertex.color = Color{1.f, 1.f, 1.f, vertex.color.a / 255.f * std::min(flash, 1.f)};
        AddTo(texture, WhitePart(sprite), white, order, blend);
        m_Pieces.back().usesWhite = true;
    }
}

void DrawList::AddTriangles(const Texture* texture, std::span<const DrawVertex> corners,
                            std::span<const std::uint16_t> order, Blend blend)
{
    AddTo(texture, {0.f, 0.f, 1.f, 1.f}, corners, order, blend);
}

void DrawList::AddTo(const Texture* texture, const Rect& part, std::span<const DrawVertex> corners,
                     std::span<const std::uint16_t> order, Blend blend)
{
    // These stand outside the block because corners and order may point into them until the end of
    // the method.
    std::vector<DrawVertex> repeated;
    std::vector<std::uint16_t> repeatedOrder;
    if (texture && RepeatsPicture(corners)) {
        RepeatMesh(corners, order, repeated, repeatedOrder);
        corners = repeated;
        order = repeatedOrder;
    }
    Piece& piece = PieceFor(texture, blend);
    const std::uint32_t first = piece.endVertex;
    // Goes from a place in the picture to one on the texture: in a part that starts at 0.5 and is
    // 0.25 wide, 0.4 becomes 0.6.
    for (const DrawVertex& corner : corners) {
        // The device takes nothing beyond the picture, and sums of floats end up there.
        const Vector2 at{std::clamp(corner.texture.x, 0.f, 1.f), std::clamp(corner.texture.y, 0.f, 1.f)};
        m_Vertices.push_back({corner.position,
                              {part.x + at.x * part.width, part.y + at.y * part.height},
                              InkFor(corner.color, blend)});
    }
    for (const std::uint32_t corner : order)
        m_Indices.push_back(first + corner);
    piece.endVertex = static_cast<std::uint32_t>(m_Vertices.size());
    piece.endIndex = static_cast<std::uint32_t>(m_Indices.size());
}

void DrawList::Clear()
{
    vertices.clear();
    indices.clear();
    batches.clear();
    clips.clear();
    m_Vertices.clear();
    m_Indices.clear();
    m_Pieces.clear();
    m_OpenClips.clear();
    m_Place = {};
}

void DrawList::SortPieces(const Rect& view)
{
    m_Sorted.clear();
    for (std::size_t i = 0; i < m_Pieces.size(); ++i) {
        Piece& piece = m_Pieces[i];
        // A piece without vertices keeps these reversed limits, meets nothing and so drops out
        // below.
        Vector2 low{1e30f, 1e30f}, high{-1e30f, -1e30f};
        for (std::uint32_t v = piece.firstVertex; v < piece.endVertex; ++v) {
            const Vector2 at = m_Vertices[v].position;
            low = {std::min(low.x, at.x), std::min(low.y, at.y)};
            high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        }
        piece.bounds = {low.x, low.y, high.x - low.x, high.y - low.y};
        const bool seen =
            Meet(piece.bounds, view) && (piece.clip < 0 || Meet(piece.bounds, clips[piece.clip]));
        constexpr int kMiddle = 1 << 23;
        const auto order =
            static_cast<std::uint64_t>(std::clamp(piece.place.order, -kMiddle, kMiddle - 1) + kMiddle);
        // The layer takes the top 8 bits, the order the next 24 and the piece's number the lower
        // 32, so pieces of equal place stay in the order they were added. An order of -1 becomes
        // 8388607, just before 0 at 8388608; orders outside the range are clamped.
        if (seen)
            m_Sorted.push_back(static_cast<std::uint64_t>(piece.place.layer.value) << 56 | order << 32 | i);
    }
    if (!std::is_sorted(m_Sorted.begin(), m_Sorted.end()))
        std::sort(m_Sorted.begin(), m_Sorted.end());
}

bool DrawList::Overlaps(const Group& group, const Rect& bounds) const
{
    if (!Meet(group.bounds, bounds))
        return false;
    // A long group isn't searched but counts as being in the way: that may cost a call, but not
    // the right order.
    if (group.count > kPiecesBack)
        return true;
    for (int i = group.first; i >= 0; i = m_Pieces[i].next)
        if (Meet(m_Pieces[i].bounds, bounds))
            return true;
    return false;
}

// Takes the pieces from back to front and puts each in the newest group it matches, unless a group
// on the way there overlaps it, since it would then be drawn too early. With A, B, A, the second A
// joins the first if it doesn't meet B, which gives two groups, and otherwise three.
void DrawList::JoinPieces()
{
    m_Groups.clear();
    for (const std::uint64_t sorted : m_Sorted) {
        const int number = static_cast<int>(sorted & 0xffffffffu);
        Piece& piece = m_Pieces[number];
        // Cuts links left by an earlier Finish; -1 ends the chain.
        piece.next = -1;
        const int oldest = std::max(0, static_cast<int>(m_Groups.size()) - kGroupsBack);
        int home = -1;
        for (int g = static_cast<int>(m_Groups.size()) - 1; g >= oldest && home < 0; --g) {
            // This test comes before the overlap: a piece is added at its group's end, so it may
            // lie over the group's own pieces.
            if (m_Pieces[m_Groups[g].first].GoesWith(piece))
                home = g;
            else if (Overlaps(m_Groups[g], piece.bounds))
                break;
        }
        if (home < 0) {
            m_Groups.push_back({number, number, 1, piece.bounds});
            continue;
        }
        Group& group = m_Groups[home];
        m_Pieces[group.last].next = number;
        group.last = number;
        ++group.count;
        group.bounds = Union(group.bounds, piece.bounds);
    }
}

void DrawList::Finish(const Rect& view)
{
    SortPieces(view);
    JoinPieces();
    vertices.clear();
    indices.clear();
    batches.clear();
    vertices.reserve(m_Vertices.size());
    indices.reserve(m_Indices.size());
    for (const Group& group : m_Groups) {
        const Piece& like = m_Pieces[group.first];
        Batch batch{like.texture,
                    like.multiply,
                    false,
                    like.clip,
                    static_cast<std::uint32_t>(vertices.size()),
                    0,
                    static_cast<std::uint32_t>(indices.size()),
                    0};
        for (int i = group.first; i >= 0; i = m_Pieces[i].next) {
            const Piece& piece = m_Pieces[i];
            batch.usesWhite |= piece.usesWhite;
            // Indices counted from the start of m_Vertices and now count from the batch's start.
            // With the batch at 100, 108 vertices so far and a piece from 40, moved is 8 - 40 =
            // -32, and index 41 becomes 9. It must be worked out before the insert, which changes
            // the size.
            const int moved =
                static_cast<int>(vertices.size() - batch.firstVertex) - static_cast<int>(piece.firstVertex);
            vertices.insert(vertices.end(), m_Vertices.begin() + piece.firstVertex,
                            m_Vertices.begin() + piece.endVertex);
            for (std::uint32_t index = piece.firstIndex; index < piece.endIndex; ++index)
                indices.push_back(static_cast<int>(m_Indices[index]) + moved);
        }
        batch.vertexCount = static_cast<std::uint32_t>(vertices.size()) - batch.firstVertex;
        batch.indexCount = static_cast<std::uint32_t>(indices.size()) - batch.firstIndex;
        batches.push_back(batch);
    }
}
