// The three missions of the campaign level being played: pass it, destroy all enemies, take no damage. Between
// matches they keep their last state, which the result screen shows.
#pragma once

#include "profile/quests/Missions.h"

class QuestManager : public Subject
{
public:
    // At the start of every match, with the number of enemies in the level. Endless and online matches have no
    // missions.
    void LoadQuestByLevel(int enemies);
    // At the end of a campaign match: stars for a win, and gold for what was achieved the first time. Lost matches
    // pay for what was achieved in them too, each mission once.
    void UpdateQuestProgress(bool isWin);

    int GetPaidGold() const { return m_PaidGold; } // for the missions of this match
    // 0 achieved in this match, 1 before, -1 not achieved.
    int IsJustFinished(MissionTargetID mission) const;
    bool CheckQuestComplete(MissionTargetID mission) const;
    bool AnyToClaim() override;
    const DestroyAllQuest& GetDestroyAllQuest() const { return m_DestroyAllQuest; }

private:
    void LoadEndlessQuest();
    void LoadCampaignQuest(int enemies);
    const Quest* Find(MissionTargetID mission) const;

    PassedQuest m_PassedQuest;
    DestroyAllQuest m_DestroyAllQuest;
    UnDamagedQuest m_UnDamageQuest;
    EndlessKillQuest m_EndlessKillQuest;
    int m_PaidGold = 0;
    std::vector<Quest*> m_QuestList; // in the order of their stars; those above, or none
};
