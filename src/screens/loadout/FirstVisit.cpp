// A new player's first visit: he takes a booster and a shield along and starts, each after a word of advice.
#include "config/PlayMode.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/common/Lessons.h"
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

Routine PopupMapDetails::Teach(int textID, Ref<Object> control)
{
    // He must not leave before the words: they would come over the menu.
    const auto hold = [this](bool isHeld) {
        _Blocker->SetActive(isHeld);
        GUIManager::Instance->HoldBackkey(this, isHeld);
    };
    hold(true);
    co_await Seconds(0.1f);
    hold(false);
    m_IsTaught = false;
    Lessons::Teach(*this, textID, control, [this] { m_IsTaught = true; });
    co_await Until([this] { return m_IsTaught; });
}
