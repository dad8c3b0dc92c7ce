#include "profile/quests/Achievement.h"

#include "engine/core/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

Achievement::Achievement(const AchievementKind& kind, const AchievementInfo& info, int level)
    : m_Kind(kind), m_Info(info), m_Level(std::clamp(level, 0, kind.GetMaxLevel())),
      m_IsClaimed(Profile().IsCompletedAchievement(info.id)), m_WasCompleted(IsCompleted())
{
}

std::string Achievement::GetTitle() const
{
    return FillIn(m_Info.GetDesFormat(), {std::to_string(GetTarget())});
}

int Achievement::GetCollected() const
{
    return (Profile().*m_Kind.total)();
}

std::string Achievement::GetProgressString() const
{
    return std::to_string(GetCollected()) + "/" + std::to_string(GetTarget());
}

float Achievement::GetProgress() const
{
    const auto thousandths = std::int64_t{GetCollected()} * 1000 / GetTarget();
    return static_cast<float>(std::min<std::int64_t>(thousandths, 1000)) / 1000.f;
}

bool Achievement::IsCompletedAll() const
{
    return IsCompleted() && m_IsClaimed && m_Level == m_Kind.GetMaxLevel();
}

void Achievement::ClaimReward()
{
    m_IsClaimed = true;
    if (m_Level == m_Kind.GetMaxLevel())
        Profile().CompleteAchievement(m_Info.id);
}

void Achievement::OnUpLevel()
{
    if (m_Level == m_Kind.GetMaxLevel())
        return;
    Profile().LevelUpAchievement(m_Info.id);
    ++m_Level;
    m_IsClaimed = false;
    m_WasCompleted = IsCompleted();
}

void Achievement::OnNotify(MissionTargetID notice, const std::string& /*info*/)
{
    if (notice != m_Kind.notice)
        return;
    const bool wasCompleted = std::exchange(m_WasCompleted, IsCompleted());
    if (m_WasCompleted && !wasCompleted)
        EventManager::TriggerEvent("CheckQuestOrAchievementClaim");
}
