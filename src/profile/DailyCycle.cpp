// What a new day brings, by the phone's own calendar.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "profile/SavedText.h"

namespace {
DateTime NextMidnight(DateTime date)
{
    return date.Date().AddDays(1);
}

// A moment to come was written by a clock that was ahead, or the clock is behind now. Until it has come, the day counts from
// when that was first seen, which the preference keeps: nobody waits for a date far off, and no day comes twice.
bool HasNewDayBegun(DateTime since, const char* preference, DateTime now)
{
    if (since <= now) {
        Preferences::Delete(preference);
        return now >= NextMidnight(since);
    }
    const auto seen = SavedText::ToDate(Preferences::GetString(preference));
    if (seen && *seen <= now)
        return now >= NextMidnight(*seen);
    Preferences::SetString(preference, SavedText::FromDate(now));
    return false;
}
} // namespace

bool PlayerProfile::IsLoginInNewDay(DateTime currentDateTime)
{
    return HasNewDayBegun(m_DailyGiftTime, "DailyGiftSeen", currentDateTime);
}

void PlayerProfile::OnClaimDailyGift(DateTime currentDateTime)
{
    m_DailyGiftIndex = (m_DailyGiftIndex + 1) % kDailyGifts;
    m_DailyGiftTime = currentDateTime;
    m_sDailyGiftTime = SavedText::FromDate(currentDateTime);
}

void PlayerProfile::IncreaseDailyGift()
{
    m_CurrentDailyGift = m_CurrentDailyGift % kDailyGifts + 1;
}

bool PlayerProfile::IsGoodToResetDailyQuest()
{
    return HasNewDayBegun(m_LastTimeAcceptDailyQuest, "DailyQuestSeen", Clock::Now());
}

void PlayerProfile::AcceptDailyQuest(std::vector<QuestRecord> quests)
{
    m_LastTimeAcceptDailyQuest = Clock::Now();
    m_sLastTimeAcceptDailyQuest = SavedText::FromDate(m_LastTimeAcceptDailyQuest);
    m_DailyQuests = std::move(quests);
}

std::string PlayerProfile::GetTimeToNextResetDailyQuest() const
{
    const DateTime now = Clock::Now();
    return Utilss::GetHoursText(static_cast<int>(NextMidnight(now) - now));
}

void PlayerProfile::SetMainQuests(const std::vector<QuestRecord>& quests)
{
    const std::size_t count = std::min(quests.size(), m_MainQuests.size());
    std::copy_n(quests.begin(), count, m_MainQuests.begin());
}

void PlayerProfile::OnClaimMainQuest(const QuestRecord& /*quest*/)
{
    constexpr int kQuestsALevel = 10;
    if (++m_MainQuestExperience >= kQuestsALevel) {
        m_MainQuestExperience = 0;
        ++m_MainQuestLevel;
    }
}

void PlayerProfile::LoadOnlineGoals()
{
    m_OnlineTimeGoals.clear();
    for (const OnlinePackage& package : GameData::Instance->GetOnlinePackages())
        m_OnlineTimeGoals.push_back(package.requiredTime);
}

void PlayerProfile::UpdateOnlineTime()
{
    const double before = m_CurrentOnlineTime;
    m_TotalPlayTime += GameTime::Delta();
    m_CurrentOnlineTime += GameTime::Delta();
    if (HasNewDayBegun(m_CurrentCountingOnlineDate, "OnlineDateSeen", Clock::Now()))
        ResetOnlineTime();
    for (double goal : m_OnlineTimeGoals)
        if (before < goal && goal <= m_CurrentOnlineTime) {
            SaveSoon(); // what he has reached stays his, whatever ends the game
            EventManager::TriggerEvent("OnlineTimeGoal");
        }
}

void PlayerProfile::ResetOnlineTime()
{
    m_CurrentOnlineTime = 0.;
    m_sCurrentOnlineTime = ToText(m_CurrentOnlineTime);
    m_CurrentCountingOnlineDate = Clock::Now();
    m_sCurrentCountingOnlineDate = SavedText::FromDate(m_CurrentCountingOnlineDate);
    m_ClaimedOnlineReward.clear();
}

bool PlayerProfile::IsClaimedOnlineRewards(int id) const
{
    return std::ranges::count(m_ClaimedOnlineReward, id) > 0;
}

bool PlayerProfile::HasAnyOnlineTimeToClaim() const
{
    for (int i = 0; i < std::ssize(m_OnlineTimeGoals); ++i)
        if (m_CurrentOnlineTime >= m_OnlineTimeGoals[i] && !IsClaimedOnlineRewards(i + 1))
            return true;
    return false;
}
