/*
 * Keeps the tree of objects and works out places in it. An object in a scene is owned by its
 * parent's list of children or by the World's list of roots, while m_Parent only points back;
 * moving, reordering and destroying all take it out through Detach. Whatever changes whether an
 * object or component is at work is passed on to the World. World places are not stored but worked
 * out by walking up the parents, so they follow each move at once.
 */
#include "engine/scene/Object.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"

#include <algorithm>

Object::Object(std::string name) : m_Name(std::move(name)) {}

Object::~Object() = default;

void Object::SetActive(bool active)
{
    if (m_Active == active)
        return;
    m_Active = active;
    // The switch is kept, but below an inactive parent it changes nothing yet, so the World is not
    // told.
    if (!m_InScene || IsForgotten() || (m_Parent && !m_Parent->m_Live))
        return;
    if (active)
        World::Get().Activate(*this);
    else
        World::Get().Deactivate(*this);
}

void Object::Destroy()
{
    if (!IsForgotten())
        World::Get().Doom(Detach());
}

void Object::KeepAcrossScenes()
{
    auto& survivors = World::Get().m_Survivors;
    // A second call must not list the object twice.
    if (std::find(survivors.begin(), survivors.end(), this) == survivors.end())
        survivors.push_back(this);
}

std::unique_ptr<Object> Object::Detach()
{
    auto& siblings = m_Parent ? m_Parent->m_Children : World::Get().m_Roots;
    const auto self =
        std::find_if(siblings.begin(), siblings.end(), [this](const auto& o) { return o.get() == this; });
    if (self == siblings.end())
        return nullptr; // somebody's own: the model of a template
    // The pointer is moved out first, so that erasing the empty slot does not destroy the object.
    // m_Parent is left as it was, and callers that put the object elsewhere must set it.
    std::unique_ptr<Object> owned = std::move(*self);
    siblings.erase(self);
    return owned;
}

void Object::SetParent(Object* parent, bool keepWorldPlace)
{
    if (IsForgotten())
        return;
    // Starts at the new parent itself, so an object is also refused as its own parent. A circle
    // would own itself, and walks up the parents would never end.
    for (const Object* above = parent; above; above = above->m_Parent) {
        if (above == this) {
            Log::Error("\"" + m_Name + "\" can't move below itself");
            return;
        }
    }
    // Read before the move, because these depend on the old parent.
    const Vector3 position = Position(), localPosition = LocalPosition();
    const float angle = Angle();
    std::unique_ptr<Object> owned = Detach();
    if (!owned)
        return;
    m_Parent = parent;
    (parent ? parent->m_Children : World::Get().m_Roots).push_back(std::move(owned));
    // Needs the new m_Parent, through which the world place is turned back into a local one. The
    // scale is not adjusted, so the object may look larger or smaller under a scaled parent.
    if (keepWorldPlace) {
        SetPosition(position);
        SetAngle(angle);
    } else {
        // Not idle for a UI element: its anchored position is worked out anew against the new
        // parent's rectangle.
        SetLocalPosition(localPosition);
    }
    // m_Live still tells the state in the old place. Between two active parents nothing changes,
    // and no activation or deactivation follows.
    const bool live = m_InScene && m_Active && (!parent || parent->m_Live);
    if (live && !m_Live)
        World::Get().Activate(*this);
    else if (!live && m_Live)
        World::Get().Deactivate(*this);
}

Object* Object::Child(int index) const
{
    return index >= 0 && index < ChildCount() ? m_Children[index].get() : nullptr;
}

Object* Object::Child(std::string_view name) const
{
    // Among children of the same name the first one wins.
    for (const auto& child : m_Children)
        if (child->m_Name == name)
            return child.get();
    return nullptr;
}

std::vector<Object*> Object::Children() const
{
    std::vector<Object*> children;
    children.reserve(m_Children.size());
    for (const auto& child : m_Children)
        children.push_back(child.get());
    return children;
}

Object* Object::Find(std::string_view path)
{
    Object* at = this;
    if (path.starts_with('/')) {
        while (at->m_Parent)
            at = at->m_Parent;
        path.remove_prefix(1);
    }
    // "Panel/Title" gives the step "Panel" and leaves "Title"; the last step has no slash after
    // it, hence the min. After a leading slash the first step is sought among the children of the
    // top object, whose own name is not part of the path. A step that finds nothing, or ".." above
    // the top, ends the walk with null.
    while (at && !path.empty()) {
        const std::string_view step = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), step.size() + 1));
        if (step == "..")
            at = at->m_Parent;
        else if (step != ".")
            at = at->Child(step);
    }
    return at;
}

void Object::SetSiblingIndex(int index)
{
    auto& siblings = m_Parent ? m_Parent->m_Children : World::Get().m_Roots;
    std::unique_ptr<Object> owned = Detach();
    // The size is taken after Detach, so the index counts places among the others: of four
    // siblings, index 3 is the last. The object returns to the same list, so m_Parent stays right.
    if (owned)
        siblings.insert(siblings.begin() + std::clamp<int>(index, 0, static_cast<int>(siblings.size())),
                        std::move(owned));
}

void Object::Attach(std::unique_ptr<Component> component, const ComponentType& type)
{
    Component& added = *component;
    added.m_Object = this;
    added.m_Type = &type;
    // Comes before the creation below, so the component has its Layout by the time the World
    // creates it.
    if (auto* part = dynamic_cast<LayoutPart*>(&added))
        MakeLayout().AddPart(*part, added);
    m_Components.push_back(std::move(component));
    // On an object that is not live, both steps wait for its activation.
    if (m_Live) {
        World::Get().CreateComponent(added);
        World::Get().EnableComponent(added);
    }
}

Component* Object::Add(const ComponentType& type)
{
    // Types without a default constructor have no maker.
    if (!type.make)
        return nullptr;
    std::unique_ptr<Component> made = type.make();
    Component* added = made.get();
    Attach(std::move(made), type);
    return added;
}

void Object::Remove(Component& component)
{
    const auto self = std::find_if(m_Components.begin(), m_Components.end(),
                                   [&component](const auto& c) { return c.get() == &component; });
    if (self == m_Components.end())
        return;
    // The layout holds bare pointers to its parts, so it must let go before the component is
    // destroyed.
    if (m_Layout)
        m_Layout->RemovePart(component);
    component.Forget();
    // The World takes ownership and the component lives on for now, so it can remove itself from
    // within one of its own operations.
    World::Get().m_DoomedComponents.push_back(std::move(*self));
    m_Components.erase(self);
}

Layout& Object::MakeLayout()
{
    if (!m_Layout)
        m_Layout = std::make_unique<Layout>(*this);
    return *m_Layout;
}

Vector3 Object::LocalPosition() const
{
    // A Layout decides x and y only; z comes from m_Position in either case.
    return m_Layout ? Vector3(m_Layout->LocalPosition(), m_Position.z) : m_Position;
}

void Object::SetLocalPosition(Vector3 position)
{
    m_Position = position;
    if (m_Layout)
        m_Layout->SetLocalPosition(position.XY());
}

Affine Object::LocalPlacing() const
{
    return Affine::Of(LocalPosition().XY(), m_Angle, m_Scale.XY());
}

Affine Object::WorldPlacing() const
{
    // A canvas at the top tells its own placing; its parents and its local place have no say.
    if (m_Layout && m_Layout->IsTop())
        return m_Layout->m_Root->RootPlacing();
    return m_Parent ? m_Parent->WorldPlacing() * LocalPlacing() : LocalPlacing();
}

Vector3 Object::Position() const
{
    float z = 0.f;
    for (const Object* object = this; object; object = object->m_Parent)
        z += object->m_Position.z;
    // z is a plain sum up the tree, untouched by scale and angle. For x and y the parent's placing
    // is applied to the local position, as the object's own angle and scale do not move its pivot.
    if (!m_Parent || (m_Layout && m_Layout->IsTop()))
        return {WorldPlacing().origin, z};
    return {m_Parent->WorldPlacing().Apply(LocalPosition().XY()), z};
}

void Object::SetPosition(Vector3 position)
{
    if (!m_Parent) {
        SetLocalPosition(position);
        return;
    }
    // Position() turned round: x and y go back through the parent's placing, z by subtraction, so
    // a world z of 5 under a parent at 3 is stored as 2.
    SetLocalPosition({m_Parent->WorldPlacing().Inverse(position.XY()), position.z - m_Parent->Position().z});
}

float Object::Angle() const
{
    return m_Parent ? WrapDegrees(m_Parent->Angle() + m_Angle) : m_Angle;
}

void Object::SetAngle(float degrees)
{
    SetLocalAngle(m_Parent ? degrees - m_Parent->Angle() : degrees);
}

Vector3 Object::ToWorld(Vector3 localPoint) const
{
    return {WorldPlacing().Apply(localPoint.XY()), Position().z + localPoint.z};
}

Vector3 Object::ToLocal(Vector3 worldPoint) const
{
    return {WorldPlacing().Inverse(worldPoint.XY()), worldPoint.z - Position().z};
}

Vector3 Object::Up() const
{
    const float angle = Angle() * kDegToRad;
    // The y axis turned counter-clockwise: 0 degrees gives (0, 1) and 90 gives (-1, 0). The scale
    // is left out, so the length stays 1.
    return {-std::sin(angle), std::cos(angle), 0.f};
}

Object& Object::AddModelChild()
{
    // Goes straight into the list without the World, so the child is in no scene and its switch
    // sets off no callbacks.
    Object& child = *m_Children.emplace_back(std::make_unique<Object>());
    child.m_Parent = this;
    return child;
}

void Object::CopyOwnFrom(const Object& other)
{
    // Fields are written directly, so no activation follows; whether the object is in a scene or
    // live is its own state and is not copied.
    m_Name = other.m_Name;
    m_Tag = other.m_Tag;
    m_TemplateName = other.m_TemplateName;
    m_Layer = other.m_Layer;
    m_Active = other.m_Active;
    m_Position = other.m_Position;
    m_Scale = other.m_Scale;
    m_Angle = other.m_Angle;
    if (other.m_Layout)
        MakeLayout().CopyFrom(*other.m_Layout);
}
