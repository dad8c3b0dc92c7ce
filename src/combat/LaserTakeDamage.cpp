#include "combat/LaserTakeDamage.h"

#include "combat/IngameObject.h"
#include "combat/Percent.h"
#include "engine/draw/LineRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/MatchPause.h"
#include "framework/SoundManager.h"

REGISTER_COMPONENT(LaserTakeDamage);

namespace {
constexpr float kAimingWidth = 0.3f;
} // namespace

void LaserTakeDamage::Setup(int damage, float appearTime)
{
    _TimeAppear = appearTime;
    _LaserDamage = PercentOf(_DamagePercent, damage);
    if (_LineRenderer)
        _LineRenderer->SetSorting(_sortingLayerName, _sortingOrder);
}

void LaserTakeDamage::SetBurning(bool burning)
{
    if (_BoxCollider2D)
        _BoxCollider2D->SetEnabled(burning);
}

void LaserTakeDamage::SetWidth(float width)
{
    if (_LineRenderer)
        _LineRenderer->SetWidth(width);
    if (m_Mouth)
        m_Mouth->SetLocalScale(width);
}

void LaserTakeDamage::PreFire()
{
    GetObject().SetActive(true);
    SetBurning(false);
    SetWidth(kAimingWidth);
}

void LaserTakeDamage::Fire()
{
    SoundManager::PlayFx({"laser"});
    m_Widening = StartRoutine(Widen());
}

Routine LaserTakeDamage::Widen()
{
    float width = 0.f;
    for (float time = 0.f; time < _TimeAppear;) {
        time += GameTime::Delta();
        const float t = std::min(time / _TimeAppear, 1.f);
        width = Lerp(width, _LaserWidth, t * t * (3.f - 2.f * t));
        SetWidth(width);
        co_await NextFrame();
    }
    SetBurning(true);
}

void LaserTakeDamage::StopFire()
{
    SetBurning(false);
    StopRoutine(m_Widening);
    GetObject().SetActive(false);
}

void LaserTakeDamage::OnContactStay(Collider& other)
{
    if (MatchPause::IsOn() || !other.HasTag("Player"))
        return;
    if (IngameObject* ship = IngameObject::Behind(other))
        ship->OnHit(_LaserDamage, other.GetObject().Position());
}

void LaserTakeDamage::Describe(Fields& fields)
{
    fields("DamagePercent", _DamagePercent)("LineRenderer", _LineRenderer)("LaserWidth", _LaserWidth);
    fields("Mouth", m_Mouth)("TimeAppear", _TimeAppear)("BoxCollider2D", _BoxCollider2D);
    fields("SortingLayerName", _sortingLayerName)("SortingOrder", _sortingOrder);
}
