#include "screens/play/PopupResult.h"

#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "framework/SoundManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/QuestManager.h"

REGISTER_COMPONENT(PopupResult);

namespace {
constexpr int kLevelText = 86;
constexpr Color kYellow{1.f, 0.92f, 0.016f}, kRed{1.f, 0.f, 0.f}, kGreen{82.f / 255.f, 1.f, 68.f / 255.f};

GameManager& Game()
{
    return *GameManager::Instance;
}

// "03:5'" is three minutes and five seconds.
std::string TimeText(double seconds)
{
    const int whole = static_cast<int>(seconds);
    return (whole < 600 ? "0" : "") + std::to_string(whole / 60) + ":" + std::to_string(whole % 60) + "'";
}
} // namespace

void PopupResult::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("TitleWin", m_TitleWin)("TitleDefeat", m_TitleDefeat)("txtLevel", _txtLevel)("txtModePlay",
                                                                                        _txtModePlay);
    fields("txtKillEnemy", _txtKillEnemy)("txtScore", _txtScore)("txtTime", _txtTime)("txtGold", _txtGold);
    fields("LabelMissions", m_LabelMissions)("ImageCompletedMissions", m_ImageCompletedMissions);
    fields("btNext", _btNext);
    fields.Operation<&PopupResult::OnHome>("OnHome", this);
    fields.Operation<&PopupResult::OnNext>("OnNext", this);
    fields.Operation<&PopupResult::OnReplay>("OnReplay", this);
}

void PopupResult::Setup(bool isWin)
{
    const GameMode mode = Game().GetCurrentGameMode();
    const std::string level = std::to_string(Game().GetCurrentLevel());
    if (isWin)
        SdkProxyController::LogEvent("LevelWin", {{"Level", level},
                                                  {"mode", mode == GameMode::NORMAL ? "normal"
                                                           : mode == GameMode::HARD ? "hard"
                                                                                    : "crazy"}});
    m_TitleWin->SetActive(isWin);
    m_TitleDefeat->SetActive(!isWin);
    _btNext->GetObject().SetActive(isWin);
    _txtLevel->m_Text = ToUpper(Game().GetGameTextByID(kLevelText) + " " + level);
    _txtModePlay->m_Text = Game().GetGameTextByID(static_cast<int>(mode) + 1);
    _txtModePlay->m_Color = mode == GameMode::NORMAL ? kGreen : mode == GameMode::HARD ? kYellow : kRed;

    const ProfileManager& player = *ProfileManager::Instance;
    _txtKillEnemy->m_Text =
        std::to_string(player.questManager->GetDestroyAllQuest().GetProgressPercent()) + "%";
    _txtScore->m_Text = _txtGold->m_Text = "0"; // they count up once the popup is open
    _txtTime->m_Text = TimeText(Game().GetInStageTime());
    for (Object* star : m_ImageCompletedMissions)
        star->SetActive(false);
    for (Text* mission : m_LabelMissions)
        mission->m_Color = {};
}

void PopupResult::OnOpened()
{
    StartRoutine(ShowStars());
    CountUp(*_txtScore, Game().GetCurrentScores());
    CountUp(*_txtGold, ProfileManager::Instance->GetMyProfile().GetInStageGoldEarn());
}

void PopupResult::CountUp(Text& label, double amount)
{
    constexpr float kSeconds = 0.9f;
    Tween::Value(*this, 0.f, 1.f, kSeconds, [&label, amount](float share) {
        const std::string text =
            std::to_string(static_cast<std::int64_t>(share >= 1.f ? amount : amount * share));
        if (text != label.m_Text)
            SoundManager::PlayFx({"coin_count"});
        label.m_Text = text;
    });
}

Routine PopupResult::ShowStars()
{
    constexpr float kPause = 0.35f;
    const PlayerProfile& profile = ProfileManager::Instance->GetMyProfile();
    const auto earned =
        profile.GetStarProgressByLevelAndMode(profile.GetSelectedLevel(), profile.GetCurrentGameMode());
    int shown = 0;
    for (std::size_t i = 0; i < m_ImageCompletedMissions.size(); ++i) {
        if (earned[i] != 1)
            continue;
        co_await Seconds(kPause);
        Object& star = *m_ImageCompletedMissions[i];
        star.SetActive(true);
        star.SetLocalScale(2.f);
        Tween::Scale(star, 1.f, kPause).With(Ease::OutBack);
        m_LabelMissions[i]->m_Color = kYellow;
        SoundManager::PlayFx({"star_" + std::to_string(++shown)});
    }
}

void PopupResult::OnHome()
{
    SdkProxyController::LogEvent("BackHomepage");
    Game().OnHome();
}

// The menu offers the next level.
void PopupResult::OnNext()
{
    Game().OnHome();
}

void PopupResult::OnReplay()
{
    SdkProxyController::LogEvent("Restart");
    Game().Replay();
}
