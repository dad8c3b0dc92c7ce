// The debug log: free text at three levels, written to the error stream.
#pragma once

#include <functional>
#include <string>
#include <string_view>

enum class LogLevel
{
    Info,
    Warning,
    Error
};

namespace Log {

void Write(LogLevel level, std::string_view text);
inline void Info(std::string_view text)
{
    Write(LogLevel::Info, text);
}
inline void Warning(std::string_view text)
{
    Write(LogLevel::Warning, text);
}
inline void Error(std::string_view text)
{
    Write(LogLevel::Error, text);
}

// While it lives, lines go to `listener` instead of the error stream. The innermost one hears them.
class Capture
{
public:
    explicit Capture(std::function<void(LogLevel, std::string_view)> listener);
    ~Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;

private:
    std::function<void(LogLevel, std::string_view)> m_Outer;
};

} // namespace Log
