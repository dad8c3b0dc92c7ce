#include "profile/TimeRefillUnit.h"

#include "engine/core/Preferences.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "profile/Amounts.h"
#include "profile/SavedText.h"

TimeRefillUnit::TimeRefillUnit(int refillTime, int maxValue, int defaultValue, std::string key)
    : m_TimeForRefill(refillTime), m_MaxVlue(maxValue), m_CurrentValue(defaultValue),
      m_DefaultValue(defaultValue), m_LastTimeChange(Clock::Now()), m_KeyValue(std::move(key)),
      m_KeyTime("LastTimeAdd" + m_KeyValue)
{
}

bool TimeRefillUnit::Add(int amount)
{
    if (m_CurrentValue >= m_MaxVlue)
        return false;
    m_CurrentValue = std::min(Plus(m_CurrentValue, amount), m_MaxVlue);
    Save();
    EventManager::TriggerEvent("UpdateLife");
    return true;
}

void TimeRefillUnit::Consume(int amount)
{
    if (m_CurrentValue == m_MaxVlue)
        m_LastTimeChange = Clock::Now();
    m_CurrentValue = Minus(m_CurrentValue, amount);
    Save();
    EventManager::TriggerEvent("UpdateLife");
}

void TimeRefillUnit::SetupRefillTime(int refillTime)
{
    m_TimeForRefill = refillTime;
    Save();
}

void TimeRefillUnit::SetMaxValue(int maxValue)
{
    m_MaxVlue = maxValue;
    Save();
}

std::string TimeRefillUnit::GetTimeToNextAdd(int type, const std::string& whenFull) const
{
    if (m_CurrentValue >= m_MaxVlue)
        return whenFull;
    return type == 2   ? Utilss::GetMinutesText(m_TimeToNextAdd)
           : type == 3 ? Utilss::GetHoursText(m_TimeToNextAdd)
                       : std::string();
}

void TimeRefillUnit::Load()
{
    m_CurrentValue = std::max(Preferences::GetInt(m_KeyValue, m_DefaultValue), 0);
    m_LastTimeChange = SavedText::ToDate(Preferences::GetString(m_KeyTime)).value_or(Clock::Now());
    PreloadData();
}

void TimeRefillUnit::Save() const
{
    Preferences::SetInt(m_KeyValue, m_CurrentValue);
    Preferences::SetString(m_KeyTime, SavedText::FromDate(m_LastTimeChange));
}

void TimeRefillUnit::Reset()
{
    m_CurrentValue = m_DefaultValue;
    m_LastTimeChange = Clock::Now();
    Save();
}

void TimeRefillUnit::OnFrame()
{
    Refill(true);
}

void TimeRefillUnit::Refill(bool tell)
{
    if (m_CurrentValue >= m_MaxVlue || m_TimeForRefill <= 0)
        return;
    const DateTime now = Clock::Now();
    if (m_LastTimeChange - now > m_TimeForRefill) { // the clock was ahead once
        m_LastTimeChange = now;
        Save(); // else each start would begin the wait anew
    }
    while (m_CurrentValue < m_MaxVlue && now - m_LastTimeChange >= m_TimeForRefill) {
        ++m_CurrentValue;
        m_LastTimeChange = m_LastTimeChange.AddSeconds(m_TimeForRefill); // the rest counts on
        Save();
        if (tell)
            EventManager::TriggerEvent("UpdateLife");
        if (m_RefillCallback)
            m_RefillCallback();
    }
    if (m_CurrentValue < m_MaxVlue)
        m_TimeToNextAdd = static_cast<int>(m_TimeForRefill - (now - m_LastTimeChange));
    else if (tell)
        m_TimeToNextAdd = 0;
}
