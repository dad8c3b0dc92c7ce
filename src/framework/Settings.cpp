// What the player chose: sound, music, vibration and language. And the date that the network tells.
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Preferences.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/Utilss.h"

int GameBasics::GetSoundState() const
{
    // Sound counts as on until the player has chosen.
    return Preferences::GetInt("Sound", 1);
}

void GameBasics::SetSoundState(int state)
{
    // Stored before the events go out, so a listener that asks for the state gets the new one.
    // Sound announces a change of music too, while SetMusicState announces only its own.
    Preferences::SetInt("Sound", state);
    EventManager::TriggerEvent("MusicChange");
    EventManager::TriggerEvent("SoundChange");
}

int GameBasics::GetMusicState() const
{
    return Preferences::GetInt("Music", 1);
}

void GameBasics::SetMusicState(int state)
{
    Preferences::SetInt("Music", state);
    EventManager::TriggerEvent("MusicChange");
}

int GameBasics::GetVibrateState() const
{
    return Preferences::GetInt("Vibrate", 1);
}

void GameBasics::SetVibrateState(int state)
{
    Preferences::SetInt("Vibrate", state);
}

LANGUAGE_ID GameBasics::GetCurrentLanguage() const
{
    // The phone's language serves twice: when nothing was chosen yet, and when the stored number
    // is no language that GameData knows.
    const LANGUAGE_ID spoken = Device::SpeaksChinese() ? LANGUAGE_ID::CNS : LANGUAGE_ID::EN;
    const int chosen = Preferences::GetInt("key_language", static_cast<int>(spoken));
    const LanguageInfo* known = GameData::Instance->GetLanguageInfo(static_cast<LANGUAGE_ID>(chosen));
    return known ? known->languageID : spoken;
}

void GameBasics::SetCurrentLanguage(LANGUAGE_ID language)
{
    Preferences::SetInt("key_language", static_cast<int>(language));
}

bool GameBasics::IsInGodMode() const
{
    // Only exactly 1 switches it on; other stored numbers count as off.
    return Preferences::GetInt("key_god_mode") == 1;
}

bool GameBasics::IsInDebugMode() const
{
    return Preferences::GetInt("key_debug_mode") == 1;
}

void GameBasics::LoadTimeCurrent()
{
    StartRoutine(GetWorldAsynDateTimeNow());
}

Routine GameBasics::GetWorldAsynDateTimeNow()
{
    constexpr float kTimeLimit = 10.f;
    co_await NextFrame();
    const auto answer = Http::Get(m_DateAddress, kTimeLimit);
    co_await answer->ToEnd();
    // On failure the date falls back to the phone's clock, and an earlier network date is given
    // up.
    if (!answer->Error().empty()) {
        Utilss::Log(TAG, "Get date time error. ");
        m_HasNetworkDate = false;
        dCurrent = Clock::Now();
        co_return;
    }
    // Only the answer's date header is read, not the page itself. If it can't be parsed, the date
    // and its flag stay as they were.
    const std::string date = answer->Header("date").value_or("");
    // Kept as local time, like the phone's own, so that a day changes at one moment whichever was read.
    if (const auto universal = DateTime::Parse(date, "ddd, dd MMM yyyy HH:mm:ss 'GMT'")) {
        m_HasNetworkDate = true;
        // The difference of local time and UTC is rounded to whole minutes, because the two clock
        // readings are a moment apart: 7199.98 seconds become 120 minutes, so 7200 seconds.
        dCurrent = universal->AddSeconds(std::round((Clock::Now() - Clock::UtcNow()) / 60.) * 60.);
        Utilss::Log(TAG, date);
        Utilss::Log(TAG, dCurrent.Format("MM/dd/yyyy HH:mm:ss"));
    }
}
