// The eye of a scene: flat, looking along z. The picture is 10.8 world units wide and, on the reference screen of
// 1080 x 1920, 19.2 high; a taller screen shows more above and below.
#pragma once

#include "engine/scene/Component.h"

class Camera : public Component
{
public:
    // The first camera that is at work, or none.
    static Camera* Main();
    // What the picture shows; with no camera, the world's middle.
    static Rect View();
    static Vector2 ViewSize();
    // A point of the world in the view: (0, 0) lower left, (1, 1) upper right, and z in front of the camera.
    static Vector3 WorldToView(Vector3 point);
    static Vector3 ViewToWorld(Vector3 point);

    void OnEnable() override;
    void OnDisable() override;
};
