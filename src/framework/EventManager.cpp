#include "framework/EventManager.h"

#include <map>
#include <string>

namespace EventManager {
namespace {
// Names stay once they were used: an event may be removed from while it is being called.
std::map<std::string, Event<>, std::less<>>& Board()
{
    static std::map<std::string, Event<>, std::less<>> board;
    return board;
}
} // namespace

Event<>& Named(EventName name)
{
    const auto found = Board().find(name.Text());
    return found != Board().end() ? found->second : Board()[std::string(name.Text())];
}

void StartListening(EventName name, std::function<void()> listener)
{
    Named(name).Add(std::move(listener));
}

void StopListening(EventName name, const Trackable* owner)
{
    Named(name).Remove(owner);
}

void TriggerEvent(EventName name)
{
    if (const auto found = Board().find(name.Text()); found != Board().end())
        found->second.Raise();
}

void Clear()
{
    for (auto& [name, event] : Board())
        event.Clear();
}

} // namespace EventManager
