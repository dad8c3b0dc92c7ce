// The game under a script's hand. It starts when a step first needs it, so that what comes before (clock,
// seed, preferences, scene) is there from its first moment.
#pragma once

#include "Steps.h"
#include "engine/app/Host.h"
#include "engine/scene/Object.h"

#include <memory>
#include <utility>
#include <vector>

class Drive
{
public:
    explicit Drive(Vector2 screen) : m_Screen(screen) {}

    // Starts it if it isn't running, with the first frame run.
    Host& Game();
    bool HasStarted() const { return m_Host != nullptr; }
    // Another scene than the game's own first one: its name, or a scene file.
    void OpenScene(const std::string& nameOrFile);
    // The screen in pixels, also of a game that runs already.
    void SetScreen(Vector2 pixels);
    Vector2 GetScreen() const { return m_Screen; }

    void Run(float seconds);
    // Frame by frame until `done` answers true, but no longer than so many seconds.
    void RunUntil(const std::function<bool()>& done, float seconds);
    // From now on a picture every so many seconds of running, numbered from 1000 in this folder.
    void Film(std::string folder, float everySeconds);

    // At most so many times as fast as a clock.
    void LimitSpeed(float speed) { m_MostSpeed = speed; }

    // Milliseconds of work of each frame since the last call, without drawing.
    std::vector<float> TakeFrameWork() { return std::exchange(m_FrameWork, {}); }

    // By name, or by a path whose first name is looked for everywhere: "Settings/Close". Only active ones;
    // none when there is none.
    Object* Find(const std::string& path);
    // The same, and the script fails when it isn't there.
    Object& Get(const std::string& path);
    // A place in the view, for the finger: the middle of a widget, or a point as in a picture, from the upper left.
    Vector2 PlaceOf(const Arguments& widgetOrPoint);

    // This process ends here by the quit road; the next step begins a new one.
    void End() { m_Ended = true; }
    // The same without a farewell, as when the system takes the memory back.
    void Kill() { m_Ended = m_Killed = true; }
    bool HasEnded() const { return m_Ended; }
    bool IsKilled() const { return m_Killed; }

private:
    void Start(const HostOptions& options);
    void TakeFilm();

    Vector2 m_Screen;
    std::unique_ptr<Host> m_Host;
    std::string m_FilmFolder;
    long m_FilmEvery = 0, m_FramesFilmed = 0; // 0: nobody films
    bool m_Ended = false, m_Killed = false;
    std::vector<float> m_FrameWork;
    float m_MostSpeed = 0.f; // 0: as fast as it can
};
