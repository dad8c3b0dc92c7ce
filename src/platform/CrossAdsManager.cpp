#include "platform/CrossAdsManager.h"

#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Picture.h"

#include <limits>

REGISTER_COMPONENT(CrossAdsManager);

static constexpr float kTimeLimit = 10.f; // seconds for each download

// --- The list.

CrossAdsConfig CrossAdsConfig::Read(const DataNode& list)
{
    const auto text = [](const DataNode& node, std::string_view name) {
        const DataNode* value = node.Find(name);
        return value ? value->AsText() : "";
    };
    CrossAdsConfig config;
    ParseFloat(text(list, "changeAdsDuration"), config.changeAdsDuration);
    if (const DataNode* ads = list.Find("adsList"))
        for (const DataNode& node : ads->Items()) {
            AdsItem& item = config.adsList.emplace_back();
            ParseFloat(text(node, "percentage"), item.percentage);
            item.floatAdsImageUrl = text(node, "floatAdsImageUrl");
            item.adsUrl = text(node, "adsUrl");
        }
    return config;
}

CrossAdsConfig::AdsItem* CrossAdsConfig::GetNextAd()
{
    AdsItem* next = nullptr;
    float smallest = std::numeric_limits<float>::max();
    for (AdsItem& item : adsList)
        if (item.percentage > 0.f && item.timer / item.percentage < smallest) {
            smallest = item.timer / item.percentage;
            next = &item;
        }
    if (next)
        next->timer += changeAdsDuration;
    return next;
}

// --- The icon.

void CrossAdsManager::Describe(Fields& fields)
{
    fields("Icon", m_Icon);
    fields.Operation<&CrossAdsManager::OnClickFloatAds>("OnClickFloatAds", this);
}

void CrossAdsManager::Preload(const std::string& listAddress, const std::string& /*secondAddress*/)
{
    if (s_Instance || listAddress.empty())
        return;
    Object* object = Instantiate("FloatAds");
    object->KeepAcrossScenes();
    s_Instance = object->Get<CrossAdsManager>();
    s_Instance->StartRoutine(s_Instance->Load(listAddress));
}

Routine CrossAdsManager::Load(std::string address)
{
    const auto list = Http::Download(address, kTimeLimit);
    co_await list->ToEnd();
    if (list->Error().empty())
        m_Config = CrossAdsConfig::Read(DataNode::Parse(list->Body(), address));
    if (m_Config.adsList.empty()) {
        Log::Error("no list of other games at " + address + " " + list->Error());
        GetObject().Destroy(); // the next call may have more luck
        co_return;
    }
    for (CrossAdsConfig::AdsItem& item : m_Config.adsList) {
        const auto icon = Http::Download(item.floatAdsImageUrl, kTimeLimit);
        co_await icon->ToEnd();
        if (const Ref<Texture> texture = Sprites::TextureFromPng(icon->Body(), item.floatAdsImageUrl))
            item.icon = Sprites::FromTexture(texture);
    }
}

void CrossAdsManager::ShowFloatAds()
{
    if (s_Instance)
        s_Instance->SetEnabled(true);
}

void CrossAdsManager::HideFloatAds()
{
    if (s_Instance)
        s_Instance->SetEnabled(false);
}

void CrossAdsManager::SetEnabled(bool isEnabled)
{
    m_IsEnabled = isEnabled;
    m_NextChange = 0.;
}

void CrossAdsManager::OnFrame()
{
    if (m_IsEnabled && GameTime::RealNow() >= m_NextChange) {
        m_NextChange = GameTime::RealNow() + m_Config.changeAdsDuration;
        m_Shown = m_Config.GetNextAd();
        if (m_Shown)
            m_Icon->m_Sprite = m_Shown->icon;
    }
    m_Icon->GetObject().SetActive(m_IsEnabled && m_Shown && m_Shown->icon);
}

void CrossAdsManager::OnClickFloatAds()
{
    if (m_Shown)
        Device::OpenAddress(m_Shown->adsUrl);
}
