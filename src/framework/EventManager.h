// The notice board: "UpdateGold", "PopupOpen", "BossWarning". Whoever listens to a name is called when
// somebody triggers it; no data goes with it. All names stand in Events.h.
//
//     EventManager::StartListening("UpdateGold", this, &GoldPanel::Refresh);
//
// There is one board for the whole game, over all scenes. A listener ends with its owner; while the owner is
// only inactive, it goes on. Listeners are called in the order in which they came.
#pragma once

#include "engine/core/Event.h"
#include "framework/Events.h"

namespace EventManager {

// The listeners of this name; they come and go through the operations below.
Event<>& Named(EventName name);

template <std::derived_from<Trackable> Owner, class Listener>
void StartListening(EventName name, Owner* owner, Listener listener)
{
    if constexpr (std::is_member_function_pointer_v<Listener>)
        Named(name).Add(owner, [owner, listener] { (owner->*listener)(); });
    else
        Named(name).Add(owner, std::move(listener));
}
// For a listener that lives as long as the game.
void StartListening(EventName name, std::function<void()> listener);
// All that this owner had for this name.
void StopListening(EventName name, const Trackable* owner);
void TriggerEvent(EventName name);
// Nobody listens any more: at the end of the process, and between tests.
void Clear();

} // namespace EventManager
