/*
 * Gathers vertices and indices for one element and hands them over in one go. Begin empties the
 * one static mesh and sets the placing, Add and AddFan apply that placing at once, and the Send
 * methods pass on the result without clearing it. A second Begin therefore wipes whatever hasn't
 * been sent.
 */
#include "engine/ui/QuadMesh.h"

QuadMesh& QuadMesh::Begin(const Affine& placing)
{
    static QuadMesh mesh;
    mesh.m_Placing = placing;
    mesh.m_Vertices.clear();
    mesh.m_Indices.clear();
    return mesh;
}

void QuadMesh::Add(const Rect& target, const Rect& texture, Color upper, Color lower)
{
    const auto first = static_cast<std::uint16_t>(m_Vertices.size());
    // Indices have 16 bits. The last quad let in starts at 65000 and ends at 65003; later ones are
    // dropped silently.
    if (m_Vertices.size() > 65000)
        return;
    m_Vertices.push_back({m_Placing.Apply({target.x, target.Top()}), {texture.x, texture.y}, upper});
    m_Vertices.push_back(
        {m_Placing.Apply({target.Right(), target.Top()}), {texture.Right(), texture.y}, upper});
    m_Vertices.push_back(
        {m_Placing.Apply({target.Right(), target.y}), {texture.Right(), texture.Top()}, lower});
    m_Vertices.push_back({m_Placing.Apply({target.x, target.y}), {texture.x, texture.Top()}, lower});
    for (const int corner : {0, 1, 2, 0, 2, 3})
        m_Indices.push_back(static_cast<std::uint16_t>(first + corner));
}

void QuadMesh::AddFan(const std::vector<DrawVertex>& corners)
{
    const auto first = static_cast<std::uint16_t>(m_Vertices.size());
    for (const DrawVertex& corner : corners)
        m_Vertices.push_back({m_Placing.Apply(corner.position), corner.texture, corner.color});
    // Five corners give the triangles 0 1 2, 0 2 3 and 0 3 4; fewer than three give none.
    for (std::size_t i = 2; i < corners.size(); ++i)
        for (const std::size_t corner : {std::size_t(0), i - 1, i})
            m_Indices.push_back(static_cast<std::uint16_t>(first + corner));
}

void QuadMesh::Send(DrawList& list, const Sprite* sprite) const
{
    if (m_Indices.empty())
        return;
    if (sprite)
        list.AddMesh(*sprite, m_Vertices, m_Indices);
    else
        list.AddTriangles(nullptr, m_Vertices, m_Indices);
}

void QuadMesh::SendGlyphs(DrawList& list, const Texture* texture) const
{
    if (!m_Indices.empty())
        list.AddTriangles(texture, m_Vertices, m_Indices);
}
