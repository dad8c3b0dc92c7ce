// A thing in a scene: a ship, a button, a border. It has a name, a tag, a place under its parent, and components
// that give it abilities. Objects are made from templates or bare, and live until somebody destroys them or their
// scene ends; keep a Ref<Object> to one, never a pointer.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layout.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Object final : public Trackable
{
public:
    // An object outside every scene: the model of a template. Use Instantiate or NewObject for live ones.
    explicit Object(std::string name = {});
    ~Object();

    // --- Who it is.

    const std::string& Name() const { return m_Name; }
    void SetName(std::string name) { m_Name = std::move(name); }
    const std::string& Tag() const { return m_Tag; }
    bool HasTag(std::string_view tag) const { return m_Tag == tag; }
    void SetTag(std::string tag) { m_Tag = std::move(tag); }
    int Layer() const { return m_Layer; } // 0 to 31, for ray casts
    void SetLayer(int layer) { m_Layer = layer; }

    // --- Life.

    // Its own switch; it works only when all its parents are active too.
    void SetActive(bool active);
    bool IsActive() const { return m_Active; }
    bool IsActiveInScene() const { return m_Live; }
    // Counts as missing at once and leaves its parent; the callbacks come at the end of the frame.
    void Destroy();
    // Marks a root object and all below it to survive scene changes.
    void KeepAcrossScenes();

    // --- Family. Children are drawn in their order, later ones on top.

    Object* Parent() const { return m_Parent; }
    // Moves it below another object, or to the top of the scene. Its place in the world stays unless told
    // otherwise; then its local place stays.
    void SetParent(Object* parent, bool keepWorldPlace = true);
    int ChildCount() const { return static_cast<int>(m_Children.size()); }
    // None when there is no such child.
    Object* Child(int index) const;
    Object* Child(std::string_view name) const;
    // A copy: the children may come and go while it is walked.
    std::vector<Object*> Children() const;
    // "Panel/Title", "..", "/Root/Thing" from the top of this tree, "." itself.
    Object* Find(std::string_view path);
    void SetSiblingIndex(int index); // beyond the end: last

    // --- Components.

    template <class T, class... Args>
    T& Add(Args&&... args)
    {
        auto made = std::make_unique<T>(std::forward<Args>(args)...);
        T& component = *made;
        Attach(std::move(made), ComponentTypeOf<T>());
        return component;
    }
    Component* Add(const ComponentType& type);
    // The first component of this class, base class or interface, or none.
    template <class T>
    T* Get() const
    {
        for (const auto& component : m_Components) {
            if constexpr (std::is_final_v<T> &&
                          std::derived_from<T, Component>) { // known by its type alone, much faster
                if (&component->GetType() == &ComponentTypeOf<T>() && !component->IsForgotten())
                    return static_cast<T*>(component.get());
            } else if (T* found = dynamic_cast<T*>(component.get()); found && !component->IsForgotten()) {
                return found;
            }
        }
        return nullptr;
    }
    template <class T>
    T* GetInParents() const
    {
        for (const Object* object = this; object; object = object->m_Parent)
            if (T* found = object->Get<T>())
                return found;
        return nullptr;
    }
    // This object's own first, then down the tree; inactive ones too.
    template <class T>
    T* GetInChildren() const
    {
        if (T* found = Get<T>())
            return found;
        for (const auto& child : m_Children)
            if (T* found = child->GetInChildren<T>())
                return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllInChildren() const
    {
        std::vector<T*> found;
        CollectInChildren(found);
        return found;
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return m_Components; }
    // Takes one component away at the end of the frame; it counts as missing at once.
    void Remove(Component& component);

    // --- Place. Angles are degrees, counter-clockwise about z.

    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);
    Vector3 Position() const;
    void SetPosition(Vector3 position);
    float LocalAngle() const { return m_Angle; }
    void SetLocalAngle(float degrees) { m_Angle = WrapDegrees(degrees); }
    float Angle() const;
    void SetAngle(float degrees);
    Vector3 LocalScale() const { return m_Scale; }
    void SetLocalScale(Vector3 scale) { m_Scale = scale; }
    void SetLocalScale(float scale) { m_Scale = {scale, scale, scale}; }
    // From this object's frame to the world's.
    Affine WorldPlacing() const;
    Affine LocalPlacing() const;
    Vector3 ToWorld(Vector3 localPoint) const;
    Vector3 ToLocal(Vector3 worldPoint) const;
    // The direction of its own y axis.
    Vector3 Up() const;

    // The rectangle of a UI element, or none for things in the world.
    Layout* GetLayout() const { return m_Layout.get(); }
    Layout& MakeLayout();

    // The name of the template it was made from; empty for others.
    const std::string& TemplateName() const { return m_TemplateName; }
    void SetTemplateName(std::string name) { m_TemplateName = std::move(name); }

    // --- For building objects outside the world.

    Object& AddModelChild();
    // Name, tag, place and switches, not components and children.
    void CopyOwnFrom(const Object& other);

private:
    friend class World;
    friend class Component;
    template <class T>
    void CollectInChildren(std::vector<T*>& found) const
    {
        for (const auto& component : m_Components)
            if (T* match = dynamic_cast<T*>(component.get()); match && !component->IsForgotten())
                found.push_back(match);
        for (const auto& child : m_Children)
            child->CollectInChildren(found);
    }
    void Attach(std::unique_ptr<Component> component, const ComponentType& type);
    std::unique_ptr<Object> Detach();

    std::string m_Name, m_Tag, m_TemplateName;
    int m_Layer = 0;
    bool m_Active = true;
    bool m_InScene = false; // false for models of templates
    bool m_Live = false;    // in a scene, and active with all its parents
    Object* m_Parent = nullptr;
    std::vector<std::unique_ptr<Object>> m_Children;
    std::vector<std::unique_ptr<Component>> m_Components;
    Vector3 m_Position, m_Scale{1.f, 1.f, 1.f};
    float m_Angle = 0.f;
    std::unique_ptr<Layout> m_Layout;
};
