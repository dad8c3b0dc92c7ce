#include "Drive.h"

#include "engine/app/Device.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/ui/Touch.h"

#include <cmath>

namespace {
bool IsWithin(const Object& object, const Object& outer)
{
    for (const Object* at = &object; at; at = at->Parent())
        if (at == &outer)
            return true;
    return false;
}
} // namespace

Host& Drive::Game()
{
    if (!m_Host) {
        m_Host = std::make_unique<Host>(HostOptions{.window = false});
        m_Host->RunFrame();
    }
    if (Device::IsQuitting())
        throw StepFailed{"the game has quit"};
    return *m_Host;
}

void Drive::OpenScene(const std::string& nameOrFile)
{
    if (!m_Host)
        m_Host = std::make_unique<Host>(HostOptions{.window = false, .firstScene = false});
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
    for (long frame = 0; frame < frames && !done() && !Device::IsQuitting(); ++frame)
        m_Host->RunFrame();
}

Object* Drive::Find(const std::string& path)
{
    Game();
    const std::size_t slash = path.find('/');
    Object* found = FindObject(path.substr(0, slash));
    if (found && slash != std::string::npos)
        found = found->Find(path.substr(slash + 1));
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
        return {ToNumber(widgetOrPoint[0]) / 1080.f, 1.f - ToNumber(widgetOrPoint[1]) / 1920.f};
    const Object& widget = Get(widgetOrPoint[0]);
    const Layout* layout = widget.GetLayout();
    const Vector3 middle = widget.ToWorld(layout ? layout->LocalRect().Center() : Vector2{});
    const Object* top = Touches::Topmost(middle.XY());
    if (top && !IsWithin(*top, widget) && !IsWithin(widget, *top))
        throw StepFailed{"\"" + top->Name() + "\" lies over it"};
    const Vector2 place = Camera::WorldToView(middle).XY();
    if (!Rect{0.f, 0.f, 1.f, 1.f}.Contains(place))
        throw StepFailed{"it is outside the picture"};
    return place;
}
