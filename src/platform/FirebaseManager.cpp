#include "platform/FirebaseManager.h"

#include "engine/core/Text.h"
#include "framework/EventManager.h"

REGISTER_COMPONENT(FirebaseManager);

namespace {
constexpr std::pair<std::string_view, const char*> kDefaults[] = {
    // Stakes of online matches: 0 gems or 1 gold (2 is switched off), and how much.
    {"pvp_betting_option_1", "1,2000"},   {"pvp_betting_option_2", "1,5000"},
    {"pvp_betting_option_3", "1,10000"},  {"pvp_betting_option_4", "0,100"},
    {"pvpOpponentRange", "20000, 40000"}, {"ads_config", "iiviio"},
    {"reward_video_value", "1"},          {"k_number_iap_config", "1"},
};
}

double ConfigValue::DoubleValue() const
{
    double value = 0.;
    ParseDouble(StringValue, value);
    return value;
}

ConfigValue FirebaseManager::GetConfigValue(std::string_view key)
{
    for (const auto& [name, value] : kDefaults)
        if (name == key)
            return {value};
    return {};
}

void FirebaseManager::OnStart()
{
    EventManager::TriggerEvent("UpdatePvPConfigs");
}
