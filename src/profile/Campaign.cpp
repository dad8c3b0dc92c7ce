// How far the player got: levels, stars, scores, kills, achievements.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "config/MissionTargetID.h"
#include "config/PlayMode.h"
#include "engine/core/Text.h"
#include "framework/EventManager.h"
#include "profile/Amounts.h"
#include "profile/ProfileManager.h"

namespace {
// None for a level that isn't there.
template <class List>
auto* AtLevel(List& list, int level)
{
    return level >= 1 && level <= std::ssize(list) ? &list[level - 1] : nullptr;
}
} // namespace

bool PlayerProfile::PassedLevel(int level)
{
    if (level - 1 < m_IndexLevelPass)
        return false;
    ++m_IndexLevelPass;
    m_MainQuestLevel = std::max(m_MainQuestLevel, m_IndexLevelPass);
    SaveDataToLocal(true);
    return true;
}

// --- Stars

bool PlayerProfile::LoadStars()
{
    m_LevelStars.clear();
    bool good = true;
    for (const std::string& text : m_StarByLevelStrings) {
        const auto stars = LevelStars::Parse(text);
        good &= stars.has_value();
        m_LevelStars.push_back(stars.value_or(LevelStars()));
    }
    return good;
}

void PlayerProfile::SaveStar()
{
    m_StarByLevelStrings.clear();
    for (const LevelStars& stars : m_LevelStars)
        m_StarByLevelStrings.push_back(stars.ToString());
}

void PlayerProfile::SetStar(int index, bool isCompleted, int level, GameMode mode)
{
    LevelStars* stars = AtLevel(m_LevelStars, level);
    if (!stars || index < 0 || index > 2)
        return;
    stars->SetStarByMode(mode, isCompleted ? 1 : 0, index + 1);
    UpdateTotalStar();
    SaveStar();
    SaveDataToLocal(true);
}

int PlayerProfile::UpdateTotalStar()
{
    m_TotalStar = 0;
    for (const LevelStars& stars : m_LevelStars)
        m_TotalStar += stars.GetTotalStar();
    ProfileManager::Instance->NotifiAchievement(MissionTargetID::COLLECTED_STAR, "");
    return m_TotalStar;
}

int PlayerProfile::GetTotalStarByLevel(int level) const
{
    const LevelStars* stars = AtLevel(m_LevelStars, level);
    return stars ? stars->GetTotalStar() : 0;
}

std::array<int, 3> PlayerProfile::GetStarProgressByLevel(int level) const
{
    const LevelStars* stars = AtLevel(m_LevelStars, level);
    if (!stars)
        return {};
    return {stars->GetTotalStarByMode(GameMode::NORMAL), stars->GetTotalStarByMode(GameMode::HARD),
            stars->GetTotalStarByMode(GameMode::CRAZY)};
}

LevelStars::Missions PlayerProfile::GetStarProgressByLevelAndMode(int level, GameMode mode) const
{
    const LevelStars* stars = AtLevel(m_LevelStars, level);
    return stars ? stars->GetStarListByGameMode(mode) : LevelStars::Missions{};
}

bool PlayerProfile::IsPassedLevel(int level, GameMode mode) const
{
    return GetStarProgressByLevelAndMode(level, mode)[0] == 1;
}

int PlayerProfile::AddOffsetStar(int amount)
{
    m_OffsetStar = Plus(m_OffsetStar, amount);
    EventManager::TriggerEvent("UpdateStar");
    SaveDataToLocal(true);
    return m_TotalStar;
}

int PlayerProfile::AddStarAllLevel(int amount)
{
    m_TotalStar = Plus(m_TotalStar, amount);
    SaveDataToLocal(true);
    return m_TotalStar;
}

// --- Scores

bool PlayerProfile::UpdateScores()
{
    m_ScoresByLevel.clear();
    bool good = true;
    for (std::string_view text : m_ScoresByLevelStrings) {
        std::vector<double>& scores = m_ScoresByLevel.emplace_back();
        for (bool more = true; more;) {
            const std::size_t comma = text.find(',');
            if (!ParseDouble(text.substr(0, comma), scores.emplace_back())) {
                scores.clear();
                good = false;
                break;
            }
            more = comma != std::string_view::npos;
            text.remove_prefix(more ? comma + 1 : text.size());
        }
        scores.resize(std::max<std::size_t>(scores.size(), 3));
    }
    return good;
}

void PlayerProfile::SaveScores()
{
    m_ScoresByLevelStrings.clear();
    for (const std::vector<double>& scores : m_ScoresByLevel) {
        std::string& text = m_ScoresByLevelStrings.emplace_back();
        for (double score : scores)
            text += (text.empty() ? "" : ",") + ToText(score);
    }
}

double PlayerProfile::GetScoresByLevel(int level, GameMode mode) const
{
    const auto* scores = AtLevel(m_ScoresByLevel, level);
    return scores ? (*scores)[static_cast<int>(mode)] : 0.;
}

void PlayerProfile::SetScoresByLevel(int level, GameMode mode, double score)
{
    if (auto* scores = AtLevel(m_ScoresByLevel, level)) {
        (*scores)[static_cast<int>(mode)] = score;
        SaveScores();
    }
}

// --- Kills

void PlayerProfile::IncreaseDestroyedEnemy(int amount)
{
    ProfileManager& manager = *ProfileManager::Instance;
    m_LastDestroyedEnemyAmount = Plus(m_LastDestroyedEnemyAmount, amount);
    m_TotalDestroyedEnemy = Plus(m_TotalDestroyedEnemy, amount);
    if (m_SelectedPlayMode == PlayMode::PM_ENDLESS || m_SelectedPlayMode == PlayMode::PM_PVP) {
        m_EndlessHighestScores = std::max(m_EndlessHighestScores, m_LastDestroyedEnemyAmount);
        manager.NotifOutsideQuest(MissionTargetID::DESTROY_ENDLESSMODE_ENEMY,
                                  std::to_string(m_LastDestroyedEnemyAmount));
    }
    manager.NotifiAchievement(MissionTargetID::TOTAL_DESTROYED, "");
    manager.NotifOutsideQuest(MissionTargetID::DESTROY_ENEMY, "1");
}

void PlayerProfile::AddEndlessEnemyDestroyed(int amount)
{
    m_TotalDestroyedEnemyEndlessMode = Plus(m_TotalDestroyedEnemyEndlessMode, amount);
}

void PlayerProfile::IncreaseKilledBoss(int amount)
{
    m_TotalKilledBoss = Plus(m_TotalKilledBoss, amount);
    ProfileManager::Instance->NotifiAchievement(MissionTargetID::DESTROY_BOSS, "");
    ProfileManager::Instance->NotifOutsideQuestKillEnemy(EnemyType::BOSS, 1);
}

// --- Endless missions

int PlayerProfile::GetCurrentEndlessTarget() const
{
    return GameData::GetNextTargetEndlessMission2(m_EndlessLevel);
}

int PlayerProfile::GetCurrentEndlessProgress() const
{
    int kills = m_TotalDestroyedEnemyEndlessMode;
    for (int level = 0; level < m_EndlessLevel; ++level)
        kills -= GameData::GetNextTargetEndlessMission2(level);
    return kills;
}

std::string PlayerProfile::GetCurrentEndlessMissionProgress(int kills) const
{
    const int target = GetCurrentEndlessTarget();
    return std::to_string(target > 0 ? kills % target : kills) + "/" + std::to_string(target);
}

int PlayerProfile::GetMinLevelOfEndlessMode() const
{
    int level = 0;
    for (int kills = m_TotalDestroyedEnemyEndlessMode; kills > 0; ++level)
        kills -= GameData::GetNextTargetEndlessMission2(level + 1);
    return level / 5;
}

// --- Achievements

int PlayerProfile::GetAchievementLevel(int id) const
{
    const int* tier = AtLevel(m_Achievements, id);
    return tier ? *tier : 0;
}

void PlayerProfile::LevelUpAchievement(int id)
{
    if (int* tier = AtLevel(m_Achievements, id))
        ++*tier;
}

void PlayerProfile::CompleteAchievement(int id)
{
    if (int* completed = AtLevel(m_CompletedAchievements, id))
        *completed = 1;
}

bool PlayerProfile::IsCompletedAchievement(int id) const
{
    const int* completed = AtLevel(m_CompletedAchievements, id);
    return completed && *completed == 1;
}
