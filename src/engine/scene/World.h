// All that lives: the objects of the loaded scene and those that survive scene changes. It makes and finds
// objects, and calls their components frame by frame.
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Object.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Where a new object goes. What is left out stays as in the model.
struct Placement
{
    Object* parent = nullptr;             // none: the top of the scene
    std::optional<Vector3> position;      // in the world
    std::optional<Vector3> localPosition; // under the parent
    std::optional<float> angle;           // in the world
    std::string name;
    std::optional<bool> active;
};

// An empty live object.
Object& NewObject(std::string name, Object* parent = nullptr);
// A live copy of an object or of the template of this name. Creation and enable callbacks of the whole tree have
// run when it returns. A template that does not exist gives none and a line on the log.
Object& Instantiate(const Object& model, const Placement& placement = {});
Object* Instantiate(std::string_view templateName, const Placement& placement = {});

// Among the live objects: by exact name or tag, or the first component of a class. None when there is none.
Object* FindObject(std::string_view name);
Object* FindObjectWithTag(std::string_view tag);
template <class T>
T* FindComponent();

class World
{
public:
    static World& Get();

    // --- The steps of a frame, in this order; the host calls them.

    void RunStarts();
    void RunFrames();
    void RunRoutines(); // and delayed calls
    void RunEndOfFrame();
    void DestroyTheDoomed();

    void TellPause(bool paused);
    void TellQuit();

    // --- Scenes. Objects that survive stay; the others get disable and destroy callbacks.

    void ClearScene();
    // Takes over the objects of a new scene: creation, then enable callbacks, in this order.
    void Populate(std::vector<std::unique_ptr<Object>> objects);
    // Everything, survivors too: at the end of the process, and between tests.
    void Clear();

    const std::vector<std::unique_ptr<Object>>& Roots() const { return m_Roots; }
    // Every object in file order, parents first.
    void ForEach(const std::function<void(Object&)>& visit, bool inactiveToo = true) const;

private:
    friend class Component;
    friend class Object;
    friend Object& Instantiate(const Object& model, const Placement& placement);

    struct DelayedCall
    {
        Ref<Component> owner;
        std::string name;
        double due;
        float period; // below 0: once
        std::function<void()> call;
    };

    Object& Adopt(std::unique_ptr<Object> object, Object* parent);
    static void MarkInScene(Object& object);
    // Brings the tree in line with the active flags, with all callbacks.
    void Activate(Object& tree);
    void Deactivate(Object& tree);
    void BringToLife(const std::vector<Object*>& found);
    void CollectActive(Object& object, std::vector<Object*>& found);
    void CreateComponent(Component& component);
    void EnableComponent(Component& component);
    void DisableComponent(Component& component);
    void Doom(std::unique_ptr<Object> object);
    static void ForgetTree(Object& object);

    std::vector<std::unique_ptr<Object>> m_Roots, m_Doomed;
    std::vector<Object*> m_Survivors;
    std::vector<std::unique_ptr<Component>> m_DoomedComponents;
    std::vector<Component*> m_Frames; // gaps where one left; closed between frames
    std::vector<Ref<Component>> m_Starts;
    std::vector<std::shared_ptr<DelayedCall>> m_Calls;
    Routines m_Routines;
    bool m_HasGaps = false;
};

template <class T>
T* FindComponent()
{
    for (const auto& root : World::Get().Roots())
        for (T* found : root->GetAllInChildren<T>())
            if (dynamic_cast<Component*>(found)->GetObject().IsActiveInScene())
                return found;
    return nullptr;
}
