// Today's quests.
#pragma once

#include "framework/Observer.h"

class DailyQuestManager : public Subject
{
public:
    // Draws today's quests and stores them with PlayerProfile::AcceptDailyQuest.
    void CreateNewQuestList() {}
    // New quests on a new day, else the stored ones come alive again.
    void JudgeDailyQuest() {}
};
