#include "platform/CrossAdsConfig.h"

#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "platform/sdk/SdkProxy.h"

#include <limits>

CrossAdsConfig CrossAdsConfig::Read(const DataNode& list)
{
    const auto text = [](const DataNode& node, std::string_view name) {
        const DataNode* value = node.Find(name);
        return value ? value->AsText() : "";
    };
    CrossAdsConfig config;
    ParseFloat(text(list, "changeAdsDuration"), config.changeAdsDuration);
    const DataNode* ads = list.Find("adsList");
    for (const DataNode& node : ads ? ads->Items() : std::vector<DataNode>()) {
        AdsItem& item = config.adsList.emplace_back();
        ParseFloat(text(node, "percentage"), item.percentage);
        for (const auto& [name, value] :
             {std::pair("floatAdsImageUrl", &item.floatAdsImageUrl), std::pair("adsUrl", &item.adsUrl),
              std::pair("adsTitle", &item.adsTitle), std::pair("adsDescription", &item.adsDescription),
              std::pair("adsIconUrl", &item.adsIconUrl)})
            *value = text(node, name);
        item.isInstalled = SdkProxy::IsAppInstalled(item.adsUrl.substr(item.adsUrl.rfind('=') + 1));
    }
    return config;
}

AdsItem* CrossAdsConfig::GetNextAd()
{
    AdsItem* next = nullptr;
    float smallest = std::numeric_limits<float>::max();
    for (AdsItem& item : adsList)
        if (!item.isInstalled && item.percentage > 0.f && item.timer / item.percentage < smallest) {
            smallest = item.timer / item.percentage;
            next = &item;
        }
    if (next)
        next->timer += changeAdsDuration;
    return next;
}
