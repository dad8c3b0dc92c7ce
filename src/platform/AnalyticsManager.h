// Where the game reports its moments: levels, upgrades, money, purchases. No service listens, so nothing is sent.
#pragma once

#include "config/GameTypes.h"
#include "config/IAPPackage.h"

#include <string>
#include <vector>

enum class PlayMode;

// What a player watches a video for.
enum class VideoRewardType
{
    ASK_LIFE,
    REVIVE,
    GET_GEM,
    RESELECT,
    SPIN,
    BOX
};

// Of an event; nobody reads it.
struct Parameter
{
    template <class Value>
    Parameter(const std::string& /*name*/, const Value& /*value*/)
    {
    }
};

class AnalyticsManager
{
public:
    static void LogEvent(const std::string& /*name*/, const std::string& /*parameter*/, double /*value*/) {}
    static void LogEvent(const std::string& /*name*/, const std::vector<Parameter>&) {}
    static void LogScene(const std::string& /*name*/) {}
    static void LogEventPlayGameMode(PlayMode) {}
    static void LogEventPlayLevel(int /*level*/) {}
    static void LogEventEndless() {}
    static void LogClickEventPvP() {}
    static void LogClickBossMode() {}
    static void LogEventWinLevel(int /*level*/, GameMode) {}
    static void LogEventLoseLevel(int /*level*/, GameMode) {}
    static void LogEventLoseEndless(double /*seconds*/) {}
    static void LogPlayEndlessTotalWave(int /*waves*/) {}
    static void LogPlayPvPModeGold(int /*bet*/) {}
    static void LogPlayPvPModeGem(int /*bet*/) {}
    static void LogEventPvP() {}
    static void LogPlayBossMode() {}
    static void LogLosePvP() {}
    static void LogWinPvP() {}
    static void LogClaimEpicBoxLucky() {}
    static void LogOpponentRange(const std::string& /*range*/) {}
    static void LogPVPPlay1vs1() {}
    static void LogPVPPlay1vs3() {}
    static void LogPVPCreateRoom() {}
    static void LogPVPJoinRoom() {}
    static void SetLevelToUserProperty(int level);
    static void LogEventRevive(int /*level*/, int /*revives*/) {}
    static void LogWatchVideo(VideoRewardType) {}
    static void LogEventShowRewardVideo(Item /*offered*/, bool /*isWatched*/) {}
    static void LogBuyBooster(int /*boosterID*/) {}
    static void LogUseBooster(int /*boosterID*/) {}
    static void LogByLifeBossMode() {}
    static void LogAskLife(int /*level*/) {}
    static void LogSpin(Item, int /*amount*/) {}
    static void LogOpenNormalBox(const std::vector<Item>&, const std::vector<int>& /*amounts*/) {}
    static void LogOpenEpicBox(const std::vector<Item>&, const std::vector<int>& /*amounts*/) {}

    static void UpgradeSkill(int /*id*/, int /*level*/) {}
    static void UpgradeMainShip(int /*id*/, int /*level*/) {}
    static void UpgradeSubShip(int /*id*/, int /*level*/) {}
    static void UpgradeCorePower(int /*id*/, int /*level*/) {}
    static void UnlockCard(int /*id*/, int /*level*/) {}

    static void LogGoldChannel(CURRENCY_CHANNEL, double /*amount*/) {}
    static void LogGemChannel(CURRENCY_CHANNEL, double /*amount*/) {}
    static void LogGoldConsumeChannel(CONSUME_CHANNEL, double /*amount*/) {}
    static void LogGemConsumeChannel(CONSUME_CHANNEL, double /*amount*/) {}
    static void OpenIAP(int /*packID*/) {}
    static void LogBuyIAPSuccess(const std::string& /*packID*/, IAP_TYPE) {}
    static void LogBuyIAPFail(const std::string& /*packID*/, IAP_TYPE) {}
    static void LogFirstInappPurchase(int /*packID*/, int /*levelsPassed*/, int /*matches*/,
                                      int /*shipLevel*/)
    {
    }
};
