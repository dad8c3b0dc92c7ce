#include "progress/PopupRewardVideo.h"

#include "engine/scene/GameTime.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "framework/ChanceTable.h"
#include "framework/GameBasics.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsManager.h"
#include "profile/ProfileManager.h"
#include "progress/UIItemPack.h"

#include <cmath>

REGISTER_COMPONENT(PopupRewardVideo);

namespace {
constexpr float kPatience = 10.f; // seconds
constexpr int kMostGems = 100;

int DrawGems()
{
    ChanceTable<int> gems;
    for (const auto& [amount, chance] :
         {std::pair{10, 60}, {20, 23}, {30, 12}, {50, 3}, {75, 1}, {kMostGems, 1}})
        gems.AddItem(amount, chance);
    return gems.GetRandomItem();
}
} // namespace

void PopupRewardVideo::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("TextTimeLeft", m_TextTimeLeft)("Items", m_Items)("Item", m_Item);
    fields("Offer", m_Offer)("PanelReward", m_PanelReward);
    fields.Operation<&PopupRewardVideo::OnWatch>("OnWatch", this);
}

void PopupRewardVideo::Setup(const std::vector<ItemPackage>& rewards, std::function<void()> onClose)
{
    m_Rewards = rewards;
    m_WatchState = WatchState::Offered;
    m_TimeLeft = kPatience;
    CloseCallback = std::move(onClose);
    m_Offer->SetActive(true);
    m_PanelReward->SetActive(false);
    std::vector<ItemPackage> shown = rewards;
    if (shown.at(1).item == Item::GEM) // chance decides; this is the most
        shown[1].amount = kMostGems;
    Show(shown);
}

void PopupRewardVideo::Show(const std::vector<ItemPackage>& rewards)
{
    FillRows(*m_Items, *m_Item, rewards,
             [](Object& item, const ItemPackage& line) { item.Get<UIItemPack>()->Setup(line); });
}

void PopupRewardVideo::OnFrame()
{
    if (m_WatchState != WatchState::Offered || m_TimeLeft <= 0.f)
        return;
    m_TimeLeft -= GameTime::Delta();
    m_TextTimeLeft->m_Text = std::to_string(static_cast<int>(std::ceil(std::max(m_TimeLeft, 0.f))));
    if (m_TimeLeft <= 0.f)
        OnClose();
}

void PopupRewardVideo::OnWatch()
{
    m_WatchState = WatchState::Asked;
    AdsManager::ShowRewardVideo([popup = Ref<PopupRewardVideo>(this)] {
        if (popup)
            popup->OnWatchSuccess();
    });
}

void PopupRewardVideo::OnWatchSuccess()
{
    m_WatchState = WatchState::Rewarded;
    m_Offer->SetActive(false);
    m_PanelReward->SetActive(true);
    ProfileManager::Instance->AddGold(m_Rewards[0].GetAmount(), CURRENCY_CHANNEL::WATCH_VIDEO, true);
    Show({m_Rewards[0], GrantSecond()});
}

ItemPackage PopupRewardVideo::GrantSecond()
{
    ProfileManager& player = *ProfileManager::Instance;
    ItemPackage reward = m_Rewards[1];
    switch (reward.item) {
    case Item::GEM:
        reward.amount = DrawGems();
        player.AddGem(reward.amount, CURRENCY_CHANNEL::WATCH_VIDEO, true);
        break;
    case Item::NORMAL_BOX:
        player.GetMyProfile().AddStorageNormalBox(reward.GetAmount());
        break;
    default:
        reward.id2 = GameBasics::Instance->GetRandomPieceIDByPart(reward.item);
        player.ProcessDeviceItemPack(reward.id2, reward.GetAmount(), reward.item);
        break;
    }
    return reward;
}

void PopupRewardVideo::OnClose()
{
    UICanvas::OnClose();
    AnalyticsManager::LogEventShowRewardVideo(m_Rewards.at(1).item, m_WatchState == WatchState::Rewarded);
}
