#include "enemies/Enemy137.h"

REGISTER_COMPONENT(Enemy137);

void Enemy137::OnFrame()
{
    RosterEnemy::OnFrame();
    if (IsHeld() || IsDead() || !IsPlayerNear())
        return;
    if (IsGateOpen())
        StartRoutine(ShotBehaviour());
    OnFacingGunToPlayer();
}
