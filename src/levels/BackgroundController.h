// A world's background, the template "Map_" + world: the far plane, which the match scrolls and tints, and nearer
// layers, which pass the faster the nearer they are.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

class PlaneRenderer;

class BackgroundController : public Component
{
public:
    // The levels of a world have tints by number. Beyond the list the plane keeps the one it has, and clouds are white.
    void InitColor(int mapColorIndex);
    Color GetColorIndex(int mapColorIndex) const;
    Color GetCloudColor(int mapColorIndex) const;
    void OnBackgroundMoving(float speed); // pictures a second; below 0 the ground comes towards the player

    float PictureHeight() const; // units of the world until the ground repeats

    void Describe(Fields& fields) override; // the names below without m_

    struct Layer
    {
        Ref<PlaneRenderer> plane;
        float pace = 1.f;              // of the match's own speed
        void Describe(Fields& fields); // "Plane", "Pace"
    };
    std::vector<Layer> m_Layers;
    std::vector<Color> m_BlendColors, m_BlendCloudColors;
    Ref<PlaneRenderer> m_BackgroundPlane;
    float m_Pace = 1.f; // what is far below passes at a part of the speed
};

// A layer that scrolls by itself, also in pauses.
class BackgroundPlane : public Component
{
public:
    void OnFrame() override;
    void Describe(Fields& fields) override;

    Ref<PlaneRenderer> m_BackgroundMesh;
    float m_BackgroundSpeed = 10.f; // pictures a second
};
