#include "enemies/Enemy125.h"

#include "combat/CharacterStates.h"
#include "combat/MainPart.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(Enemy125);

namespace {
constexpr Vector3 kDown{0.f, -1.f};
constexpr float kSlant = 30.f;
} // namespace

void Enemy125::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    RosterEnemy::InitWeaponPart(partInfos, level);
    m_LeftGun->SetFixedFireDirection(Utilss::RotateVector(kDown, kSlant));
    m_RightGun->SetFixedFireDirection(Utilss::RotateVector(kDown, -kSlant));
    m_CenterGun->onShootDoneEvent.Add(this, [this] {
        if (!GetFSM().IsInState<CharacterMoveOutState>()) // then it has left its path for good
            GetFSM().ChangeState<CharacterMovePathState>();
        m_LeftGun->Reload();
        m_RightGun->Reload();
    });
}

void Enemy125::Fire()
{
    if (m_CenterGun->IsReadyToShoot())
        m_CenterGun->Fire();
    else if (m_CenterGun->IsFinishedShoot)
        RosterEnemy::Fire();
}

void Enemy125::Describe(Fields& fields)
{
    RosterEnemy::Describe(fields);
    fields("LeftGun", m_LeftGun)("RightGun", m_RightGun)("CenterGun", m_CenterGun);
}
