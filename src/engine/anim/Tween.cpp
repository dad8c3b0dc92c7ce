#include "engine/anim/Tween.h"

#include "engine/anim/FieldHandle.h"
#include "engine/anim/TweenTask.h"

namespace {
using enum TweenTask::Part;
using Values = TweenTask::Values;

Values ValuesOf(Vector3 v)
{
    return {v.x, v.y, v.z};
}
Vector3 VectorOf(const Values& v)
{
    return {v[0], v[1], v[2]};
}

template <class Act>
void ForTasksOf(const Object& object, Act act)
{
    const std::size_t count = TweenTask::All().size(); // what they call back may ask for new ones
    for (std::size_t i = 0; i < count; ++i)
        if (TweenTask& task = *TweenTask::All()[i]; !task.over && task.object == &object)
            act(task);
}

TweenTask& Start(Object& object, unsigned parts, float seconds)
{
    auto task = std::make_unique<TweenTask>();
    task->object = &object;
    task->parts = parts;
    task->seconds = seconds;
    return *TweenTask::All().emplace_back(std::move(task));
}

template <class Get, class Set>
Tween StartMove(Object& object, unsigned axes, Vector3 to, float seconds, Get get, Set set)
{
    TweenTask& task = Start(object, axes, seconds);
    task.to = ValuesOf(to);
    task.read = [get](const Object& moved) { return ValuesOf(get(moved)); };
    task.write = [get, set, axes](Object& moved, const Values& now) {
        Vector3 place = axes == (kX | kY | kZ) ? Vector3() : get(moved);
        place = {axes & kX ? now[0] : place.x, axes & kY ? now[1] : place.y, axes & kZ ? now[2] : place.z};
        set(moved, place);
    };
    return Tween(&task);
}

Vector3 WorldPlace(const Object& object)
{
    return object.Position();
}
void SetWorldPlace(Object& object, Vector3 place)
{
    object.SetPosition(place);
}
Vector3 LocalPlace(const Object& object)
{
    return object.LocalPosition();
}
void SetLocalPlace(Object& object, Vector3 place)
{
    object.SetLocalPosition(place);
}
// Things without a rectangle have no anchors; their local place stands for it.
Vector3 AnchoredPlace(const Object& object)
{
    return object.GetLayout() ? Vector3(object.GetLayout()->AnchoredPosition()) : object.LocalPosition();
}
void SetAnchoredPlace(Object& object, Vector3 place)
{
    if (Layout* layout = object.GetLayout())
        layout->SetAnchoredPosition(place.XY());
    else
        object.SetLocalPosition(place);
}
} // namespace

Tween Tween::Move(Object& object, Vector3 to, float seconds)
{
    return StartMove(object, kX | kY | kZ, to, seconds, WorldPlace, SetWorldPlace);
}
Tween Tween::MoveX(Object& object, float to, float seconds)
{
    return StartMove(object, kX, {to, 0.f}, seconds, WorldPlace, SetWorldPlace);
}
Tween Tween::MoveY(Object& object, float to, float seconds)
{
    return StartMove(object, kY, {0.f, to}, seconds, WorldPlace, SetWorldPlace);
}
Tween Tween::MoveLocal(Object& object, Vector3 to, float seconds)
{
    return StartMove(object, kX | kY | kZ, to, seconds, LocalPlace, SetLocalPlace);
}
Tween Tween::MoveAnchored(Object& object, Vector2 to, float seconds)
{
    return StartMove(object, kX | kY, to, seconds, AnchoredPlace, SetAnchoredPlace);
}
Tween Tween::MoveAnchoredX(Object& object, float to, float seconds)
{
    return StartMove(object, kX, {to, 0.f}, seconds, AnchoredPlace, SetAnchoredPlace);
}
Tween Tween::MoveAnchoredY(Object& object, float to, float seconds)
{
    return StartMove(object, kY, {0.f, to}, seconds, AnchoredPlace, SetAnchoredPlace);
}

Tween Tween::Rotate(Object& object, float toDegrees, float seconds)
{
    const Tween tween = RotateBy(object, toDegrees, seconds);
    tween.m_Task->byAmount = false;
    tween.m_Task->shortestWay = true;
    return tween;
}
Tween Tween::RotateBy(Object& object, float degrees, float seconds)
{
    TweenTask& task = Start(object, kAngle, seconds);
    task.to = {degrees};
    task.byAmount = true;
    task.read = [](const Object& turned) { return Values{turned.LocalAngle()}; };
    task.write = [](Object& turned, const Values& now) { turned.SetLocalAngle(now[0]); };
    return Tween(&task);
}

Tween Tween::Scale(Object& object, Vector3 to, float seconds)
{
    TweenTask& task = Start(object, kScale, seconds);
    task.to = ValuesOf(to);
    task.read = [](const Object& scaled) { return ValuesOf(scaled.LocalScale()); };
    task.write = [](Object& scaled, const Values& now) { scaled.SetLocalScale(VectorOf(now)); };
    return Tween(&task);
}
Tween Tween::Scale(Object& object, float to, float seconds)
{
    // The sign stays even with 0: what shrank away mirrored comes back mirrored.
    const Vector3 now = object.LocalScale();
    return Scale(object, {std::copysign(to, now.x), std::copysign(to, now.y), to}, seconds);
}
Tween Tween::PunchScale(Object& object, Vector3 by, float seconds, int vibrato, float elasticity)
{
    const Tween tween = Scale(object, by, seconds);
    tween.m_Task->swings = std::max(2.f, std::floor(static_cast<float>(vibrato) * seconds));
    tween.m_Task->elasticity = elasticity;
    return tween;
}

Tween Tween::Tint(Object& object, Color to, float seconds)
{
    TweenTask& task = Start(object, kColor | kAlpha, seconds);
    const FieldHandle<Color> color(object, "Color");
    task.to = {to.r, to.g, to.b, to.a};
    task.read = [color](const Object&) {
        const Color now = color ? *color : Color();
        return Values{now.r, now.g, now.b, now.a};
    };
    task.write = [color](Object&, const Values& now) {
        if (color)
            *color = {now[0], now[1], now[2], now[3]};
    };
    return Tween(&task);
}
Tween Tween::Fade(Object& object, float toAlpha, float seconds)
{
    TweenTask& task = Start(object, kAlpha, seconds);
    const FieldHandle<float> alpha(object, "Alpha");
    const FieldHandle<Color> color(object, "Color");
    task.to = {toAlpha};
    task.read = [alpha, color](const Object&) { return Values{alpha ? *alpha : color ? (*color).a : 1.f}; };
    task.write = [alpha, color](Object&, const Values& now) {
        if (alpha)
            *alpha = now[0];
        else if (color)
            (*color).a = now[0];
    };
    return Tween(&task);
}

Tween Tween::Value(Object& owner, float from, float to, float seconds, std::function<void(float)> set)
{
    TweenTask& task = Start(owner, kNothing, seconds);
    task.from = {from};
    task.to = {to};
    task.write = [set = std::move(set)](Object&, const Values& now) { set(now[0]); };
    return Tween(&task);
}
Tween Tween::Value(Component& owner, float from, float to, float seconds, std::function<void(float)> set)
{
    const Tween tween = Value(owner.GetObject(), from, to, seconds, std::move(set));
    tween.m_Task->component = &owner;
    tween.m_Task->ofComponent = true;
    return tween;
}

// --- How.

Tween& Tween::With(Ease ease)
{
    if (m_Task)
        m_Task->ease = ease;
    return *this;
}
Tween& Tween::Delay(float seconds)
{
    if (m_Task)
        m_Task->time = -seconds;
    return *this;
}
Tween& Tween::Loop(int times)
{
    if (m_Task)
        m_Task->times = times;
    return *this;
}
Tween& Tween::Yoyo(int ways)
{
    if (m_Task)
        m_Task->yoyo = true;
    return Loop(ways);
}
Tween& Tween::RealTime()
{
    if (m_Task)
        m_Task->realTime = true;
    return *this;
}
Tween& Tween::Along(std::vector<Vector3> points)
{
    if (m_Task)
        m_Task->path = PathLine(std::move(points));
    return *this;
}
Tween& Tween::Then(std::function<void()> call)
{
    if (m_Task)
        m_Task->then = std::move(call);
    return *this;
}
Tween& Tween::Then(const Trackable& owner, std::function<void()> call)
{
    if (m_Task) {
        m_Task->thenOwner = &owner;
        m_Task->thenOwned = true;
    }
    return Then(std::move(call));
}

// --- While it runs.

bool Tween::IsRunning() const
{
    return m_Task && !m_Task->over && !m_Task->IsOrphan();
}
void Tween::Pause()
{
    if (m_Task)
        m_Task->paused = true;
}
void Tween::Resume()
{
    if (m_Task)
        m_Task->paused = false;
}
void Tween::Kill()
{
    if (m_Task)
        m_Task->Kill();
}
void Tween::Complete()
{
    if (IsRunning())
        m_Task->Finish();
}
Wait Tween::ToEnd() const
{
    return Until([tween = *this] { return !tween.IsRunning(); });
}

void Tween::KillAll(const Object& object)
{
    ForTasksOf(object, [](TweenTask& task) { task.Kill(); });
}
