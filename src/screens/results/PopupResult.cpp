#include "screens/results/PopupResult.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "platform/CrossAdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"
#include "profile/quests/QuestManager.h"
#include "screens/menu/ScreenButton.h"
#include "screens/menu/common/UIGameText.h"

#include <array>

REGISTER_COMPONENT(PopupResult);

namespace {
enum OwnText
{
    HOME = 987,
    NEXT = 1016
};
constexpr Color kYellow{1.f, 0.92f, 0.016f}, kRed{1.f, 0.f, 0.f}, kGreen{82.f / 255.f, 1.f, 68.f / 255.f};
} // namespace

void PopupResult::Describe(Fields& fields)
{
    PopupResultBase::Describe(fields);
    m_MissionRows.DescribeIn(fields);
    fields("TitleAnimation", m_TitleAnimation)("TitleWin", m_TitleWin)("TitleDefeat", m_TitleDefeat);
    fields("DoubleGoldSignal", _DoubleGoldSignal)("txtLevel", _txtLevel)("txtModePlay", _txtModePlay);
    fields("btNext", _btNext);
}

void PopupResult::OnCreate()
{
    PopupResultBase::OnCreate();
    EventManager::StartListening("ShowSpecialOffer", this, &PopupResult::OnShowSpecialOffer);
}

void PopupResult::OnStart()
{
    PopupResultBase::OnStart();
    GUIManager::AddClickEvent(_btNext, [this] { OnNext(); });
}

void PopupResult::Setup(bool isWin)
{
    const GameMode mode = Game().GetCurrentGameMode();
    const std::string level = std::to_string(Game().GetCurrentLevel());
    _IsWin = isWin;
    if (isWin)
        SdkProxyController::LogEvent("LevelWin", {{"Level", level}, {"mode", NameOf(mode)}});
    m_TitleAnimation->SetAnimation(0, isWin ? "victory2" : "defeat2", true);
    m_TitleWin->SetActive(isWin);
    m_TitleDefeat->SetActive(!isWin);
    _btNext->GetObject().SetActive(isWin);
    // After the last level there is only the way home.
    const bool isLast = Game().GetCurrentLevel() >= CampaignLevels::Last();
    _btHome->GetObject().SetActive(!isWin || !isLast);
    auto& caption = *_btNext->GetObject().GetInChildren<UIGameText>();
    caption.id = isLast ? HOME : NEXT;
    caption.UpdateText();
    _btShop->GetObject().SetActive(!isWin);

    ProfileManager& player = *ProfileManager::Instance;
    _DoubleGoldSignal->SetActive(player.IsUsingPreBooster(PreBoosterType::DOUBLE_COIN));
    _txtLevel->m_Text = ToUpper(GameText(TextId::LEVEL) + " " + level);
    _txtModePlay->m_Text = GameText(static_cast<int>(mode) + 1);
    _txtModePlay->m_Color = mode == GameMode::NORMAL ? kGreen : mode == GameMode::HARD ? kYellow : kRed;
    SetupMatch(player.questManager->GetDestroyAllQuest().GetProgressPercent(), "%");
    SetGold(Profile().GetInStageGoldEarn() + player.questManager->GetPaidGold());
    m_MissionRows.ShowOpen();
}

void PopupResult::OnOpened()
{
    PopupResultBase::OnOpened();
    if (IsHeld()) // he has tapped on before it was open
        return;
    if (std::exchange(isShowed, true)) { // back from another screen, which may have cut it short
        ShowCounted();
        m_MissionRows.Show();
        return;
    }
    CrossAdsManager::ShowFloatAds();
    StartRoutine(CountUp());
    StartRoutine(ShowMissions());
}

// --- The stars.

Routine PopupResult::ShowMissions()
{
    const LevelStars::Missions stars = MissionRows::Stars();
    int shown = 0;
    for (std::size_t i = 0; i < stars.size(); ++i) {
        if (stars[i] != 1)
            continue;
        m_MissionRows.ShowEarned(i);
        Object& star = *m_MissionRows.m_ImageCompletedMissions[i];
        star.Child("Burst")->SetActive(_IsWin); // after a defeat it is only one from before
        if (_IsWin)
            Strike(star, ++shown);
        if (ProfileManager::Instance->questManager->IsJustFinished(MissionRows::kMissions[i]) == 0)
            StartRoutine(Flip(i));
        else
            m_MissionRows.ShowFace(i, true);
        co_await Seconds(0.5f);
    }
}

void PopupResult::Strike(Object& star, int number)
{
    star.SetLocalScale(2.f);
    Tween::Scale(star, 1.f, 0.35f).With(Ease::OutBack);
    SoundManager::PlayFx({std::array{"star_1", "star_2", "star_3"}[number - 1]});
}

Routine PopupResult::Flip(std::size_t mission)
{
    constexpr int kSteps = 10; // a frame each
    Object& gold = m_MissionRows.Face(mission, false);
    Object& collected = m_MissionRows.Face(mission, true);
    const auto scaleTo = [](Object& face, int step) {
        face.SetLocalScale({1.f, static_cast<float>(step) / kSteps, 1.f});
    };
    for (int step = kSteps; step > 0; --step) {
        scaleTo(gold, step);
        co_await NextFrame();
    }
    m_MissionRows.ShowFace(mission, true);
    SoundManager::PlayFx({"gold"});
    Game().PutEffect("FxReward", collected.Position());
    for (int step = 1; step <= kSteps; ++step) {
        scaleTo(collected, step);
        co_await NextFrame();
    }
}

// --- Offers.

void PopupResult::OnShowSpecialOffer()
{
    if (Profile().IsGoodToShowOffer())
        Game().ShowSalePack({});
}

void PopupResult::OnEnable()
{
    SdkProxyController::LogEvent(_IsWin ? "LevelWin_intershow" : "RevivePage_cancel_intershow");
    PopupResultBase::OnEnable();
}
