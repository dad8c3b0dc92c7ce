// How progress reaches quests and achievements: a subject tells its observers what happened and to whom or
// how much, such as DESTROY_ENEMY of "111".
#pragma once

#include "engine/core/Ref.h"

#include <string>
#include <vector>

enum class MissionTargetID;

class Observer : public Trackable
{
public:
    virtual ~Observer() = default;
    virtual void OnNotify(MissionTargetID id, const std::string& info) = 0;
};

class Subject
{
public:
    virtual ~Subject() = default;
    // In the order in which they were added. One added meanwhile is not told, one destroyed meanwhile is
    // passed over.
    virtual void Notify(MissionTargetID id, const std::string& info)
    {
        for (const auto observers = m_Observers; const Ref<Observer>& observer : observers)
            if (observer)
                observer->OnNotify(id, info);
    }
    // Whether a reward waits to be claimed.
    virtual bool AnyToClaim() { return false; }

    // One that is added twice is told twice.
    void AddObserver(Observer* observer) { m_Observers.emplace_back(observer); }
    // The first place it has in the list.
    void RemoveObserver(const Observer* observer)
    {
        for (auto it = m_Observers.begin(); it != m_Observers.end(); ++it) {
            if (it->Get() == observer) {
                m_Observers.erase(it);
                return;
            }
        }
    }
    void ClearObserver() { m_Observers.clear(); }

protected:
    std::vector<Ref<Observer>> m_Observers;
};
