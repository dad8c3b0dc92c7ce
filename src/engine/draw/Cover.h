// What lines, trails, planes and particles are covered with: a picture of their own or that of a material,
// moved by an offset. With neither they are plain colour; with a material that has no picture yet they don't
// show.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Material.h"

struct Cover
{
    SpriteRef sprite; // goes before the material's
    Ref<Material> material;
    Vector2 offset; // in pictures, which repeat; growing, it moves them left and down
    Blend blend = Blend::Normal;

    void Describe(Fields& fields); // "Sprite", "Material", "Offset", "Blend"

    bool Shows() const { return !material || sprite || material->sprite; }
    const Sprite* Picture() const;
    Color Tint() const { return material ? material->tint : Color{}; }
    // Texture points are those of the picture; the offset is added here, the tint isn't.
    void AddMesh(DrawList& list, std::span<DrawVertex> vertices,
                 std::span<const std::uint16_t> indices) const;
};
