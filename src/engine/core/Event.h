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
        m_Listeners.push_back(std::make_shared<Listener>(Listener{Ref<Trackable>(owner), true, std::move(call)}));
    }
    // For listeners that live as long as the event itself.
    void Add(Call call) { m_Listeners.push_back(std::make_shared<Listener>(Listener{{}, false, std::move(call)})); }

    // Removes all listeners of this owner.
    void Remove(const Trackable* owner)
    {
        std::erase_if(m_Listeners, [owner](const std::shared_ptr<Listener>& listener) {
            const bool mine = listener->owned && listener->owner.Get() == owner;
            if (mine)
                listener->call = nullptr;
            return mine;
        });
    }
    void Clear()
    {
        for (const auto& listener : m_Listeners)
            listener->call = nullptr;
        m_Listeners.clear();
    }
    bool IsEmpty() const { return m_Listeners.empty(); }

    void Raise(Args... args)
    {
        if (m_Listeners.empty())
            return;
        // The copy keeps a removed listener's memory alive until the round is over.
        const auto round = m_Listeners;
        for (const auto& listener : round) {
            if (listener->call && (!listener->owned || listener->owner)) {
                const Call call = listener->call;
                call(args...);
            }
        }
        std::erase_if(m_Listeners, [](const auto& listener) { return listener->owned && !listener->owner; });
    }

private:
    struct Listener
    {
        Ref<Trackable> owner;
        bool owned;
        Call call;
    };
    std::vector<std::shared_ptr<Listener>> m_Listeners;
};
