// The world behind a match: its background, tinted for the level, drifting clouds, and the thick ones that hide the
// change to another world. A match scene has one, below its camera rig.
#pragma once

#include "engine/scene/Component.h"

class BackgroundController;
class ParticleGroup;
class ParticleSystem;

class EnviromentController : public Component
{
public:
    void SetupWorldMap(int world); // 1 to 10; any other has none
    void SetupEndlessMap();
    void ChangeMap(); // the clouds of a change
    void CreateRain();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<ParticleSystem> m_CloudParticleSystem;
    Ref<ParticleGroup> m_ChangingCloud;
    float m_BackgroundSpeed = -0.1f; // pictures a second
    bool m_IsActiveEnviroment = true;

private:
    void PlaceBackground(int world);
    Ref<BackgroundController> m_BackgroundController;
};
