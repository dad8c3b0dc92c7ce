// The world behind a match: its background, tinted for the level, drifting clouds, and the thick ones that hide the
// change to another world. At the start, and before a boss, it rushes by; when a boss comes, the sky darkens. A match
// scene has one, below its camera rig.
#pragma once

#include "engine/scene/Component.h"

class BackgroundController;
class ParticleGroup;
class ParticleSystem;
class PlaneRenderer;

class EnviromentController : public Component
{
public:
    void SetupWorldMap(int world); // 1 to 10; any other has none
    void SetupEndlessMap();
    void ChangeMap(); // the clouds of a change
    void CreateRain();
    void Rush(float seconds);                 // the ship flies faster; it swells and sinks within this time
    float Passed() const { return m_Passed; } // units in this frame, for what glides by

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<ParticleSystem> m_CloudParticleSystem;
    Ref<ParticleGroup> m_ChangingCloud;
    Ref<PlaneRenderer> m_Dusk;
    float m_BackgroundSpeed = -0.1f; // pictures a second
    bool m_IsActiveEnviroment = true;

private:
    void PlaceBackground(int world);
    void MoveGround();
    void ShowDusk();

    Ref<BackgroundController> m_BackgroundController;
    float m_RushSeconds = 0.f, m_RushLeft = 0.f, m_Passed = 0.f;
    float m_DuskLeft = 0.f; // seconds
};
