// The missions of one campaign level at one difficulty. Each earns a star, and gold the first time.
//
// `isSuccess` is: achieved in this match. `isSuccessLast` is: the star was there before.
#pragma once

#include "config/MissionTargetID.h"
#include "profile/quests/Quest.h"

// Win.
class PassedQuest : public Quest
{
public:
    PassedQuest() { targetID = MissionTargetID::PASSED_LEVEL; }
    void OnNotify(MissionTargetID notice, const std::string& info) override;
    bool IsCompleted() const override { return isSuccess; }
};

// Leave no enemy alive.
class DestroyAllQuest : public Quest
{
public:
    DestroyAllQuest() { targetID = MissionTargetID::DESTROY_ALL; }
    void Setup(int enemies);
    void OnNotify(MissionTargetID notice, const std::string& info) override;
    void OnCollect(int amount) override;
    bool IsCompleted() const override { return isSuccessLast || Quest::IsCompleted(); }
    int GetProgressPercent() const;
};

// Take no damage.
class UnDamagedQuest : public Quest
{
public:
    UnDamagedQuest() { targetID = MissionTargetID::UNDAMAGED; }
    void OnNotify(MissionTargetID notice, const std::string& info) override;
    bool IsCompleted() const override { return isSuccess; }
};

// Destroy so many in an endless run. No mode sets this mission.
class EndlessKillQuest : public DestroyAllQuest
{
public:
    EndlessKillQuest()
    {
        targetID = MissionTargetID::ENDLESS_KILL;
        isSuccess = true;
    }
};
