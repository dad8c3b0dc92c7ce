#include "Drive.h"

#include "engine/app/Device.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/ui/Widgets.h"

#include <chrono>
#include <cmath>
#include <filesystem>
#include <thread>

namespace {
// Milliseconds of this thread's own; others on the machine don't count.
double WorkedSoFar()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
} // namespace

Host& Drive::Game()
{
    if (!m_Host) {
        Start({.window = false});
        m_Host->RunFrame();
    }
    if (Device::IsQuitting())
        throw StepFailed{"the game has quit"};
    return *m_Host;
}

void Drive::Start(const HostOptions& options)
{
    m_Host = std::make_unique<Host>(options);
    m_Host->SetScreenSize(m_Screen);
}

void Drive::SetScreen(Vector2 pixels)
{
    m_Screen = pixels;
    if (m_Host)
        m_Host->SetScreenSize(pixels);
}

void Drive::OpenScene(const std::string& nameOrFile)
{
    if (!m_Host)
        Start({.window = false, .firstScene = false});
    Scenes::Load(nameOrFile.ends_with(".json") ? Scenes::Add(nameOrFile) : nameOrFile);
    Game().RunFrame();
}

void Drive::Run(float seconds)
{
    RunUntil([] { return false; }, seconds);
}

void Drive::RunUntil(const std::function<bool()>& done, float seconds)
{
    if (Game().IsPaused())
        throw StepFailed{"no time passes while the game is paused"};
    const long frames = std::lround(seconds * GameTime::kFramesPerSecond);
    for (long frame = 0; frame < frames && !done() && !Device::IsQuitting(); ++frame) {
        const auto before = std::chrono::steady_clock::now();
        const double worked = WorkedSoFar();
        m_Host->RunFrame();
        m_FrameWork.push_back(static_cast<float>(WorkedSoFar() - worked));
        TakeFilm();
        if (m_MostSpeed > 0.f)
            std::this_thread::sleep_until(
                before + std::chrono::duration_cast<std::chrono::steady_clock::duration>(
                             std::chrono::duration<float>(1.f / (GameTime::kFramesPerSecond * m_MostSpeed))));
    }
}

void Drive::Film(std::string folder, float everySeconds)
{
    std::filesystem::create_directories(folder);
    m_FilmFolder = std::move(folder);
    m_FilmEvery = std::lround(everySeconds * GameTime::kFramesPerSecond);
    m_FramesFilmed = 0;
}

void Drive::TakeFilm()
{
    constexpr long kFirstNumber = 1000;
    constexpr int kLines = 960; // quicker to draw
    if (m_FilmEvery > 0 && ++m_FramesFilmed % m_FilmEvery == 0)
        m_Host->SavePicture(m_FilmFolder + "/" + std::to_string(kFirstNumber + m_FramesFilmed / m_FilmEvery) +
                                ".png",
                            kLines);
}

Object* Drive::Find(const std::string& path)
{
    Game();
    Object* found = Widgets::Find(path).object;
    return found && found->IsActiveInScene() ? found : nullptr;
}

Object& Drive::Get(const std::string& path)
{
    if (Object* found = Find(path))
        return *found;
    throw StepFailed{"there is no \"" + path + "\" now"};
}

Vector2 Drive::PlaceOf(const Arguments& widgetOrPoint)
{
    if (widgetOrPoint.size() == 2)
        return Game().ToView({ToNumber(widgetOrPoint[0]), ToNumber(widgetOrPoint[1])});
    Game();
    const std::string& name = widgetOrPoint[0];
    const Widget widget = Widgets::Find(name);
    if (!widget.shown)
        throw StepFailed{"\"" + name + "\" is not to be seen now"};
    if (widget.object->GetLayout() && widget.cover)
        throw StepFailed{"\"" + widget.cover->Name() + "\" lies over it"};
    return widget.middle;
}
