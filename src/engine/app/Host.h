// The host: starts the engine, runs frames one after the other and ends it. The game's main and the driver differ
// only in who gives the input and whether a window shows the picture.
#pragma once

#include <string>

struct HostOptions
{
    std::string title;
    bool window = true;      // false: pictures are made only when asked for, frames come as fast as they can
    int pictureHeight = 1920; // without a window
};

class Host
{
public:
    // Loads templates and the first scene. Without a display it says so; IsReady is false then.
    explicit Host(const HostOptions& options);
    ~Host(); // quit notices, destroys, preferences to disk
    Host(const Host&) = delete;
    Host& operator=(const Host&) = delete;

    bool IsReady() const { return m_Ready; }
    // Until the window is closed, the game quits or the system asks for it.
    void RunUntilQuit();
    // One frame: input, events, contacts, starts, frames, routines, tweens, animation, drawing, destroys.
    void RunFrame();
    // The picture of the last frame.
    bool SavePicture(const std::string& pngPath);
    void Pause(bool paused);

private:
    bool m_Ready = false;
};
