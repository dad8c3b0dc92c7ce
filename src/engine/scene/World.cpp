#include "engine/scene/World.h"

#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"

#include <algorithm>

World& World::Get()
{
    static World world;
    return world;
}

Object& NewObject(std::string name, Object* parent)
{
    return Instantiate(Object(std::move(name)), {.parent = parent});
}

Object& Instantiate(const Object& model, const Placement& placement)
{
    std::unique_ptr<Object> copy = Templates::Copy(model);
    if (!placement.name.empty())
        copy->SetName(placement.name);
    if (placement.active)
        copy->SetActive(*placement.active);
    Object& object = World::Get().Adopt(std::move(copy), placement.parent);
    if (placement.localPosition)
        object.SetLocalPosition(*placement.localPosition);
    if (placement.position)
        object.SetPosition(*placement.position);
    if (placement.angle)
        object.SetAngle(*placement.angle);
    if (!placement.parent || placement.parent->IsActiveInScene())
        World::Get().Activate(object);
    return object;
}

Object* Instantiate(std::string_view templateName, const Placement& placement)
{
    const Object* model = Templates::Find(templateName);
    if (!model) {
        Log::Error("there is no template \"" + std::string(templateName) + "\"");
        return nullptr;
    }
    return &Instantiate(*model, placement);
}

Object* FindObject(std::string_view name)
{
    Object* found = nullptr;
    World::Get().ForEach([&](Object& object) { found = found || object.Name() != name ? found : &object; },
                         false);
    return found;
}

Object* FindObjectWithTag(std::string_view tag)
{
    Object* found = nullptr;
    World::Get().ForEach([&](Object& object) { found = found || !object.HasTag(tag) ? found : &object; },
                         false);
    return found;
}

void World::ForEach(const std::function<void(Object&)>& visit, bool inactiveToo) const
{
    const std::function<void(Object&)> walk = [&](Object& object) {
        if (!inactiveToo && !object.m_Live)
            return;
        visit(object);
        for (Object* child : object.Children())
            walk(*child);
    };
    std::vector<Object*> roots;
    for (const auto& root : m_Roots)
        roots.push_back(root.get());
    for (Object* root : roots)
        walk(*root);
}

Object& World::Adopt(std::unique_ptr<Object> object, Object* parent)
{
    Object& adopted = *object;
    adopted.m_Parent = parent;
    MarkInScene(adopted);
    (parent ? parent->m_Children : m_Roots).push_back(std::move(object));
    return adopted;
}

void World::MarkInScene(Object& object)
{
    object.m_InScene = true;
    for (const auto& child : object.m_Children)
        MarkInScene(*child);
}

void World::CollectActive(Object& object, std::vector<Object*>& found)
{
    if (!object.m_Active)
        return;
    object.m_Live = true;
    found.push_back(&object);
    for (const auto& child : object.m_Children)
        CollectActive(*child, found);
}

// The whole tree is created before the first component is enabled. An object may switch itself off in its own
// creation: its children are still created, and none of them is enabled.
void World::Activate(Object& tree)
{
    std::vector<Object*> found;
    CollectActive(tree, found);
    BringToLife(found);
}

void World::BringToLife(const std::vector<Object*>& found)
{
    // By index: callbacks may add components.
    for (Object* object : found)
        for (std::size_t i = 0; i < object->m_Components.size(); ++i)
            CreateComponent(*object->m_Components[i]);
    for (Object* object : found)
        for (std::size_t i = 0; object->m_Live && i < object->m_Components.size(); ++i)
            EnableComponent(*object->m_Components[i]);
}

void World::Deactivate(Object& tree)
{
    if (!tree.m_Live)
        return;
    tree.m_Live = false;
    // What hears of it may switch the object on again, or take a child to another place.
    for (std::size_t i = 0; !tree.m_Live && i < tree.m_Components.size(); ++i) {
        Component& component = *tree.m_Components[i];
        m_Routines.StopAllOf(&component);
        DisableComponent(component);
    }
    for (Object* child : tree.Children())
        if (!tree.m_Live && child->m_Parent == &tree)
            Deactivate(*child);
}

void World::CreateComponent(Component& component)
{
    if (component.m_Created)
        return;
    component.m_Created = true;
    component.OnCreate();
}

void World::EnableComponent(Component& component)
{
    if (component.m_AtWork || !component.m_Enabled || !component.m_Object->m_Live || component.IsForgotten())
        return;
    component.m_AtWork = true;
    if (!component.m_Started && component.m_Type->hasStart)
        m_Starts.emplace_back(&component);
    if (component.m_Type->hasFrame) {
        component.m_FrameIndex = static_cast<int>(m_Frames.size());
        m_Frames.push_back(&component);
    }
    component.OnEnable();
}

void World::DisableComponent(Component& component)
{
    if (!component.m_AtWork)
        return;
    component.m_AtWork = false;
    if (component.m_FrameIndex >= 0) {
        m_Frames[component.m_FrameIndex] = nullptr;
        component.m_FrameIndex = -1;
        m_HasGaps = true;
    }
    component.OnDisable();
}

void World::RunStarts()
{
    // A start may make objects whose start belongs to this frame too.
    for (std::size_t i = 0; i < m_Starts.size(); ++i) {
        Component* component = m_Starts[i];
        if (!component || component->m_Started || !component->m_AtWork)
            continue; // it is listed again when it comes to work
        component->m_Started = true;
        component->OnStart();
    }
    m_Starts.clear();
}

void World::RunFrames()
{
    if (m_HasGaps) {
        std::erase(m_Frames, nullptr);
        for (std::size_t i = 0; i < m_Frames.size(); ++i)
            m_Frames[i]->m_FrameIndex = static_cast<int>(i);
        m_HasGaps = false;
    }
    // Those that come to work during the round begin in the next frame, after their start.
    const std::size_t count = m_Frames.size();
    for (std::size_t i = 0; i < count; ++i)
        if (Component* component = m_Frames[i]; component && !component->IsForgotten())
            component->OnFrame();
}

void World::RunRoutines()
{
    m_Routines.RunDue();
    const std::size_t count = m_Calls.size();
    for (std::size_t i = 0; i < count; ++i) {
        const std::shared_ptr<DelayedCall> call = m_Calls[i];
        if (!call->owner)
            continue;
        if (call->owner->IsHeld()) {
            call->due += GameTime::Delta();
            continue;
        }
        if (GameTime::Now() + 0.0001 < call->due)
            continue;
        if (call->period >= 0.f)
            call->due += call->period;
        // A single call is over before it runs, so that it can ask for the next one.
        const auto run = call->call;
        if (call->period < 0.f)
            call->owner = nullptr;
        run();
    }
    std::erase_if(m_Calls, [](const auto& call) { return !call->owner; });
}

void World::RunEndOfFrame()
{
    m_Routines.RunEndOfFrame();
}

void World::ForgetTree(Object& object)
{
    object.Forget();
    for (const auto& component : object.m_Components)
        component->Forget();
    for (const auto& child : object.m_Children)
        ForgetTree(*child);
}

void World::Doom(std::unique_ptr<Object> object)
{
    if (!object)
        return;
    ForgetTree(*object);
    std::erase(m_Survivors, object.get());
    m_Doomed.push_back(std::move(object));
}

void World::DestroyTheDoomed()
{
    const std::function<void(Object&)> tellDestroyed = [&](Object& object) {
        for (std::size_t i = 0; i < object.m_Components.size(); ++i)
            if (object.m_Components[i]->m_Created)
                object.m_Components[i]->OnDestroy();
        for (Object* child : object.Children())
            tellDestroyed(*child);
    };
    // Destroying may doom others: they go in the same sweep. All callbacks run before any memory is freed.
    std::vector<std::unique_ptr<Object>> graves;
    std::vector<std::unique_ptr<Component>> componentGraves;
    while (!m_Doomed.empty() || !m_DoomedComponents.empty()) {
        auto doomed = std::exchange(m_Doomed, {});
        for (const auto& object : doomed) {
            Deactivate(*object);
            tellDestroyed(*object);
        }
        std::move(doomed.begin(), doomed.end(), std::back_inserter(graves));
        for (auto& component : std::exchange(m_DoomedComponents, {})) {
            DisableComponent(*component);
            m_Routines.StopAllOf(component.get());
            if (component->m_Created)
                component->OnDestroy();
            componentGraves.push_back(std::move(component));
        }
    }
}

void World::TellPause(bool paused)
{
    ForEach(
        [paused](Object& object) {
            for (std::size_t i = 0; i < object.Components().size(); ++i)
                object.Components()[i]->OnApplicationPause(paused);
        },
        false);
}

void World::TellQuit()
{
    ForEach(
        [](Object& object) {
            for (std::size_t i = 0; i < object.Components().size(); ++i)
                object.Components()[i]->OnApplicationQuit();
        },
        false);
}

void World::ClearScene()
{
    std::vector<Object*> leaving;
    for (const auto& root : m_Roots)
        if (std::find(m_Survivors.begin(), m_Survivors.end(), root.get()) == m_Survivors.end())
            leaving.push_back(root.get());
    for (Object* root : leaving)
        root->Destroy();
    DestroyTheDoomed();
}

void World::Populate(std::vector<std::unique_ptr<Object>> objects)
{
    std::vector<Object*> found;
    for (auto& object : objects)
        CollectActive(Adopt(std::move(object), nullptr), found);
    BringToLife(found);
}

void World::Clear()
{
    m_Survivors.clear();
    ClearScene();
    m_Routines.Clear();
    m_Calls.clear();
    m_Starts.clear();
}
