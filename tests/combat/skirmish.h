// A bare battlefield for trying one ship, gun or shot: an empty world that runs frame by frame, and a Battle whose
// answers a test can set.
#pragma once

#include "../frames.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/IngameEntityManager.h"
#include "combat/MainPart.h"
#include "config/PartInfo.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <map>

struct Skirmish : testing::Test, Battle, Frames
{
    Skirmish() { IngameEntityManager::Instance().ClearCharacterMap(); }
    ~Skirmish() override { World::Get().Clear(); }

    // A ship in play, with so many hit points.
    template <class Ship = Character>
    Ship& MakeShip(IngameType type, int hp, Vector3 place = {})
    {
        Ship& ship = NewObject("ship").Add<Ship>();
        ship.GetObject().SetPosition(place);
        ship.SetIngameType(type);
        ship.InitSpecification(hp, 100, 2.f, 2.f, 0.f, 1);
        ship.RegisterInScene();
        return ship;
    }

    Vector3 PlayerPosition() const override { return m_PlayerPosition; }
    bool IsBossShared() const override { return m_IsBossShared; }
    GameMode GetDifficulty() const override { return m_Difficulty; }
    Vector3 CameraPosition() const override { return m_CameraPosition; }
    const PartInfo* GetPartInfo(int id, PartType) const override
    {
        const auto found = m_Parts.find(id);
        return found == m_Parts.end() ? nullptr : &found->second;
    }
    void ForceDrop(Vector3) override { ++m_Drops; }
    void CountBossDamage(int damage) override { m_BossDamage += damage; }

    Vector3 m_PlayerPosition, m_CameraPosition;
    bool m_IsBossShared = false;
    GameMode m_Difficulty = GameMode::NORMAL;
    std::map<int, PartInfo> m_Parts;
    int m_Drops = 0, m_BossDamage = 0;
};
