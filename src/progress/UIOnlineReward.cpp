#include "progress/UIOnlineReward.h"

#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/Utilss.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"

REGISTER_COMPONENT(UIOnlineReward);

void UIOnlineReward::Describe(Fields& fields)
{
    fields("ImageReward", m_ImageReward)("ImageBackground", m_ImageBackground)("LabelTime", m_LabelTime);
    fields("LabelRewardAmount", m_LabelRewardAmount)("ButtonClaim", m_ButtonClaim);
    fields("ImageClaimed", m_ImageClaimed)("BackgroundSprites", m_BackgroundSprites);
    fields("ButtonSprites", m_ButtonSprites);
    fields.Operation<&UIOnlineReward::OnClaim>("OnClaim", this);
}

void UIOnlineReward::OnCreate()
{
    EventManager::StartListening("OnlineTimeGoal", this, &UIOnlineReward::UpdateStatus);
}

void UIOnlineReward::Setup(int id, const OnlinePackage& goal)
{
    m_ID = id;
    m_Goal = goal;
    const int minutes = static_cast<int>(goal.requiredTime) / 60;
    m_LabelTime->m_Text = Utilss::GetHoursText(minutes * 60);
    m_ImageReward->m_Sprite = GameBasics::Instance->GetItemSpriteByID(goal.item.item);
    m_LabelRewardAmount->m_Text = std::to_string(m_Goal.item.GetAmount());
    UpdateStatus();
}

void UIOnlineReward::UpdateStatus()
{
    const bool isClaimed = Profile().IsClaimedOnlineRewards(m_ID);
    const bool isReached = m_Goal.requiredTime <= Profile().GetCurrentOnlineTime();
    m_ImageClaimed->SetActive(isClaimed);
    m_ButtonClaim->GetObject().SetActive(!isClaimed);
    m_ButtonClaim->m_Interactable = isReached;
    m_ButtonClaim->GetObject().Get<Picture>()->m_Sprite = m_ButtonSprites[isReached];
    m_ImageBackground->m_Sprite = m_BackgroundSprites[isClaimed ? 2 : isReached];
}

void UIOnlineReward::OnClaim()
{
    UpdateStatus();
    if (Profile().IsClaimedOnlineRewards(m_ID) || !m_ButtonClaim->m_Interactable)
        return; // a second tap, or a new day
    SdkProxyController::LogEvent("Onlinerewards_claim");
    EventManager::TriggerEvent("LockPopup");
    ItemPackage& reward = m_Goal.item;
    ClaimEffect::Pay(reward.item, reward.GetAmount(), [&] {
        Profile().ClaimOnlineReward(m_ID);
        ProfileManager::Instance->ProcessItemPack(reward, PACK_SOURCE::ONLINE, true, 0);
    }).Fly(m_ButtonClaim->GetObject().Position(), "online", [] {
        EventManager::TriggerEvent("UnlockPopup");
    });
    UpdateStatus();
}
