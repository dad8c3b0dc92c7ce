// A goal for a player's whole life, such as the number of enemies that he destroyed. It goes on from tier to tier,
// each with a target and gems as its reward. It counts nothing itself: it reads a total of the profile.
#pragma once

#include "config/AchievementInfo.h"
#include "framework/Observer.h"
#include "profile/quests/AchievementKinds.h"

class Achievement : public Observer
{
public:
    Achievement(const AchievementKind& kind, const AchievementInfo& info, int level);

    int GetID() const { return m_Info.id; }
    std::string GetTitle() const; // "Destroy 1000 enemies"
    int GetTarget() const { return m_Kind.GetTier(m_Level).target; }
    int GetReward() const { return m_Kind.GetTier(m_Level).gems; }
    int GetCollected() const;
    std::string GetProgressString() const; // "250/1000"
    float GetProgress() const;             // 0 to 1, in steps of a thousandth

    bool IsCompleted() const { return GetCollected() >= GetTarget(); } // this tier
    bool IsCompletedAll() const;                                       // the last tier, and claimed
    bool IsGoodToClaim() const { return IsCompleted() && !m_IsClaimed; }
    // Whoever pays the reward claims it, then moves on to the next tier. The last one stays, claimed for good.
    void ClaimReward();
    void OnUpLevel();

    void OnNotify(MissionTargetID notice, const std::string& info) override;

private:
    const AchievementKind& m_Kind;
    AchievementInfo m_Info;
    int m_Level;
    bool m_IsClaimed;
    bool m_WasCompleted; // when last told of something
};
