#include "engine/anim/Tween.h"

#include "engine/anim/FieldHandle.h"
#include "engine/anim/PathLine.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

#include <array>
#include <memory>

namespace {
// What a tween changes; two that share a part are in each other's way.
enum Part : unsigned
{
    kNothing = 0,
    kX = 1,
    kY = 2,
    kZ = 4,
    kAngle = 8,
    kScale = 16,
    kColor = 32,
    kAlpha = 64,
};

using Values = std::array<float, 4>;
Values ValuesOf(Vector3 v)
{
    return {v.x, v.y, v.z};
}
Vector3 VectorOf(const Values& v)
{
    return {v[0], v[1], v[2]};
}

// The lengths of many frames don't add up exactly.
constexpr double kTiny = 0.0001;
} // namespace

struct TweenTask : Trackable
{
    Ref<Object> object;
    Ref<Component> component; // for a number of its own
    bool ofComponent = false;
    unsigned parts = kNothing;
    std::function<Values(const Object&)> read;
    std::function<void(Object&, const Values&)> write;

    Values from{}, to{};
    bool byAmount = false, shortestWay = false;
    float swings = 0.f, elasticity = 0.f; // of a punch
    PathLine path;

    Ease ease = Ease::OutQuad;
    double seconds = 0., time = 0.; // below 0 while it is delayed
    int times = 1;
    bool yoyo = false, realTime = false, paused = false;
    bool isNew = true, begun = false, over = false;
    std::function<void()> then;
    Ref<const Trackable> thenOwner;
    bool thenOwned = false;

    bool IsOrphan() const { return !object || (ofComponent && !component); }
    bool IsInTheWayOf(const TweenTask& other) const
    {
        return !over && (parts & other.parts) && object == other.object;
    }
    void TakeOver(TweenTask& older);
    void Begin();
    void Show(float t);
    void Step(double delta);
    void Finish();
    void Kill()
    {
        over = true;
        then = nullptr; // it may be in its last step
    }
};

namespace {
std::vector<std::unique_ptr<TweenTask>> s_Tasks; // in the order in which they were made

// Older tweens of the same property end, but for those that were made with this one and come before it.
void ReplaceOlder(std::size_t index)
{
    TweenTask& task = *s_Tasks[index];
    for (std::size_t i = 0; i < index; ++i)
        if (TweenTask& older = *s_Tasks[i];
            older.IsInTheWayOf(task) && !(older.isNew && older.time > task.time))
            task.TakeOver(older);
}

template <class Act>
void ForTasksOf(const Object& object, Act act)
{
    const std::size_t count = s_Tasks.size(); // what they call back may ask for new ones
    for (std::size_t i = 0; i < count; ++i)
        if (!s_Tasks[i]->over && s_Tasks[i]->object == &object)
            act(*s_Tasks[i]);
}
} // namespace

void TweenTask::TakeOver(TweenTask& older)
{
    older.over = true;
    // A punch that cuts another short must not take its swollen size for the resting one.
    if (swings > 0.f && older.swings > 0.f && older.begun) {
        from = older.from;
        begun = true;
    }
}

void TweenTask::Begin()
{
    if (begun)
        return;
    begun = true;
    // Those that it waited for have had their turn.
    for (const auto& other : s_Tasks) {
        if (other.get() == this)
            break;
        if (other->IsInTheWayOf(*this))
            other->over = true;
    }
    if (read)
        from = read(*object);
    if (byAmount)
        for (int i = 0; i < 4; ++i)
            to[i] += from[i];
    if (shortestWay)
        to[0] = from[0] + TurnBetween(from[0], to[0]);
}

void TweenTask::Show(float t)
{
    Values now = t < 1.f ? from : to; // the end is met exactly
    if (swings > 0.f) {
        const float swing = t < 1.f ? std::sin(t * swings * kPi) * (1.f - t) : 0.f;
        for (int i = 0; i < 4; ++i)
            now[i] = from[i] + to[i] * (swing < 0.f ? swing * elasticity : swing);
    } else if (!path.IsEmpty()) {
        now = ValuesOf(path.PointAt(Eased(ease, t)));
    } else if (t < 1.f) {
        const float done = Eased(ease, t);
        for (int i = 0; i < 4; ++i)
            now[i] = Lerp(from[i], to[i], done);
    }
    write(*object, now);
}

void TweenTask::Step(double delta)
{
    time += delta;
    if (time < -kTiny)
        return;
    Begin();
    if (times >= 0 && time + kTiny >= seconds * times) {
        Finish();
        return;
    }
    const double ways = seconds > 0. ? std::max(time, 0.) / seconds : 1.;
    const double way = std::floor(ways);
    const float t = static_cast<float>(ways - way);
    Show(yoyo && std::fmod(way, 2.) == 1. ? 1.f - t : t);
}

void TweenTask::Finish()
{
    Begin();
    over = true;
    Show(yoyo && times > 0 && times % 2 == 0 ? 0.f : 1.f);
    if (then && (!thenOwned || thenOwner))
        std::exchange(then, nullptr)();
}

// --- What moves.

namespace {
TweenTask& Start(Object& object, unsigned parts, float seconds)
{
    auto task = std::make_unique<TweenTask>();
    task->object = &object;
    task->parts = parts;
    task->seconds = seconds;
    return *s_Tasks.emplace_back(std::move(task));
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

void Tween::PauseAll(const Object& object)
{
    ForTasksOf(object, [](TweenTask& task) { task.paused = true; });
}
void Tween::ResumeAll(const Object& object)
{
    ForTasksOf(object, [](TweenTask& task) { task.paused = false; });
}
void Tween::KillAll(const Object& object)
{
    ForTasksOf(object, [](TweenTask& task) { task.Kill(); });
}
void Tween::CompleteAll(const Object& object)
{
    ForTasksOf(object, [](TweenTask& task) { task.IsOrphan() ? task.Kill() : task.Finish(); });
}

void Tweens::Advance()
{
    // Those that are asked for during the round begin in the next one.
    const std::size_t count = s_Tasks.size();
    for (std::size_t i = 0; i < count; ++i)
        if (s_Tasks[i]->isNew && !s_Tasks[i]->over)
            ReplaceOlder(i);
    for (std::size_t i = 0; i < count; ++i)
        s_Tasks[i]->isNew = false;
    for (std::size_t i = 0; i < count; ++i) {
        TweenTask& task = *s_Tasks[i];
        if (task.IsOrphan())
            task.over = true;
        else if (!task.over && !task.paused)
            task.Step(task.realTime ? GameTime::RealDelta() : GameTime::Delta());
    }
    std::erase_if(s_Tasks, [](const auto& task) { return task->over; });
}

int Tweens::Count()
{
    return static_cast<int>(s_Tasks.size());
}

void Tweens::Clear()
{
    s_Tasks.clear();
}
