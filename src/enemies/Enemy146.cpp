#include "enemies/Enemy146.h"

#include "combat/Battle.h"
#include "levels/EnemyOrder.h"

REGISTER_COMPONENT(Enemy146);

void Enemy146::OnStartDead()
{
    Battle::Get().UpdatePvpMatchPoint(m_BaseMaxHp);
    const EnemyOrder half{.pool = "Enemy145", .id = 145};
    for (const float aside : {2.f, -2.f}) {
        if (Character* enemy = half.Place(Position() + Vector3{aside, 0.f})) {
            enemy->Battlecry();
            enemy->IsInSideCamera = true;
        }
    }
    RosterEnemy::OnStartDead();
}
