#include "profile/quests/AchievementKinds.h"

#include "config/MissionTargetID.h"
#include "profile/PlayerProfile.h"

namespace {
constexpr AchievementTier kEnemies[] = {
    {1000, 5},       {2000, 5},       {5000, 10},       {10'000, 15},  {20'000, 20},
    {50'000, 25},    {100'000, 30},   {200'000, 35},    {500'000, 40}, {1'000'000, 45},
    {2'000'000, 50}, {5'000'000, 50}, {10'000'000, 50},
};
constexpr AchievementTier kBosses[] = {
    {1, 5}, {10, 10}, {50, 15}, {100, 20}, {200, 30}, {500, 40}, {1000, 50}, {2000, 60},
};
constexpr AchievementTier kSkills[] = {{1, 5}, {3, 10}, {5, 20}, {10, 30}, {15, 40}};
constexpr AchievementTier kUpgrades[] = {
    {5, 5},     {10, 10},   {25, 25},   {50, 50},   {75, 75},   {100, 100},
    {125, 125}, {150, 150}, {175, 175}, {200, 200}, {250, 250},
};
constexpr AchievementTier kMatches[] = {
    {10, 5},    {20, 10},   {50, 15},     {100, 20},    {200, 20},    {500, 25},     {1000, 30},
    {2000, 35}, {5000, 40}, {10'000, 45}, {20'000, 45}, {50'000, 50}, {100'000, 50},
};
constexpr AchievementTier kDuels[] = {
    {10, 5},       {20, 10},      {50, 15},      {100, 20},       {200, 20},    {500, 25},
    {1000, 30},    {2000, 35},    {5000, 40},    {10'000, 45},    {20'000, 50}, {50'000, 50},
    {100'000, 55}, {200'000, 55}, {500'000, 60}, {1'000'000, 60},
};

const AchievementKind kKinds[] = {
    {MissionTargetID::TOTAL_DESTROYED, &PlayerProfile::GetTotalDestroyedEnemy, kEnemies},
    {MissionTargetID::DESTROY_BOSS, &PlayerProfile::GetTotalKilledBoss, kBosses},
    {MissionTargetID::COLLECTED_STAR, &PlayerProfile::GetTotalStar, {}},
    {MissionTargetID::UNLOCKED_SKILL, &PlayerProfile::GetTotalUnlockedSkill, kSkills},
    {MissionTargetID::UPGRADE_MAINSHIP, &PlayerProfile::GetTotalUpgradedMainShipLevel, kUpgrades},
    {MissionTargetID::UPGRADE_SUBSHIP, &PlayerProfile::GetTotalUpgradedSubShipLevel, kUpgrades},
    {MissionTargetID::UPGRADE_COREPOWER, &PlayerProfile::GetTotalUpgradedPowerCoreLevel, kUpgrades},
    {MissionTargetID::PLAY_TIME, &PlayerProfile::GetTotalPlayedGame, kMatches},
    {MissionTargetID::WON_PVP, &PlayerProfile::GetTotalWonPvPGame, kDuels},
};
} // namespace

int AchievementKind::GetMaxLevel() const
{
    constexpr int kEndless = 9999;
    return tiers.empty() ? kEndless : static_cast<int>(tiers.size()) - 1;
}

AchievementTier AchievementKind::GetTier(int level) const
{
    return tiers.empty() ? AchievementTier{10 * level + 5, 5 * level + 5} : tiers[level];
}

int AchievementKinds()
{
    return std::ssize(kKinds);
}

const AchievementKind* FindAchievementKind(int id)
{
    return id >= 1 && id <= std::ssize(kKinds) ? &kKinds[id - 1] : nullptr;
}
