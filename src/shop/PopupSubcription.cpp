#include "shop/PopupSubcription.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "engine/core/Text.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"
#include "shop/BuyButton.h"
#include "shop/PopupDailyBenefit.h"

REGISTER_COMPONENT(PopupSubcription);

void PopupSubcription::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("TextTitle", m_TextTitle)("TextOneTimeGem", m_TextOneTimeGem)("TextDailyGem", m_TextDailyGem);
    fields("TextTotalGem", m_TextTotalGem)("TextDuration", m_TextDuration)("TextTimeLeft", m_TextTimeLeft);
    fields("Buy", m_Buy)("Active", m_Active);
    fields.Operation<&PopupSubcription::Setup>("Setup", this);
}

void PopupSubcription::OnCreate()
{
    Init(false);
    m_Buy->m_Bought.Add(this, [this] { ShowBenefit(); });
    EventManager::StartListening("TurnOnLoading", this, [this] { IsAvoidBackKey = true; });
    EventManager::StartListening("TurnOffLoading", this, [this] { IsAvoidBackKey = false; });
}

void PopupSubcription::Setup()
{
    constexpr int kTitleText = 270, kDurationText = 272;
    IAPPackage& premium = *GameData::Instance->GetIAPPackageByProductID("premium1");
    const std::string days = std::to_string(premium.subsTime);
    m_TextTitle->m_Text = FillIn(GameText(kTitleText), {days});
    m_TextOneTimeGem->m_Text = std::to_string(premium.GetOnetimeSubGift().GetAmount());
    m_TextDailyGem->m_Text = std::to_string(premium.GetDailySubRewards().GetAmount());
    m_TextTotalGem->m_Text = std::to_string(premium.GetTotalEarn());
    m_TextDuration->m_Text = FillIn(GameText(kDurationText), {days});
    m_Buy->Offer(premium);
}

void PopupSubcription::OnFrame()
{
    const PlayerProfile& player = Profile();
    const bool isActive = player.IsGoodToGetDailyPremiumSub1(); // another one would add no day
    m_Active->SetActive(isActive);
    m_Buy->GetObject().SetActive(!isActive);
    if (isActive)
        m_TextTimeLeft->m_Text = player.GetRemainingTimePremiumSub1();
}

void PopupSubcription::ShowBenefit()
{
    GUIManager& screens = *GUIManager::Instance;
    OnClose();
    auto* benefit = screens.GetScreen<PopupDailyBenefit>(UIID::DAILY_BENEFIT);
    benefit->Setup([] { GUIManager::Instance->OpenUIPopup(UIID::RESELECT, true); });
    screens.ShowUIPopup(benefit, true);
}
