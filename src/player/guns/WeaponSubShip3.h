// The gun of the third wing ship: lightning that strikes the weakest enemy near. With the player's skill it jumps on to
// a second and a third; how much of its damage a jump keeps depends on the skill's level.
#pragma once

#include "combat/MainPart.h"

#include <vector>

class SPLightningShoot;
class ThunderEffect;

class WeaponSubShip3 : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void OnRunning() override;
    void Fire() override; // without the skill it waits for somebody to strike
    void OnDisable() override;
    void Describe(Fields& fields) override; // the gun's, and "LightningLine"

    Ref<ThunderEffect> m_LightningLine; // the first bolt; the others are copies

private:
    // From the one before, or from the gun.
    struct Jump
    {
        Ref<IngameObject> target;
        int id;      // his; his object may be somebody else's by the next frame
        Vector3 end; // where he is, or died
    };
    void FindTargets();
    void OnCastingToTarget();
    void StopCasting();

    Ref<SPLightningShoot> m_SPLightningShoot;
    std::vector<Ref<ThunderEffect>> m_LightningLineList;
    std::vector<Jump> m_TargetList;
    bool m_HasSkill = false;
};
