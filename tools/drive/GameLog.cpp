#include "GameLog.h"

#include <cstdio>
#include <utility>
#include <vector>

namespace {
struct State
{
    std::vector<std::string> allowed, lines;
    std::string error;
} s_State;

bool HasAny(std::string_view line, const std::vector<std::string>& texts)
{
    for (const std::string& text : texts)
        if (line.find(text) != std::string_view::npos)
            return true;
    return false;
}
} // namespace

GameLog::GameLog(bool showAll)
    : m_Capture([showAll](LogLevel level, std::string_view line) {
          s_State.lines.emplace_back(line);
          const bool bad = level == LogLevel::Error && !HasAny(line, s_State.allowed);
          if (bad && s_State.error.empty())
              s_State.error = "the game logged an error: " + std::string(line);
          static constexpr const char* kNames[] = {"info", "warning", "error"};
          if (showAll || bad || level == LogLevel::Warning)
              std::fprintf(stderr, "[%s] %.*s\n", kNames[static_cast<int>(level)],
                           static_cast<int>(line.size()), line.data());
      })
{
}

std::string GameLog::TakeError()
{
    return std::exchange(s_State.error, {});
}
void GameLog::Allow(const std::string& text)
{
    s_State.allowed.push_back(text);
}

bool GameLog::Has(const std::string& text)
{
    for (const std::string& line : s_State.lines)
        if (line.find(text) != std::string::npos)
            return true;
    return false;
}
