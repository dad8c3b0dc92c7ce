// The three main quests. They don't expire; one that is claimed gives way to another of the same rank, and what it
// asks and pays grows with the player's main-quest level. The rank is the slot: 0 and 1 are normal, 2 is hard.
#pragma once

#include "profile/quests/BaseQuest.h"

#include <memory>

class MainQuestManager : public Subject
{
public:
    // Brings the stored quests to life, and draws new ones until there are three, in the list too.
    void LoadMainQuest(std::vector<QuestRecord>& stored);
    // By slot.
    const std::vector<std::unique_ptr<BaseQuest>>& GetMainQuests() const { return m_MainQuests; }
    // For a quest that is claimed, or finished for gems: the next one takes its slot and is returned. The old one
    // is gone.
    BaseQuest& ClaimMainQuest(BaseQuest& finished);
    // Raises "UpdateMainQuestContent", whether or not a quest counted.
    void Notify(MissionTargetID id, const std::string& info) override;

    static std::unique_ptr<BaseQuest> GetRandomMainQuest(int rank, const std::vector<int>& exceptKinds);
    static std::unique_ptr<BaseQuest> CreateNewMainQuestByID(int kind, int rank);
    static ItemPackage GetRewards(int mainQuestLevel, int rank);

private:
    // Replaces what is there.
    BaseQuest& Put(std::unique_ptr<BaseQuest> quest, std::size_t slot);

    std::vector<std::unique_ptr<BaseQuest>> m_MainQuests;
};
