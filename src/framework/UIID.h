// The ids of all screens. Scenes, templates and the screen manager know a screen by its id.
#pragma once

#include "engine/data/Fields.h"

enum class UIID
{
    MAIN_MENU,
    START_MENU,
    INGAME,
    START_GAME,
    SELECT_FIGHTER,
    UPGRADE,
    RESULT,
    SHOP,
    MAP_DETAILS,
    RESELECT,
    PAUSE,
    LOADING,
    UPGRADE_SKILL_Deprecated,
    ACHIEVEMENT,
    ASK_REVIVE,
    BUY_PREBOOSTER,
    InApp,
    MESSAGE,
    SETTING,
    ASK_LIFE,
    ASK_RESELECT,
    Tutorial,
    QuitGame,
    RateGame_Deprecated,
    UnlockSkill_ShipSucess,
    IAPStarterPack,
    REWARDS,
    DAILY_GIFT,
    RESULT_ENDLESS,
    CARD,
    VIP_RANK,
    ONLINE_REWARDS,
    SPIN,
    DAILY_QUEST,
    PVP_WARNING_RESULT,
    BOX,
    PVP_REGISTER_NAME,
    SALE_OFF,
    SpecialOffer,
    RANKING_BOARD,
    PVP_RESULT,
    PVP_CONFIRM_QUIT,
    GAME_RANKING_BOARD,
    SPECIAL_PACK,
    SUBCRIPTION_Deprecated,
    INVITE_FRIEND,
    DAILY_BENEFIT,
    UPGRADE_REMIND,
    MAIN_QUEST,
    BOSS_MODE_RESULT,
    UPGRADE_RANK,
    REWARD_VIDEO,
    PAUSE_ENDLESS,
    BOSS_RANK,
    ITEM_INFOS,
    FREE_OFFER,
    TUTORIAL_CURSOR,
    REWARD_RATES
};

// Where a shop opens: the store knows all of these, the other shop GOLD.
enum class ShopPage
{
    AS_LEFT,
    PACKS,
    GEMS,
    GOLD
};

// In data files by name. The second column is the template that a missing screen is made from; a screen without one
// stands in its scene.
struct UIIDRow
{
    std::string_view name;
    UIID id;
    std::string_view templateName;
};
constexpr UIIDRow kScreens[] = {
    {"MAIN_MENU", UIID::MAIN_MENU, ""},
    {"START_MENU", UIID::START_MENU, ""},
    {"INGAME", UIID::INGAME, ""},
    {"START_GAME", UIID::START_GAME, ""},
    {"SELECT_FIGHTER", UIID::SELECT_FIGHTER, ""},
    {"UPGRADE", UIID::UPGRADE, "PopupUpgrade"},
    {"RESULT", UIID::RESULT, "PopupResult"},
    {"SHOP", UIID::SHOP, "PopupShop"},
    {"MAP_DETAILS", UIID::MAP_DETAILS, "PopupMapDetails"},
    {"RESELECT", UIID::RESELECT, "PopupReSelect"},
    {"PAUSE", UIID::PAUSE, "PopupPause"},
    {"LOADING", UIID::LOADING, ""},
    {"UPGRADE_SKILL_Deprecated", UIID::UPGRADE_SKILL_Deprecated, "PopupUpgradeSkill"},
    {"ACHIEVEMENT", UIID::ACHIEVEMENT, ""},
    {"ASK_REVIVE", UIID::ASK_REVIVE, "PopupAskRevive"},
    {"BUY_PREBOOSTER", UIID::BUY_PREBOOSTER, "PopupBuyPrebooster"},
    {"InApp", UIID::InApp, "PopupInAppManager"},
    {"MESSAGE", UIID::MESSAGE, "PopupMessage"},
    {"SETTING", UIID::SETTING, "PopupSettings"},
    {"ASK_LIFE", UIID::ASK_LIFE, "PopupAskLife"},
    {"ASK_RESELECT", UIID::ASK_RESELECT, "PopupAskReselect"},
    {"Tutorial", UIID::Tutorial, "PopupTutorial"},
    {"QuitGame", UIID::QuitGame, "PopupQuitGame"},
    {"RateGame_Deprecated", UIID::RateGame_Deprecated, "PopupRateGame"},
    {"UnlockSkill_ShipSucess", UIID::UnlockSkill_ShipSucess, "PopupUnlockSkill_ShipSucess"},
    {"IAPStarterPack", UIID::IAPStarterPack, "StarterPack"},
    {"REWARDS", UIID::REWARDS, "PopupRewards"},
    {"DAILY_GIFT", UIID::DAILY_GIFT, ""},
    {"RESULT_ENDLESS", UIID::RESULT_ENDLESS, "PopupResultEndless"},
    {"CARD", UIID::CARD, "PopupCard"},
    {"VIP_RANK", UIID::VIP_RANK, "PopupVipRank"},
    {"ONLINE_REWARDS", UIID::ONLINE_REWARDS, "PopupOnlineRewards"},
    {"SPIN", UIID::SPIN, "PopupSpin"},
    {"DAILY_QUEST", UIID::DAILY_QUEST, "PopupQuest"},
    {"PVP_WARNING_RESULT", UIID::PVP_WARNING_RESULT, "PopupPvPWarning"},
    {"BOX", UIID::BOX, "PopupBox"},
    {"PVP_REGISTER_NAME", UIID::PVP_REGISTER_NAME, "PopupRegisterName"},
    {"SpecialOffer", UIID::SpecialOffer, "PopupSpecialOffer"},
    {"RANKING_BOARD", UIID::RANKING_BOARD, "PopupRankingBoard"},
    {"PVP_RESULT", UIID::PVP_RESULT, "PopupPvPResult"},
    {"PVP_CONFIRM_QUIT", UIID::PVP_CONFIRM_QUIT, "PopupPvPConfirmQuit"},
    {"GAME_RANKING_BOARD", UIID::GAME_RANKING_BOARD, "PopupGameRankingBoard"},
    {"SPECIAL_PACK", UIID::SPECIAL_PACK, "PopupSpecialPack"},
    {"SUBCRIPTION_Deprecated", UIID::SUBCRIPTION_Deprecated, "PopupSubcription"},
    {"INVITE_FRIEND", UIID::INVITE_FRIEND, "PopupInviteFriends"},
    {"DAILY_BENEFIT", UIID::DAILY_BENEFIT, "PopupDailyBenefit"},
    {"UPGRADE_REMIND", UIID::UPGRADE_REMIND, "PopupUpgradeRemind"},
    {"MAIN_QUEST", UIID::MAIN_QUEST, ""},
    {"BOSS_MODE_RESULT", UIID::BOSS_MODE_RESULT, "PopupBossModeResult"},
    {"UPGRADE_RANK", UIID::UPGRADE_RANK, "PopupUpgradeRank"},
    {"REWARD_VIDEO", UIID::REWARD_VIDEO, "PopupRewardVideo"},
    {"PAUSE_ENDLESS", UIID::PAUSE_ENDLESS, "PopupPauseEndless"},
    {"BOSS_RANK", UIID::BOSS_RANK, "PopupBossRank"},
    {"ITEM_INFOS", UIID::ITEM_INFOS, "PopupItemInfos"},
    {"FREE_OFFER", UIID::FREE_OFFER, "PopupFreeOffer"},
    {"TUTORIAL_CURSOR", UIID::TUTORIAL_CURSOR, "PopupTutorialCursor"},
    {"REWARD_RATES", UIID::REWARD_RATES, "PopupRewardRates"},
};

template <>
struct FieldTraits<UIID> : PlainFieldTraits<UIID>
{
    static std::string Expects() { return "the id of a screen, such as MESSAGE"; }
    static bool Read(const DataNode& node, UIID& value, FieldReader&)
    {
        for (const UIIDRow& row : kScreens) {
            if (node.AsText() == row.name) {
                value = row.id;
                return true;
            }
        }
        return false;
    }
};
