// Texts that more than one screen uses; tools/data/texts.txt has all of them.
#pragma once

namespace TextId {
enum : int
{
    NOT_ENOUGH = 61, // a title
    CANCEL = 63,
    UNLOCKED = 76, // before a name
    NOTICE = 83,   // a title: not yet, not so
    OK = 84,
    NEEDS_STARS = 85, // {0} of them
    LEVEL = 86,
    WATCH = 89,       // a video
    GOLD_AMOUNT = 93, // after a number, as GEMS_AMOUNT
    WELL_DONE = 99,
    YOU_RECEIVED = 100,
    TO_SHOP = 101,
    RUNNING_LOW = 102,
    NOT_ENOUGH_GOLD = 104,
    NOT_ENOUGH_GEMS = 105,
    REQUIRES = 106,
    STARS = 126,
    SKILL_LESSON = 128,
    FREE = 130,
    NO_VIDEO = 138,
    GEMS_AMOUNT = 139,
    RECEIVED = 142,
    CLAIM = 150,
    DESTROY = 161, // before the number of enemies
    ENEMIES = 162, // and after it
    ENDLESS = 163,
    COMPLETED = 185,
    HAS_HIGHEST_RANK = 201, // a part
    HIGHEST_RANK = 202,     // a title
    VIP_POINTS = 203,
    EPIC_BOXES = 211,
    NORMAL_BOXES = 212,
    GEMS = 235,
    GOLD = 236,
    DUEL = 238,
    WIN_RATE = 314,
    CONNECTING = 329,
    BOSS_EVENT = 364,
    AWAY_TOO_LONG = 390,
    TIME_IS_UP = 678, // of the boss event
    EVENT_NOT_JOINED = 688,
    ROOM_NOT_JOINED = 693,
    CONNECTION_FAILED = 694,
    CONNECTION_LOST = 695,
    SURPRISE = 701
};
} // namespace TextId
