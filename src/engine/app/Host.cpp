#include "engine/app/Host.h"

#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/anim/Tween.h"
#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/app/Input.h"
#include "engine/audio/Audio.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/data/Templates.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/X11Errors.h"
#include "engine/physics/Physics.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/ui/Touch.h"

#include <SDL.h>
#include <chrono>
#include <csignal>
#include <ctime>
#include <thread>

namespace {
// The quit road saves what the player has. Asked a second time, the process ends at once; but a terminal that is closed always
// asks twice, itself and by its shell.
void ListenForSignals()
{
    struct sigaction action = {};
    action.sa_handler = [](int) { Device::Quit(); };
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) // else nohup has started it
        sigaction(SIGHUP, &action, nullptr);
    action.sa_flags = static_cast<int>(SA_RESETHAND);
    for (const int signal : {SIGTERM, SIGINT})
        sigaction(signal, &action, nullptr);
}

constexpr std::chrono::seconds kAway(5); // longer, and nobody is waiting

// Goes on while the machine sleeps, and nobody sets it.
std::chrono::nanoseconds SinceBoot()
{
    timespec now = {};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return std::chrono::seconds(now.tv_sec) + std::chrono::nanoseconds(now.tv_nsec);
}

Key KeyOf(SDL_Keycode code)
{
    switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Escape;
    case SDLK_SPACE:
        return Key::Space;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Return;
    case SDLK_g:
        return Key::G;
    case SDLK_l:
        return Key::L;
    case SDLK_m:
        return Key::M;
    case SDLK_q:
        return Key::Q;
    case SDLK_w:
        return Key::W;
    case SDLK_KP_7:
        return Key::Keypad7;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_UP:
        return Key::Up;
    case SDLK_DOWN:
        return Key::Down;
    default:
        return Key::Count;
    }
}
} // namespace

Host::Host(const HostOptions& options) : m_RestsUnseen(options.restsUnseen)
{
    if (options.window && !Files::TakeUserFolder()) {
        Log::Error(options.title + " is already running for this player; close it first");
        return;
    }
    m_Screen = options.window ? Screen::OpenWindow(options.title) : Screen::WithoutWindow();
    Device::SetScreen(m_Screen.get(), options.window);
    ListenForSignals();
    if (!m_Screen)
        return;
    if (options.restsUnseen) // an event isn't closed with its host's desktop
        SetLastWords([] {
            World::Get().TellQuit();
            Preferences::Save();
        });
    if (options.window)
        Audio::Open();
    Templates::AddFolder(Files::Asset("templates"));
    Scenes::SetFolder(Files::Asset("scenes"));
    m_Ready = !options.firstScene || Scenes::Load(0);
}

Host::~Host()
{
    if (!m_Screen)
        return;
    World::Get().TellQuit();
    World::Get().Clear();
    Tweens::Clear();
    Touches::Reset();
    Scenes::Clear();
    Preferences::Save();
    if (const auto problem = Files::TakeWriteProblem())
        Log::Error("the last save failed: " + *problem);
    Audio::Close();
    Http::Stop();
    Input::Reset();
    Device::SetScreen(nullptr, false);
    m_Screen.reset(); // the window needn't stay for what comes
    // Ends before the process does, whose last act is to free what the reader uses, in an order that knows nothing of him.
    Sprites::StopReading();
}

void Host::RunUntilQuit()
{
    constexpr std::chrono::nanoseconds kFrame(1'000'000'000 / GameTime::kFramesPerSecond);
    constexpr int kMostUndrawn = 3;    // frames in a row
    constexpr auto kHalt = 5 * kFrame; // forgotten, not caught up
    auto due = SinceBoot();
    int undrawn = 0;
    for (ReadEvents(); !Device::IsQuitting(); ReadEvents()) {
        if (m_Paused) {
            Rest();
            due = SinceBoot();
            continue;
        }
        // A closed lid stops the process without a word. The player comes back as from any other rest.
        if (SinceBoot() - due > kAway) {
            Pause(true);
            Pause(false);
            due = SinceBoot();
        }
        if (!m_IsSeen)
            Audio::Sleep(); // an event goes on for days without its window
        // A slow screen costs pictures, not game time. After a frame without one, the next may come later: else the pictures of a
        // 30 Hz screen would be one frame apart and three in turn, not two each time.
        const auto behind = SinceBoot() - due;
        const auto latest = undrawn == 0 ? kFrame : kFrame * 3 / 2;
        const bool draw = m_IsSeen && (behind < latest || undrawn >= kMostUndrawn);
        undrawn = draw ? 0 : undrawn + 1;
        if (behind > kHalt)
            due = SinceBoot();
        RunFrame(draw);
        due += kFrame;
        std::this_thread::sleep_for(due - SinceBoot());
    }
}

void Host::Rest()
{
    for (const auto begun = SinceBoot(); m_Paused && !Device::IsQuitting(); ReadEvents()) {
        if (SinceBoot() - begun > kAway)
            Audio::Sleep();
        SDL_WaitEventTimeout(nullptr, 100);
    }
}

void Host::RunFrame(bool draw)
{
    World& world = World::Get();
    Scenes::Advance();
    GameTime::Advance();
    Input::Advance();
    Touches::Advance();
    Physics::RunContacts();
    world.RunStarts();
    world.RunFrames();
    world.RunRoutines();
    Tweens::Advance();
    Animators::Advance();
    Skeletons::Advance();
    if (draw)
        m_Screen->DrawFrame();
    world.RunEndOfFrame();
    world.DestroyTheDoomed();
}

void Host::ReadEvents()
{
    for (SDL_Event event; SDL_PollEvent(&event);) {
        const auto moveTo = [this](int x, int y) {
            Input::MovePointer(m_Screen->ToView({static_cast<float>(x), static_cast<float>(y)}));
        };
        switch (event.type) {
        case SDL_QUIT:
            Device::Quit();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED ||
                event.window.event == SDL_WINDOWEVENT_HIDDEN)
                SetSeen(false);
            else if (event.window.event == SDL_WINDOWEVENT_RESTORED ||
                     event.window.event == SDL_WINDOWEVENT_SHOWN)
                SetSeen(true);
            else if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST ||
                     event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED)
                SetInFront(event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED);
            break;
        case SDL_MOUSEMOTION:
            moveTo(event.motion.x, event.motion.y);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT)
                break;
            moveTo(event.button.x, event.button.y);
            if (event.type == SDL_MOUSEBUTTONDOWN)
                SetInFront(true); // on a tablet no keyboard may ever come back
            event.type == SDL_MOUSEBUTTONDOWN ? Input::PressPointer() : Input::ReleasePointer();
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (const Key key = KeyOf(event.key.keysym.sym); key != Key::Count)
                event.type == SDL_KEYDOWN ? Input::PressKey(key) : Input::ReleaseKey(key);
            break;
        case SDL_TEXTINPUT:
            Input::TypeText(event.text.text);
            break;
        default:
            break;
        }
    }
}

void Host::SetInFront(bool isInFront)
{
    m_Screen->SetInFront(isInFront);
    if (isInFront || m_Screen->IsOnPhone()) // which tells a hidden window no more than that
        SetSeen(isInFront);
}

void Host::SetSeen(bool seen)
{
    m_IsSeen = seen;
    if (m_RestsUnseen)
        Pause(!seen);
    else if (seen)
        Audio::Pause(false); // ends its sleep
}

bool Host::SavePicture(const std::string& pngPath, int lines)
{
    return m_Screen->SavePicture(pngPath, lines);
}

void Host::SetScreenSize(Vector2 pixels)
{
    m_Screen->SetSizeWithoutWindow(pixels);
}

Vector2 Host::ToView(Vector2 screenPoint) const
{
    return m_Screen->ToView(screenPoint);
}

void Host::MeasureFrames(bool on)
{
    m_Screen->MeasureFrames(on);
}

int Host::DrawCalls() const
{
    return m_Screen->DrawCalls();
}

void Host::Pause(bool paused)
{
    if (paused == m_Paused)
        return;
    m_Paused = paused;
    // Both ways there is sound while they are told: their screens click and chime.
    if (!paused)
        Audio::Pause(false);
    World::Get().TellPause(paused);
    if (!paused)
        return;
    Audio::Pause(true);
    Preferences::Save();
}
