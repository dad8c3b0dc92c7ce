// The eye of a scene: flat, looking along z, its object in the middle of the picture. The picture is 10.8 units of the
// world wide, on every screen, and 19.2 high or more, up to 25.2, as the screen is tall.
#pragma once

#include "engine/scene/Component.h"

class Camera : public Component
{
public:
    // The first camera that is at work, or none.
    static Camera* Main();
    // What the picture shows; with no camera, the world's middle.
    static Rect View();
    static constexpr float kWidth = 10.8f, kLowest = 19.2f, kHighest = 25.2f;
    static Vector2 ViewSize();
    static float ExtraHeight() { return ViewSize().y - kLowest; }
    // For the screen: how high the picture is for its width.
    static void SetShape(float heightByWidth);
    // A point of the world in the view: (0, 0) lower left, (1, 1) upper right, and z in front of the camera.
    static Vector3 WorldToView(Vector3 point);
    static Vector3 ViewToWorld(Vector3 point);

    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override;

    // The upper edge stays where the lowest picture has it, and a taller one shows more below.
    bool m_GrowsDownwards = false;
};
