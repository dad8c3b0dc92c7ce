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
