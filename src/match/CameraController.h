// Carries the view up the level. Its object is the rig: the borders of the playing field stand below it, and the camera
// below an object with the shaker, so that a shake moves the picture and not the field. Whatever flies along with the
// view adds GetMovement to its own place each frame.
#pragma once

#include "framework/Shaker.h"

class PlaneRenderer;

class CameraController : public Component
{
public:
    void Go() { IsMoving = true; }
    // The camera alone stands still; those who fly along go on.
    void Stop() { IsMoving = false; }
    // The way of this frame: none while the match is paused or lost.
    Vector3 GetMovement() const;
    void Shake(float force); // world units

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

    // The edges of the playing field. The in-game panel moves the left and right ones to the screen's edges, the lower
    // one keeps below what the screen shows.
    Ref<Object> m_TopBorder, m_LeftBorder, m_RightBorder, m_BottomBorder;

private:
    void PlaceBottomBorder();
    bool IsMainCamera = false; // the match's own
    bool IsMoving = true;
    float m_Speed = 0.f; // world units a second
    Vector3 m_Direction{0.f, 1.f};
    Ref<Shaker> m_Shaker;
    Shaker::Parameters m_ShakerParameters;
    Ref<PlaneRenderer> m_Background;
};
