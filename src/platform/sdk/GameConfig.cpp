#include "platform/sdk/GameConfig.h"

#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "platform/sdk/SdkProxy.h"

REGISTER_COMPONENT(GameConfig);

void GameConfig::OnStart()
{
    constexpr float kSeconds = 0.1f;
    CallLater(kSeconds, [] { OnGetConfig(SdkProxy::GetConfig()); });
}

void GameConfig::OnGetConfig(std::string_view config)
{
    if (config.empty())
        return;
    const DataNode values = DataNode::Parse(config, "the platform's configuration");
    const auto read = [&values](std::string_view name, auto& value) {
        const DataNode* node = values.Find(name);
        if (!node)
            return;
        double number = 0.;
        ParseDouble(node->AsText(), number);
        if constexpr (std::same_as<decltype(value), bool&>)
            value = number >= 1.;
        else
            value = static_cast<int>(number);
    };
    read("bonus", BONUS);
    read("pack", PACK);
    read("banner", BANNER);
    read("no_ads", No_Ads);
    read("show_ad", Show_Ad);
}
