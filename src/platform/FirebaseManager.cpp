#include "platform/FirebaseManager.h"

#include "engine/scene/Object.h"
#include "framework/EventManager.h"

REGISTER_COMPONENT(FirebaseManager);

void FirebaseManager::OnCreate()
{
    SetInstance(this);
    GetObject().KeepAcrossScenes();
    m_FirebaseRemoteConfigManager = &GetObject().Add<FirebaseRemoteConfigManager>();
}

void FirebaseManager::OnStart()
{
    SetupDefaultConfigs();
    EventManager::TriggerEvent("UpdatePvPConfigs");
    FetchData();
}

void FirebaseManager::SetupDefaultConfigs()
{
    m_FirebaseRemoteConfigManager->UpdateConfigs({
        // Stakes of online matches: 0 gems or 1 gold (2 is switched off), and how much.
        {"pvp_betting_option_1", "1,2000"},
        {"pvp_betting_option_2", "1,5000"},
        {"pvp_betting_option_3", "1,10000"},
        {"pvp_betting_option_4", "0,100"},
        {"korvid_gift_code", "none"},
        {"pvpOpponentRange", "20000, 40000"}, // combat power: strangers below the same bound meet
        {"normal_hp_small", 0},
        {"normal_hp_medium", 0},
        {"normal_hp_boss", 0},
        {"hard_hp_small", 0},
        {"hard_hp_medium", 0},
        {"hard_hp_boss", 0},
        {"crazy_hp_small", 0},
        {"crazy_hp_medium", 0},
        {"crazy_hp_boss", 0},
        {"medium_drop_rate", 90},
        {"reward_video_delay", 3},
        {key_ads_config, "iiviio"}, // a letter for each advertisement: see AdsManager
        {key_reward_video_value, 1},
        {key_k_iap_config, 1}, // how much more a purchase gives
    });
}

void FirebaseManager::FetchData()
{
    FetchData([] { EventManager::TriggerEvent("UpdatePvPConfigs"); });
}

void FirebaseManager::FetchData(std::function<void()> successCallback)
{
    m_FirebaseRemoteConfigManager->FetchData(std::move(successCallback));
}

ConfigValue FirebaseManager::GetConfigValue(std::string_view key)
{
    return Instance().m_FirebaseRemoteConfigManager->GetValues(key);
}
