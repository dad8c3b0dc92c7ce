/*
 * Hands a component's requests on to the World, which owns the routines and delayed calls and does
 * the work of enabling and disabling. The component itself stores little more than its switch.
 * Routines and calls are kept with the component as their owner, and that is how StopAllRoutines
 * and CancelCalls find them again.
 */
#include "engine/scene/Component.h"

#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

std::map<std::string_view, const ComponentType*>& ComponentTypes()
{
    // Built on first use, so registrations that run during static initialisation in other source
    // files find it ready, whatever their order.
    static std::map<std::string_view, const ComponentType*> types;
    return types;
}

void Component::SetEnabled(bool enabled)
{
    if (m_Enabled == enabled)
        return;
    m_Enabled = enabled;
    // The switch is stored in any case; the World hears of it only for a created component on an
    // active object.
    if (!m_Object || !m_Object->IsActiveInScene() || !m_Created)
        return;
    if (enabled)
        World::Get().EnableComponent(*this);
    else
        World::Get().DisableComponent(*this);
}

RoutineHandle Component::StartRoutine(Routine routine)
{
    if (!m_Object || !m_Object->IsActiveInScene() || IsForgotten()) {
        Log::Info("a routine was not started, its object is not active: " +
                  (m_Object ? m_Object->Name() : std::string("(no object)")));
        return {};
    }
    return World::Get().m_Routines.Start(this, std::move(routine));
}

void Component::StopRoutine(const RoutineHandle& routine)
{
    World::Get().m_Routines.Stop(routine);
}

void Component::StopAllRoutines()
{
    World::Get().m_Routines.StopAllOf(this);
}

void Component::CallLater(float seconds, std::function<void()> call, std::string_view name)
{
    CallEvery(seconds, -1.f, std::move(call), name);
}

void Component::CallEvery(float first, float period, std::function<void()> call, std::string_view name)
{
    World::Get().m_Calls.push_back(std::make_shared<World::DelayedCall>(World::DelayedCall{
        Ref<Component>(this), std::string(name), GameTime::Now() + first, period, std::move(call)}));
}

void Component::CancelCalls(std::string_view name)
{
    // Entries lose their owner but stay in the list, so a call may cancel others, or itself,
    // without upsetting a walk over the list.
    for (const auto& call : World::Get().m_Calls)
        if (call->owner.Get() == this && (name.empty() || call->name == name))
            call->owner = nullptr;
}
