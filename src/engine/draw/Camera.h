// The eye of a scene: flat, looking along z, its object in the middle of the picture. The picture is 10.8 by
// 19.2 units of the world.
#pragma once

#include "engine/scene/Component.h"

class Camera : public Component
{
public:
    // The first camera that is at work, or none.
    static Camera* Main();
    // What the picture shows; with no camera, the world's middle.
    static Rect View();
    static constexpr Vector2 ViewSize() { return {10.8f, 19.2f}; }
    // A point of the world in the view: (0, 0) lower left, (1, 1) upper right, and z in front of the camera.
    static Vector3 WorldToView(Vector3 point);
    static Vector3 ViewToWorld(Vector3 point);

    void OnEnable() override;
    void OnDisable() override;
};
