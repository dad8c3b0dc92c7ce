// Pictures on a canvas: a sprite stretched to its element's rectangle. Without a sprite it is plain colour. A
// sprite that assets/nine_slices.json names keeps its borders' size and stretches only what lies between
// them.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/NineSlices.h"

// How much of a picture is shown as its fill amount goes from 0 to 1.
enum class Fill
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise
};
template <>
struct FieldNames<Fill>
{
    static constexpr std::pair<std::string_view, Fill> kNames[] = {
        {"Whole", Fill::Whole},
        {"FromLeft", Fill::FromLeft},
        {"FromRight", Fill::FromRight},
        {"FromBottom", Fill::FromBottom},
        {"FromTop", Fill::FromTop},
        {"Clockwise", Fill::Clockwise},
        {"CounterClockwise", Fill::CounterClockwise}};
};

class Picture : public Graphic
{
public:
    Picture() : Graphic(true) {}
    // Gives the element the sprite's own size.
    void TakeNativeSize();
    void Paint(DrawList& list, const ElementFrame& frame) override;
    void Describe(Fields& fields) override; // the graphic's, and those below

    SpriteRef m_Sprite;
    Fill m_Fill = Fill::Whole;
    float m_FillAmount = 1.f; // what lies outside 0 to 1 counts as the nearer end
    bool m_FlipX = false;

private:
    void PaintStraight(DrawList& list, const ElementFrame& frame, Color color);
    void PaintRound(DrawList& list, const ElementFrame& frame, Color color) const;
    Borders m_Borders;
    const Sprite* m_BordersOf = nullptr; // only compared
};

// Turns one sprite into another: 0 shows the first, 1 the second.
class MixedPicture : public Graphic
{
public:
    MixedPicture() : Graphic(true) {}
    void Paint(DrawList& list, const ElementFrame& frame) override;
    void Describe(Fields& fields) override;

    SpriteRef m_First, m_Second;
    float m_MixRatio = 0.f;
};

// A part of a sprite, for pictures that grow or roll along.
class PartPicture : public Graphic
{
public:
    PartPicture() : Graphic(true) {}
    void Paint(DrawList& list, const ElementFrame& frame) override;
    void Describe(Fields& fields) override;

    SpriteRef m_Sprite;
    // Of the sprite, 0 to 1 from its lower left corner; beyond that it repeats.
    Vector2 m_PartFrom, m_PartSize{1.f, 1.f};
};
