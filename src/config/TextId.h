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
    WELL_DONE = 99,
    YOU_RECEIVED = 100,
    TO_SHOP = 101,
    RUNNING_LOW = 102,
    NOT_ENOUGH_GOLD = 104,
    NOT_ENOUGH_GEMS = 105,
    REQUIRES = 106,
    STARS = 126,
    NO_VIDEO = 138,
    RECEIVED = 142,
    DESTROY = 161, // before the number of enemies
    ENEMIES = 162, // and after it
    ENDLESS = 163,
    HAS_HIGHEST_RANK = 201, // a part
    HIGHEST_RANK = 202,     // a title
    GEMS = 235,
    GOLD = 236,
    DUEL = 238,
    BOSS_EVENT = 364
};
} // namespace TextId
