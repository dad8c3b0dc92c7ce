// The kinds of things that the whole game talks about. Their numbers stand in saved files, tables,
// preferences and messages to other players: add at the end, never renumber.
#pragma once

enum class GameMode
{
    NORMAL,
    HARD,
    CRAZY
};
// As the statistics of what players do know it.
constexpr const char* NameOf(GameMode mode)
{
    return mode == GameMode::NORMAL ? "normal" : mode == GameMode::HARD ? "hard" : "crazy";
}
enum class TRIAL_TYPE
{
    NONE,
    MAIN_SHIP,
    SUB_SHIP,
    CORE_POWER,
    PET
};
enum class BettingMode
{
    DIAMOND,
    GOLD
};

enum class IngameType
{
    ALLIANCE,
    ENEMY,
    BULLET,
    ITEM,
    MAIN_FIGHTER,
    DUMMY_TARGET,
    PET
};
enum class EnemyType
{
    SMALL,
    TOWER,
    MEDIUM,
    BOSS,
    METEORITE
};
enum class CharacterSize
{
    SMALL = 1,
    MEDIUM,
    LARGE
};
enum class BulletExplosionColor
{
    NORMAL,
    BLUE,
    YELLOW,
    GREEN,
    PURPLE,
    PINK
};
// What falls in a match and is picked up.
enum class ItemType
{
    POWER_BOOSTER,
    FIGHER_PART,
    RECOVERY,
    SUPER_BOOSTER,
    MISC,
    REWARD_BOSS_MODE_1,
    REWARD_BOSS_MODE_2
};

// What a player owns and upgrades: main ships, wing ships and power cores.
enum class PartType
{
    MAIN,
    SUB,
    COREPOWER,
    NONE
};
enum class CURRENCY_UNIT
{
    GOLD,
    GEM,
    BOTH
};

enum class PreBoosterType
{
    B_BOOSTER,
    DOUBLE_COIN,
    MAGNET,
    MAX_HP,
    SUPER_BOOM,
    SUPER_SHIELD
};
enum class SuperPreBoosterType
{
    SUPER_SHIELD,
    SUPER_BOOM,
    BOTH
};

// What a reward, a purchase or a trade can hold.
enum class Item
{
    GOLD,
    GEM,
    BOOSTER_B,
    BOOSTER_DOUBLEGOLD,
    BOOSTER_MAGNET,
    BOOSTER_HP,
    FREE_RESELECT,
    REMOVE_ADS,
    PERMANENT_RESELECT,
    PERMANENT_DOUBLE_GOLD,
    ALL_BOOSTER,
    SUPER_BOOM,
    SUPER_SHIELD,
    CARD,
    RANDOM_CARD,
    NORMAL_BOX,
    EPIC_BOX,
    SPIN_TICKET,
    MAIN_PART,
    SUB_PART,
    CORE_PART,
    STAR,
    MAIN_PIECE,
    SUB_PIECE,
    CORE_PIECE,
    RANDOM_PIECE,
    ITEMS // how many there are
};

// Where granted reward lines come from.
enum class PACK_SOURCE
{
    VIP,
    SPIN,
    BOX,
    DAILY_MISSION,
    IAP_PACKAGE,
    ONLINE,
    MAIN_QUEST
};

// Why gold or gems were earned.
enum class CURRENCY_CHANNEL
{
    NONE,
    LEVEL,
    CAMPAIGN_MISSION,
    ENDLESS,
    ENDLESS_MISSION,
    PVP,
    SPIN,
    BOX,
    IAP,
    DAILY_MISSION,
    ONLINE,
    VIP,
    ACHIEVEMENT,
    WATCH_VIDEO,
    GIFT_CODE,
    SHOP
};

// Why they were spent.
enum class CONSUME_CHANNEL
{
    NONE,
    BOOSTER,
    UPGRADE_MAINSHIP,
    UPGRADE_SUBSHIP,
    UPGRADE_COREPOWER,
    SPIN_BOX,
    UNLOCK_CARD,
    UPGRADE_SKILL,
    ASK_LIFE,
    ASK_RESELECT,
    ASK_REVIVE,
    TRADING_GOLD,
    FINISH_QUEST,
    BUY_PIECE,
    TRADING_ITEM
};
