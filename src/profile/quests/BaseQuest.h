// A daily or main quest. A table in BaseQuest.cpp tells what each kind counts, how much it asks for and where it comes
// up; a few have a rule of their own. Whatever a quest counts is stored in the profile at once.
#pragma once

#include "profile/quests/Quest.h"

#include <optional>

class BaseQuest : public Quest
{
public:
    // The ids of the kinds. They stand in the players' files.
    enum Kind
    {
        DestroyEnemy = 1,
        DestroyBoss,
        WinLevel,        // sub-parameters: lowest and highest level
        UseBooster,      // sub-parameter: the PreBoosterType
        UseSuperBooster, // sub-parameter: the SuperPreBoosterType
        PlayEndlessMode,
        ReachDestroyedEnemyEndlessMode, // in one run
        UpgradeMainShip,
        UpgradeTinyShip,
        UpgradePowerCore,
        DestroyMediumEnemy,
        DestroySmallEnemy,
        PassOneLevel, // a new one
        PvPPlayTime,
        DestroyTowerEnemy,
        End // new kinds go before it
    };
    static bool IsKind(int kind) { return kind >= DestroyEnemy && kind < End; }
    static const std::vector<int>& DailyKinds(); // those that a day's list draws from
    static const std::vector<int>& MainKinds();

    // A new quest. Which booster it asks for is drawn by chance.
    BaseQuest(int kind, int rank);
    // A stored one comes alive again.
    explicit BaseQuest(const QuestRecord& stored);

    static int GetDailyTarget(int kind, int rank);
    int GetTargetByLevel(int mainQuestLevel) const;
    void GenerateMainQuestByLevel(int mainQuestLevel);

    void OnNotify(MissionTargetID notice, const std::string& info) override;
    void OnCollect(int amount) override; // saved with the next frame
    void Claim() override;               // saves at once; the reward is paid by whoever shows it

    std::string GetDescription() const override;
    int GetRewardAmount() override; // with the bonus
    std::string GetProgressString() const override;
    float GetProgress() const override;
    bool IsCompleted() const override;
    // The notices of a match set isSuccessLast, at its start and when they announce the quest.
    bool IsJustFinished() const override { return IsCompleted() && !isSuccessLast; }
    int GetStatus() const;                       // 0 open, 1 to be claimed, 2 claimed
    std::optional<Item> GetRequiredItem() const; // the booster that is to be used

    // Percent more of the reward.
    void SetBonusPercent(int percent) { bonusPercent = percent; }
    int GetBonusPercent() const { return bonusPercent; }

    // Puts it into its place in the profile's list. Doesn't save.
    void StoreInProfile() const;

private:
    int SubParameter(std::size_t index, int otherwise) const;
    void AnnounceIfFinished() const;

    int bonusPercent = 0;
};
