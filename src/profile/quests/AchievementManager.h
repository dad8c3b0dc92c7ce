// The nine achievements.
#pragma once

#include "profile/quests/Achievement.h"

#include <memory>

class AchievementManager : public Subject
{
public:
    // From the tables and the player's tiers; again whenever the profile is replaced.
    void Load();
    const std::vector<std::unique_ptr<Achievement>>& GetAchievements() const { return m_AchievementList; }
    Achievement* GetAchievementByID(int id) const; // none when there is none
    bool AnyToClaim() override;
    // None when no kind of achievement has this id.
    static std::unique_ptr<Achievement> CreateAchievementByAIF(const AchievementInfo& info, int level);

private:
    std::vector<std::unique_ptr<Achievement>> m_AchievementList;
};
