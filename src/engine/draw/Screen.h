// Where the game is seen: a window on the desktop, or no window at all, and then no display is needed and
// pictures are made only when somebody asks for one. From 9 to 16 up to 9 to 21 the picture fills the window; in wider
// ones it has bars at its sides, in taller ones above and below.
#pragma once

#include "engine/core/Vector.h"

#include <memory>
#include <string>

class Screen
{
public:
    // None, and a line on the log that says why, when there is no display.
    static std::unique_ptr<Screen> OpenWindow(const std::string& title);
    static std::unique_ptr<Screen> WithoutWindow();
    ~Screen();
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    // Asks every renderer at work, draws what they hand in and shows it. Without a window there is nothing to do,
    // unless somebody measures: then all but the painting is done.
    void DrawFrame();
    void MeasureFrames(bool on) { m_Measures = on; }
    // The scene as it stands now with the bars around it, as a PNG file of so many lines, 0 for the screen's own; a
    // line on the log and false when it can't be written.
    bool SavePicture(const std::string& pngPath, int lines = 0);

    // The height at which the window's picture is drawn before it is scaled to the window, if it is one of 9 to 16;
    // taller ones have more lines. 0 is the window's own.
    void SetPictureHeight(int lines);
    // The window, in the pixels of the screen. Without one it is what was set, at first 1080 by 1920.
    Vector2 WindowSize() const;
    void SetSizeWithoutWindow(Vector2 pixels);
    // Where a point of the window (as mouse events give it, from the upper left) lies in the picture: (0, 0)
    // lower left, (1, 1) upper right; outside these on the black bars.
    Vector2 ToView(Vector2 windowPoint) const;
    // Whether the player is at this window, as its events tell.
    void SetInFront(bool isInFront);
    bool IsInFront() const { return m_IsInFront; }
    // Whether it lies on a phone's screen, which shows one program at a time.
    bool IsOnPhone() const;
    // How many calls the last picture took.
    int DrawCalls() const;

private:
    Screen();
    struct Device;
    std::unique_ptr<Device> m_Device;
    bool m_Measures = false, m_IsInFront = true;
};
