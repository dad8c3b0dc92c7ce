// A match flown by a pilot, and how it ended.
#include "Drive.h"
#include "Pilot.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"
#include "framework/GameManager.h"
#include "player/Fighter.h"
#include "player/Player.h"

namespace {
GameManager& Match()
{
    if (!GameManager::Instance || !GameManager::Instance->GetPlayer())
        throw StepFailed{"there is no match here"};
    return *GameManager::Instance;
}

void Fly(Drive& drive, float seconds)
{
    drive.Game();
    Fighter& ship = *Match().GetPlayer()->m_Fighter;
    ship.SetControlMode(ControlMode::TOUCH);
    Pilot pilot;
    if (!Input::PointerIsDown())
        Input::PressPointer();
    drive.RunUntil(
        [&] {
            if (!Match().IsGoodToPause())
                return true;
            pilot.Steer(ship);
            return false;
        },
        seconds);
    Input::ReleasePointer();
    drive.Run(1.f / GameTime::kFramesPerSecond);
}

const AddStep s_Fly("pilot SECONDS", "flies the ship by finger, dodging and shooting, until the match is decided",
                    [](Drive& drive, const Arguments& given) { Fly(drive, ToNumber(given[0])); });

const AddCondition s_Won("won", "the match is won",
                         [](Drive&, const Arguments&) { return Unless(Match().IsWon, "it is not"); });
const AddCondition s_Lost("lost", "the match is lost",
                          [](Drive&, const Arguments&) { return Unless(Match().IsLoss, "it is not"); });
const AddCondition s_Score("score NUMBER", "the match's score", [](Drive&, const Arguments& given) {
    const auto score = static_cast<long>(Match().GetCurrentScores());
    return Unless(std::to_string(score) == given[0], "it is " + std::to_string(score));
});
} // namespace
