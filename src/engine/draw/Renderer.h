// A component that draws. The screen asks every one at work once a frame.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/scene/Component.h"

class Renderer : public Component
{
public:
    // Called with the list set to this renderer's place.
    virtual void Draw(DrawList& list) = 0;

    void SetSorting(std::string_view layer, int order);
    void SetSortingLayer(std::string_view layer);
    void SetSortingOrder(int order) { m_Place.order = order; }
    void SetPlace(SortingPlace place) { m_Place = place; }
    SortingPlace Place() const { return m_Place; }

    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // "SortingLayer", "SortingOrder"

    // All at work, in the order in which they came to it, but for those below a window.
    static void DrawAll(DrawList& list);

    // --- For windows on canvases (WorldWindow): they draw what is below them in their own turn.

    static void AddWindow(const Object& window);
    static void RemoveWindow(const Object& window);
    // All at this one place of the sorting order; among themselves they keep theirs.
    static void DrawBelow(const Object& window, DrawList& list, SortingPlace place);

protected:
    SortingPlace m_Place{SortingLayer("Default"), 0};
};

// A picture in the world.
class SpriteRenderer : public Renderer
{
public:
    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // "Sprite", "Color", "FlipX", "Flash", "Blend"

    SpriteRef m_Sprite;
    Color m_Color;
    bool m_FlipX = false;
    float m_Flash = 0.f; // 0 to 1
    Blend m_Blend = Blend::Normal;
};
