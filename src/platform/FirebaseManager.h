// The game's door to the remote configuration. Whoever reads a value from it reads it anew at "UpdatePvPConfigs": that comes
// twice when the game starts.
#pragma once

#include "framework/Singleton.h"
#include "platform/FirebaseRemoteConfigManager.h"

class FirebaseManager : public Singleton<FirebaseManager>
{
public:
    static constexpr const char* key_ads_config = "ads_config";
    static constexpr const char* key_reward_video_value = "reward_video_value";
    static constexpr const char* key_k_iap_config = "k_number_iap_config";

    static ConfigValue GetConfigValue(std::string_view key);

    void SetupDefaultConfigs();
    void FetchData(); // and tells everybody
    void FetchData(std::function<void()> successCallback);

    // What is known of the player, for whoever sorts reports by it. Nobody does.
    void SetUserProperty(const std::string& /*propertyName*/, const std::string& /*property*/) {}

    void OnCreate() override;
    void OnStart() override;

private:
    Ref<FirebaseRemoteConfigManager> m_FirebaseRemoteConfigManager;
};
