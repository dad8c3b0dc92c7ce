// The player: his money, ships, stars, quests and everything else that lasts. There is one; ProfileManager makes,
// loads and hands it out (`ProfileManager::Instance->GetMyProfile()`). It may be replaced, so nobody keeps it.
//
// What is saved stands in SavedProfile, with the same names; the members here live as long as the process. Most
// changes reach the file with the next save; the few that save by themselves say so.
//
// Its operations stand in one source file for each section below. Levels count from 1.
#pragma once

#include "config/GameTypes.h"
#include "config/PlayerStanding.h"
#include "config/Worlds.h"
#include "engine/core/Clock.h"
#include "profile/LevelStars.h"
#include "profile/SalePhase.h"
#include "profile/SavedProfile.h"

#include <array>
#include <memory>
#include <string_view>
#include <utility>

enum class PlayMode;
struct UnlockCondition;

class PlayerProfile final : public PlayerStanding, public SavedProfile
{
public:
    static constexpr int kLevels = 50;

    PlayerProfile() = default;

    // --- Creation, loading, saving (PlayerProfile.cpp)

    void CreateNewPlayer();
    // For a profile that wasn't written together with the preferences: a death or a full disk came between the two files. What
    // was taken then is as this profile knows it, so that no gift is lost and none comes twice.
    void BringBackMarks() const;
    // Brings a profile that was just read up to date.
    void LoadLocalProfile();
    // Something in the file could not be read and began anew.
    bool IsSpoilt() const { return m_IsSpoilt; }
    void OnFrame();
    // With the limit, a request within 5 seconds of the last save is dropped.
    void SaveDataToLocal(bool checkCooldown);
    // All that was to be saved is on the disk.
    bool IsSaved();
    // Nothing half granted gets into the file: no save until it is let go.
    void HoldSaves(bool hold) { m_AreSavesHeld = hold; }
    // With the next frame: a bomb's forty kills are one save.
    void SaveSoon() { m_IsSaveDue = true; }
    void UpdateSaveCooldownTime();
    std::string ToJsonString() const;
    // None when the text is broken.
    static std::unique_ptr<PlayerProfile> FromJsonString(std::string_view json);
    int GetMaxLevel() const { return kLevels; }
    std::string GetUniqueID() const;

    // --- Gold, gems, lives, spins, boxes (Purse.cpp). They tell nobody: screens are told by ProfileManager's.

    int GetGold() const { return m_Gold; }
    int GetGem() const { return m_Diamond; }
    bool IsEnoughGold(int amount) const { return m_Gold >= amount; }
    bool IsEnoughDiamond(int amount) const { return m_Diamond >= amount; }
    // Each returns what he has then. Amounts below 1 are not earned; gold is spent down to 0, gems only in full.
    int AddGold(int amount);
    int ConsumeGold(int amount);
    int AddDiamond(int amount);
    int ConsumeDiamond(int amount);
    int GetTotalBoughtGem() const { return m_TotalBoughtGem; }
    // Picked up in this match.
    void ResetGoldEarn() { m_InStageGoldEarn = 0; }
    void AddGoldEarn(int amount);
    int GetInStageGoldEarn() const { return m_InStageGoldEarn; }

    int GetCurrentLife() const { return m_LifeRefill.GetCurrentValue(); }
    int GetMaxLife() const { return m_LifeRefill.m_MaxVlue; }
    void SetMaxLife(int lives) { m_LifeRefill.SetMaxValue(lives); }
    bool AddLife(int amount) { return m_LifeRefill.Add(amount); }
    void ConsumeLife(int amount) { m_LifeRefill.Consume(amount); }
    std::string GetTimeToNextAdd() const; // "09:05", or that lives are full
    bool IsEnoughLifeToPlay() const;
    bool IsEnoughLifeToPlayBossMode() const { return GetCurrentLife() > 2; }

    int GetFreeSpin() const { return m_FreeSpinRefill.GetCurrentValue(); }
    bool IsGoodToFreeSpin() const { return GetFreeSpin() > 0; }
    void ConsumeFreeSpin() { m_FreeSpinRefill.Consume(1); }
    std::string GetTimeToNextFreeSpin() const { return m_FreeSpinRefill.GetTimeToNextAdd(3, ""); }
    int GetAdsSpin() const { return m_AdsSpinRefill.GetCurrentValue(); }
    void ConsumeAdsSpin() { m_AdsSpinRefill.Consume(1); }
    std::string GetTimeToNextAdsSpin() const { return m_AdsSpinRefill.GetTimeToNextAdd(3, ""); }
    int GetRemainingSpinTime() const { return m_RemainingSpinTime; } // tickets
    void AddRemainingSpinTime(int amount);
    void ConsumeRemainingSpin(int amount); // in full or not at all

    int GetFreeNormalBox() const { return m_FreeNormalBoxRefill.GetCurrentValue(); }
    void ConsumeFreeNormalBox() { m_FreeNormalBoxRefill.Consume(1); }
    std::string GetTimeToNextFreeNormalBox() const { return m_FreeNormalBoxRefill.GetTimeToNextAdd(3, ""); }
    int GetAdsNormalBox() const { return m_AdsNormalBoxRefill.GetCurrentValue(); }
    void ConsumeAdsNormalBox() { m_AdsNormalBoxRefill.Consume(1); }
    std::string GetTimeToNextAdsNormalBox() const { return m_AdsNormalBoxRefill.GetTimeToNextAdd(2, ""); }
    void AddStorageNormalBox(int amount);
    void ConsumeStorageNormalBox(int amount);
    int GetTotalStorageNormalBox() const { return m_TotalStorageNormalBox; }
    void AddStorageEpicBox(int amount);
    void ConsumeStorageEpicBox(int amount);
    int GetTotalStorageEpicBox() const { return m_TotalStorageEpicBox; }

    // --- Boosters (Boosters.cpp). Pre-level boosters: owned, and chosen for the next match.

    void AddPreBooster(int index, int amount);
    void ConsumePreBooster(int index);
    int GetTotalPreBooster(int index) const;
    int GetTotalPreBooster(PreBoosterType type) const { return GetTotalPreBooster(static_cast<int>(type)); }
    void UsePreBooster(int index, bool use);
    void UsePreBooster(PreBoosterType type, bool use) { UsePreBooster(static_cast<int>(type), use); }
    void ClearUsingPreBooster() { m_UsingPreBoost.assign(4, false); }
    const std::vector<bool>& GetUsingPreBooster() const { return m_UsingPreBoost; }
    bool IsUsingPreBooster(int index) const;
    // Super boosters: owned, still available for the match being prepared, and taken into it.
    void AddSuperPrebooster(SuperPreBoosterType type, int amount);
    void ActiveSuperBooster(SuperPreBoosterType type, int amount); // from available to taken
    void ClearActiveSuperBooster();
    void ClearActiveSuperBooster(SuperPreBoosterType type);
    void ConsumeSuperBooster(SuperPreBoosterType type, int amount); // from the owned ones
    void UseSuperBooster(SuperPreBoosterType type, int amount);     // from the taken ones
    const std::vector<int>& GetTotalSuperPreBooster() const { return m_SuperPreBooster; }
    const std::vector<int>& GetTotalTempSuperPreBooster() const { return m_TempSuperPreBooster; }
    int GetTempSuperPreBooster(SuperPreBoosterType type) const;
    // Taken, by SuperPreBoosterType.
    const std::array<int, 2>& GetUsingSuperPreBooster() const { return m_UsingSuperPreBooster; }
    int GetMaxCarriableSuperBooster(SuperPreBoosterType type) const;
    int GetMaxCarriableSuperBoom() const { return m_MaxCarriableSuperBoom; }
    int GetMaxCarriableSuperShield() const { return m_MaxCarriableSuperShield; }
    void UpdateMaxCarriableSuperBooster();

    // --- The match being prepared or played, and small settings (Choices.cpp)

    void SetSelectedLevel(int level) { m_SelectedLevel = level; }
    int GetSelectedLevel() const { return m_BorrowedLevel > 0 ? m_BorrowedLevel : m_SelectedLevel; }
    // Takes the place of the selected one until it is given back by a 0. It isn't saved.
    void BorrowLevel(int level) { m_BorrowedLevel = level; }
    void SetCurrentGameMode(GameMode mode) { m_CurrentSelectedMode = mode; }
    GameMode GetCurrentGameMode() const { return m_CurrentSelectedMode; }
    void SetSelectedGameModeByLevel(int level, int mode);
    void SetSelectedGameModeByLevel(int level, GameMode mode)
    {
        SetSelectedGameModeByLevel(level, static_cast<int>(mode));
    }
    GameMode GetSelectedGameModeByLevel(int level) const;
    void SetPlayMode(PlayMode mode) { m_SelectedPlayMode = mode; }
    PlayMode GetCurrentPlayMode() const { return m_SelectedPlayMode; }
    void SetBettingMode(BettingMode mode) { m_PvPBettingMode = mode; }
    BettingMode GetBettingMode() const { return m_PvPBettingMode; }
    void SetControlMode(int mode) { m_SelectedControlMode = mode; }
    int GetSelectedControlMode() const { return m_SelectedControlMode; }
    // A part lent for one match; it is in use from now on.
    void SetTrial(int id, TRIAL_TYPE type);
    TRIAL_TYPE GetTrialType() const { return m_TrialType; }

    // Choosing other parts during a match.
    void SetSelecting(bool selecting) { isSelecting = selecting; }
    bool IsSelecting() const { return isSelecting; }
    bool HasFreeReselectTime() const { return m_ReselectFreeTime > 0; }
    void ConsumeFreeReselectTime() { --m_ReselectFreeTime; }
    void AddFreeReselectTime(int amount);
    int GetFreeReselectTime() const { return m_ReselectFreeTime; }
    bool HasPermanentReselect() const { return m_PermanentReselect == 1; }
    void SetReselectNextGame(bool reselect) { hasReselectNextGame = reselect; }
    bool HasReselectNextGame() const { return hasReselectNextGame; }
    bool IsUsedSelectPart() const { return m_UsingThisReplaceTime == 0; }
    void Reroll(); // one of the first two parts of each kind, by chance
    bool HasFreeReviveTime() const { return m_ReviveFreeTime > 0; }
    void ConsumeFreeReviveTime() { --m_ReviveFreeTime; }

    void AddLoseStreak() { ++m_LoseStreak; }
    void SetLoseStreak(int losses) { m_LoseStreak = losses; }
    void ClearLoseStreak() { m_LoseStreak = 0; }
    int GetLoseStreak() const { return m_LoseStreak; }
    // While there are matches to skip, nothing reminds of upgrades.
    void AddSuggestSkipTime(int amount) { m_SuggestSkipTime += amount; }
    void ConsumeSuggestSkipTime(int amount);
    void ClearSuggestSkipTime() { m_SuggestSkipTime = 0; }
    int GetSuggestSkiptTime() const { return m_SuggestSkipTime; }
    bool IsGoodToShowUpgradeRemind() const { return m_SuggestSkipTime <= 0 && m_IndexLevelPass > 3; }

    void SetDoubleGoldEver(int state) { m_DoubleGoldState = state; }
    bool IsHasDoubleGoldEver() const { return m_DoubleGoldState == 1; }
    bool HasRemoveAds() const override { return false; }
    void SetGetFreeOffer1() { m_GetFreeOffer1 = 1; }
    bool IsGetFreeOffer1() const { return m_GetFreeOffer1 > 0; }
    bool IsGoodToShowOffer() const { return true; }

    // The parts that a premium player may fly, as ids by PartType, for a number of matches.
    void SetDefaultParts(int mainShip, int subShip, int corePower);
    void SetDefaultPart(int id, PartType type);
    int GetPartOfNextFlight(PartType type) const;
    std::vector<int> GetDefaultSelectedParts() const;
    void AddPremiumSelectGame(int amount) { m_TotalDefaultGame += amount; }
    void ConsumeDefaultSelectGame(int amount) { m_TotalDefaultGame -= amount; }
    int GetTotalPremiumSelectGame() const { return m_TotalDefaultGame; }
    bool IsGoodToUseDefaultShip() const { return m_TotalDefaultGame > 0; }

    // --- Main ships, wing ships, power cores (Parts.cpp). A record of level 0 only holds pieces.

    MachinePart* GetMachinePartById(int id, PartType type); // none for NONE
    const MachinePart* GetMachinePartById(int id, PartType type) const;
    int GetPartLevelByID(int id, PartType type) const; // 1 when there is none, like the rank
    int GetMachineRankByID(int id, PartType type) const;
    float GetPartValue1(int id, PartType type) const;
    float GetPartValue2(int id, PartType type) const;
    std::deque<MachinePart>* GetAllMachinePart(PartType type); // none for NONE
    const std::deque<MachinePart>* GetAllMachinePart(PartType type) const;
    std::vector<int> GetAllMachinePartID(PartType type) const; // level 0 included
    std::vector<MachinePart*> GetMainShips() { return Records(PartType::MAIN, 0); }
    std::vector<MachinePart*> GetSubShips() { return Records(PartType::SUB, 0); }
    std::vector<MachinePart*> GetCorePowers() { return Records(PartType::COREPOWER, 0); }
    std::vector<MachinePart*> GetMainMachineParts() { return Records(PartType::MAIN, 1); } // owned ones
    std::vector<MachinePart*> GetSubShipMachineParts() { return Records(PartType::SUB, 1); }
    std::vector<MachinePart*> GetCoreMachineParts() { return Records(PartType::COREPOWER, 1); }
    std::vector<int> GetMainShipIDs() const { return m_MainShipIDs; } // owned ones
    std::vector<int> GetSubShipIDs() const { return m_SubShipIDs; }
    std::vector<int> GetCorePowerIDs() const { return m_CorePowerIDs; }
    bool IsUnlockMainShip(int id) const override { return IsUnlocked(id, PartType::MAIN); }
    bool IsUnlockSubShip(int id) const override { return IsUnlocked(id, PartType::SUB); }
    bool IsUnlockCorePower(int id) const override { return IsUnlocked(id, PartType::COREPOWER); }
    const UnlockCondition* GetUnlockMainCoditionById(int id) const;
    const UnlockCondition* GetUnlockSubCoditionById(int id) const;
    const UnlockCondition* GetUnlockCorePowerCoditionById(int id) const;
    int GetTotalUpgradedMainShipLevel() const { return LevelSum(PartType::MAIN); }
    int GetTotalUpgradedSubShipLevel() const { return LevelSum(PartType::SUB); }
    int GetTotalUpgradedPowerCoreLevel() const { return LevelSum(PartType::COREPOWER); }
    int GetHighestMainShipID() const { return HighestID(PartType::MAIN); }
    int GetHighestSubShipID() const { return HighestID(PartType::SUB); }
    int GetHighestCorePowerID() const { return HighestID(PartType::COREPOWER); }
    int GetHighestMainShipLevel() const { return HighestLevel(PartType::MAIN); }
    void UpdateMainShipIDs() { UpdateIDs(PartType::MAIN); }
    void UpdateSubShipIDs() { UpdateIDs(PartType::SUB); }
    void UpdateCorePowerIDs() { UpdateIDs(PartType::COREPOWER); }

    // In use. The setters save, with the limit.
    void SetMainPart(int id) { SetPart(id, PartType::MAIN); }
    void SetSubPart(int id) { SetPart(id, PartType::SUB); }
    void SetShieldPart(int id) { SetPart(id, PartType::COREPOWER); }
    void ClearSelects(); // id 1 of each kind
    int GetUsingPartID(PartType type) const;
    const std::vector<int>& GetCurrentUsingParts() const { return m_CurrentUsingParts; } // by PartType
    int GetIndexOfPart(int id, PartType type) const;
    int GetCurrentPartLevel(PartType type) const;
    int GetCurrentPartMilestone(PartType type) const { return GetCurrentPartLevel(type) / 10 + 1; }
    int GetPartLevel(PartType type) const;

    void UnlockMainShip(int id) { UnlockPart(id, PartType::MAIN); }
    void UnlockSubShip(int id) { UnlockPart(id, PartType::SUB); }
    void UnlockCorePower(int id) { UnlockPart(id, PartType::COREPOWER); }
    void AddMainShip(const MachinePart& part) { AddMachinePart(part, PartType::MAIN); }
    void AddSubShip(const MachinePart& part) { AddMachinePart(part, PartType::SUB); }
    void AddCorePower(const MachinePart& part) { AddMachinePart(part, PartType::COREPOWER); }
    void AddMachinePart(const MachinePart& part, PartType type);
    // Pieces alone never unlock a part.
    void AddPiece(int id, int amount, PartType type);
    void AddMainShipPiece(int id, int amount) { AddPiece(id, amount, PartType::MAIN); }
    void AddSubShipPiece(int id, int amount) { AddPiece(id, amount, PartType::SUB); }
    void AddCorePowerPiece(int id, int amount) { AddPiece(id, amount, PartType::COREPOWER); }
    // One level up. The caller takes the price and saves.
    void UpgradePart(int id, PartType type);
    // Whether the strongest part of a kind can be upgraded and paid.
    bool IsGoodToUpgradeMainShip() const { return IsGoodToUpgrade(PartType::MAIN); }
    bool IsGoodToUpgradeSubShip() const { return IsGoodToUpgrade(PartType::SUB); }
    bool IsGoodToUpgradePowerCore() const { return IsGoodToUpgrade(PartType::COREPOWER); }
    bool IsGoodToUpgrade() const;
    void AddEngagementPoint(int points, int id, PartType type);
    void AddEngagementPointToMainShip(int points, int id) { AddEngagementPoint(points, id, PartType::MAIN); }
    void AddEngagementPointToSubShip(int points, int id) { AddEngagementPoint(points, id, PartType::SUB); }
    void AddEngagementPointToCorePower(int points, int id)
    {
        AddEngagementPoint(points, id, PartType::COREPOWER);
    }

    // Combat power: of one part, of all parts of a kind, of the player.
    int GetPartPower(int id, PartType type) const; // as it is shown in the hangar; 0 when he has none
    int GetCombatPowerMainShip(int id, int level, int rank) const;
    int GetCombatPowerTinyShip(int id, int level, int rank) const;
    int GetCombatPowerCorePower(int id, int level, int rank) const;
    int GetMainShipCombatPower() const { return CombatPower(PartType::MAIN); }
    int GetTinyShipCombatPower() const { return CombatPower(PartType::SUB); }
    int GetCorePowerCombatPower() const { return CombatPower(PartType::COREPOWER); }
    int GetCombatPower() const;

    // --- Skills and cards (Skills.cpp)

    void UnlockSkill(int skillID);    // saves, with the limit
    void LevelUpSkill(int skillID);   // saves, with the limit
    Skill* GetSkillByID(int skillID); // none when not unlocked
    float GetSkillValueByID(int skillID) const;
    int GetTotalUnlockedSkill() const { return static_cast<int>(m_Skills.size()); }
    Skill* GetSpecialSkillByMainShipID(int gunID);
    // A level that is owned already changes nothing.
    void UnlockCard(int cardID, int level, bool isSaveToCloud);
    std::vector<Card> GetCardByID(int cardID) const; // its unlocked levels
    bool IsUnlockCard(int cardID, int level) const;
    float GetTotalValueByCardID(int cardID) const override;

    // --- Campaign, stars, scores, counters, achievements (Campaign.cpp)

    // False when the level was passed before. Saves, with the limit.
    bool PassedLevel(int level);
    int GetLevelPass() const override { return m_IndexLevelPass; }
    int GetCurrentPassedWorld() const { return WorldOf(m_IndexLevelPass + 1); }
    // `index` is the mission, 0 to 2. Saves, with the limit.
    void SetStar(int index, bool isCompleted, int level, GameMode mode);
    int UpdateTotalStar(); // counts those of the levels again
    int GetTotalStarByLevel(int level) const;
    std::array<int, 3> GetStarProgressByLevel(int level) const; // stars by GameMode
    LevelStars::Missions GetStarProgressByLevelAndMode(int level, GameMode mode) const;
    bool IsPassedLevel(int level, GameMode mode) const;
    int GetTotalStar() const { return m_TotalStar + m_OffsetStar; }
    bool IsEnoughStar(int amount) const { return GetTotalStar() >= amount; }
    // They return the stars of the levels, and save with the limit.
    int AddOffsetStar(int amount);
    int AddStarAllLevel(int amount);
    double GetScoresByLevel(int level, GameMode mode) const;
    void SetScoresByLevel(int level, GameMode mode, double scores);
    // Between the working values and their texts. The readers answer false when a text is broken.
    bool LoadStars();
    void SaveStar();
    bool UpdateScores();
    void SaveScores();

    void IncreaseDestroyedEnemy(int amount);
    void ResetLastDestroyedEnemyAmount() { m_LastDestroyedEnemyAmount = 0; }
    int GetLastDestroyedEnemyEndlessMode() const { return m_LastDestroyedEnemyAmount; } // in this run
    int GetTotalDestroyedEnemy() const { return m_TotalDestroyedEnemy; }
    void AddEndlessEnemyDestroyed(int amount);
    void IncreaseKilledBoss(int amount);
    int GetTotalKilledBoss() const { return m_TotalKilledBoss; }
    void IncreasePlayedGame() { ++m_TotalPlayedGame; }
    int GetTotalPlayedGame() const override { return m_TotalPlayedGame; }
    void IncreaseWonPvPGame() { ++m_TotalWonPvPGame; }
    int GetTotalWonPvPGame() const { return m_TotalWonPvPGame; }

    // Endless missions: so many kills a level.
    int GetEndlessLevel() const { return m_EndlessLevel; }
    int GetCurrentEndlessTarget() const;
    int GetCurrentEndlessProgress() const;
    std::string GetCurrentEndlessMissionProgress(int kills) const; // "5/20"
    int GetMinLevelOfEndlessMode() const;
    void ClaimEndlessMissionReward() { ++m_EndlessLevel; }

    int GetAchievementLevel(int id) const;
    void LevelUpAchievement(int id);
    void CompleteAchievement(int id);
    bool IsCompletedAchievement(int id) const;

    // --- VIP rank and premium subscription (Vip.cpp)

    void AddVipPoint(int vipPoint);
    void UpdateVipPoint(); // of packs that were bought before there were points
    void ExecuteVipPermanentBenefit();
    void UpdateMaxDailyTask();
    void UpdateMaxReviveTime();
    void SetVipRank(int rank) { m_VipRank = rank; }
    int GetVipRank() const { return m_VipRank; }
    void ClaimVip(int vipRank);
    bool IsClaimedVip(int vipRank) const;
    bool HasAnyVipToClaim() const;
    bool IsGoodToReduceCooldownSpin() const { return m_VipRank > 1; }
    bool IsGoodToEarnVipDailyGold() const { return m_VipRank > 0; }
    int GetTotalVipDailyGold() const { return m_VipRank >= 9 ? 10000 : 5000; }
    bool IsGoodToEarnVipDailyGem() const { return m_VipRank > 3; }
    int GetTotalVipDailyGem() const { return m_VipRank >= 9 ? 100 : 50; }
    bool IsGoodToDiscountSpinRollPrice() const { return m_VipRank > 4; }
    int GetSpinCost() const { return IsGoodToDiscountSpinRollPrice() ? 2000 : 2500; } // gold
    bool IsGoodToUnlockLastDailyQuest() const { return m_VipRank > 5; }
    bool IsGoodToDoubleDailyTaskReward() const { return m_VipRank > 6; }
    bool IsGoodToUnlimitedLife() const { return m_VipRank > 7; }
    bool IsGoodToDoubleDailyGift() const override { return m_VipRank > 8; }
    bool IsGoodToReleaseAllCondition() const { return m_VipRank > 9; }
    bool IsGoodToGetPermanentReselect() const { return m_VipRank > 9; }

    bool IsGoodToGetDailyPremiumSub1() const; // bought and not over
    void ActivePremiumSub1(bool isActive);
    bool IsActivedPremiumSub1() const { return m_IsActivePremiumSub1; }
    std::string GetRemainingTimePremiumSub1() const;
    void SetUpgradeDiscountPer(int percent) { m_UpgradeDiscountPer = percent; }
    int GetUpgradeDiscountPer() const { return m_UpgradeDiscountPer; }

    // --- Player against player (PvpStanding.cpp)

    // Points may be negative. Result 1 is a win. Saves at once.
    void SavePvPInformation(int pvpPoint, int result);
    int UpPvPLevelByPvPPoint(int pvpPoint);    // saves at once
    void UpPvPRankIDIconByPvPLevel(int level); // saves at once
    void SavePvpName(std::string name) { m_pvp_name = std::move(name); }
    int GetPvpRank() const { return m_PvPRank; }
    std::string GetProgressRankString() const; // "600/1000"
    float GetProgressRank() const;             // 0 to 1; 1 at the highest level

    // --- Sales and purchases (Sales.cpp)

    static SalePhase GetSalePhase();
    void CheckPackSale(); // on to the next phase when this one is over
    void JudgeSalePackage();
    void EndStarterPacks(); // at once: he has them all
    void CreateNewSale();
    void SetSalePackageID(int packID);
    int GetSaleIdCurrent() const { return _SaleIDCurrent; } // -1 is none
    DateTime GetTimeBeginSpecialOffer() const;
    std::string GetSaleCooldownTime();
    DateTime GetDateTimeOpenPack();
    void EnableDoubleGem(); // saves, with the limit
    void DisableDoubleGem();
    bool GetIsDoubleFirstGem() const { return m_IsDoubleFirstGem; }
    void AddIAPBought(int packID);
    // False for one whose goods he has. It is remembered from the next save on, as they are, until the store has closed it.
    bool TakePayment(const std::string& token);
    bool IsBoughtPack(int packID) const override;
    bool IsFirstBuy() const { return m_BoughtPack.empty(); }
    DateTime GetDateTimeSellPieceDevice();
    void SetDateTimeSellPieceDevice(DateTime date);

    // --- What follows the calendar (DailyCycle.cpp). A day begins at the phone's midnight.

    bool IsLoginInNewDay(DateTime currentDateTime); // since the last daily gift
    void OnClaimDailyGift(DateTime currentDateTime);
    int GetDailyGiftIndex() const { return m_DailyGiftIndex; }
    void IncreaseDailyGift();
    int GetCurrentDailyGift() const { return m_CurrentDailyGift; }

    bool IsGoodToResetDailyQuest();
    void AcceptDailyQuest(std::vector<QuestRecord> quests);
    void AddDailyQuest(QuestRecord quest) { m_DailyQuests.push_back(std::move(quest)); }
    std::vector<QuestRecord>& GetDailyQuests() { return m_DailyQuests; }
    std::string GetTimeToNextResetDailyQuest() const; // "05:03:09"
    std::vector<QuestRecord>& GetMainQuests() { return m_MainQuests; }
    void SetMainQuests(const std::vector<QuestRecord>& quests); // as many as are stored
    void OnClaimMainQuest(const QuestRecord& quest);

    void LoadOnlineGoals();
    void UpdateOnlineTime();
    void ResetOnlineTime();
    double GetCurrentOnlineTime() const { return m_CurrentOnlineTime; } // seconds today
    double GetTotalPlayTime() const { return m_TotalPlayTime; }
    void ClaimOnlineReward(int id) { m_ClaimedOnlineReward.push_back(id); } // from 1
    bool IsClaimedOnlineRewards(int id) const;
    bool HasAnyOnlineTimeToClaim() const;

private:
    std::array<TimeRefillUnit*, 5> RefillUnits();
    void ReportFailedSave();
    void ReadTexts();
    void FillUpLists();
    void KeepInBounds();
    void GiveFirstParts();
    void TurnSkillsToCards();
    void UnlockEverything();

    // By kind of part.
    std::vector<MachinePart*> Records(PartType type, int lowestLevel);
    const std::vector<int>& OwnedIDs(PartType type) const;
    void UpdateIDs(PartType type);
    bool IsUnlocked(int id, PartType type) const;
    int LevelSum(PartType type) const;
    const MachinePart* Highest(PartType type) const;
    int HighestID(PartType type) const;
    int HighestLevel(PartType type) const;
    void SetPart(int id, PartType type);
    void UnlockPart(int id, PartType type);
    bool IsGoodToUpgrade(PartType type) const;
    int PartPower(const MachinePart& part, PartType type) const;
    int CombatPower(PartType type) const;

    float m_win_rate = 0.f, m_pvp_lose = 0.f, m_pvp_win = 0.f;
    int m_BorrowedLevel = 0;
    int m_InStageGoldEarn = 0;
    int m_TotalStar = 0; // of the levels
    int m_LastDestroyedEnemyAmount = 0;
    int m_SuggestSkipTime = 0, m_LoseStreak = 0;
    float m_SaveCooldownTime = 0.f; // seconds until the limit lets a save through
    bool m_IsSaveDue = false, m_AreSavesHeld = false, m_IsSaveUnderWay = false;
    int m_SaveTimeFail = 0; // failed saves since the last good one
    bool m_IsSpoilt = false;

    GameMode m_CurrentSelectedMode = GameMode::NORMAL;
    PlayMode m_SelectedPlayMode{}; // the campaign
    BettingMode m_PvPBettingMode = BettingMode::DIAMOND;
    TRIAL_TYPE m_TrialType = TRIAL_TYPE::NONE;
    bool isSelecting = false, hasReselectNextGame = false;
    std::vector<bool> m_UsingPreBoost = std::vector<bool>(4);
    std::vector<int> m_TempSuperPreBooster;
    std::array<int, 2> m_UsingSuperPreBooster{};

    std::vector<int> m_MainShipIDs, m_CorePowerIDs, m_SubShipIDs; // owned
    std::vector<LevelStars> m_LevelStars;
    std::vector<std::vector<double>> m_ScoresByLevel;

    double m_CurrentOnlineTime = 0., m_TotalPlayTime = 0.; // seconds
    std::vector<double> m_OnlineTimeGoals;
    DateTime m_DailyGiftTime, m_CurrentCountingOnlineDate, m_LastTimeAcceptDailyQuest;
    DateTime m_PremiumSub1ExpiryDateTime;
    bool m_IsChoosingSale = false; // and those who hear of it may ask for another
};
