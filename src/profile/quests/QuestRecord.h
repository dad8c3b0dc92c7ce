// A daily or main quest as the player's file keeps it. The quest managers make the live quest of its kind from it
// and write it back whenever it has counted.
#pragma once

#include "config/GameTypes.h"
#include "config/ItemPackage.h"

#include <string>
#include <vector>

enum class MissionTargetID;

struct QuestRecord
{
    MissionTargetID targetID{}; // the notice that counts
    int targetNumber = 0, collected = 0;
    int descriptionID = 0;
    bool isSuccess = false;
    bool isSuccessLast = false; // was finished before the current match
    bool isClaimed = false;
    ItemPackage rewards;
    int subID = 0; // position in the daily list
    int level = 0; // main quests: the main-quest level that it was made for
    bool isMainQuest = false;
    int inUserID = 0;               // index in the profile's list
    int id = 0;                     // which kind of quest
    int rank = 0;                   // difficulty
    std::vector<int> subParameters; // what its kind must remember
    std::string title;
};
