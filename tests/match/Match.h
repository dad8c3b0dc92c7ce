// The real game without a window, in level 1, with a new player.
#pragma once

#include "engine/app/Host.h"
#include "engine/app/Input.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct Match : testing::Test
{
    Match() { StartWithNewPlayer(); }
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
    ~Match() override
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
    static bool IsShown(UIID id)
    {
        const UICanvas* screen = GUIManager::Instance->GetCurrentPopup();
        return screen && screen->m_ID == id;
    }
    static GameManager& Game() { return *GameManager::Instance; }
    static ProfileManager& Player() { return *ProfileManager::Instance; }
    static Fighter& Ship() { return *Game().GetPlayer()->m_Fighter; }

    const std::string folder = testing::TempDir() + "match_" + std::to_string(getpid());
    std::unique_ptr<Host> host;
};
