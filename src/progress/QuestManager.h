// The missions of the level being played.
#pragma once

#include "framework/Observer.h"

class QuestManager : public Subject
{
public:
    void LoadQuestByLevel() {}
    // At the end of a campaign match.
    void UpdateQuestProgress(bool /*isWin*/) {}
};
