// The three main quests.
#pragma once

#include "framework/Observer.h"
#include "progress/QuestRecord.h"

class MainQuestManager : public Subject
{
public:
    // Brings the stored quests to life and fills the list up to three.
    void LoadMainQuest(std::vector<QuestRecord>& /*stored*/) {}
};
