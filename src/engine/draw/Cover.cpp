/*
 * Picks the picture for a mesh, the cover's own or else its material's, shifts the texture points
 * by both offsets and hands the mesh to the DrawList.
 */
#include "engine/draw/Cover.h"

void Cover::Describe(Fields& fields)
{
    fields("Sprite", sprite)("Material", material)("Offset", offset)("Blend", blend);
}

const Sprite* Cover::Picture() const
{
    return sprite || !material ? sprite.Get() : material->sprite.Get();
}

void Cover::AddMesh(DrawList& list, std::span<DrawVertex> vertices,
                    std::span<const std::uint16_t> indices) const
{
    const Vector2 moved = material ? offset + material->offset : offset;
    // Whole pictures don't count, and large numbers would cost precision.
    const Vector2 by{moved.x - std::floor(moved.x), std::ceil(moved.y) - moved.y};
    // An offset of (2.25, 0.25) becomes (0.25, 0.75). The caller's own vertices are changed, so a
    // second call with them would shift them twice.
    if (by.x != 0.f || by.y != 0.f)
        for (DrawVertex& vertex : vertices)
            vertex.texture += by;
    if (const Sprite* picture = Picture())
        list.AddMesh(*picture, vertices, indices, 0.f, blend);
    else if (Shows())
        list.AddTriangles(nullptr, vertices, indices, blend);
}
