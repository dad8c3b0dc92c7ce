// A player with a folder and a clock of his own. It begins on Monday, 7 January 2030, at noon.
#pragma once

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

#include <filesystem>
#include <gtest/gtest.h>

class PlayerTest : public testing::Test
{
protected:
    static constexpr double kHour = 3600., kDay = 86400.;

    PlayerTest()
    {
        m_Folder = testing::TempDir() + "player-XXXXXX";
        EXPECT_TRUE(mkdtemp(m_Folder.data()));
        Files::SetUserFolder(m_Folder);
        Preferences::Reload();
        GameTime::Advance(); // frames have a length from now on
        Clock::Set(m_Now);
        m_Data.Load(LANGUAGE_ID::EN);
    }
    ~PlayerTest() override
    {
        World::Get().Clear();
        Files::FinishWrites();
        Clock::Release();
        Preferences::Reload();
        std::filesystem::remove_all(m_Folder);
    }

    // The game starts, again after the first time. What was not saved is gone.
    PlayerProfile& Start()
    {
        World::Get().Clear();
        Preferences::Reload();
        m_Errors.clear();
        return NewObject("ProfileManager").Add<ProfileManager>().GetMyProfile();
    }
    PlayerProfile& StartWith(std::string_view file)
    {
        Files::Write(ProfileManager::GetPlayerCacheFile(), file);
        return Start();
    }
    static ProfileManager& Manager() { return *ProfileManager::Instance; }

    void Pass(double seconds) { Clock::Set(m_Now = m_Now.AddSeconds(seconds)); }
    // How often this event was raised from now on.
    std::shared_ptr<int> Count(EventName event)
    {
        auto count = std::make_shared<int>(0);
        EventManager::StartListening(event, [count] { ++*count; });
        return count;
    }

    std::string m_Folder;
    std::vector<std::string> m_Errors;
    Log::Capture m_Listen{[this](LogLevel level, std::string_view line) {
        if (level == LogLevel::Error)
            m_Errors.emplace_back(line);
    }};
    DateTime m_Now{2030, 1, 7, 12};
    GameData m_Data;
};
