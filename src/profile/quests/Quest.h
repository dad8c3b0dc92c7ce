// Something to do for a reward: the missions of a level as well as daily and main quests. It hears what happens in
// the game and counts what is asked of it.
#pragma once

#include "framework/Observer.h"
#include "profile/quests/QuestRecord.h"

class Quest : public Observer, public QuestRecord
{
public:
    Quest() = default;
    explicit Quest(const QuestRecord& record) : QuestRecord(record) {}

    void SetTarget(MissionTargetID notice, int number);
    void Accept(const ItemPackage& reward) { rewards = reward; }

    void OnNotify(MissionTargetID /*notice*/, const std::string& /*info*/) override {}
    virtual void OnCollect(int amount); // from 0 up to the target
    virtual void Claim() { isClaimed = true; }

    virtual std::string GetDescription() const { return "Default Description"; }
    virtual int GetRewardAmount() { return rewards.GetAmount(); }
    virtual std::string GetProgressString() const; // "3/10"
    virtual float GetProgress() const;             // 1 is done; may be more
    virtual bool IsCompleted() const { return collected >= targetNumber; }
    // In this match.
    virtual bool IsJustFinished() const { return isSuccess && !isSuccessLast; }
};
