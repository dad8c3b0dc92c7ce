// The one door to the platform that sells and runs the game: leaving, exchange codes, its pages, and named events of what
// players do.
#pragma once

#include <functional>
#include <map>
#include <string>

class DataNode;

class SdkProxyController
{
public:
    // Asks the player whether to leave. The answer's action runs once, at the end of a frame.
    static void Exit(std::function<void()> onConfirm, std::function<void()> onCancel);
    // The distribution channel on which another advertisement may take a missing video's place. There is no channel here.
    static bool IsBrellin() { return false; }
    static void LogEvent(const std::string& name, const std::map<std::string, std::string>& values = {});

    // What it offers beside. No platform stands behind it here, so all of it is off, and nothing opens or answers.
    static inline bool IsExcode = false, IsPrivacy = false, IsHelp = false, IsMore = false;
    // With an empty code the platform asks the player for it. Success brings the award: { "GOLD": 500, "GEM": 20 };
    // failure a sentence for the player.
    static void Excode(const std::string& /*code*/, std::function<void(const DataNode&)> /*onSuccess*/,
                       std::function<void(const std::string&)> /*onFailure*/,
                       std::function<void()> /*onCanceled*/)
    {
    }
    static void OpenPrivacy() {}
    static void OpenHelp() {}
    static void OnMoreGames() {}
};
