// A match of a new player in level 1, in the real game without a window.
#pragma once

#include "engine/app/Host.h"
#include "engine/app/Input.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "levels/Enemy.h"
#include "levels/MapGroup.h"
#include "levels/Spawner.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct MatchTest : testing::Test
{
    MatchTest() { StartWithNewPlayer(); }
    void StartWithNewPlayer()
    {
        host.reset();
        EventManager::Clear();
        Templates::Clear();
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Preferences::Reload();
        Random::Seed(1);
        host = std::make_unique<Host>(HostOptions{.window = false});
        RunUntil([] { return Scenes::Active() == "StartMenu"; });
        Begin(PlayMode::PM_CAMPAIGN);
    }
    ~MatchTest() override
    {
        host.reset();
        EventManager::Clear();
        Templates::Clear();
        std::filesystem::remove_all(folder);
    }

    void Run(float seconds)
    {
        for (int frames = static_cast<int>(seconds * GameTime::kFramesPerSecond); frames > 0; --frames)
            host->RunFrame();
    }
    void RunUntil(const std::function<bool()>& done)
    {
        for (int frame = 0; frame < 900 && !done(); ++frame)
            host->RunFrame();
        ASSERT_TRUE(done());
    }
    void Begin(PlayMode mode)
    {
        Player().SetCurrentPlayMode(mode);
        Game().ChangeScene("Level_Scene");
        RunUntil([] { return !Game().IsChangingScene(); });
        Run(0.1f);
        RunUntil([] { return !Game().IsPauseGame(); });
    }
    void PressBack()
    {
        Input::PressKey(Key::Escape);
        host->RunFrame();
        Input::ReleaseKey(Key::Escape);
        host->RunFrame();
    }
    // No spawner is left, and whoever flies is gone.
    static void ClearLevel()
    {
        for (const Ref<Spawner>& spawner : Game().m_MapGroup->m_Spawners)
            if (spawner)
                spawner->GetObject().Destroy();
    }
    static Enemy& NewEnemy(int gold = 100)
    {
        Enemy& enemy = NewObject("Enemy").Add<Enemy>();
        enemy.InitSpecification(100, 1, 0.f, 0.f, 0.f, 1);
        enemy.m_BaseGoldEarn = gold;
        enemy.RegisterInScene();
        return enemy;
    }
    static bool IsShown(UIID id)
    {
        const UICanvas* screen = GUIManager::Instance->GetCurrentPopup();
        return screen && screen->m_ID == id;
    }
    static GameManager& Game() { return *GameManager::Instance; }
    static ProfileManager& Player() { return *ProfileManager::Instance; }
    static Fighter& Ship() { return *Game().GetPlayer()->m_Fighter; }

    const std::string folder = testing::TempDir() + "match_test_" + std::to_string(getpid());
    std::unique_ptr<Host> host;
};
