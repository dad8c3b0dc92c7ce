// What quests, missions and achievements are told of. Its number stands in saved files: add at the end.
// Headers do with `enum class MissionTargetID;`.
#pragma once

enum class MissionTargetID
{
    PASSED_LEVEL,
    DESTROY_ALL,
    UNDAMAGED,
    TOTAL_DESTROYED,
    DESTROY_BOSS,
    UNLOCKED_SKILL,
    UPGRADE_MAINSHIP,
    UPGRADE_SUBSHIP,
    UPGRADE_COREPOWER,
    PLAY_TIME,
    COLLECTED_STAR,
    PASSED_HARD_LEVEL,
    PASSED_CRAZY_LEVEL,
    ENDLESS_KILL,
    UNLOCKED_CARD,
    DESTROY_ENEMY,
    USE_BOOSTER,
    PLAY_ENDLESS,
    DESTROY_ENDLESSMODE_ENEMY,
    USE_SUPERBOOSTER,
    WON_PVP,
    DESTROY_MEDIUM,
    DESTROY_SMALL,
    PASSED_ONE_LEVEL,
    PLAY_PVP,
    DESTROY_TOWER
};
