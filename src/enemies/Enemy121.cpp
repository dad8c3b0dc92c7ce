#include "enemies/Enemy121.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/PartSprite.h"
#include "enemies/WeaponEyeLaser.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(Enemy121);
REGISTER_COMPONENT(Enemy123);

namespace {
constexpr float kTurnSpeed = 240.f, kTurnSeconds = 2.f;
constexpr float kDeathShake = 0.075f;
} // namespace

Enemy123::Enemy123()
{
    m_SweepAngle = 30.f;
    m_SweepSpeed = 30.f;
    m_FacesItsWay = false;
    m_HoverBand = {4.f, 8.f};
}

// --- In play.

void Enemy121::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    Enemy::InitWeaponPart(partInfos, level);
    IsPauseGun = false;
    for (const Ref<MainPart>& eye : m_MainParts) {
        eye->onStartShootEvent.Add(this, [this] { Sweep(); });
        eye->onShootDoneEvent.Add(this, [this] { EndSweep(); });
    }
}

void Enemy121::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel, int level)
{
    Enemy::InitSpecification(maxHp, damage, speed, maxSpeed, accel, level);
    // It may have left in the middle of a beam.
    m_LeavesNext = false;
    m_SweepLeft = 0.f;
    m_RotateSpeed = kTurnSpeed;
}

void Enemy121::Battlecry()
{
    Enemy::Battlecry();
    FollowCamera(true);
    GetObject().SetLocalScale(1.f);
    Rouse();
    GetFSM().ChangeState<CharacterHoverState>();
}

void Enemy121::OnStartHover()
{
    m_HoverMinOffsetCameraY = m_HoverBand.x;
    m_HoverMaxOffsetCameraY = m_HoverBand.y;
    Enemy::OnStartHover();
}

void Enemy121::OnStartDead()
{
    Enemy::OnStartDead();
    Battle::Get().ShakeCamera(kDeathShake);
}

// --- Its beam.

bool Enemy121::IsBurning() const
{
    return std::ranges::any_of(m_MainParts, [](const Ref<MainPart>& part) {
        const auto* eye = dynamic_cast<const WeaponEyeLaser*>(part.Get());
        return eye && !eye->IsReadyForNextShot();
    });
}

void Enemy121::OnWeaponRunning()
{
    if (!IsSleeping)
        Enemy::OnWeaponRunning();
}

void Enemy121::Fire()
{
    // It may reload quicker than it turns, and a turn begun anew never ends.
    if (!IsAI || IsBurning() || GetFSM().IsInState<CharacterRotatingState>() ||
        GetFSM().IsInState<CharacterMoveOutState>())
        return;
    for (const Ref<MainPart>& eye : m_MainParts)
        eye->Reload();
    Vector3 away = Position() - Battle::Get().PlayerPosition(); // the eye is on its underside
    away.z = 0.f;
    RotateTo(away.Normalized(), kTurnSeconds, {this, [this] {
                                                   for (const Ref<MainPart>& eye : m_MainParts)
                                                       eye->Fire();
                                                   if (m_Image && IsBurning())
                                                       m_Image->PlayAnimation("fly2", false, 0);
                                                   GetFSM().ChangeState<CharacterWaitState>();
                                               }});
}

void Enemy121::OnStartRotate()
{
    Enemy::OnStartRotate();
    for (const Ref<MainPart>& eye : m_MainParts)
        eye->IsFinishedShoot = true;
}

void Enemy121::OnRotating()
{
    if (!IsPauseGun)
        Enemy::OnRotating();
}

// Over the place where he is now.
void Enemy121::Sweep()
{
    const Vector3 ahead = Utilss::RotateVector({0.f, 1.f}, -GetObject().LocalAngle());
    const bool isLeft = Utilss::IsLeft(Position(), Position() + ahead, Battle::Get().PlayerPosition());
    m_SweepLeft = isLeft ? -m_SweepAngle : m_SweepAngle;
}

void Enemy121::OnRunning()
{
    Enemy::OnRunning();
    const float most = m_SweepSpeed * GameTime::Delta();
    const float step = std::clamp(m_SweepLeft, -most, most);
    m_SweepLeft -= step;
    if (step != 0.f)
        GetObject().SetLocalAngle(GetObject().LocalAngle() + step);
}

void Enemy121::EndSweep()
{
    m_SweepLeft = 0.f;
    if (m_Image)
        m_Image->PlayAnimation("fly", true, 0);
    if (IsBossPart || GetFSM().IsInState<CharacterMoveOutState>())
        return;
    if (m_LeavesNext)
        GetFSM().ChangeState<CharacterMoveOutState>();
    else
        GetFSM().ChangeState<CharacterHoverState>();
}

void Enemy121::StopFire()
{
    Enemy::StopFire();
    IsPauseGun = true;
}

void Enemy121::ResumeFire()
{
    Enemy::ResumeFire();
    IsPauseGun = false;
}

// --- Leaving.

void Enemy121::OnChangeEnragePoint(int point)
{
    if (m_EnemyType != EnemyType::MEDIUM || IsBossPart)
        return;
    m_EnragePoint = point;
    if (point == 1) {
        for (const Ref<MainPart>& eye : m_MainParts)
            eye->ChangeReloadTime(eye->GetAttackSpeed() * 0.5f);
    } else if (!IsLastEnemy) {
        m_LeavesNext = true;
    }
}

void Enemy121::MoveOut()
{
    if (IsBossPart)
        return;
    if (IsBurning())
        m_LeavesNext = true;
    else
        Enemy::MoveOut();
}

// --- As the eye of a boss.

void Enemy121::Sleep()
{
    StopFire();
    IsSleeping = true;
    if (m_Collider)
        m_Collider->SetEnabled(false);
    GetFSM().ChangeState<CharacterWaitState>();
}

void Enemy121::Rouse()
{
    IsSleeping = false;
    IsAI = true;
    if (m_Collider)
        m_Collider->SetEnabled(true);
    IsUsingFacingMoveInHover = m_FacesItsWay;
    ResumeFire();
}

void Enemy121::WakeUp()
{
    Rouse();
    IsInSideCamera = true;
    GetFSM().ChangeState<CharacterWaitState>();
}

void Enemy121::SpeedUp()
{
    for (const Ref<MainPart>& eye : m_MainParts)
        eye->ChangeReloadTime(eye->GetReloadTime() * 0.5f);
}

bool Enemy121::IsFinishedShoot() const
{
    return m_MainParts.empty() || m_MainParts.front()->IsFinishedShoot;
}

void Enemy121::Describe(Fields& fields)
{
    Enemy::Describe(fields);
    fields("SweepAngle", m_SweepAngle)("SweepSpeed", m_SweepSpeed)("FacesItsWay", m_FacesItsWay);
    fields("HoverBand", m_HoverBand)("IsBossPart", IsBossPart);
}
