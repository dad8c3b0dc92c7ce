// Rectangles of one element on their way to the draw list, all with one texture.
#pragma once

#include "engine/draw/DrawList.h"

#include <vector>

class QuadMesh
{
public:
    // One is shared by all who paint: its memory stays warm.
    static QuadMesh& Begin(const Affine& placing);

    // `target` in the element's frame; `texture` in the sprite or texture, 0 to 1, with y downwards.
    void Add(const Rect& target, const Rect& texture, Color color) { Add(target, texture, color, color); }
    void Add(const Rect& target, const Rect& texture, Color upper, Color lower);
    // Corners in order around a convex shape.
    void AddFan(const std::vector<DrawVertex>& corners);
    // Without a picture they are plain colour.
    void Send(DrawList& list, const Sprite* sprite) const;
    void SendGlyphs(DrawList& list, const Texture* texture) const;

private:
    Affine m_Placing;
    std::vector<DrawVertex> m_Vertices;
    std::vector<std::uint16_t> m_Indices;
};
