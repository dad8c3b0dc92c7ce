// What one frame draws. Renderers hand in textured triangles in world units with their place in the one sorting order;
// the list sorts them and sends them to the device in as few calls as it can.
#pragma once

#include "engine/draw/Sprite.h"

#include <cstdint>
#include <span>
#include <vector>

enum class Blend { Normal, Add, Multiply };

// Where something is drawn: sorting layers first (assets/sorting_layers.json lists them, the farthest first), then the
// order within the layer, then who was handed in first.
struct SortingPlace
{
    int layer = 0;
    int order = 0;
};
// The number of a sorting layer; an unknown name is told on the log and counts as the first.
int SortingLayer(std::string_view name);

struct DrawVertex
{
    Vector2 position; // in the world
    Vector2 texture;  // 0 to 1, y downwards
    Color color;
};

class DrawList
{
public:
    // From here on things go to this place. Clipping keeps to a rectangle of the world, or to none.
    void SetPlace(SortingPlace place);
    void PushClip(const Rect& world);
    void PopClip();

    // `flash` from 0 to 1 turns the picture towards white without changing its shape.
    void Add(const Sprite& sprite, const Affine& placing, Color color = {}, float flash = 0.f, Blend blend = Blend::Normal);
    // A part of the sprite, stretched to a rectangle of the frame that `placing` gives.
    void AddPart(const Sprite& sprite, const Rect& part, const Rect& target, const Affine& placing, Color color,
                 Blend blend = Blend::Normal);
    // Without a texture they are plain colour.
    void AddTriangles(const Texture* texture, std::span<const DrawVertex> vertices, std::span<const std::uint16_t> indices,
                      Blend blend = Blend::Normal);

    // --- For the device.

    struct Batch
    {
        const Texture* texture;
        bool silhouette;
        Blend blend;
        SortingPlace place;
        int clip; // index into clips, -1 for none
        std::uint32_t firstIndex, indexCount;
    };
    void Clear();
    // Sorted, neighbours joined where they may be.
    const std::vector<Batch>& Finish();
    std::vector<DrawVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Rect> clips;

private:
    Batch& BatchFor(const Texture* texture, bool silhouette, Blend blend);
    std::vector<Batch> m_Batches;
    std::vector<std::uint32_t> m_Sorted;
    std::vector<int> m_OpenClips;
    SortingPlace m_Place;
};
