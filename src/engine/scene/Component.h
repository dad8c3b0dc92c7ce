// One ability of an object: a picture, a collider, a gun, a screen. The host calls its operations as the object
// lives; a component overrides the ones it needs, and the others cost nothing.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <string_view>

class Collider;
class Fields;
class Object;

class Component : public Trackable
{
public:
    Component() = default;
    virtual ~Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    // --- Called by the host. Keep overrides public.

    // Once, when the object first becomes active: inside Instantiate, or when the scene is activated.
    virtual void OnCreate() {}
    // At every activation, after the creation of the whole tree.
    virtual void OnEnable() {}
    // Once, before the first frame in which it is active.
    virtual void OnStart() {}
    // 60 times a second of real time, while active.
    virtual void OnFrame() {}
    virtual void OnDisable() {}
    // Only if it was created.
    virtual void OnDestroy() {}
    // Two colliders began to touch, touch (50 times a second of game time), or let go. `other` is the other side's.
    virtual void OnContactEnter(Collider& /*other*/) {}
    virtual void OnContactStay(Collider& /*other*/) {}
    virtual void OnContactExit(Collider& /*other*/) {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    // Before anything is destroyed.
    virtual void OnApplicationQuit() {}

    // While this says so, its routines and delayed calls stand still; what is left of their time is left afterwards.
    virtual bool IsHeld() const { return false; }

    // The fields and operations that templates and scenes may name. An override calls its base's first.
    virtual void Describe(Fields& /*fields*/) {}

    // --- The object.

    Object& GetObject() const { return *m_Object; }
    // This switch alone; it also needs an active object to be at work.
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return m_Enabled; }
    bool IsAtWork() const { return m_AtWork; }
    const ComponentType& GetType() const { return *m_Type; }

    // --- Routines: end when the object is deactivated. Started on an inactive object, nothing happens.

    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(const RoutineHandle& routine);
    void StopAllRoutines();

    // --- Delayed calls: in game time; survive deactivation and end with the component.

    void CallLater(float seconds, std::function<void()> call, std::string_view name = {});
    void CallEvery(float first, float period, std::function<void()> call, std::string_view name = {});
    // Those of this name; without a name, all of this component.
    void CancelCalls(std::string_view name = {});

private:
    friend class Object;
    friend class World;
    Object* m_Object = nullptr;
    const ComponentType* m_Type = nullptr;
    int m_FrameIndex = -1; // place in the list of frame steps
    bool m_Enabled = true, m_AtWork = false, m_Created = false, m_Started = false;
};

// --- Each class has one ComponentType, worked out from the operations that it overrides.

template <class T>
ComponentType& ComponentTypeOf()
{
    static ComponentType type = [] {
        ComponentType made;
        if constexpr (std::is_default_constructible_v<T>)
            made.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        made.isKindOf = [](const Component& component) {
            return dynamic_cast<const T*>(&component) != nullptr;
        };
        made.hasStart = !std::is_same_v<decltype(&T::OnStart), decltype(&Component::OnStart)>;
        made.hasFrame = !std::is_same_v<decltype(&T::OnFrame), decltype(&Component::OnFrame)>;
        made.hasStay = !std::is_same_v<decltype(&T::OnContactStay), decltype(&Component::OnContactStay)>;
        made.hasContacts =
            made.hasStay ||
            !std::is_same_v<decltype(&T::OnContactEnter), decltype(&Component::OnContactEnter)> ||
            !std::is_same_v<decltype(&T::OnContactExit), decltype(&Component::OnContactExit)>;
        return made;
    }();
    return type;
}

template <class T>
struct ComponentRegistration
{
    explicit ComponentRegistration(std::string_view name)
    {
        ComponentTypeOf<T>().name = name;
        ComponentTypes()[name] = &ComponentTypeOf<T>();
    }
};

// In the class's source file: data files may name the component from now on.
#define REGISTER_COMPONENT(Class) static const ComponentRegistration<Class> s_Registered##Class(#Class)
