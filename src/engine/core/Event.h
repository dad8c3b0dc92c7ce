// A list of listeners that somebody calls. Each listener belongs to an owner and is silent once that owner is
// gone. Listeners may add and remove listeners, and raise the same event again, while they are being called.
#pragma once

#include "engine/core/Ref.h"

#include <functional>
#include <memory>
#include <vector>

template <class... Args>
class Event
{
public:
    using Call = std::function<void(Args...)>;

    template <std::derived_from<Trackable> Owner>
    void Add(Owner* owner, Call call)
    {
        m_Listeners.push_back(
            std::make_shared<Listener>(Listener{Ref<Trackable>(owner), true, false, std::move(call)}));
    }
    // For listeners that live as long as the event itself.
    void Add(Call call)
    {
        m_Listeners.push_back(std::make_shared<Listener>(Listener{{}, false, false, std::move(call)}));
    }

    // Removes all listeners of this owner.
    void Remove(const Trackable* owner)
    {
        std::erase_if(m_Listeners, [owner](const std::shared_ptr<Listener>& listener) {
            const bool mine = listener->owned && listener->owner.Get() == owner;
            listener->removed |= mine;
            return mine;
        });
    }
    void Clear()
    {
        for (const auto& listener : m_Listeners)
            listener->removed = true;
        m_Listeners.clear();
    }
    bool IsEmpty() const { return m_Listeners.empty(); }

    void Raise(Args... args)
    {
        if (m_Listeners.empty())
            return;
        // The copy keeps a removed listener's memory alive until the round is over.
        const auto round = m_Listeners;
        for (const auto& listener : round)
            if (!listener->removed && listener->IsThere())
                listener->call(args...);
        std::erase_if(m_Listeners, [](const auto& listener) { return !listener->IsThere(); });
    }

private:
    struct Listener
    {
        Ref<Trackable> owner;
        bool owned, removed;
        Call call;
        bool IsThere() const { return !owned || owner; }
    };
    std::vector<std::shared_ptr<Listener>> m_Listeners;
};
