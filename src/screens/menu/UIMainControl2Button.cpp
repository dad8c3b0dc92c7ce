#include "screens/menu/UIMainControl2Button.h"

#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/PopupDailyGift.h"
#include "screens/menu/ScreenButton.h"

REGISTER_COMPONENT(UIMainControl2Button);

void UIMainControl2Button::Describe(Fields& fields)
{
    fields("ButtonSpin", _ButtonSpin)("ButtonOnlineTime", _ButtonOnlineTime)("ButtonSetting", _ButtonSetting);
    fields("ButtonDailyGift", _ButtonDailyGift)("ButtonDailyQuest", _ButtonDailyQuest);
}

void UIMainControl2Button::OnStart()
{
    GUIManager::AddClickEvent(_ButtonSpin, [this] { OnOpenSpin(); });
    GUIManager::AddClickEvent(_ButtonOnlineTime, [] {
        SdkProxyController::LogEvent("Onlinerewards");
        GUIManager::Instance->OpenUIPopup(UIID::ONLINE_REWARDS, true);
    });
    GUIManager::AddClickEvent(_ButtonSetting, [] { GUIManager::Instance->OpenUIPopup(UIID::SETTING, true); });
    GUIManager::AddClickEvent(_ButtonDailyGift, [this] { OnShowDailyGift(); });
    GUIManager::AddClickEvent(_ButtonDailyQuest, [] {
        constexpr int kAchievements = 2;
        SdkProxyController::LogEvent("Achievement");
        GameManager::Instance->LoadTimeCurrent();
        GUIManager::Instance->OpenUIPopup(UIID::DAILY_QUEST, true, kAchievements);
    });
    OnCheckNotification();
}

void UIMainControl2Button::OnOpenSpin()
{
    GUIManager::Instance->OpenUIPopup(UIID::SPIN, true);
}

void UIMainControl2Button::OnShowDailyGift()
{
    SdkProxyController::LogEvent("Dailygift");
    GameManager& game = *GameManager::Instance;
    const bool isNewDay = Profile().IsLoginInNewDay(game.dCurrent);
    game.LoadTimeCurrent();
    auto* gift = GUIManager::Instance->GetScreen<PopupDailyGift>(UIID::DAILY_GIFT);
    if (!gift)
        return;
    gift->Setup(isNewDay);
    GUIManager::Instance->ShowUIPopup(gift, true);
}

void UIMainControl2Button::SetTouchable(bool isTouchable)
{
    for (const auto& button : {_ButtonSpin, _ButtonOnlineTime, _ButtonSetting, _ButtonDailyGift})
        button->m_Interactable = isTouchable;
}

void UIMainControl2Button::OnCheckNotification()
{
    const PlayerProfile& profile = Profile();
    _ButtonSpin->ShowBadge(profile.GetFreeSpin() > 0);
    _ButtonOnlineTime->ShowBadge(profile.HasAnyOnlineTimeToClaim());
}
