// The player's standing among others: points, level 1 to 15, won and lost matches.
#include "profile/PlayerProfile.h"

#include "engine/core/Text.h"
#include "profile/Amounts.h"
#include "profile/ProfileManager.h"

namespace {
// Points from which each level begins.
constexpr int kLevelPoints[] = {0,     50,    100,   200,    500,    1000,   2000,   5000,
                                10000, 20000, 50000, 100000, 200000, 500000, 1000000};

// 0 at the highest level.
int NextLevelPoints(int points)
{
    const auto next = std::ranges::upper_bound(kLevelPoints, points);
    return next == std::end(kLevelPoints) ? 0 : *next;
}
} // namespace

void PlayerProfile::SavePvPInformation(int pvpPoint, int result)
{
    const int sum = Plus(m_pvp_point, pvpPoint);
    ProfileManager::Instance->playerData.pvp_point = sum;
    m_pvp_point = std::max(sum, 0);
    ++(result == 1 ? m_pvp_win : m_pvp_lose);
    m_win_rate = m_pvp_win / (m_pvp_win + m_pvp_lose) * 100.f;
    m_pvp_win_string = ToText(m_pvp_win);
    m_pvp_lose_string = ToText(m_pvp_lose);
    m_win_rate_string = ToText(m_win_rate);
    UpPvPLevelByPvPPoint(m_pvp_point);
}

int PlayerProfile::UpPvPLevelByPvPPoint(int pvpPoint)
{
    const auto reached = std::ranges::upper_bound(kLevelPoints, pvpPoint) - std::begin(kLevelPoints);
    if (reached > 0)
        ProfileManager::Instance->playerData.pvp_level = m_pvp_level = static_cast<int>(reached);
    UpPvPRankIDIconByPvPLevel(m_pvp_level);
    return m_pvp_level;
}

void PlayerProfile::UpPvPRankIDIconByPvPLevel(int level)
{
    m_rank_icon_id = level - 1;
    SaveDataToLocal(false);
}

std::string PlayerProfile::GetProgressRankString() const
{
    return std::to_string(m_pvp_point) + "/" + std::to_string(NextLevelPoints(m_pvp_point));
}

float PlayerProfile::GetProgressRank() const
{
    const int next = NextLevelPoints(m_pvp_point);
    return next > 0 ? static_cast<float>(m_pvp_point) / static_cast<float>(next) : 1.f;
}
