// Today's quests: two normal ones, a hard one and a crazy one, and one more crazy for players of a high VIP rank.
// They are drawn anew on each day of the phone's calendar, when the profile is loaded or while they are looked at.
#pragma once

#include "profile/quests/BaseQuest.h"

#include <memory>

class DailyQuestManager : public Subject, public Trackable
{
public:
    DailyQuestManager();

    // New quests on a new day, else the stored ones come alive again.
    void JudgeDailyQuest();
    void CreateNewQuestList();
    void LoadDailyQuest();

    const std::vector<std::unique_ptr<BaseQuest>>& GetDailyQuests() const { return m_CurrentDailyQuests; }
    // By its place in the list, and only one that is done. The second, fourth and fifth claim of a day bring boxes, too. Its
    // own reward is paid by whoever shows it.
    void ClaimDailyQuest(int subID);
    static int GetCompletedStep(int claims); // how many of these three have come with so many claims
    bool HasAnyQuestToClaim() const;
    int GetTotalCompletedQuest() const; // and claimed

    // What the player's VIP rank and his subscription add.
    void UpdateQuest();
    void UpdateDailyQuestReward();

    static std::unique_ptr<BaseQuest> GetRandomNormalQuest() { return GetRandomQuest(1); }
    static std::unique_ptr<BaseQuest> GetRandomHardQuest() { return GetRandomQuest(2); }
    static std::unique_ptr<BaseQuest> GetRandomCrazyQuest() { return GetRandomQuest(3); }
    static ItemPackage GetRewardsByDifficulty(int rank);

private:
    static std::unique_ptr<BaseQuest> GetRandomQuest(int rank);
    static void GetRewardFromStreak(int step);
    BaseQuest& Add(std::unique_ptr<BaseQuest> quest, int position);

    std::vector<std::unique_ptr<BaseQuest>> m_CurrentDailyQuests;
};
