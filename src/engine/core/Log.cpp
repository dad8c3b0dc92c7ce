#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace Log {
namespace {
std::function<void(LogLevel, std::string_view)>& Listener()
{
    static std::function<void(LogLevel, std::string_view)> listener;
    return listener;
}

// Pictures and sounds are read in the background, and tell from there what is wrong with them. A listener may log, too.
std::recursive_mutex& Lock()
{
    static std::recursive_mutex lock;
    return lock;
}
} // namespace

void Write(LogLevel level, std::string_view text)
{
    const std::lock_guard guard(Lock());
    if (Listener()) {
        Listener()(level, text);
        return;
    }
    static constexpr const char* kNames[] = {"info", "warning", "error"};
    std::fprintf(stderr, "[%s] %.*s\n", kNames[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
}

Capture::Capture(std::function<void(LogLevel, std::string_view)> listener) : m_Outer(std::move(listener))
{
    const std::lock_guard guard(Lock());
    std::swap(m_Outer, Listener());
}

Capture::~Capture()
{
    const std::lock_guard guard(Lock());
    Listener() = std::move(m_Outer);
}

} // namespace Log
