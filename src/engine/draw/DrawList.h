// What one frame draws. Renderers hand in textured triangles in world units with their place in the one
// sorting order; the list sorts them and joins them into as few calls to the device as it can. Things that
// don't overlap may swap places for that, so ships with texts and flashes between them still share a call.
#pragma once

#include "engine/draw/Sprite.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

enum class Blend
{
    Normal,
    Add,
    Multiply
};

template <>
struct FieldNames<Blend>
{
    static constexpr std::pair<std::string_view, Blend> kNames[] = {
        {"Normal", Blend::Normal}, {"Add", Blend::Add}, {"Multiply", Blend::Multiply}};
};

// The number of a sorting layer; in data files its name.
struct LayerNumber
{
    int value = 0;
    constexpr LayerNumber(int number = 0) : value(number) {}
    constexpr operator int() const { return value; }
};

// Where something is drawn: sorting layers first (assets/sorting_layers.json lists them, the farthest first),
// then the order within the layer, then who was handed in first.
struct SortingPlace
{
    LayerNumber layer;
    int order = 0;
    constexpr bool operator==(const SortingPlace& o) const
    {
        return layer.value == o.layer.value && order == o.order;
    }
};
// An unknown name is told on the log and counts as "Default".
LayerNumber SortingLayer(std::string_view name);

template <>
struct FieldTraits<LayerNumber> : PlainFieldTraits<LayerNumber>
{
    static std::string Expects() { return "a name from assets/sorting_layers.json"; }
    static bool Read(const DataNode& node, LayerNumber& value, FieldReader& reader);
};

struct DrawVertex
{
    Vector2 position; // in the world
    Vector2 texture;  // 0 to 1, y downwards; beyond that the picture repeats
    Pixel color;      // made from any Color
};

class DrawList
{
public:
    // Of the picture that is being made, for those who draw letters and lines at exactly its size.
    float pixelsPerUnit = 100.f; // of the world

    // From here on things go to this place.
    void SetPlace(SortingPlace place) { m_Place = place; }
    // Until the matching PopClip only what lies in the rectangle of the world is drawn; inner ones narrow
    // outer ones.
    void PushClip(const Rect& world);
    void PopClip();
    // How much was handed in so far; later, all that came since can be made transparent together.
    std::size_t Mark() const { return m_Vertices.size(); }
    void FadeSince(std::size_t mark, float opacity);

    // With its pivot at the placing's origin, at its natural size: 100 of its units are one of the placing's.
    // `flash` from 0 to 1 turns the picture towards white without changing its shape.
    void Add(const Sprite& sprite, const Affine& placing, Color color = {}, float flash = 0.f,
             Blend blend = Blend::Normal);
    // Every three indices are a triangle; texture points are those of the sprite or of the whole texture.
    // Without a texture they are plain colour.
    void AddMesh(const Sprite& sprite, std::span<const DrawVertex> vertices,
                 std::span<const std::uint16_t> indices, float flash = 0.f, Blend blend = Blend::Normal);
    void AddTriangles(const Texture* texture, std::span<const DrawVertex> vertices,
                      std::span<const std::uint16_t> indices, Blend blend = Blend::Normal);

    // --- For the device.

    static constexpr float kWhite = 2.f;

    struct Batch
    {
        Texture* texture;
        bool multiply;  // "Normal" and "Add" go together
        bool usesWhite; // some texture points lie kWhite lower: there the same picture is all white
        int clip;       // index into clips, -1 for none
        std::uint32_t firstVertex, vertexCount;
        std::uint32_t firstIndex, indexCount; // they count from the first vertex
    };
    void Clear();
    // Sorts and joins. What lies outside `view` is left out.
    void Finish(const Rect& view);
    std::vector<DrawVertex> vertices;
    std::vector<int> indices;
    std::vector<Batch> batches;
    std::vector<Rect> clips;

private:
    // Handed in one after the other with everything the same.
    struct Piece
    {
        Texture* texture;
        bool multiply, usesWhite;
        int clip;
        SortingPlace place;
        std::uint32_t firstVertex, firstIndex, endVertex, endIndex;
        Rect bounds;
        int next; // in its batch
        bool GoesWith(const Piece& other) const;
    };
    struct Group
    {
        int first, last, count;
        Rect bounds;
    };
    Piece& PieceFor(const Texture* texture, Blend blend);
    DrawVertex* AddQuad(const Texture* texture, Blend blend);
    void AddTo(const Texture* texture, const Rect& part, std::span<const DrawVertex> corners,
               std::span<const std::uint16_t> order, Blend blend);
    void SortPieces(const Rect& view);
    void JoinPieces();
    bool Overlaps(const Group& group, const Rect& bounds) const;

    std::vector<DrawVertex> m_Vertices;
    std::vector<std::uint32_t> m_Indices;
    std::vector<Piece> m_Pieces;
    std::vector<std::uint64_t> m_Sorted; // place and number of a piece
    std::vector<Group> m_Groups;
    std::vector<int> m_OpenClips;
    SortingPlace m_Place;
};
