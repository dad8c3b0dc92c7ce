// A battlefield with the game's tables and enemies, that counts what the match would hear of.
#pragma once

#include "../combat/skirmish.h"

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/data/Templates.h"
#include "levels/Enemy.h"
#include "levels/EnemyOrder.h"

struct Front : Skirmish
{
    Front()
    {
        m_Tables.Load(LANGUAGE_ID::EN);
        AddTemplates(R"([
            { "Name": "Fighter", "Tag": "Enemy", "Enemy": {}, "CircleCollider": {}, "Children": [{ "Name": "Gun", "MainPart": {} }] },
            { "Name": "Gunship", "Base": "Fighter", "Enemy": { "EnemyType": "MEDIUM" } }
        ])");
        m_PlayerPosition = {0.f, -6.f};
    }
    ~Front() override { World::Get().Clear(); }
    static void AddTemplates(std::string_view text) { Templates::Add(DataNode::Parse(text, "front.json")); }

    // In play and on the screen.
    template <class Kind = Enemy>
    Kind& Send(const EnemyOrder& order, Vector3 place = {0.f, 5.f})
    {
        Kind& enemy = dynamic_cast<Kind&>(*order.Place(place));
        enemy.Battlecry();
        return enemy;
    }

    const PartInfo* GetPartInfo(int id, PartType type) const override
    {
        return m_Tables.GetPartInfo(id, type);
    }
    void StartWin() override { ++m_WinTests; }
    void AddScoresByHP(int) override { ++m_Kills; }
    void DropPowerBoosterItem(Vector3, int kind) override { m_Booster += kind; }

    GameData m_Tables;
    int m_WinTests = 0, m_Kills = 0, m_Booster = 0;
};
