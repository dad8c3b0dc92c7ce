// A beam that is only seen: a line that widens and narrows, its streaming picture, the glow at its start and the sparks
// where it ends. The guns that own it do the damage.
#pragma once

#include "engine/core/Vector.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class LineRenderer;
class ParticleGroup;
class ParticleSystem;

// The beam's picture, streaming along it.
class LaserAnim : public Component
{
public:
    void SetupTextures(); // as the player's main ship fires it
    void SetTexture(const SpriteRef& texture);
    void OnPanting(); // throbs; call it every frame

    void OnFrame() override;
    void Describe(Fields& fields) override; // "LineRenderer"

    Ref<LineRenderer> m_LineRenderer;
    float maxScale = 2.6f, minScale = 2.5f; // widths of the throbbing
    float pantingSpeed = 30.f;
};

// The glow where the beam leaves the gun.
class LaserStart : public Component
{
public:
    void Setup(); // in the colour of the player's main ship
    void PlayStartEffect();
    void StopStartEffect();

    void Describe(Fields& fields) override; // the names below without m_

    Ref<ParticleGroup> m_AllParticles;
    Ref<ParticleSystem> m_MainParticle, m_Ring, m_Particles, m_OffShoot;
};

// Sits on a hit effect.
class LaserImpact : public Component
{
public:
    void Setup();                           // in the colour of the player's main ship
    void Describe(Fields& fields) override; // "GlowParticle"

    Ref<ParticleSystem> m_GlowParticle;
};

// Marks the glow of a beam, and two points beside a beam or a path; for the eyes of whoever lays out a template.
class LaserGlow : public Component
{
};
class Line : public Component
{
public:
    void Describe(Fields& fields) override; // the names below

    Vector3 p0, p1;
};

class LaserController : public Component
{
public:
    static constexpr const char* TAG = "LaserController";

    void SetupLaserImage(); // all of it in the colours of the player's main ship
    // The line's two ends in its own frame (the world's when the template says so), and where it hits in the world.
    void SetPosition(Vector3 start, Vector3 end, Vector3 impact, float length = 0.f);
    void SetSize(float width);
    void SetActive(bool active);
    void SetActiveHitPoint(bool active);
    void SetSortLayerName(std::string_view layer);
    void SetSortOrder(int order);

    void PlayPreCharge();
    void StopPreCharge();
    void PlayLaser();  // widens
    void StopLaser();  // narrows
    void ResetLaser(); // narrow at once

    float MinSize() const { return m_MinSize; }
    float MaxSize() const { return m_MaxSize; }

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<LaserAnim> m_LaserAnim;
    Ref<LaserStart> m_LaserStart;
    Ref<LineRenderer> m_LineRenderer;
    std::vector<Ref<ParticleSystem>> m_LaserHitPoints; // 0 for thin beams, 2 for wide ones
    Ref<ParticleSystem> m_CurrentLaserHitPoint;
    Ref<Object> m_StartPoint, m_EndPoint;
    bool IsUpdatingPoint = false;                                  // the beam runs between these two
    float m_MinSize = 0.f, m_MaxSize = 1.7f, m_CurrentSize = 0.1f; // widths
    float m_AppearDuration = 0.5f;                                 // seconds for one unit of width

private:
    bool IsAppearingLaser = false, IsDisappearingLaser = false;
};
