// Remote values, and offers of packs and videos.
#include "config/MissionTargetID.h"
#include "config/PVPModeConfig.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/CrossAdsManager.h"
#include "platform/FirebaseManager.h"
#include "platform/sdk/GameConfig.h"
#include "profile/ProfileManager.h"
#include "progress/PopupRewardVideo.h"
#include "shop/PopupSpecialOffer.h"
#include "shop/StarterPack.h"

void GameManager::OnUpdatePvPConfigs()
{
    m_PvPModeConfigs.clear();
    for (const char* key : {"pvp_betting_option_1", "pvp_betting_option_2", "pvp_betting_option_3",
                            "pvp_betting_option_4", "pvpOpponentRange"})
        m_PvPModeConfigs.emplace_back(FirebaseManager::GetConfigValue(key).StringValue());
    m_RewardVideoValue = static_cast<int>(std::clamp(
        FirebaseManager::GetConfigValue(FirebaseManager::key_reward_video_value).DoubleValue(), 0., 100.));
    // An operator's slip must neither take away what was paid for nor flood the game with gems.
    constexpr double kLeast = 0.1, kMost = 100.;
    const double factor = FirebaseManager::GetConfigValue(FirebaseManager::key_k_iap_config).DoubleValue();
    if (factor >= kLeast && factor <= kMost)
        SetKIAPConfig(factor);
}

double GameManager::GetKIAPConfig() const
{
    return ItemPackage::PurchaseFactor;
}

void GameManager::SetKIAPConfig(double factor)
{
    ItemPackage::PurchaseFactor = factor;
}

bool GameManager::IsReadyShowPackBeginGame() const
{
    return IsShowPackBeginGame && GameConfig::PACK >= 1 && GameConfig::PACK >= Random::Range(0, 100);
}

void GameManager::ShowSalePack(std::function<void()> callback)
{
    IsShowPackEndGame = false;
    GUIManager& screens = *GUIManager::Instance;
    const PlayerProfile& profile = Profile();
    const SalePhase phase = PlayerProfile::GetSalePhase();
    if (phase == SalePhase::Sales && profile.GetSaleIdCurrent() != -1) {
        auto* offer = screens.GetScreen<PopupSpecialOffer>(UIID::SpecialOffer);
        if (!offer)
            return;
        offer->CloseCallback = std::move(callback);
        offer->LoadPack();
        screens.ShowUIPopup(offer, false);
    } else if (phase == SalePhase::FirstWait) {
        const auto packs = m_GameData.GetStarterPackages();
        const auto left = std::ranges::find_if(
            packs, [&profile](const IAPPackage* pack) { return !profile.IsBoughtPack(pack->packID); });
        auto* starter = screens.GetScreen<StarterPack>(UIID::IAPStarterPack);
        if (left == packs.end() || !starter)
            return;
        starter->InitPack();
        starter->SelectPack(*left, true);
        starter->CloseCallback = std::move(callback);
        screens.ShowUIPopup(starter, false);
    }
}

void GameManager::ShowRewardVideoOffer(std::function<void()> callback)
{
    CrossAdsManager::HideFloatAds();
    const int passed = ProfileManager::Instance->GetLevelPass();
    const GameMode mode = m_RewardVideoValue == 1   ? GameMode::HARD
                          : m_RewardVideoValue == 2 ? GameMode::CRAZY
                                                    : GameMode::NORMAL;
    const int gold = 3 * m_GameData.GetMissionReward(passed, mode, MissionTargetID::PASSED_LEVEL);
    ChanceTable<Item> extras;
    extras.AddItem(Item::GEM, 30);
    for (const Item item : {Item::NORMAL_BOX, Item::MAIN_PIECE, Item::SUB_PIECE, Item::CORE_PIECE})
        extras.AddItem(item, 10);
    const Item extra = extras.GetRandomItem();
    const bool isPiece = extra != Item::GEM && extra != Item::NORMAL_BOX;
    auto* offer = GUIManager::Instance->GetScreen<PopupRewardVideo>(UIID::REWARD_VIDEO);
    if (!offer)
        return;
    offer->Setup(
        {{.item = Item::GOLD, .amount = gold}, {.item = extra, .amount = isPiece ? Random::Range(2, 5) : 1}},
        std::move(callback));
    GUIManager::Instance->ShowUIPopup(offer, true);
}
