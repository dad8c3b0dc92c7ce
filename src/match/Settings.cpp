// What the player chose: sound, music, vibration and language. And the date that the network tells.
#include "config/LanguageId.h"
#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Preferences.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "match/GameManager.h"

int GameManager::GetSoundState() const
{
    return Preferences::GetInt("Sound", 1);
}

void GameManager::SetSoundState(int state)
{
    Preferences::SetInt("Sound", state);
    EventManager::TriggerEvent("MusicChange");
    EventManager::TriggerEvent("SoundChange");
}

int GameManager::GetMusicState() const
{
    return Preferences::GetInt("Music", 1);
}

void GameManager::SetMusicState(int state)
{
    Preferences::SetInt("Music", state);
    EventManager::TriggerEvent("MusicChange");
}

int GameManager::GetVibrateState() const
{
    return Preferences::GetInt("Vibrate", 1);
}

void GameManager::SetVibrateState(int state)
{
    Preferences::SetInt("Vibrate", state);
}

LANGUAGE_ID GameManager::GetCurrentLanguage() const
{
    const LANGUAGE_ID spoken = Device::SpeaksChinese() ? LANGUAGE_ID::CNS : LANGUAGE_ID::EN;
    const int chosen = Preferences::GetInt("key_language", static_cast<int>(spoken));
    const bool isKnown =
        chosen == static_cast<int>(LANGUAGE_ID::EN) || chosen == static_cast<int>(LANGUAGE_ID::CNS);
    return isKnown ? static_cast<LANGUAGE_ID>(chosen) : spoken;
}

void GameManager::SetCurrentLanguage(LANGUAGE_ID language)
{
    Preferences::SetInt("key_language", static_cast<int>(language));
}

void GameManager::LoadTimeCurrent()
{
    StartRoutine(GetWorldAsynDateTimeNow());
}

Routine GameManager::GetWorldAsynDateTimeNow()
{
    constexpr float kTimeLimit = 10.f;
    co_await NextFrame();
    const auto answer = Http::Get(m_DateAddress, kTimeLimit);
    co_await answer->ToEnd();
    if (!answer->Error().empty()) {
        Utilss::Log(TAG, "Get date time error. ");
        dCurrent = Clock::Now();
        co_return;
    }
    const std::string date = answer->Header("date").value_or("");
    // Kept as local time, like the phone's own, so that a day changes at one moment whichever was read.
    if (const auto universal = DateTime::Parse(date, "ddd, dd MMM yyyy HH:mm:ss 'GMT'")) {
        dCurrent = universal->AddSeconds(std::round((Clock::Now() - Clock::UtcNow()) / 60.) * 60.);
        Utilss::Log(TAG, date);
        Utilss::Log(TAG, dCurrent.Format("MM/dd/yyyy HH:mm:ss"));
    }
}
