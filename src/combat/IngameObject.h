// All that takes part in a fight: ships and their guns, bullets, falling items, the dummy that homing bullets fly to
// when there is nobody else. It has an id, hit points and a kind, and others find it in the IngameEntityManager while
// it is in play.
#pragma once

#include "combat/ITakenDamage.h"
#include "config/GameTypes.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "framework/MatchPause.h"

struct Telegram;

class IngameObject : public Component, public ITakenDamage
{
public:
    virtual void Init() {} // once, when it is created
    virtual bool HandleMessage(const Telegram& /*telegram*/) { return false; }
    // Brings it into play under the next free id. Configure it first or in the same call.
    virtual void RegisterInScene();
    virtual void Reset() {} // out of play
    virtual bool IsDead() const { return true; }
    // The match can't be won before it is over.
    virtual bool IsInFight() const { return !IsDead(); }
    void OnHit(int /*damage*/, Vector3 /*hitPos*/) override {}
    void OnHit(int /*damage*/) override {}

    // Towers that the player has left behind need not be destroyed to win.
    virtual bool IsTower() const { return false; }

    int ID() const { return m_ID; }
    IngameType GetIngameType() const { return m_IngameType; }
    void SetIngameType(IngameType type) { m_IngameType = type; }
    void UnregisterInScene();
    float GetCurrentHpPercentage() const
    {
        return static_cast<float>(m_HP) * 100.f / static_cast<float>(m_MaxHp);
    }
    Vector3 Position() const { return GetObject().Position(); }

    // Whoever is hit through this collider: its own object, or the nearest one above it.
    static IngameObject* Behind(const Collider& collider);

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnCreate() override { Init(); }
    void Describe(Fields& fields) override; // "IngameType", "IsHideOnRadar"

    int m_ID =
        0; // -1 once it was out of play; a gun's is the id of its table row until it becomes a target itself
    int m_MaxHp = 0, m_HP = 0;
    bool IsHideOnRadar = false;  // not to be picked by range
    bool IsInSideCamera = false; // has been seen
    IngameType m_IngameType = IngameType::ALLIANCE;

private:
    friend class IngameEntityManager;
    int m_RegisteredID = -1;
};

template <>
struct FieldNames<IngameType>
{
    static constexpr std::pair<std::string_view, IngameType> kNames[] = {
        {"ALLIANCE", IngameType::ALLIANCE},
        {"ENEMY", IngameType::ENEMY},
        {"BULLET", IngameType::BULLET},
        {"ITEM", IngameType::ITEM},
        {"MAIN_FIGHTER", IngameType::MAIN_FIGHTER},
        {"DUMMY_TARGET", IngameType::DUMMY_TARGET},
        {"PET", IngameType::PET}};
};
