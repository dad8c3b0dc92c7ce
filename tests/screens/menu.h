// The real game without a window, on its way to the main menu.
#pragma once

#include "engine/app/Host.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/data/Templates.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct MenuTest : testing::Test
{
    MenuTest()
    {
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Preferences::Reload();
        Preferences::SetInt("key_first_time", 1);
        for (const char* lesson : {"Play", "Upgrade", "Shop", "Spin", "Pvp"})
            Preferences::SetInt("IsShowTutButton" + std::string(lesson), 1);
        host = std::make_unique<Host>(HostOptions{.window = false});
        RunUntil([] { return Scenes::Active() == "StartMenu"; });
    }
    ~MenuTest() override
    {
        host.reset();
        EventManager::Clear();
        Templates::Clear();
        std::filesystem::remove_all(folder);
    }

    void GoHome()
    {
        bool isThere = false;
        GameManager::Instance->ChangeScene("MainMenu", [&isThere] { isThere = true; });
        RunUntil([&isThere] { return isThere; });
        Screens().ShowUIPanel(UIID::MAIN_MENU);
        Run(30);
    }
    void Run(int frames)
    {
        for (; frames > 0; --frames)
            host->RunFrame();
    }
    void RunUntil(const std::function<bool()>& done)
    {
        for (int frame = 0; frame < 600 && !done(); ++frame)
            host->RunFrame();
        ASSERT_TRUE(done());
    }
    static GUIManager& Screens() { return *GUIManager::Instance; }

    const std::string folder = testing::TempDir() + "menu_test_" + std::to_string(getpid());
    std::unique_ptr<Host> host;
};
