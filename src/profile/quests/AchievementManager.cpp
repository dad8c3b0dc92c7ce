#include "profile/quests/AchievementManager.h"

#include "config/GameData.h"
#include "profile/ProfileManager.h"

void AchievementManager::Load()
{
    ClearObserver();
    m_AchievementList.clear();
    const PlayerProfile& player = Profile();
    for (const AchievementInfo& info : GameData::Instance->GetAchievementInfos()) {
        if (auto achievement = CreateAchievementByAIF(info, player.GetAchievementLevel(info.id))) {
            AddObserver(achievement.get());
            m_AchievementList.push_back(std::move(achievement));
        }
    }
}

std::unique_ptr<Achievement> AchievementManager::CreateAchievementByAIF(const AchievementInfo& info,
                                                                        int level)
{
    const AchievementKind* kind = FindAchievementKind(info.id);
    return kind ? std::make_unique<Achievement>(*kind, info, level) : nullptr;
}

Achievement* AchievementManager::GetAchievementByID(int id) const
{
    const auto found = std::ranges::find(m_AchievementList, id, &Achievement::GetID);
    return found == m_AchievementList.end() ? nullptr : found->get();
}

bool AchievementManager::AnyToClaim()
{
    return std::ranges::any_of(m_AchievementList, &Achievement::IsGoodToClaim);
}
