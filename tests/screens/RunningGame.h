// The real game without a window, with a new player, from the title on.
#pragma once

#include "engine/app/Host.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/scene/Scenes.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct RunningGame : testing::Test
{
    RunningGame() { StartWithNewPlayer(); }
    void StartWithNewPlayer()
    {
        End();
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Preferences::Reload();
        Random::Seed(1);
        Preferences::SetInt("key_first_time", 1);
        host = std::make_unique<Host>(HostOptions{.window = false});
        RunUntil([] { return Scenes::Active() == "StartMenu"; });
    }
    ~RunningGame() override { End(); }
    void End()
    {
        host.reset();
        EventManager::Clear();
        Templates::Clear();
        std::filesystem::remove_all(folder);
    }

    void Go(const std::string& scene)
    {
        bool isThere = false;
        GameManager::Instance->ChangeScene(scene, [&isThere] { isThere = true; });
        RunUntil([&isThere] { return isThere; });
    }
    void Run(float seconds)
    {
        for (int frames = static_cast<int>(seconds * 60.f); frames > 0; --frames)
            host->RunFrame();
    }
    void RunUntil(const std::function<bool()>& done)
    {
        for (int frame = 0; frame < 900 && !done(); ++frame)
            host->RunFrame();
        ASSERT_TRUE(done());
    }
    static PlayerProfile& Profile() { return ProfileManager::Instance->GetMyProfile(); }
    static GUIManager& Screens() { return *GUIManager::Instance; }
    static bool IsShown(UIID id)
    {
        const auto& open = Screens().CurrentOpenedPopup();
        return std::any_of(open.begin(), open.end(), [id](const Ref<UICanvas>& popup) {
            return popup && popup->m_ID == id && popup->GetObject().IsActiveInScene();
        });
    }

    const std::string folder = testing::TempDir() + "running_game_" + std::to_string(getpid());
    std::unique_ptr<Host> host;
};
