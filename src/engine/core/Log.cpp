#include "engine/core/Log.h"

#include <cstdio>
#include <utility>

namespace Log {
namespace {
std::function<void(LogLevel, std::string_view)>& Listener()
{
    static std::function<void(LogLevel, std::string_view)> listener;
    return listener;
}
} // namespace

void Write(LogLevel level, std::string_view text)
{
    if (Listener()) {
        Listener()(level, text);
        return;
    }
    static constexpr const char* kNames[] = {"info", "warning", "error"};
    std::fprintf(stderr, "[%s] %.*s\n", kNames[static_cast<int>(level)], static_cast<int>(text.size()),
                 text.data());
}

Capture::Capture(std::function<void(LogLevel, std::string_view)> listener)
    : m_Outer(std::exchange(Listener(), std::move(listener)))
{
}

Capture::~Capture()
{
    Listener() = std::move(m_Outer);
}

} // namespace Log
