// What happens when the player comes to the main menu: a gift, a lesson about something new, or the day's news.
#include "config/PlayMode.h"
#include "engine/core/Preferences.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Button.h"
#include "framework/GUIManager.h"
#include "framework/SimplePool.h"
#include "match/GameManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "profile/ProfileManager.h"
#include "profile/Purchaser.h"
#include "progress/ClaimEffect.h"
#include "progress/PopupDailyGift.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/menu/ScreenButton.h"
#include "screens/menu/UIMainControl2Button.h"
#include "screens/menu/UIMainControlButton.h"
#include "screens/menu/UISelectPlayModeController.h"
#include "screens/menu/common/Lessons.h"
#include "screens/menu/map/LevelActiveManager.h"
#include "screens/online/PhotonGUIManager.h"
#include "shop/DailySaleMananager.h"
#include "shop/PopupFreeOffer.h"

namespace {
constexpr int kGiftGold = 20000, kGiftShields = 3, kGiftBombs = 3;
constexpr int kDailyGiftFrom = 3; // levels passed

// Those that come one after the other.
struct Lesson
{
    const char* key; // a preference: 1 when it is learnt
    int from, to;    // levels passed
    void (PanelMainMenu::*show)();
};
constexpr Lesson kLessons[] = {
    {"IsShowTutButtonPlay", 0, 1, &PanelMainMenu::ShowTutPlay},
    {"IsShowTutButtonUpgrade", 2, PlayerProfile::kLevels, &PanelMainMenu::ShowTutUpgrade},
    {"IsShowTutButtonShop", 3, PlayerProfile::kLevels, &PanelMainMenu::ShowTutShop},
    {"IsShowTutButtonSpin", 4, PlayerProfile::kLevels, &PanelMainMenu::ShowTutSpin},
    {"IsShowTutButtonPvp", 5, PlayerProfile::kLevels, &PanelMainMenu::ShowTutPvp},
};
} // namespace

Routine PanelMainMenu::Welcome()
{
    co_await EndOfFrame();
    Purchaser::RestorePurchases();
    if (!Profile().IsGetFreeOffer1() && OfferGift())
        co_return; // the rest comes when he has taken it
    co_await ShowNews();
}

bool PanelMainMenu::OfferGift()
{
    auto* offer = GUIManager::Instance->GetScreen<PopupFreeOffer>(UIID::FREE_OFFER);
    if (!offer)
        return false;
    offer->Setup(kGiftGold, kGiftShields, kGiftBombs, [this] { ClaimGift(); });
    GUIManager::Instance->ShowUIPopup(offer, false);
    return true;
}

void PanelMainMenu::ClaimGift()
{
    PlayerProfile& profile = Profile();
    if (profile.IsGetFreeOffer1())
        return;
    ClaimEffect::Pay(Item::GOLD, kGiftGold, [&profile] {
        profile.SetGetFreeOffer1();
        profile.AddGold(kGiftGold);
        profile.AddSuperPrebooster(SuperPreBoosterType::SUPER_SHIELD, kGiftShields);
        profile.AddSuperPrebooster(SuperPreBoosterType::SUPER_BOOM, kGiftBombs);
    }).Fly(GetObject().Position());
    StartRoutine(ShowNews());
}

Routine PanelMainMenu::ShowNews()
{
    co_await EndOfFrame();
    const auto* duels = FindComponent<PhotonGUIManager>();
    const bool isOnHisWay = duels && duels->IsWaiting(); // to the next duel: the news can wait
    if (!isOnHisWay && !TeachNext() && ProfileManager::Instance->GetLevelPass() >= kDailyGiftFrom)
        CheckDailyGiftShow();
    // What rewards show as they fly to the counters.
    SimplePool::Preload(Templates::Find("Reward"), 20, "Reward");
    SimplePool::Preload(Templates::Find("FxReward"), 2, "FxReward");
    OnCheckNotification();
    // The first visit since the start of the game is free of advertisements.
    static bool s_HasBeenHere = false;
    if (std::exchange(s_HasBeenHere, true)) {
        AdsController::ShowFloatAd(AdPosition::LeftCenter);
        AdsManager::ShowInterstitial({}, false);
    }
}

void PanelMainMenu::CheckDailyGiftShow()
{
    GameManager& game = *GameManager::Instance;
    const DateTime today = game.dCurrent;
    game.LoadTimeCurrent(); // for the next time
    if (!Profile().IsLoginInNewDay(today)) {
        if (auto* sale = GetObject().Get<DailySaleMananager>(); sale && game.IsReadyShowPackBeginGame()) {
            game.OnEndShowPackBeginGame();
            sale->ShowPack();
        }
        return;
    }
    auto* gift = GUIManager::Instance->GetScreen<PopupDailyGift>(UIID::DAILY_GIFT);
    if (!gift)
        return;
    gift->Setup(true);
    GUIManager::Instance->ShowUIPopup(gift, true);
}

// --- Lessons.

bool PanelMainMenu::TeachNext()
{
    const int passed = ProfileManager::Instance->GetLevelPass();
    for (const Lesson& lesson : kLessons) {
        if (passed < lesson.from || passed > lesson.to || Preferences::GetInt(lesson.key) != 0)
            continue;
        (this->*lesson.show)();
        return true;
    }
    return false;
}

void PanelMainMenu::ShowTutPlay()
{
    StartRoutine(Teach(727, _ButtonPlay, "IsShowTutButtonPlay", [this] { OnPlayLevel(); }));
}

void PanelMainMenu::ShowTutUpgrade()
{
    StartRoutine(Teach(131, _ButtonUpgrade, "", [this] { OnOpenUpgrade(); }));
}

void PanelMainMenu::ShowTutShop()
{
    StartRoutine(Teach(732, _UIMainControlButton->_btnShop, "IsShowTutButtonShop",
                       [this] { _UIMainControlButton->OnSelectShop(); }));
}

void PanelMainMenu::ShowTutSpin()
{
    StartRoutine(Teach(733, _UIMainControlButton2->_ButtonSpin, "IsShowTutButtonSpin",
                       [this] { _UIMainControlButton2->OnOpenSpin(); }));
}

void PanelMainMenu::ShowTutPvp()
{
    StartRoutine(Teach(729, _UISelectPlayModeController->_ButtonPvP, "IsShowTutButtonPvp",
                       [this] { _UISelectPlayModeController->OnChangeToPvPMode(); }));
}

void PanelMainMenu::ShowTutUpgradeSkill()
{
    StartRoutine(Teach(132, _ButtonUpgrade, "", [this] { OnOpenUpgrade(); }));
}

Routine PanelMainMenu::Teach(int text, Ref<Component> button, std::string key, std::function<void()> action)
{
    // He may be off to somewhere already, where other lessons wait.
    const auto isAway = [] {
        return GUIManager::Instance->GetCurrentPopup() || HasLobby(Profile().GetCurrentPlayMode());
    };
    do {
        while (isAway())
            co_await NextFrame();
        co_await AwaitArrivals();
    } while (isAway());
    if (button)
        Lessons::Teach(*this, text, &button->GetObject(),
                       [this, key, action] { StartRoutine(Learn(key, action)); });
}

// He shall see his gold arrive and his ship move on. A quick tap on Play would lead him past the lesson meanwhile, each time
// anew, and so past the day's gift, which comes after all lessons.
Routine PanelMainMenu::AwaitArrivals()
{
    constexpr double kLongest = 3.; // seconds: whatever is late, the menu is his again
    _DisableTouchPanel->SetActive(true);
    co_await Seconds(0.1f);
    co_await Until([this, end = GameTime::Now() + kLongest] {
        return GUIManager::Instance->GetCurrentPopup() || GameTime::Now() > end ||
               (ClaimEffect::UnderWay(Item::GOLD) == 0 && m_LevelActiveManager->HasShipArrived());
    });
    _DisableTouchPanel->SetActive(false);
}

// What the light's button does is done only after the light has gone.
Routine PanelMainMenu::Learn(std::string key, std::function<void()> action)
{
    if (!key.empty())
        Preferences::SetInt(key, 1);
    co_await EndOfFrame();
    action();
}

void PanelMainMenu::SynchronizeDone()
{
    if (ProfileManager::Instance->GetLevelPass() < 3)
        return;
    for (const char* key : {"IsShowTutButtonPlay", "IsShowTutButtonUpgrade", "IsShowTutButtonUpgradeSkill",
                            "IsShowTutorialUpgradeShip", "IsShowTutorialUpgradeSkill"})
        Preferences::SetInt(key, 1);
}
