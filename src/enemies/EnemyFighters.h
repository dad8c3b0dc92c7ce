// The small ships of the formations. Their spawner leads them; they never shoot, and hurt the player only by ramming
// him.
#pragma once

#include "levels/Enemy.h"

class SpriteRenderer;

class EnemyFighter1 : public Enemy
{
public:
    using Enemy::OnHit;
    void Fire() override {}
    void OnHit(int damage, Vector3 hitPos) override; // flashes even where it can't be hurt yet
};

// With a spinning blade.
class EnemyFighter2 : public EnemyFighter1
{
public:
    void UpdateImage() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<SpriteRenderer> m_CenterSprite, m_SawSprite;
};
