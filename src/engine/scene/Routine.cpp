#include "engine/scene/Routine.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/GameTime.h"

#include <array>
#include <exception>

Routine::Handle Routine::promise_type::InnerRoutine::await_suspend(Handle outer) const noexcept
{
    promise_type& promise = inner.m_Handle.promise();
    promise.task = outer.promise().task;
    promise.caller = outer;
    promise.task->current = inner.m_Handle;
    return inner.m_Handle;
}

std::coroutine_handle<> Routine::promise_type::LastPoint::await_suspend(Handle ending) const noexcept
{
    const promise_type& promise = ending.promise();
    if (!promise.caller) {
        promise.task->ended = true;
        return std::noop_coroutine();
    }
    // A stopped task ends here too: what waited for the inner routine must not go on.
    if (promise.task->ended)
        return std::noop_coroutine();
    promise.task->current = promise.caller;
    return promise.caller;
}

Routine::promise_type::WaitPoint Routine::promise_type::await_transform(Wait wait)
{
    task->due = GameTime::Now() + wait.seconds;
    task->waitingSince = GameTime::FrameCount();
    task->wait = wait;
    return {};
}

void Routine::promise_type::unhandled_exception() const noexcept
{
    try {
        throw;
    } catch (const std::exception& problem) {
        Log::Error(std::string("a routine ended early: ") + problem.what());
    } catch (...) {
        Log::Error("a routine ended early");
    }
}

namespace {
constexpr std::size_t kStep = 64, kSizes = 32; // frames up to 2 KiB are reused
using FreeFrames = std::array<std::vector<void*>, kSizes>;
FreeFrames& Free()
{
    static FreeFrames* frames = new FreeFrames;
    return *frames;
}
} // namespace

void* Routine::promise_type::operator new(std::size_t size)
{
    const std::size_t index = (size + kStep - 1) / kStep;
    if (index >= kSizes)
        return ::operator new(size);
    auto& free = Free()[index];
    if (free.empty())
        return ::operator new(index* kStep);
    void* frame = free.back();
    free.pop_back();
    return frame;
}

void Routine::promise_type::operator delete(void* frame, std::size_t size) noexcept
{
    const std::size_t index = (size + kStep - 1) / kStep;
    if (index >= kSizes)
        ::operator delete(frame);
    else
        Free()[index].push_back(frame);
}

RoutineHandle Routines::Start(Component* owner, Routine routine)
{
    if (!routine.m_Handle)
        return {};
    auto made = std::make_unique<RoutineTask>();
    RoutineTask& task = *made;
    task.owner = owner;
    task.routine = std::move(routine);
    task.current = task.routine.m_Handle;
    task.current.promise().task = &task;
    m_Tasks.push_back(std::move(made));
    Resume(task);
    const RoutineHandle handle = task.ended ? RoutineHandle() : RoutineHandle(&task);
    Sweep();
    return handle;
}

void Routines::Stop(RoutineTask* task)
{
    if (!task)
        return;
    // A running one finishes its step; its frame is dropped afterwards.
    task->ended = true;
    task->Forget();
    Sweep();
}

void Routines::StopAllOf(const Component* owner)
{
    bool any = false;
    for (const auto& task : m_Tasks) {
        if (task->owner == owner && !task->ended) {
            task->ended = any = true;
            task->Forget();
        }
    }
    if (any)
        Sweep();
}

void Routines::Resume(RoutineTask& task)
{
    ++m_Depth;
    task.running = true;
    task.current.resume();
    task.running = false;
    --m_Depth;
}

void Routines::Run(bool endOfFrame)
{
    ++m_Depth;
    const std::uint64_t frame = GameTime::FrameCount();
    // Tasks started during the round have had their first step.
    const std::size_t count = m_Tasks.size();
    for (std::size_t i = 0; i < count; ++i) {
        RoutineTask& task = *m_Tasks[i];
        if (task.ended || task.running || (task.wait.kind == Wait::Kind::EndOfFrame) != endOfFrame)
            continue;
        if (!endOfFrame && task.waitingSince == frame)
            continue;
        if (task.owner->IsHeld()) {
            if (!endOfFrame)
                task.due += GameTime::Delta();
            continue;
        }
        // A little slack: sums of frame times are not exact.
        if (task.wait.kind == Wait::Kind::Time && GameTime::Now() + 0.0001 < task.due)
            continue;
        if (task.wait.kind == Wait::Kind::Condition && !task.wait.isMet(task.wait))
            continue;
        Resume(task);
    }
    --m_Depth;
    Sweep();
}

void Routines::Sweep()
{
    if (m_Depth > 0)
        return;
    // Dropping a frame may run destructors that stop other routines: take the ended ones out first.
    std::vector<std::unique_ptr<RoutineTask>> ended;
    std::erase_if(m_Tasks, [&ended](std::unique_ptr<RoutineTask>& task) {
        if (!task->ended)
            return false;
        ended.push_back(std::move(task));
        return true;
    });
}

void Routines::Clear()
{
    for (const auto& task : m_Tasks)
        task->ended = true;
    Sweep();
}
