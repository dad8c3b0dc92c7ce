// Where the game reports its moments: levels, upgrades, money, purchases. No service listens, so nothing is sent.
#pragma once

#include "config/GameTypes.h"
#include "config/IAPPackage.h"

#include <string>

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

class AnalyticsManager
{
public:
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
    static void SetLevelToUserProperty(int /*level*/) {}
    static void LogEventRevive(int /*level*/, int /*revives*/) {}
    static void LogWatchVideo(VideoRewardType) {}
    static void LogEventShowRewardVideo(Item /*offered*/, bool /*isWatched*/) {}
    static void LogBuyBooster(int /*boosterID*/) {}
    static void LogUseBooster(int /*boosterID*/) {}
    static void LogByLifeBossMode() {}

    static void UpgradeSkill(int /*id*/, int /*level*/) {}
    static void UpgradeMainShip(int /*id*/, int /*level*/) {}
    static void UpgradeSubShip(int /*id*/, int /*level*/) {}
    static void UpgradeCorePower(int /*id*/, int /*level*/) {}
    static void UnlockCard(int /*id*/, int /*level*/) {}

    static void LogGoldChannel(CURRENCY_CHANNEL, double /*amount*/) {}
    static void LogGemChannel(CURRENCY_CHANNEL, double /*amount*/) {}
    static void LogGoldConsumeChannel(CONSUME_CHANNEL, double /*amount*/) {}
    static void LogGemConsumeChannel(CONSUME_CHANNEL, double /*amount*/) {}
    static void LogBuyIAPSuccess(const std::string& /*packID*/, IAP_TYPE) {}
    static void LogBuyIAPFail(const std::string& /*packID*/, IAP_TYPE) {}
    static void LogFirstInappPurchase(int /*packID*/, int /*levelsPassed*/, int /*matches*/,
                                      int /*shipLevel*/)
    {
    }
};
