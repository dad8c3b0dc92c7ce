// What is played. Headers do with `enum class PlayMode;`, so that few files compile anew for one more.
#pragma once

enum class PlayMode
{
    PM_CAMPAIGN,
    PM_ENDLESS,
    PM_PVP,
    PM_ENDLESS_EDITOR,
    PM_TRIAL,
    PM_BOSS_EVENT
};

// Its page lies over the main menu's buttons.
constexpr bool HasLobby(PlayMode mode)
{
    return mode == PlayMode::PM_PVP || mode == PlayMode::PM_BOSS_EVENT;
}
