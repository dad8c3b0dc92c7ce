// Where the player's ship is, for all who aim at it, and the switch that holds all enemies' guns. A match scene has
// one.
#pragma once

#include "combat/IngameObject.h"

class Character;

class AIController : public Component
{
public:
    static AIController* Instance() { return m_Instance; } // of the running match

    Object* FindingPlayer() const; // the player's ship, or none
    Vector3 GetPlayerPosition() const;
    // Where to aim to meet the ship in its flight; the origin when there is none.
    Vector3 PredictPlayerPosition(Character& aiming) const;

    void OnCreate() override;

    bool IsOn = true;

private:
    static inline Ref<AIController> m_Instance;
};

// What homing bullets fly to when nobody else is there.
class DummyTarget : public IngameObject
{
public:
    DummyTarget() { m_IngameType = IngameType::DUMMY_TARGET; }
    bool IsDead() const override { return false; }
    void OnCreate() override;
};
