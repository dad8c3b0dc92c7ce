// Time, the application's life, and what it keeps.
#include "Drive.h"
#include "GameLog.h"
#include "engine/app/Device.h"
#include "engine/core/Clock.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/scene/Scenes.h"

namespace {
const AddStep s_Run("run SECONDS", "lets so much game time pass",
                    [](Drive& drive, const Arguments& given) { drive.Run(ToNumber(given[0])); });

const AddStep s_Clock("clock MOMENT",
                      "sets the clock: \"yyyy-MM-dd HH:mm:ss\"; it starts at 2030-01-01 12:00:00",
                      [](Drive&, const Arguments& given) {
                          const auto moment = DateTime::Parse(given[0], "yyyy-MM-dd HH:mm:ss");
                          if (!moment)
                              throw StepFailed{"not a moment like 2030-01-01 12:00:00"};
                          Clock::Set(*moment);
                      });

const AddStep s_Seed("seed NUMBER", "makes chance repeat itself; every script starts with seed 1",
                     [](Drive&, const Arguments& given) { Random::Seed(ToInt(given[0])); });

const AddStep
    s_Scene("scene NAME",
            "opens this scene, or a scene FILE.json, which as the first step comes in place of the title",
            [](Drive& drive, const Arguments& given) {
                // The game's own scenes count on what lives as long as the game.
                if (!drive.HasStarted() && !given[0].ends_with(".json") && given[0] != "Managers")
                    AwaitTitle(drive);
                drive.OpenScene(given[0]);
            });

const AddStep s_Screen("screen WIDTH HEIGHT",
                       "the phone's screen in pixels: 1080 1920, 1080 2340, 1440 1920 ...",
                       [](Drive& drive, const Arguments& given) {
                           const Vector2 pixels{ToNumber(given[0]), ToNumber(given[1])};
                           if (pixels.x < 100.f || pixels.y < 100.f || pixels.x > 8000.f || pixels.y > 8000.f)
                               throw StepFailed{"a side has 100 to 8000 pixels"};
                           drive.SetScreen(pixels);
                       });

const AddStep s_Pause("pause", "the application goes to the background",
                      [](Drive& drive, const Arguments&) { drive.Game().Pause(true); });
const AddStep s_Resume("resume", "and comes back",
                       [](Drive& drive, const Arguments&) { drive.Game().Pause(false); });

const AddStep
    s_Restart("restart",
              "quits; the next step starts it anew, with the same player and without this script's settings",
              [](Drive& drive, const Arguments&) { drive.End(); });
const AddStep s_Kill("kill", "the system ends the game at once, and it starts anew; nothing more is saved",
                     [](Drive& drive, const Arguments&) { drive.Kill(); });

const AddStep s_Allow("allow TEXT", "errors with this text don't fail the script, until the game restarts",
                      [](Drive&, const Arguments& given) { GameLog::Allow(given[0]); });

const AddStep s_PreferenceInt("preference int KEY VALUE", "sets a preference",
                              [](Drive&, const Arguments& given) {
                                  Preferences::SetInt(given[0], ToInt(given[1]));
                              });
const AddStep s_PreferenceFloat("preference float KEY VALUE", "", [](Drive&, const Arguments& given) {
    Preferences::SetFloat(given[0], ToNumber(given[1]));
});
const AddStep s_PreferenceText("preference text KEY VALUE", "", [](Drive&, const Arguments& given) {
    Preferences::SetString(given[0], given[1]);
});

const AddCondition s_HasPreference("preference KEY VALUE", "a preference has this value",
                                   [](Drive&, const Arguments& given) {
                                       const auto value = Preferences::AsText(given[0]);
                                       return Unless(value == given[1],
                                                     value ? "it is " + *value : "it isn't there");
                                   });

const AddCondition s_IsScene("scene NAME", "this scene is active", [](Drive& drive, const Arguments& given) {
    drive.Game();
    return Unless(Scenes::Active() == given[0], "it is " + Scenes::Active());
});

const AddCondition
    s_HasLogged("log TEXT", "the game has logged a line with this text", [](Drive&, const Arguments& given) {
        return Unless(GameLog::Has(given[0]), "no such line since the game started");
    });

const AddCondition s_HasQuit("quit", "the game has quit by itself", [](Drive& drive, const Arguments&) {
    return Unless(drive.HasStarted() && Device::IsQuitting(), "it goes on");
});
} // namespace
