// What there is to see.
#include "Drive.h"
#include "Tree.h"
#include "engine/audio/Audio.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widgets.h"
#include "framework/GUIManager.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <malloc.h>
#include <memory>

namespace {
// Goes through GetInChildren, so a script may name a button and get the label below it. A widget
// without a Text fails the step, which keeps it apart from one whose text is empty.
std::string TextOf(Drive& drive, const std::string& widget)
{
    if (const Text* text = drive.Get(widget).GetInChildren<Text>())
        return text->m_Text;
    throw StepFailed{"\"" + widget + "\" has no text"};
}

const AddStep s_Open("open SCREEN", "shows this popup, by its id as in framework/UIID.h",
                     [](Drive& drive, const Arguments& given) {
                         // Has to come first, as the code below uses GUIManager::Instance without
                         // asking whether it exists yet.
                         AwaitTitle(drive);
                         const auto screen = std::ranges::find(kScreens, given[0], &UIIDRow::name);
                         // An unknown name gives the end of kScreens, and the || stops there, so
                         // screen->id is read from a real row only. A popup that the manager
                         // refuses ends in the same message.
                         if (screen == std::end(kScreens) ||
                             !GUIManager::Instance->OpenUIPopup(screen->id, true))
                             throw StepFailed{"there is no such screen"};
                     });
const AddStep s_Picture("picture FILE.png", "writes what is to be seen now",
                        [](Drive& drive, const Arguments& given) {
                            if (!drive.Game().SavePicture(given[0]))
                                throw StepFailed{"the picture can't be written"};
                        });
const AddStep s_Film("film FOLDER EVERY", "from now on writes a picture every so many seconds; 0 ends it",
                     [](Drive& drive, const Arguments& given) { drive.Film(given[0], ToNumber(given[1])); });
const AddStep s_Sounds("sounds FILE",
                       "from now on writes what is heard: second, sound, volume; see tools/sound/listen.py",
                       [](Drive& drive, const Arguments& given) {
                           // Called for its effect alone; the clock is read and the listener set
                           // only after it.
                           drive.Game();
                           // The listener goes on after this step has returned, so it must own the
                           // stream. A stream can't be copied into the lambda, hence the shared
                           // pointer.
                           auto file = std::make_shared<std::ofstream>(given[0]);
                           // The file counts from here: with a start of 10, a sound at 12.5 is
                           // written as 2.5.
                           const double start = GameTime::RealNow();
                           // std::endl flushes every line, so what was heard so far can be read
                           // while the game still runs.
                           Audio::Listen([file, start](const SoundClip& clip, float volume) {
                               *file << GameTime::RealNow() - start << ' ' << clip.name << ' ' << volume
                                     << std::endl;
                           });
                       });
const AddStep s_Work(
    "work",
    "prints how long the frames since the last time have worked, when the worst was, and what is in use",
    [](Drive& drive, const Arguments&) {
        // Taking the frames also starts the next count. Monkey::Play takes them after each act, so
        // after a monkey this tells only of the frames since then.
        const std::vector<float> frames = drive.TakeFrameWork();
        // The indices below and *worst need at least one frame.
        if (frames.empty())
            throw StepFailed{"no frame has run"};
        std::size_t objects = 0;
        World::Get().ForEach([&](Object&) { ++objects; });
        const auto worst = std::ranges::max_element(frames);
        // A copy, because the place of the worst in the unsorted list tells how long ago it was.
        std::vector<float> sorted = frames;
        std::ranges::sort(sorted);
        // The picture is thrown away, but it comes before DrawCalls() is read. The frames were
        // taken earlier, so its cost isn't among them.
        drive.Game().SavePicture("/dev/null", 240);
        // Of 200 sorted frames, the half is number 100 and the 95 % number 190, counted from 0;
        // neither index can reach the size. The distance from the end, divided by the frame rate,
        // gives the seconds, and the shift by 20 turns bytes into MB.
        std::printf("%zu frames: half below %.2f ms, 95 %% below %.2f ms, %td above 8 ms, the worst %.2f ms, "
                    "%.1f s ago; %d draw calls, %zu objects, %zu MB\n",
                    frames.size(), sorted[sorted.size() / 2], sorted[sorted.size() * 95 / 100],
                    std::ranges::count_if(frames, [](float work) { return work > 8.f; }), *worst,
                    static_cast<double>(frames.end() - worst) / GameTime::kFramesPerSecond,
                    drive.Game().DrawCalls(), objects, mallinfo2().uordblks >> 20);
        // Into a pipe or a file, stdout would otherwise hold the line back.
        std::fflush(stdout);
    });
// Prints nothing itself: a `work` after it tells the times.
const AddStep s_WorkDrawn(
    "work drawn",
    "from now on frames make their pictures too, all but the painting; the first of a picture takes "
    "longer than in a window, where those of common folders are read ahead",
    [](Drive& drive, const Arguments&) { drive.Game().MeasureFrames(true); });
const AddStep s_Tree("tree", "prints all objects, one below the other; (off) are the inactive ones",
                     [](Drive& drive, const Arguments&) {
                         // PrintTree() without an argument doesn't get the drive, so the game is
                         // asked for here.
                         drive.Game();
                         PrintTree();
                     });
const AddStep s_TreeOf("tree WIDGET", "",
                       [](Drive& drive, const Arguments& given) { PrintTree(drive.Get(given[0])); });
const AddStep s_Text("text WIDGET", "prints its text", [](Drive& drive, const Arguments& given) {
    std::puts(TextOf(drive, given[0]).c_str());
});

// The one source for both `shown` and `hidden`, which makes them exact opposites. It asks
// Widgets::Find and not drive.Get as TextOf does.
bool IsShown(Drive& drive, const std::string& widget)
{
    drive.Game();
    return Widgets::Find(widget).shown;
}

const AddCondition s_IsShown("shown WIDGET", "a player sees it", [](Drive& drive, const Arguments& given) {
    return Unless(IsShown(drive, given[0]), "it is not");
});
const AddCondition s_IsHidden("hidden WIDGET", "it is not there, inactive, transparent or off the screen",
                              [](Drive& drive, const Arguments& given) {
                                  return Unless(!IsShown(drive, given[0]), "it is shown");
                              });
const AddCondition s_HasText("text WIDGET TEXT", "its text is this",
                             [](Drive& drive, const Arguments& given) {
                                 // Read once, so that the text in the message is the one that was
                                 // compared. Case and blanks count, and a widget without any text
                                 // throws from TextOf instead of answering no.
                                 const std::string text = TextOf(drive, given[0]);
                                 return Unless(text == given[1], "it is \"" + text + "\"");
                             });
} // namespace
