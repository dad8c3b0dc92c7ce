#include "combat/LaserController.h"

#include "combat/Battle.h"
#include "config/GameData.h"
#include "engine/data/Fields.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(LaserController);
REGISTER_COMPONENT(LaserAnim);
REGISTER_COMPONENT(LaserStart);
REGISTER_COMPONENT(LaserImpact);
REGISTER_COMPONENT(LaserGlow);
REGISTER_COMPONENT(Line);

namespace {
constexpr int kLaserTextures = 5;
constexpr float kStreaming = -8.f; // pictures a second
constexpr float kWide = 1.f;
constexpr int kThinHit = 0, kWideHit = 2;
constexpr Color kWhite{};

Color MainShipColor()
{
    return GameData::GetBulletColor(Battle::Get().MainShipMilestone());
}
} // namespace

// --- The picture.

void LaserAnim::SetupTextures()
{
    const int texture = std::min(Battle::Get().MainShipMilestone(), kLaserTextures);
    SetTexture(SpriteManager::GetLaserTextureByName("laser_" + std::to_string(texture)));
}

void LaserAnim::SetTexture(const SpriteRef& texture)
{
    if (m_LineRenderer && texture)
        m_LineRenderer->m_Cover.sprite = texture;
}

void LaserAnim::OnFrame()
{
    if (!m_LineRenderer)
        return;
    float& offset = m_LineRenderer->m_Cover.offset.x;
    offset = std::fmod(offset + kStreaming * GameTime::Delta(), 1.f);
}

void LaserAnim::OnPanting()
{
    const float swing = std::sin(static_cast<float>(GameTime::Now()) * pantingSpeed);
    if (m_LineRenderer)
        m_LineRenderer->SetWidth(minScale + swing * (maxScale - minScale));
}

void LaserAnim::Describe(Fields& fields)
{
    fields("LineRenderer", m_LineRenderer);
}

// --- Start and end.

void LaserStart::Setup()
{
    const Color color = MainShipColor();
    const auto fade = [color](ParticleSystem* particles, ColorKeys keys) {
        if (particles)
            particles->m_ColorOverLife = std::move(keys);
    };
    fade(m_Ring, {{0.f, kWhite}, {1.f, color}});
    fade(m_Particles, {{0.f, kWhite}, {1.f, color}});
    fade(m_OffShoot, {{0.35f, kWhite}, {1.f, color}});
    fade(m_MainParticle, {{0.f, kWhite}, {0.1f, kWhite}, {0.25f, color}, {1.f, color}});
}

void LaserStart::PlayStartEffect()
{
    if (m_AllParticles)
        m_AllParticles->Play();
}

void LaserStart::StopStartEffect()
{
    if (m_AllParticles)
        m_AllParticles->Stop();
}

void LaserStart::Describe(Fields& fields)
{
    fields("AllParticles", m_AllParticles)("MainParticle", m_MainParticle)("Ring", m_Ring);
    fields("Particles", m_Particles)("OffShoot", m_OffShoot);
}

void LaserImpact::Setup()
{
    if (m_GlowParticle)
        m_GlowParticle->SetStartColor(MainShipColor());
}

void LaserImpact::Describe(Fields& fields)
{
    fields("GlowParticle", m_GlowParticle);
}

void Line::Describe(Fields& fields)
{
    fields("p0", p0)("p1", p1);
}

// --- The beam.

void LaserController::OnCreate()
{
    if (!m_LaserHitPoints.empty())
        m_CurrentLaserHitPoint = m_LaserHitPoints.front();
}

void LaserController::OnFrame()
{
    if (IsUpdatingPoint && m_StartPoint && m_EndPoint && m_LineRenderer) {
        // The line may count in its own frame.
        const Object& frame = m_LineRenderer->GetObject();
        const Vector3 start = m_StartPoint->Position(), end = m_EndPoint->Position();
        if (m_LineRenderer->m_World)
            SetPosition(start, end, end);
        else
            SetPosition(frame.ToLocal(start), frame.ToLocal(end), end);
    }
    const float change = GameTime::Delta() / m_AppearDuration;
    if (IsAppearingLaser) {
        m_CurrentSize = std::min(m_CurrentSize + change, m_MaxSize);
        IsAppearingLaser = m_CurrentSize < m_MaxSize;
        SetSize(m_CurrentSize);
    } else if (IsDisappearingLaser) {
        m_CurrentSize = std::max(m_CurrentSize - change, m_MinSize);
        IsDisappearingLaser = m_CurrentSize > m_MinSize;
        SetSize(m_CurrentSize);
    }
}

void LaserController::SetupLaserImage()
{
    if (m_LaserStart)
        m_LaserStart->Setup();
    if (m_LaserAnim)
        m_LaserAnim->SetupTextures();
    if (!m_CurrentLaserHitPoint)
        return;
    if (auto* impact = m_CurrentLaserHitPoint->GetObject().Get<LaserImpact>())
        impact->Setup();
    m_CurrentLaserHitPoint->m_StartColor = {kWhite, MainShipColor()};
}

void LaserController::SetPosition(Vector3 start, Vector3 end, Vector3 impact, float /*length*/)
{
    if (m_LineRenderer) {
        m_LineRenderer->SetPoint(0, start);
        m_LineRenderer->SetPoint(1, end);
    }
    if (m_CurrentLaserHitPoint)
        m_CurrentLaserHitPoint->GetObject().SetPosition(impact);
}

void LaserController::SetSize(float width)
{
    if (m_LineRenderer)
        m_LineRenderer->SetWidth(width);
    const std::size_t index = width > kWide ? kWideHit : kThinHit;
    if (index >= m_LaserHitPoints.size())
        return;
    m_CurrentLaserHitPoint = m_LaserHitPoints[index];
    for (const Ref<ParticleSystem>& hit : m_LaserHitPoints)
        if (hit)
            hit->GetObject().SetActive(hit == m_CurrentLaserHitPoint);
}

void LaserController::SetActive(bool active)
{
    GetObject().SetActive(active);
}

void LaserController::SetActiveHitPoint(bool active)
{
    if (m_CurrentLaserHitPoint)
        m_CurrentLaserHitPoint->GetObject().SetActive(active);
}

void LaserController::SetSortLayerName(std::string_view layer)
{
    if (m_LineRenderer)
        m_LineRenderer->SetSorting(layer, -1);
    if (!m_LaserHitPoints.empty())
        m_CurrentLaserHitPoint = m_LaserHitPoints.front();
}

void LaserController::SetSortOrder(int order)
{
    if (m_LineRenderer)
        m_LineRenderer->SetSortingOrder(order);
}

void LaserController::PlayPreCharge()
{
    if (m_LaserStart)
        m_LaserStart->PlayStartEffect();
}

void LaserController::StopPreCharge()
{
    if (m_LaserStart)
        m_LaserStart->StopStartEffect();
}

void LaserController::PlayLaser()
{
    ResetLaser();
    IsAppearingLaser = true;
    IsDisappearingLaser = false;
}

void LaserController::StopLaser()
{
    IsAppearingLaser = false;
    IsDisappearingLaser = true;
}

void LaserController::ResetLaser()
{
    m_CurrentSize = m_MinSize;
    SetSize(m_CurrentSize);
}

void LaserController::Describe(Fields& fields)
{
    fields("LaserAnim", m_LaserAnim)("LaserStart", m_LaserStart)("LineRenderer", m_LineRenderer);
    fields("LaserHitPoints", m_LaserHitPoints)("StartPoint", m_StartPoint)("EndPoint", m_EndPoint);
    fields("IsUpdatingPoint", IsUpdatingPoint)("MinSize", m_MinSize)("MaxSize", m_MaxSize);
    fields("AppearDuration", m_AppearDuration);
}
