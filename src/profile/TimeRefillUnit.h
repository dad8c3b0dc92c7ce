// A counter that grows by one every so many seconds of the phone's clock, up to its cap, also while the game is
// closed: lives, free spins, free boxes. Each change of it raises "UpdateLife".
//
// Value and time are kept twice: in the player's file and in preferences of their own, which win at loading.
#pragma once

#include "engine/core/Clock.h"

#include <functional>
#include <string>
#include <string_view>

class TimeRefillUnit
{
public:
    TimeRefillUnit() : TimeRefillUnit(1200, 10, 10, "LifeTime") {}
    TimeRefillUnit(int refillTime, int maxValue, int defaultValue, std::string key);

    int m_TimeForRefill; // seconds a step
    int m_MaxVlue;
    int m_CurrentValue;
    int m_DefaultValue;                // at creation, and when the preference is missing
    DateTime m_LastTimeChange;         // the next step counts from here
    int m_TimeToNextAdd = 0;           // seconds, to show
    std::string m_KeyValue, m_KeyTime; // preferences

    int GetCurrentValue() const { return m_CurrentValue; }
    // False at the cap.
    bool Add(int amount);
    // Takes what is there, never below 0.
    void Consume(int amount);
    void SetupRefillTime(int refillTime);
    void SetMaxValue(int maxValue);
    // 2 is "09:05", 3 is "00:59:59"; at the cap the given text.
    std::string GetTimeToNextAdd(int type, const std::string& whenFull) const;

    void Load();
    void Save() const;
    void Reset();
    void InitNew() { m_CurrentValue = m_DefaultValue; }
    void UpdateLastTimeChanged() { m_LastTimeChange = Clock::Now(); }
    void OnFrame();
    // Called after every refill step.
    void SetRefillCallback(std::function<void()> callback) { m_RefillCallback = std::move(callback); }

private:
    // What has grown since the last change.
    void PreloadData() { Refill(false); }
    void Refill(bool tell);

    std::function<void()> m_RefillCallback;
};
