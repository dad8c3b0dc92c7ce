#include "platform/ads/AdsManager.h"

#include "config/GameData.h"
#include "config/TextId.h"
#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"
#include "framework/ChanceTable.h"
#include "framework/EventManager.h"
#include "framework/widgets/PopupMessage.h"
#include "platform/FirebaseManager.h"
#include "platform/ads/ZantheMediationController.h"
#include "platform/sdk/SdkProxyController.h"

#include <algorithm>

REGISTER_COMPONENT(AdsManager);

namespace {
const PlayerStanding& Player()
{
    return *GameData::Instance->GetPlayer();
}

bool IsPassFirstOpen()
{
    constexpr int kQuietMatches = 3;
    return Player().GetTotalPlayedGame() > kQuietMatches;
}

AdsType GetAdsTypeByString(char letter)
{
    switch (letter) {
    case 'n':
        return AdsType::NOTHING;
    case 'o':
        return AdsType::OFFER;
    case 'v':
        return AdsType::REWARD_VIDEO;
    default:
        return AdsType::INTERSTITIAL;
    }
}
} // namespace

void AdsManager::OnCreate()
{
    s_Instance = this;
    GetObject().KeepAcrossScenes();
    m_Mediations = {std::make_unique<AdmobMediationController>(),
                    std::make_unique<IronSourceMediationController>(),
                    std::make_unique<ZantheMediationController>()};
    for (const auto& mediation : m_Mediations)
        mediation->Init();
    UpdateAdsMediation();
    UpdateAdsQueue("");
    EventManager::StartListening("UpdatePvPConfigs", this, [this] {
        UpdateAdsQueue(FirebaseManager::GetConfigValue(FirebaseManager::key_ads_config).StringValue());
    });
}

// --- Where they come from.

AdsMediationController& AdsManager::Selected(const AdsConfig& kind) const
{
    return *m_Mediations[static_cast<std::size_t>(kind.adsMediationType)];
}

void AdsManager::UpdateAdsMediation()
{
    // They may come when the game has ended.
    const auto notice = [this](void (AdsManager::*then)()) {
        return [self = Ref<AdsManager>(this), then] {
            if (self)
                (self.Get()->*then)();
        };
    };
    Interstitials().InitInterstitialAd(
        {notice(&AdsManager::OnInterstitialClosed), notice(&AdsManager::ReloadLater)});
    Videos().InitRewardVideoAd({notice(&AdsManager::OnVideoClosed), notice(&AdsManager::ReloadLater)});
}

void AdsManager::OnInterstitialClosed()
{
    Interstitials().RequestInterstitialAd();
}

void AdsManager::OnVideoClosed()
{
    ReloadLater();
    Videos().RequestRewardVideoAd();
}

void AdsManager::ReloadLater()
{
    constexpr double kSeconds = 10.;
    m_AdsLoadingCooldown = kSeconds;
}

void AdsManager::OnFrame()
{
    if (m_AdsLoadingCooldown <= 0.)
        return;
    m_AdsLoadingCooldown -= GameTime::Delta();
    if (m_AdsLoadingCooldown <= 0.)
        RequestMissing();
}

void AdsManager::RequestMissing()
{
    if (!Videos().IsRewardVideoLoaded())
        Videos().RequestRewardVideoAd();
    if (!Interstitials().IsInterstitialLoaded())
        Interstitials().RequestInterstitialAd();
}

void AdsConfig::DiceMediationType()
{
    ChanceTable<AdsMediationType> table;
    table.AddItem(AdsMediationType::ADMOB, std::clamp(100 - ironsourcePercent, 0, 100));
    table.AddItem(AdsMediationType::IRONSOURCE, ironsourcePercent);
    adsMediationType = table.GetRandomItem();
}

Routine AdsManager::OnWaitingForServerResponse(std::shared_ptr<const HttpRequest> request)
{
    co_await request->ToEnd();
    const std::string text = request->Error().empty() ? request->Body() : "{}";
    const DataNode answer = DataNode::Parse(text, "the server's word on advertisements");
    const auto read = [&answer](std::string_view name, auto& value) {
        const DataNode* node = answer.Find(name);
        int number = 0;
        if (!node || !ParseInt(node->AsText(), number))
            return false;
        value = number;
        return true;
    };
    AdsConfig& config = m_InterstitialAdsConfig;
    if (!read("adsTime", config.maxAdsTime) || !read("minAdsTime", config.minAdsTime) ||
        !read("ironVideoShowPercentNew", config.ironsourcePercent)) {
        Log::Info("no word on advertisements from the server: " + request->Error());
        config.adsMediationType = AdsMediationType::IRONSOURCE;
    }
    UpdateAdsMediation();
}

// --- Showing them.

bool AdsManager::IsReadyToShowRewardVideo()
{
    return s_Instance && s_Instance->Videos().IsRewardVideoLoaded();
}

void AdsManager::ShowRewardVideo(std::function<void()> onSuccess, std::function<void()> /*onFailure*/)
{
    if (IsReadyToShowRewardVideo())
        return s_Instance->Videos().ShowRewardVideoAd(std::move(onSuccess));
    if (s_Instance)
        s_Instance->Videos().RequestRewardVideoAd();
    PopupMessage::Refuse(TextId::NOTICE, TextId::NO_VIDEO);
}

bool AdsManager::IsReadyToShowInterstitial()
{
    return s_Instance && s_Instance->Interstitials().IsInterstitialLoaded() && !Player().HasRemoveAds() &&
           IsPassFirstOpen();
}

void AdsManager::ShowInterstitial(const std::function<void()>& callback, bool /*isIngame*/)
{
    if (s_Instance && !Player().HasRemoveAds() && s_Instance->Interstitials().IsInterstitialLoaded())
        s_Instance->Interstitials().ShowInterstitialAd();
    if (callback)
        callback();
}

bool AdsManager::CanReplaceVideo()
{
    return SdkProxyController::IsBrellin() && IsReadyToShowInterstitial();
}

void AdsManager::ReplaceVideo(const std::string& event, AdPosition floatAd,
                              const std::function<void()>& onShown)
{
    if (SdkProxyController::IsBrellin())
        SdkProxyController::LogEvent(event);
    if (!CanReplaceVideo())
        return AdsController::ShowRewardVideoNotReadyToast();
    AdsController::ShowFloatAd(floatAd);
    s_Instance->Interstitials().ShowInterstitialAd();
    onShown();
}

void AdsManager::ShowBannerAd()
{
    if (s_Instance && !Player().HasRemoveAds())
        s_Instance->Banners().ShowBannerAd();
}

void AdsManager::HideBannerAd()
{
    if (s_Instance)
        s_Instance->Banners().HideBannerAd();
}

// --- What could come next.

void AdsManager::UpdateAdsQueue(std::string_view pattern)
{
    m_AdsConfigString = pattern.empty() ? "iviviio" : pattern;
    m_AdsQueues = {};
}

AdsType AdsManager::GetNextAdsInQueue()
{
    if (m_AdsQueues.empty())
        for (const char letter : m_AdsConfigString)
            m_AdsQueues.push(GetAdsTypeByString(letter));
    const AdsType next = m_AdsQueues.front();
    m_AdsQueues.pop();
    return next;
}

AdsType AdsManager::JudgeWhatWillbeShown()
{
    if (!IsPassFirstOpen())
        return AdsType::NOTHING;
    const AdsType next = GetNextAdsInQueue();
    return next == AdsType::REWARD_VIDEO && !IsReadyToShowRewardVideo() ? AdsType::INTERSTITIAL : next;
}

bool AdsManager::IsGoodToShowOffer()
{
    if (m_NumberShowOffer > 0) {
        --m_NumberShowOffer;
        return false;
    }
    return m_NumberShowOffer == 0;
}

bool AdsManager::IsGoodToShowRewardVideoOffer()
{
    constexpr int kFromLevel = 3;
    return Player().GetLevelPass() >= kFromLevel;
}
