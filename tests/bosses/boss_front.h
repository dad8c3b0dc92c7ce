// The game's own bosses on a battlefield, one at a time.
#pragma once

#include "../levels/front.h"

#include "bosses/OpenWeaponBoss.h"
#include "combat/ShootPattern.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Files.h"

struct BossFront : Front
{
    static constexpr int kLevel = 5;

    BossFront()
    {
        Templates::Clear();
        Templates::AddFolder(Files::Asset("templates"));
    }

    // Its guns move, too.
    void Run(float seconds)
    {
        for (float left = seconds; left > 0.001f; left -= 1.f / GameTime::kFramesPerSecond) {
            RunFrames(1);
            Skeletons::Advance();
            m_Seconds += 1.f / GameTime::kFramesPerSecond;
        }
    }
    // It has arrived, and unless told otherwise its first guns have opened.
    template <class Kind = OpenWeaponBoss>
    Kind& Arrive(int id, float wait = 1.06f, int level = kLevel)
    {
        auto& boss = Send<Kind>({.pool = "Enemy" + std::to_string(id), .id = id, .level = level}, {0.f, 7.f});
        EXPECT_TRUE(boss.IsHoldingFire);
        while (boss.IsHoldingFire)
            Run(0.02f);
        Run(wait);
        return boss;
    }
    static BossWeapon& Gun(const Boss& boss, std::string_view name)
    {
        return *boss.GetObject().Child(name)->Get<BossWeapon>();
    }
    static void Kill(const Boss& boss, std::string_view name)
    {
        BossWeapon& gun = Gun(boss, name);
        gun.OnHit(gun.m_MaxHp, {});
    }
    static std::string Targets(const Boss& boss)
    {
        std::string names;
        for (const BossWeapon* gun : boss.GetObject().GetAllInChildren<BossWeapon>())
            if (gun->IsStandalone && !gun->IsDestroyed())
                names += gun->GetObject().Name() + " ";
        return names;
    }
    float m_Seconds = 0.f;
};
