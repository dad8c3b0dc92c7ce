// The host: starts the engine, runs frames one after the other and ends it. The game's main and the driver
// differ only in who gives the input and whether a window shows the picture.
#pragma once

#include "engine/core/Vector.h"

#include <memory>
#include <string>

class Screen;

struct HostOptions
{
    std::string title;
    // Without one, pictures are made only when asked for, there is no sound, and frames come as fast as they
    // can.
    bool window = true;
    bool firstScene = true;  // false: whoever starts the host loads another one
    bool restsUnseen = true; // while its window is hidden or minimised
};

class Host
{
public:
    // Loads the templates; the first scene comes with the first frame. Without a display or a scene it says so on the
    // log, and IsReady is false.
    explicit Host(const HostOptions& options);
    // Quit notices, destroys, preferences to disk.
    ~Host();
    Host(const Host&) = delete;
    Host& operator=(const Host&) = delete;

    bool IsReady() const { return m_Ready; }
    // Until the window is closed, the game quits or the system asks for it (SIGTERM).
    void RunUntilQuit();
    // A sixtieth of a second of game time.
    void RunFrame() { RunFrame(true); }
    // The scene as it stands.
    bool SavePicture(const std::string& pngPath, int lines = 0); // 0: the screen's
    int DrawCalls() const;                                       // of the last picture
    // Without a window: frames make their pictures all the same, but for the painting.
    void MeasureFrames(bool on);
    // Without a window: the shape of the screen, and a point of it, from the upper left, in the view.
    void SetScreenSize(Vector2 pixels);
    Vector2 ToView(Vector2 screenPoint) const;
    // The application goes to the background: its objects are told, preferences reach the disk, and until it
    // comes back RunUntilQuit runs no frames.
    void Pause(bool paused);
    bool IsPaused() const { return m_Paused; }

private:
    void Rest(); // until the pause ends
    void RunFrame(bool draw);
    void ReadEvents();
    void SetInFront(bool isInFront);
    void SetSeen(bool seen);
    std::unique_ptr<Screen> m_Screen;
    const bool m_RestsUnseen;
    bool m_Ready = false, m_Paused = false, m_IsSeen = true;
};
