#include "engine/anim/TweenTask.h"

#include "engine/anim/Tween.h"
#include "engine/scene/GameTime.h"

namespace {
// The lengths of many frames don't add up exactly.
constexpr double kTiny = 0.0001;

// Older tweens of the same property end, but for those that were made with this one and come before it.
void ReplaceOlder(std::size_t index)
{
    TweenTask& task = *TweenTask::All()[index];
    for (std::size_t i = 0; i < index; ++i)
        if (TweenTask& older = *TweenTask::All()[i];
            older.IsInTheWayOf(task) && !(older.isNew && older.time > task.time))
            task.TakeOver(older);
}
} // namespace

std::vector<std::unique_ptr<TweenTask>>& TweenTask::All()
{
    static std::vector<std::unique_ptr<TweenTask>> all;
    return all;
}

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
    for (const auto& other : All()) {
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
        const Vector3 place = path.PointAt(Eased(ease, t));
        now = {place.x, place.y, place.z};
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

void TweenTask::Kill()
{
    over = true;
    then = nullptr; // it may be in its last step
}

void Tweens::Advance()
{
    auto& tasks = TweenTask::All();
    // Those that are asked for during the round begin in the next one.
    const std::size_t count = tasks.size();
    for (std::size_t i = 0; i < count; ++i)
        if (tasks[i]->isNew && !tasks[i]->over)
            ReplaceOlder(i);
    for (std::size_t i = 0; i < count; ++i)
        tasks[i]->isNew = false;
    for (std::size_t i = 0; i < count; ++i) {
        TweenTask& task = *tasks[i];
        if (task.IsOrphan())
            task.over = true;
        else if (!task.over && !task.paused)
            task.Step(task.realTime ? GameTime::RealDelta() : GameTime::Delta());
    }
    std::erase_if(tasks, [](const auto& task) { return task->over; });
}

int Tweens::Count()
{
    return static_cast<int>(TweenTask::All().size());
}

void Tweens::Clear()
{
    TweenTask::All().clear();
}
