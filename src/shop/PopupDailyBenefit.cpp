#include "shop/PopupDailyBenefit.h"

#include "config/GameData.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupDailyBenefit);

void PopupDailyBenefit::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("TextPremiumCooldown", m_TextPremiumCooldown)("TextGems", m_TextGems);
    fields.Operation<&PopupDailyBenefit::OnReselect>("OnReselect", this);
}

void PopupDailyBenefit::OnStartOpen()
{
    UICanvas::OnStartOpen();
    IAPPackage& premium = *GameData::Instance->GetIAPPackageByProductID("premium1");
    m_TextGems->m_Text = "+" + std::to_string(premium.GetDailySubRewards().GetAmount());
}

void PopupDailyBenefit::OnFrame()
{
    m_TextPremiumCooldown->m_Text = Profile().GetRemainingTimePremiumSub1();
}

void PopupDailyBenefit::OnReselect()
{
    m_CloseCallback = {}; // it leads there too
    OnClose();
    GUIManager::Instance->OpenUIPopup(UIID::RESELECT, true);
}

void PopupDailyBenefit::OnClose()
{
    UICanvas::OnClose();
    if (const auto next = std::exchange(m_CloseCallback, {}))
        next();
}
