// The lightning gate: two heads apart on the ground, and lightning between them. Each head is a target of its own; when one
// falls, the lightning is gone for good. Nobody has to destroy it, and it counts for no kill.
#pragma once

#include "combat/MainPart.h"
#include "levels/Enemy.h"

class Enemy119 : public Enemy
{
public:
    Enemy119();
    void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                           int level) override;
    void SetHeadPoints(Vector3 headPoint1, Vector3 headPoint2) override;
    void Battlecry() override;
    bool IsReadyToShoot() const override { return true; } // wherever the player is
    void StopFire() override;
    void OnRunning() override;
    void OnStartDead() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<MainPart> m_Head1, m_Head2;
    Ref<Object> m_LightningLine; // the bolt that is seen

private:
    void LoseHead(MainPart& head);
};

// One of its heads: strikes at the other.
class WeaponLightning : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void Fire() override;
    void Describe(Fields& fields) override; // "EndPointPart"

    Ref<MainPart> m_EndPointPart;
};
