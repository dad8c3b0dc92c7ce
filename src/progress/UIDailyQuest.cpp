#include "progress/UIDailyQuest.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/widgets/UIProgressBar.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "progress/ClaimEffect.h"

REGISTER_COMPONENT(UIDailyQuest);

namespace {
constexpr int kLaterText = 208;
} // namespace

void UIDailyQuest::Describe(Fields& fields)
{
    fields("LabelQuestDescription", m_LabelQuestDescription)("LabelRewardAmount", m_LabelRewardAmount);
    fields("txtButtonClaim", m_txtButtonClaim)("UIProgressBar", m_UIProgressBar);
    fields("ImageBackground", m_ImageBackground)("ImageReward", m_ImageReward)("ImageBooster",
                                                                               m_ImageBooster);
    fields("ButtonClaim", m_ButtonClaim)("Reward", m_Reward)("ImagePremiumIcon", m_ImagePremiumIcon);
    fields("PanelLock", m_PanelLock)("CompletedTick", m_CompletedTick);
    fields("BackgroundSprites", m_BackgroundSprites)("ButtonClaimSprites", m_ButtonClaimSprites);
    fields.Operation<&UIDailyQuest::OnClaim>("OnClaim", this);
}

void UIDailyQuest::Setup(const BaseQuest& quest)
{
    const int status = quest.GetStatus();
    m_SubID = quest.subID;
    m_PanelLock->SetActive(false);
    m_LabelQuestDescription->m_Text = quest.GetDescription();
    m_UIProgressBar->GetObject().SetActive(status != 2);
    m_UIProgressBar->SetProgress(quest.GetProgress());
    m_UIProgressBar->SetTextProgress(quest.GetProgressString());

    const GameBasics& game = *GameBasics::Instance;
    m_Reward->SetActive(status != 2);
    m_ImageReward->m_Sprite = game.GetItemSpriteByID(quest.rewards.item);
    m_LabelRewardAmount->m_Text = "x " + std::to_string(BaseQuest(quest).GetRewardAmount());
    m_ImagePremiumIcon->SetActive(Profile().IsActivedPremiumSub1());
    game.ShowItem(*m_ImageBooster, quest.GetRequiredItem());
    ShowClaimButton(status);
}

void UIDailyQuest::ShowClaimButton(int status)
{
    m_ImageBackground->m_Sprite = m_BackgroundSprites[status];
    m_CompletedTick->SetActive(status == 2);
    m_ButtonClaim->GetObject().SetActive(true);
    m_ButtonClaim->m_Interactable = status == 1;
    m_ButtonClaim->GetObject().Get<Picture>()->m_Sprite = m_ButtonClaimSprites[status];
    m_txtButtonClaim->m_Text = ToUpper(GameText(status == 2 ? TextId::COMPLETED : TextId::CLAIM));
}

void UIDailyQuest::SetLock()
{
    m_SubID = -1;
    ShowClaimButton(0);
    for (Object* hidden : {&m_ButtonClaim->GetObject(), m_Reward.Get(), &m_ImageBooster->GetObject()})
        hidden->SetActive(false);
    m_PanelLock->SetActive(true);
    m_LabelQuestDescription->m_Text = ToUpper(GameText(kLaterText));
    m_UIProgressBar->GetObject().SetActive(true);
    m_UIProgressBar->SetProgress(0.f);
    m_UIProgressBar->SetTextProgress("");
}

void UIDailyQuest::OnClaim()
{
    ProfileManager& player = *ProfileManager::Instance;
    const auto& quests = player.DailyQuestManager().GetDailyQuests();
    const auto found = std::ranges::find(quests, m_SubID, [](const auto& quest) { return quest->subID; });
    if (found == quests.end() || (*found)->GetStatus() != 1)
        return; // a second tap, or a new day
    BaseQuest& quest = **found;
    SdkProxyController::LogEvent("Dailyquest_claim", {{"mission", m_LabelQuestDescription->m_Text}});
    ClaimEffect::Pay(quest.rewards.item, quest.GetRewardAmount(), [&] {
        player.ProcessItemPack(quest.rewards, PACK_SOURCE::DAILY_MISSION, true, quest.GetBonusPercent());
        player.DailyQuestManager().ClaimDailyQuest(quest.subID);
    }).Fly(m_ButtonClaim->GetObject().Position(), "daily_quest");
    Setup(quest);
    EventManager::TriggerEvent("OnCheckDailyQuestProgress");
}
