// What the player's file holds: everything that he owns and has done. The members stand here in the order in
// which they are written, under their own names; SavedProfile.cpp has the same list. A player's file outlives
// every version of the game, so members are added at the end and never renamed.
//
// Lists for a level start at level 1, lists for a kind of part follow PartType. Dates and fractions are kept
// as texts beside the working values of PlayerProfile, in the forms of SavedText.h.
#pragma once

#include "config/ItemPackage.h"
#include "config/MachinePart.h"
#include "profile/Card.h"
#include "profile/MachineEngagement.h"
#include "profile/Skill.h"
#include "profile/TimeRefillUnit.h"
#include "progress/QuestRecord.h"

#include <deque>
#include <optional>
#include <string>
#include <vector>

struct SavedProfile
{
    bool IsNewPlayer = false; // stays set for players who began with this file
    std::string PLAYER_INFO_PATH = "PI";
    std::string m_FacebookID = "-1"; // "-1" is none
    std::string m_FacebookName, m_AvatarUrl;
    int m_Gold = 0, m_Diamond = 0;
    int m_SelectedLevel = 1;
    int m_OnceMainWeaponLevel = 1, m_OnceSubShipLevel = 1, m_OnceShieldLevel = 1;
    int m_SelectedControlMode = 1;
    int m_IndexLevelPass = 0;       // campaign levels passed
    int m_DoubleGoldState = 0;      // 1: bought for good
    int m_UsingThisReplaceTime = 0; // 1: a change of ships is paid and not flown yet
    int m_HasRemoveAds = 0;
    int m_ReselectFreeTime = 1, m_ReviveFreeTime = 1;
    int m_CurrentDailyGift = 0; // 1 to 28 once counting
    int m_PermanentReselect = 0;
    static constexpr int kDailyGifts = 28;
    int m_DailyGiftIndex = 0; // of the next gift, 0 to 27
    int m_EndlessLevel = 1;
    int m_MaxCarriableSuperShield = 1, m_MaxCarriableSuperBoom = 1; // into one match
    int m_MaxDailyQuestAmount = 4, m_MaxReviveTime = 1;
    int m_PvPRank = 1;
    int m_VipPoint = 0, m_VipRank = 0;
    int m_RemainingSpinTime = 1; // spin tickets
    int m_OwnerSpinTime = 1;
    int m_FreeSpinReloadTime = 30;
    int m_TotalBoughtGem = 0;
    int m_TotalStorageNormalBox = 0, m_TotalStorageEpicBox = 0; // unopened
    int m_OffsetStar = 0; // stars from rewards, beside those of the levels
    int m_CheckCoolDownDoubleFirstGem = 0;
    int m_TotalDefaultGame = 0; // matches left with the premium default parts
    int m_TotalGotPremiumGift = 0;
    int m_pvp_level = 1, m_pvp_point = 0, m_rank_icon_id = 0;
    int m_UpgradeDiscountPer = 0; // percent
    int m_MainQuestLevel = 0, m_MainQuestExperience = 0;
    std::string m_pvp_name;
    std::string m_win_rate_string = "0", m_pvp_lose_string = "0", m_pvp_win_string = "0";
    std::string m_LinkedFacebook;
    std::string m_sDailyGiftTime, m_sCurrentCountingOnlineDate;
    std::string m_sCurrentOnlineTime = "0";
    std::string m_sLastTimeAcceptDailyQuest = "-1"; // "-1" is never
    std::string m_sPremiumSub1ExpiryDateTime;
    std::optional<std::string> m_sDoubleFirstGemBegin; // none is written as null
    std::string m_sTotalPlayTime = "0";
    bool m_IsDoubleFirstGem = false, m_IsActivePremiumSub1 = false;
    TimeRefillUnit m_LifeRefill{1200, 10, 10, "LifeTime"};
    TimeRefillUnit m_FreeSpinRefill{1800, 1, 1, "SpinTime"};
    TimeRefillUnit m_AdsSpinRefill{1800, 1, 1, "AdsSpinTime"};
    TimeRefillUnit m_FreeNormalBoxRefill{3600, 1, 1, "NormalBoxTime"};
    TimeRefillUnit m_AdsNormalBoxRefill{1800, 1, 1, "AdsNormalBoxTime"};
    // One record an id. They keep their place in memory while others are added.
    std::deque<MachinePart> m_MainShips, m_CorePowers, m_SubShips;
    std::vector<int> m_CurrentUsingParts, m_DefaultUsingParts; // ids by PartType
    std::vector<int> m_Achievements, m_CompletedAchievements;  // tier, and 1 when all are done; by id - 1
    std::vector<int> m_PreBoosters;                            // owned, by PreBoosterType 0 to 3
    std::vector<int> m_SuperPreBooster;                        // owned, by SuperPreBoosterType 0 and 1
    std::vector<int> m_SelectedGameModeList;                   // last chosen difficulty of each level
    std::vector<int> m_BoughtPack;                             // pack ids in order, repeats kept
    std::vector<int> m_ExecutedPack;        // positions in m_BoughtPack whose VIP points are credited
    std::vector<int> m_ClaimedOnlineReward; // today's
    std::vector<int> m_ClaimedVip;
    std::vector<std::string> m_ScoresByLevelStrings;                  // "0,0,0", by GameMode
    std::vector<std::string> m_StarByLevelStrings;                    // "110000000", see LevelStars
    std::vector<std::vector<MachineEngagement>> m_MachineEngagements; // by PartType
    std::deque<Skill> m_Skills;
    std::vector<Card> m_Cards; // one for each unlocked level of a card
    std::vector<QuestRecord> m_DailyQuests, m_MainQuests;
    int _SaleIDCurrent = -1; // pack id, -1 is none
    std::string _SpecialOfferTimeBegin;
    int m_TotalDestroyedEnemy = 0, m_TotalKilledBoss = 0;
    int m_TotalPlayedGame = 0, m_TotalWonPvPGame = 0;
    int m_TotalDestroyedEnemyEndlessMode = 0;
    int m_EndlessHighestScores = 0; // most enemies in one endless run
    bool IsCheckFixBoughtLastUpdate = false, IsSavedDataToCloud = false;
    int m_GetFreeOffer1 = 0; // 1 once taken
    // The tokens of those that the store may not have closed yet.
    std::vector<std::string> m_GrantedPayments;
    // The preferences that tell what he has taken, used up or is paying for, as they stood beside these goods: see
    // PlayerProfile::BringBackMarks.
    std::string m_Marks;
};
