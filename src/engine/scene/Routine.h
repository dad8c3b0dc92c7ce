// Behaviour over time, written top to bottom. A routine belongs to the component that starts it:
//
//     Routine Lamp::Blink()
//     {
//         for (;;) {
//             Toggle();
//             co_await Seconds(0.5f);
//         }
//     }
//     ...
//     StartRoutine(Blink());
//
// The first step runs inside StartRoutine, up to the first wait. The routine ends with its last line, when it is
// stopped, or when its object is deactivated or destroyed; it never goes on after that. Take arguments by value:
// what a reference points to may be gone after the first wait.
#pragma once

#include "engine/core/Ref.h"

#include <coroutine>
#include <cstddef>
#include <functional>
#include <memory>
#include <new>
#include <type_traits>
#include <utility>
#include <vector>

class Component;
struct RoutineTask;

// What a routine can wait for.
//
// A trap of GCC 12: it copies a lambda that stands in a co_await byte by byte, and destroys both. Until takes only those
// that survive it. A lambda that is handed to an inner routine and captures a text, a list or a shared pointer needs a name
// in the line before.
struct Wait
{
    enum class Kind
    {
        Frame,
        EndOfFrame,
        Time,
        Condition
    };
    Kind kind = Kind::Frame;
    double seconds = 0.;
    // Of a condition: how to ask it, and what it has captured.
    bool (*isMet)(Wait& wait) = nullptr;
    alignas(double) std::byte captured[32] = {};
};

// Ends in the first frame at or after so many seconds of game time; 0 is the next frame.
inline Wait Seconds(float seconds)
{
    return {Wait::Kind::Time, seconds};
}
inline Wait NextFrame()
{
    return {};
}
// After this frame has been drawn.
inline Wait EndOfFrame()
{
    return {Wait::Kind::EndOfFrame};
}
// Asked once a frame, from the next frame on.
template <class Condition>
Wait Until(Condition condition)
{
    static_assert(std::is_trivially_copyable_v<Condition> && sizeof(Condition) <= sizeof(Wait::captured),
                  "capture only pointers, Refs and numbers, and keep the rest in the routine: see Wait");
    Wait wait{Wait::Kind::Condition};
    new (wait.captured) Condition(condition);
    wait.isMet = [](Wait& waiting) -> bool {
        return (*std::launder(reinterpret_cast<Condition*>(waiting.captured)))();
    };
    return wait;
}

class [[nodiscard]] Routine
{
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    explicit Routine(Handle handle) : m_Handle(handle) {}
    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, {})) {}
    Routine& operator=(Routine&& other) noexcept
    {
        std::swap(m_Handle, other.m_Handle);
        return *this;
    }
    ~Routine()
    {
        if (m_Handle)
            m_Handle.destroy();
    }

private:
    friend class Routines;
    Handle m_Handle;
};

struct Routine::promise_type
{
    RoutineTask* task = nullptr;
    Handle caller; // the routine that waits for this one

    struct WaitPoint
    {
        bool await_ready() const noexcept { return false; }
        void await_suspend(Handle) const noexcept {}
        void await_resume() const noexcept {}
    };
    struct InnerRoutine
    {
        Routine inner;
        bool await_ready() const noexcept { return !inner.m_Handle; }
        Handle await_suspend(Handle outer) const noexcept;
        void await_resume() const noexcept {}
    };
    struct LastPoint
    {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ending) const noexcept;
        void await_resume() const noexcept {}
    };

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    LastPoint final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() const noexcept;
    WaitPoint await_transform(Wait wait);
    InnerRoutine await_transform(Routine&& inner) { return {std::move(inner)}; }

    // Frames come and go by the hundred; they are reused.
    static void* operator new(std::size_t size);
    static void operator delete(void* frame, std::size_t size) noexcept;
};

// A routine under way, as its scheduler sees it. Others keep a Ref to it, only to stop it.
struct RoutineTask : Trackable
{
    Component* owner = nullptr;
    Routine routine;
    Routine::Handle current; // the innermost routine, the one that goes on next
    Wait wait;
    double due = 0.;
    std::uint64_t waitingSince = 0; // frame number
    bool running = false, ended = false;
};

using RoutineHandle = Ref<RoutineTask>;

// Runs all routines, in the order in which they were started.
class Routines
{
public:
    RoutineHandle Start(Component* owner, Routine routine);
    void Stop(RoutineTask* task);
    void StopAllOf(const Component* owner);
    // The ones that are due in this frame, and those that wait for its end.
    void RunDue() { Run(false); }
    void RunEndOfFrame() { Run(true); }
    std::size_t Count() const { return m_Tasks.size(); }
    void Clear();

private:
    void Run(bool endOfFrame);
    void Resume(RoutineTask& task);
    void Sweep();
    std::vector<std::unique_ptr<RoutineTask>> m_Tasks;
    int m_Depth = 0;
};
