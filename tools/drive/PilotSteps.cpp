// Matches that a pilot flies, how they begin and how they end.
#include "Drive.h"
#include "Pilot.h"
#include "config/PlayMode.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PanelCalls.h"
#include "player/CorePart.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

namespace {
GameManager& Match()
{
    if (!GameManager::Instance || !GameManager::Instance->GetPlayer())
        throw StepFailed{"there is no match here"};
    return *GameManager::Instance;
}

// Whoever is hurt uses the power core's skill, and what he has brought along.
void UseWhatHelps(const Fighter& ship)
{
    constexpr float kInNeed = 70.f, kInDanger = 40.f; // percent of his hit points
    const float left = ship.GetCurrentHpPercentage();
    const CorePart* core = ship.Core();
    if (!core || left > kInNeed)
        return;
    if (core->IsReady())
        TellPanel(&PanelIngame::OnActiveSkill);
    if (left < kInDanger && !core->IsBlocking()) {
        TellPanel(&PanelIngame::OnActiveSuperBoom);
        TellPanel(&PanelIngame::OnActiveSuperShield);
    }
}
} // namespace

void FlyMatch(Drive& drive, float seconds, const Reflexes& reflexes)
{
    drive.Game();
    Fighter& ship = *Match().GetPlayer()->m_Fighter;
    ship.SetControlMode(ControlMode::TOUCH);
    Pilot pilot(reflexes);
    if (!Input::PointerIsDown())
        Input::PressPointer();
    drive.RunUntil(
        [&] {
            if (!Match().IsGoodToPause())
                return true;
            pilot.Steer(ship);
            UseWhatHelps(ship);
            return false;
        },
        seconds);
    Input::ReleasePointer();
    drive.Run(1.f / GameTime::kFramesPerSecond);
}

namespace {
auto FliesWith(const Reflexes& hand)
{
    return [hand](Drive& drive, const Arguments& given) { FlyMatch(drive, ToNumber(given[0]), hand); };
}
const AddStep s_Fly("pilot SECONDS",
                    "flies the ship by finger, dodging and shooting, until the match is decided",
                    FliesWith(kPractised));
const AddStep s_FlySteadily("everyday SECONDS", "the same with the hand and eye of most people",
                            FliesWith(kEveryday));
const AddStep s_FlyCasually("casual SECONDS", "the same, between everyday and beginner", FliesWith(kCasual));
const AddStep s_FlyBadly("beginner SECONDS", "the same with a slower hand and eye", FliesWith(kBeginner));
const AddStep s_Difficulty("profile difficulty MODE", "of the next match: normal, hard or crazy",
                           [](Drive&, const Arguments& given) {
                               const GameMode mode = given[0] == "crazy"  ? GameMode::CRAZY
                                                     : given[0] == "hard" ? GameMode::HARD
                                                                          : GameMode::NORMAL;
                               Profile().SetCurrentGameMode(mode);
                           });
const AddStep s_Play("play LEVEL", "begins this level, or \"endless\", or a designer's list: \"editor\"",
                     [](Drive& drive, const Arguments& given) {
                         AwaitTitle(drive);
                         PlayerProfile& profile = Profile();
                         const PlayMode mode = given[0] == "endless"  ? PlayMode::PM_ENDLESS
                                               : given[0] == "editor" ? PlayMode::PM_ENDLESS_EDITOR
                                                                      : PlayMode::PM_CAMPAIGN;
                         profile.SetPlayMode(mode);
                         if (mode == PlayMode::PM_CAMPAIGN)
                             profile.SetSelectedLevel(ToInt(given[0]));
                         GameManager& game = *GameManager::Instance;
                         game.ChangeScene(game.Rules().SceneName());
                         drive.RunUntil([&game] { return !game.IsChangingScene(); }, 10.f);
                         drive.Run(0.3f); // it begins with a pause
                     });
const AddStep s_Take("profile take ITEM AMOUNT",
                     "so many shields, bombs or armour are bought, and taken into the next match",
                     [](Drive&, const Arguments& given) {
                         PlayerProfile& profile = Profile();
                         if (given[0] == "armour") {
                             profile.AddPreBooster(static_cast<int>(PreBoosterType::MAX_HP), ToInt(given[1]));
                             profile.UsePreBooster(PreBoosterType::MAX_HP, true);
                             return;
                         }
                         const auto type = given[0] == "shields" ? SuperPreBoosterType::SUPER_SHIELD
                                                                 : SuperPreBoosterType::SUPER_BOOM;
                         profile.AddSuperPrebooster(type, ToInt(given[1]));
                         profile.ActiveSuperBooster(type, ToInt(given[1]));
                     });

const AddCondition s_Won("won", "the match is won",
                         [](Drive&, const Arguments&) { return Unless(Match().IsWon, "it is not"); });
const AddCondition s_Lost("lost", "the match is lost",
                          [](Drive&, const Arguments&) { return Unless(Match().IsLoss, "it is not"); });
const AddCondition s_Score("score NUMBER", "the match's score", [](Drive&, const Arguments& given) {
    const auto score = static_cast<long>(Match().GetCurrentScores());
    return Unless(std::to_string(score) == given[0], "it is " + std::to_string(score));
});
} // namespace
