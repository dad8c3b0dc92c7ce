#include "screens/results/PopupResultBase.h"

#include "engine/anim/TweenComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/Utilss.h"
#include "match/GameManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/CrossAdsManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/MainQuestManager.h"
#include "screens/menu/ScreenButton.h"
#include "screens/menu/UIMainControlButton.h"
#include "screens/results/UIMainQuestIngame.h"

namespace {
// The money, over the screens that open here.
void ShowHUDInfo()
{
    if (Object* money = GUIManager::Instance->m_HUDInfo)
        money->SetActive(true);
}
} // namespace

void PopupResultBase::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("txtKillEnemy", _txtKillEnemy)("txtScore", _txtScore)("txtTime", _txtTime)("txtGold", _txtGold);
    fields("LayoutX2", _LayoutX2)("UIMainQuestIngames", m_UIMainQuestIngames);
    fields("btHome", _btHome)("btReplay", _btReplay)("btShop", _btShop);
}

void PopupResultBase::OnCreate()
{
    Init(false);
    EventManager::StartListening("ShowCrossAds", this, [] { CrossAdsManager::ShowFloatAds(); });
    EventManager::StartListening("HideCrossAds", this, [] { CrossAdsManager::HideFloatAds(); });
}

bool PopupResultBase::IsHeld() const
{
    return Game().IsChangingScene();
}

void PopupResultBase::OnStart()
{
    GUIManager::AddClickEvent(_btHome, [this] { OnHome(); });
    GUIManager::AddClickEvent(_btReplay, [this] { OnReplay(); });
    GUIManager::AddClickEvent(_btShop, [this] { OnOpenUpgradeShop(); });
}

void PopupResultBase::OnStartOpen()
{
    UICanvas::OnStartOpen();
    _btShop->ShowBadge(Profile().IsGoodToUpgrade()); // he may come back from there
}

void PopupResultBase::OnEnable()
{
    AdsController::ShowFloatAd(AdPosition::TopLeft);
    AdsManager::ShowInterstitial({}, true);
}

// --- What the match came to.

void PopupResultBase::SetupMatch(int killenemy, const char* killUnit)
{
    m_Seconds = static_cast<int>(Game().GetInStageTime());
    _score = Game().GetCurrentScores();
    _killenemy = killenemy;
    m_KillUnit = killUnit;
    _gold = Profile().GetInStageGoldEarn();

    _txtKillEnemy->m_Text = _txtScore->m_Text = _txtGold->m_Text = "0";
    _txtTime->m_Text = "00:00'";
    const auto& quests = ProfileManager::Instance->MainQuestManager().GetMainQuests();
    for (std::size_t i = 0; i < std::min(quests.size(), m_UIMainQuestIngames.size()); ++i)
        m_UIMainQuestIngames[i]->Setup(*quests[i]);
}

void PopupResultBase::ShowDoubling()
{
    _LayoutX2->Child(0)->SetActive(Profile().IsHasDoubleGoldEver());
    _LayoutX2->Child(1)->SetActive(Game().IsUsingPreBooster(PreBoosterType::DOUBLE_COIN));
}

bool PopupResultBase::HasAny(Counter counter) const
{
    switch (counter) {
    case KILLS:
        return _killenemy > 0;
    case SCORE:
        return _score > 0.;
    case TIME:
        return m_Seconds > 0;
    default:
        return _gold > 0;
    }
}

void PopupResultBase::ShowCounter(Counter counter, int step)
{
    const auto partOf = [step](double amount) {
        return std::to_string(static_cast<std::int64_t>(amount * step / kSteps));
    };
    switch (counter) {
    case KILLS:
        _txtKillEnemy->m_Text = partOf(_killenemy) + m_KillUnit;
        break;
    case SCORE:
        _txtScore->m_Text = partOf(_score);
        break;
    case TIME:
        _txtTime->m_Text = Utilss::GetMinutesText(m_Seconds * step / kSteps) + "'";
        break;
    default:
        _txtGold->m_Text = partOf(_gold);
    }
}

Routine PopupResultBase::CountUp()
{
    constexpr const char* kTweens[] = {"PanelKillEnemy", "PanelScore", "PanelTime", "PaneGold"};
    co_await Seconds(1.f);
    ShowDoubling();
    for (const Counter counter : m_Counters) {
        for (int step = 1; step <= kSteps && HasAny(counter); ++step) {
            ShowCounter(counter, step);
            SoundManager::PlayFx({"coin_count"});
            co_await Seconds(0.05f);
        }
        TweenComponent::Play(kTweens[counter]);
        if (counter == GOLD && HasAny(GOLD))
            SoundManager::PlayFx({"reward"});
        co_await Seconds(0.2f);
    }
}

void PopupResultBase::ShowCounted()
{
    StopAllRoutines(); // who comes back at once finds it still counting
    ShowDoubling();
    for (const Counter counter : m_Counters)
        if (HasAny(counter))
            ShowCounter(counter, kSteps);
}

// --- The ways on.

bool PopupResultBase::MayLeave() const
{
    return !Game().IsChangingScene() && GUIManager::Instance->GetCurrentPopup() == this;
}

void PopupResultBase::Leave(const char* event, const std::function<void()>& step)
{
    if (!MayLeave())
        return;
    if (event)
        SdkProxyController::LogEvent(event);
    AdsController::ShowFloatAd(AdPosition::LeftCenter);
    AdsManager::ShowInterstitial(step, true);
}

void PopupResultBase::OnHome()
{
    Leave("BackHomepage", [] { Game().OnHome(); });
}

// The menu offers the next level.
void PopupResultBase::OnNext()
{
    Leave(nullptr, [] { Game().OnHome(); });
}

void PopupResultBase::OnReplay()
{
    Leave("Restart", [this] { CallbackReplay(); });
}

void PopupResultBase::CallbackReplay()
{
    ShowHUDInfo();
    GUIManager::Instance->OpenUIPopup(UIID::MAP_DETAILS, true);
}

void PopupResultBase::OnOpenUpgradeShop()
{
    auto* bar = UIMainControlButton::Find();
    if (!bar || GUIManager::Instance->GetCurrentPopup() != this)
        return;
    ShowHUDInfo();
    bar->OnSelectUpgrade(1);
    AnalyticsManager::LogScene("UpgradeShop");
}

void PopupResultBase::OnClose()
{
    UICanvas::OnClose();
    CrossAdsManager::HideFloatAds();
}
