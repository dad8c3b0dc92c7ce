// The real game without a window, with a new player, from the title on.
#pragma once

#include "engine/app/Host.h"
#include "engine/app/Input.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/BossInfor.h"
#include "profile/ProfileManager.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct RunningGame : testing::Test
{
    RunningGame()
    {
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Files::Write(Files::User("online.json"), R"({ "RoomServer": "127.0.0.1:9" })"); // nobody is there
        Preferences::Reload();
        Preferences::SetInt("key_first_time", 1);
        host = std::make_unique<Host>(HostOptions{.window = false});
        RunUntil([] { return Scenes::Active() == "StartMenu"; });
    }
    ~RunningGame() override
    {
        host.reset();
        EventManager::Clear(); // the same test may start another game
        Templates::Clear();
        std::filesystem::remove_all(folder);
    }

    void RunFrames(int count)
    {
        for (; count > 0; --count)
            host->RunFrame();
    }
    void Run(float seconds) { RunFrames(static_cast<int>(seconds * GameTime::kFramesPerSecond)); }
    void RunUntil(const std::function<bool()>& done)
    {
        // Longer than the ten seconds in which the game waits for the network's date.
        for (int frame = 0; frame < 900 && !done(); ++frame)
            host->RunFrame();
        ASSERT_TRUE(done());
    }
    void PressBack()
    {
        Input::PressKey(Key::Escape);
        RunFrames(1);
        Input::ReleaseKey(Key::Escape);
        RunFrames(1);
    }

    void Go(const std::string& scene)
    {
        bool isThere = false;
        Game().ChangeScene(scene, [&isThere] { isThere = true; });
        RunUntil([&isThere] { return isThere; });
    }
    void GoHome()
    {
        Go("MainMenu");
        Screens().ShowUIPanel(UIID::MAIN_MENU);
        Run(0.5f);
    }
    // The boss event with this number is open, but nobody answers from its room.
    void OpenBossEvent(int id) const
    {
        const std::string record = folder + "/event.json";
        Files::Write(Files::User("online.json"),
                     R"({ "RoomServer": "127.0.0.1:9", "BossEvent": ")" + record + "\" }");
        const BossInfor boss{.id = id, .isRoomAvailable = true, .mEndDate = Clock::Now().AddDays(1)};
        Files::Write(record, boss.ToJsonString());
    }
    // The main menu has nothing to teach or to give him any more.
    static void LearnMenu()
    {
        for (const char* lesson : {"Play", "Upgrade", "Shop", "Spin", "Pvp"})
            Preferences::SetInt("IsShowTutButton" + std::string(lesson), 1);
        Profile().SetGetFreeOffer1();
    }

    // The player as he is saved: all that is left if the phone ends the game now.
    static std::unique_ptr<PlayerProfile> Saved()
    {
        return PlayerProfile::FromJsonString(*Files::Read(ProfileManager::GetPlayerCacheFile()));
    }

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
