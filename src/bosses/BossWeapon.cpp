#include "bosses/BossWeapon.h"

#include "bosses/AimDown.h"
#include "bosses/SightLine.h"
#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/PartSprite.h"
#include "combat/ShootPattern.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(BossWeapon);

namespace {
constexpr float kDeathShake = 0.075f; // of the camera
}

void BossWeapon::OnCreate()
{
    MainPart::OnCreate();
    Object& object = GetObject();
    if (!_SkeletonAnimation)
        _SkeletonAnimation = object.GetInChildren<SkeletonAnimation>();
    if (!m_PartSprite)
        m_PartSprite = object.GetInChildren<PartSprite>();
    if (!m_Collider)
        m_Collider = object.Get<Collider>();
    // One that was hidden until now has been set up before.
    ActiveCollider(IsStandalone);
}

void BossWeapon::init(int id, int level, int rank, float value1, float value2, Character* owner,
                      bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    _IsOpening = _IsOpen = m_IsOrdered = m_IsAnnounced = false;
    _OpenWeaponDone.Clear(); // whoever waited in the last fight
    if (_SkeletonAnimation)
        _SkeletonAnimation->ClearTracks(); // closed, as it is built
    const bool hasLid = !_AnimOpen.empty();
    ShowOn(hasLid ? "BossHull" : "Boss");
    if (!hasLid)
        Play(_AnimIdle, true);
    if (m_ShootPattern) {
        m_ShootPattern->onBulletAppearCallback.Add(this, [this] { Recoil(); });
        m_ShootPattern->onShotDoneCallback.Add(this, [this] { OnShotDone(); });
    }
}

void BossWeapon::Play(const std::string& animation, bool loop, std::function<void()> onEnd)
{
    if (loop && _SkeletonAnimation && _SkeletonAnimation->AnimationOn(0) == animation)
        return; // by another gun of the hull: begun anew, it would jump there
    if (_SkeletonAnimation && !animation.empty())
        _SkeletonAnimation->SetAnimation(0, animation, loop, [onEnd](const AnimationEnd&) {
            if (onEnd)
                onEnd();
        });
    else if (onEnd)
        onEnd();
}

// Above the player's own shots, or with closed guns and wrecks below them.
void BossWeapon::ShowOn(std::string_view sortingLayer)
{
    if (m_PartSprite) // else it is a part of the hull
        m_PartSprite->SetSortingLayer(sortingLayer);
}

// --- Opening.

void BossWeapon::Open()
{
    _IsOpening = true;
    _IsOpen = false;
    if (m_Aims != Aims::Never && m_TurnRate == 0.f) // under its lid nobody sees it jump
        AimDown(GetObject(), Battle::Get().PlayerPosition(), 0.f, m_RestAngle);
    ShowOn("Boss");
    Play(_AnimOpen, false, [this] { OpenDone(); });
}

void BossWeapon::OpenDone()
{
    if (!std::exchange(_IsOpening, false))
        return;
    if (!IsDead()) {
        _IsOpen = true;
        ActiveCollider(IsStandalone);
        Play(_AnimIdle, true);
    }
    _OpenWeaponDone.Raise();
}

void BossWeapon::ActiveStandalone(int maxHP)
{
    MainPart::ActiveStandalone(maxHP);
    if (m_IsSafeUnderLid)
        ActiveCollider(_IsOpen);
}

void BossWeapon::Damaged(int damage)
{
    if (m_Owner && m_Owner->IsHoldingFire) { // coming in
        const int least = std::max(static_cast<int>(kLeftOnArrival * static_cast<float>(m_MaxHp)), 1);
        damage = std::min(damage, std::max(m_HP - least, 0));
    }
    MainPart::Damaged(damage);
}

// --- Firing.

void BossWeapon::Fire()
{
    if (IsDestroyed())
        return;
    Play(_AnimShoot, true);
    m_IsOrdered = true;
    StartRoutine(ShootCoroutine());
}

Routine BossWeapon::ShootCoroutine()
{
    PlayPrefireEffect();
    if (_PreTimeShot != kAtOnce)
        co_await Seconds(_PreTimeShot);
    m_IsOrdered = m_IsAnnounced = false;
    if (m_IsGlowBrief)
        StopPrefireEffect();
    if (m_ShootPattern)
        m_ShootPattern->Shoot();
}

void BossWeapon::PlayPrefireEffect()
{
    if (IsDead() || std::exchange(m_IsAnnounced, true))
        return;
    MainPart::PlayPrefireEffect();
    ShowSightLines(true);
}

// Its last shot may not be over yet, and that puts the glow out when it ends.
void BossWeapon::ShootsIn(float seconds)
{
    if (m_GlowsFor > 0.f && seconds <= m_GlowsFor && IsFinishedShoot)
        PlayPrefireEffect();
}

void BossWeapon::OnReloading()
{
    MainPart::OnReloading();
    if (!IsHoldingFire)
        ShootsIn(m_CurrentReloadTime);
}

void BossWeapon::StopFire()
{
    MainPart::StopFire();
    m_IsAnnounced = false;
    StopPrefireEffect();
}

// Once for all that leave it together.
void BossWeapon::Recoil()
{
    PartSprite* picture = _SkeletonAnimation ? _SkeletonAnimation->GetObject().Get<PartSprite>() : nullptr;
    if (picture && std::exchange(m_LastRecoil, GameTime::Now()) != GameTime::Now())
        picture->Recoil(GetGunPos());
}

bool BossWeapon::IsPictureBusy() const
{
    return m_Owner && std::ranges::any_of(m_Owner->m_MainParts, [this](const Ref<MainPart>& part) {
               const auto* other = dynamic_cast<const BossWeapon*>(part.Get());
               return other && other != this && other->IsFiring() &&
                      other->_SkeletonAnimation.Get() == _SkeletonAnimation.Get();
           });
}

void BossWeapon::OnShotDone()
{
    StopPrefireEffect();
    if (!IsPictureBusy())
        Play(_AnimIdle, true);
    std::swap(m_Sweep.x, m_Sweep.y);
}

void BossWeapon::ShowSightLines(bool isShown)
{
    for (const Ref<SightLine>& line : m_SightLines) {
        if (line && isShown)
            line->Show();
        else if (line)
            line->Hide();
    }
}

MainPart* BossWeapon::GunOfTurn(int turn)
{
    if (turn == 0)
        return this;
    return turn <= static_cast<int>(m_Companions.size()) ? m_Companions[turn - 1].Get() : nullptr;
}

void BossWeapon::OnRunning()
{
    if (IsHeld())
        return;
    if (m_Aims == Aims::Always || (m_Aims == Aims::WhenOpen && _IsOpen) ||
        (m_Aims == Aims::WhenOpening && (_IsOpen || _IsOpening)))
        AimDown(GetObject(), Battle::Get().PlayerPosition(), m_TurnRate, m_RestAngle);
    if (m_Sweep.x != m_Sweep.y && _IsOpen)
        Sweep();
    if (_IsOpen)
        GetObject().SetLocalAngle(GetObject().LocalAngle() + m_Spin * GameTime::Delta());
    MainPart::OnRunning();
}

// Between two shots it hurries to where the next one begins.
void BossWeapon::Sweep()
{
    const float angle = GetObject().LocalAngle(),
                way = std::remainder((IsFinishedShoot ? m_Sweep.x : m_Sweep.y) - angle, 360.f),
                step = m_SweepSpeed * GameTime::Delta() * (IsFinishedShoot ? 4.f : 1.f);
    GetObject().SetLocalAngle(angle + std::clamp(way, -step, step));
}

// --- Destruction.

void BossWeapon::Destroy()
{
    OpenDone(); // whoever waits for it hears it, too late as it is
    _IsOpen = false;
    ShowSightLines(false);
    ShowOn("BossHull");
    Play(_AnimDie, true);
    Battle::Get().ShakeCamera(kDeathShake);
    for (const Ref<MainPart>& companion : m_Companions) {
        if (!companion)
            continue;
        companion->IsDead2 = true;
        if (companion->m_ShootPattern)
            companion->m_ShootPattern->StopAll();
    }
    MainPart::Destroy();
}

void BossWeapon::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("Companions", m_Companions)("SightLines", m_SightLines)("SkeletonAnimation", _SkeletonAnimation);
    fields("AnimOpen", _AnimOpen)("AnimIdle", _AnimIdle)("AnimShoot", _AnimShoot)("AnimDie", _AnimDie);
    fields("PreTimeShot", _PreTimeShot)("IsGlowBrief", m_IsGlowBrief);
    fields("Aims", m_Aims)("TurnRate", m_TurnRate)("RestAngle", m_RestAngle);
    fields("Sweep", m_Sweep)("SweepSpeed", m_SweepSpeed)("Spin", m_Spin)("IsSafeUnderLid", m_IsSafeUnderLid);
    fields("HasHpBar", m_HasHpBar)("HasSmallBar", m_HasSmallBar)("GlowsFor", m_GlowsFor);
}
