// A new player's first visit: he takes a booster and a shield along and starts, each after a word of advice.
#include "engine/core/Preferences.h"
#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/common/PopupTutorial.h"
#include "screens/menu/common/PopupTutorialCursor.h"
#include "shop/UISuperPrebooster.h"

namespace {
constexpr const char* kDone = "IsShowTutButtonStart";
} // namespace

void PopupMapDetails::StartFirstVisit()
{
    const ProfileManager& player = *ProfileManager::Instance;
    if (Preferences::GetInt(kDone) == 0 && player.GetLevelPass() <= 1 &&
        player.GetCurrentPlayMode() == PlayMode::PM_CAMPAIGN)
        StartRoutine(FirstVisit());
}

Routine PopupMapDetails::FirstVisit()
{
    constexpr int kTakeBooster = 730, kTakeShield = 731, kOffYouGo = 728;
    co_await Teach(kTakeBooster, &m_ButtonPreBoosters[0]->GetObject());
    UsePreBooster(0);
    co_await Teach(kTakeShield, &m_UISuperBoosters[0]->GetSwitch());
    m_UISuperBoosters[0]->OnActive();
    co_await Teach(kOffYouGo, &_ButtonStart->GetObject());
    Preferences::SetInt(kDone, 1);
    EventManager::TriggerEvent("PlayLevel");
}

// A bubble, then a light on the control. It is over when he taps there.
Routine PopupMapDetails::Teach(int textID, Ref<Object> control)
{
    constexpr int kLow = 3;
    GUIManager& screens = *GUIManager::Instance;
    co_await Seconds(0.1f);
    m_IsTaught = false;
    EventManager::StartListening("IsCloseTut", this, [this] { m_IsTaught = true; });
    auto* bubble = screens.GetScreen<PopupTutorial>(UIID::Tutorial);
    screens.ShowUIPopup(bubble, false);
    bubble->SetPos(kLow);
    bubble->Show(GameManager::Instance->GetGameTextByID(textID));
    co_await Until([this] { return m_IsTaught; });
    EventManager::StopListening("IsCloseTut", this);

    m_IsTaught = false;
    auto* spotlight = screens.GetScreen<PopupTutorialCursor>(UIID::TUTORIAL_CURSOR);
    spotlight->SetTarget(control);
    spotlight->CloseCallback = [this] { m_IsTaught = true; };
    screens.ShowUIPopup(spotlight, false);
    co_await Until([this] { return m_IsTaught; });
}
