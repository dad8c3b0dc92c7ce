// The one door to the platform that sells and runs the game: leaving, and named events of what players do.
#pragma once

#include <functional>
#include <map>
#include <string>

class SdkProxyController
{
public:
    // Asks the player whether to leave. The answer's action runs once, at the end of a frame.
    static void Exit(std::function<void()> onConfirm, std::function<void()> onCancel);
    // The distribution channel on which another advertisement may take a missing video's place. There is no channel here.
    static bool IsBrellin() { return false; }
    static void LogEvent(const std::string& name, const std::map<std::string, std::string>& values = {});
};
