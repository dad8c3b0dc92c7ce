// The kinds of items: boosters, parts of ships, gold, the boss event's gift, repairs.
#pragma once

#include "player/items/IngameItem.h"

class PowerBoosterItem : public IngameItem
{
public:
    void Setup(int powerID);

    void Init() override;
    void UpdateImage() override;
    void OnRunning() override;
    void Destroy() override;

    int m_PowerID = 1; // 1: the next power level, 2: super mode
};

// A main ship, wing ship or power core of the player's, to change to.
class PartItem : public IngameItem
{
public:
    void SetPart(int partID, PartType type);
    void SetPartID(int partID) { m_MachineID = partID; }
    void SetPartType(PartType type) { m_PartType = type; }
    int GetMachineID() const { return m_MachineID; }
    PartType GetPartType() const { return m_PartType; }
    // Than the one that it would take the place of. It falls in a red arrow instead of its kind's frame.
    bool IsWeaker() const;

    void Init() override;
    void UpdateImage() override;
    void OnRunning() override;
    void Destroy() override;
    void OnCreate() override;
    void OnContactEnter(Collider& other) override;
    void Describe(Fields& fields) override;

    PartType m_PartType = PartType::MAIN;
    int m_MachineID = 1;
    Ref<Object> m_AuraItem, m_BorderShipItem, m_BorderSubShip, m_BorderPowerCore, m_BorderWeaker;
    Ref<ParticleSystem> m_SparkParticle, m_GlowParticle;
    std::vector<Ref<SpriteRenderer>> m_PowerCoreCircles;
};

enum class MiscType
{
    GOLD
};

class MiscItem : public IngameItem
{
public:
    void Setup(MiscType type, int amount);

    void Init() override;
    void UpdateImage() override;
    void OnRunning() override;
    void StartCharge(Vector3 chargeDirection) override;

    MiscType m_MiscType = MiscType::GOLD;
};

class BossModeReward : public IngameItem
{
public:
    void Init() override;
    void OnRunning() override;
    void Destroy() override;
};

class RecoveryItem : public IngameItem
{
public:
    void Init() override;
    void Setup(int percentage) { RecoveryPercentage = percentage; }

    int RecoveryPercentage = 30; // of the ship's hit points
};
