// The finger and the keys.
#include "Drive.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"

#include <algorithm>

namespace {
constexpr float kFrame = 1.f / GameTime::kFramesPerSecond;
constexpr std::pair<std::string_view, Key> kKeys[] = {{"escape", Key::Escape},
                                                      {"space", Key::Space},
                                                      {"backspace", Key::Backspace},
                                                      {"return", Key::Return},
                                                      {"g", Key::G},
                                                      {"l", Key::L},
                                                      {"m", Key::M},
                                                      {"q", Key::Q},
                                                      {"w", Key::W},
                                                      {"keypad7", Key::Keypad7},
                                                      {"left", Key::Left},
                                                      {"right", Key::Right},
                                                      {"up", Key::Up},
                                                      {"down", Key::Down}};

void Press(Drive& drive, const Arguments& place)
{
    Input::MovePointer(drive.PlaceOf(place));
    Input::PressPointer();
    drive.Run(kFrame);
}

void Release(Drive& drive, const Arguments&)
{
    Input::ReleasePointer();
    drive.Run(kFrame);
}

void Tap(Drive& drive, const Arguments& place)
{
    Press(drive, place);
    drive.Run(2.f * kFrame);
    Release(drive, {});
}

// As fast as the glass hears it.
void TapTwice(Drive& drive, const Arguments& place)
{
    Input::MovePointer(drive.PlaceOf(place));
    for (int i = 0; i < 2; ++i) {
        Input::PressPointer();
        Input::ReleasePointer();
    }
    drive.Run(4.f * kFrame);
}

void Drag(Drive& drive, Arguments place, float seconds)
{
    const Vector2 from = Input::PointerInView(), to = drive.PlaceOf(place);
    const int frames = std::max(1, static_cast<int>(seconds * GameTime::kFramesPerSecond));
    for (int frame = 1; frame <= frames; ++frame) {
        Input::MovePointer(from + (to - from) * (static_cast<float>(frame) / static_cast<float>(frames)));
        drive.Run(kFrame);
    }
}

const AddStep s_TapWidget("tap WIDGET", "a short touch on its middle", Tap);
const AddStep s_TapPoint("tap X Y", "", Tap);
const AddStep s_TapTwice("tap twice WIDGET", "two, as fast as can be", TapTwice);
const AddStep s_PressWidget("press WIDGET", "the finger goes down and stays", Press);
const AddStep s_PressPoint("press X Y", "", Press);
const AddStep s_DragToWidget("drag WIDGET",
                             "the finger glides there in 0.2 s; `press` it before, `release` it after",
                             [](Drive& drive, const Arguments& given) { Drag(drive, given, 0.2f); });
const AddStep s_DragToPoint("drag X Y", "",
                            [](Drive& drive, const Arguments& given) { Drag(drive, given, 0.2f); });
const AddStep s_DragSlowly("drag X Y in SECONDS", "", [](Drive& drive, const Arguments& given) {
    Drag(drive, {given[0], given[1]}, ToNumber(given[2]));
});
const AddStep s_Release("release", "the finger leaves the glass", Release);

const AddStep s_Key("key NAME", "presses and releases a key; escape is the phone's back key",
                    [](Drive& drive, const Arguments& given) {
                        const auto found =
                            std::find_if(std::begin(kKeys), std::end(kKeys),
                                         [&](const auto& key) { return key.first == given[0]; });
                        if (found == std::end(kKeys))
                            throw StepFailed{"the game knows no such key"};
                        Input::PressKey(found->second);
                        Input::ReleaseKey(found->second);
                        drive.Run(2.f * kFrame);
                    });
const AddStep s_Type("type TEXT", "types it", [](Drive& drive, const Arguments& given) {
    Input::TypeText(given[0]);
    drive.Run(kFrame);
});
} // namespace
