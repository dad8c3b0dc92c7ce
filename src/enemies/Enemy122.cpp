#include "enemies/Enemy122.h"

#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(Enemy122);

void Enemy122::OnStart()
{
    RosterEnemy::OnStart();
    if (const MainPart* gun = Gun(0))
        _timeAttack1 = gun->GetAttackSpeed();
    if (const MainPart* gun = Gun(2))
        _timeAttack2 = gun->GetAttackSpeed();
}

void Enemy122::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    RosterEnemy::InitWeaponPart(partInfos, level);
    for (const Ref<MainPart>& gun : m_MainParts)
        if (gun)
            gun->SetFireDirection({0.f, -1.f});
}

void Enemy122::OnWeaponRunning()
{
    if (IsHoldingFire || _IsZoom || !IsReadyToShoot())
        return;
    if (_timeCur == 0.f)
        Fire();
    _timeCur += GameTime::Delta();
    if (_timeCur >= (_m_CurrentShootIndex == 0 ? _timeAttack1 : _timeAttack2)) {
        _timeCur = 0.f;
        _m_CurrentShootIndex = 1 - _m_CurrentShootIndex;
    }
}

void Enemy122::Fire()
{
    const int first = _m_CurrentShootIndex * 2;
    for (int index : {first, first + 1})
        if (MainPart* gun = Gun(index))
            gun->Fire();
}
