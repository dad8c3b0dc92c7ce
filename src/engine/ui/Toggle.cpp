#include "engine/ui/Toggle.h"

#include "engine/scene/World.h"

REGISTER_COMPONENT(Toggle);
REGISTER_COMPONENT(ToggleGroup);

void Toggle::Describe(Fields& fields)
{
    fields("On", m_On)("OnChange", m_OnChange)("Interactable", m_Interactable)("Group", m_Group);
    fields("ShownWhenOn", m_ShownWhenOn);
}

void Toggle::OnClick(const Touch&)
{
    if (m_Interactable && !(m_On && m_Group))
        Set(!m_On);
}

void Toggle::Show(bool on)
{
    m_On = on;
    for (const Ref<Object>& object : m_ShownWhenOn)
        if (object)
            object->SetActive(on);
}

void Toggle::Set(bool on)
{
    if (m_On == on)
        return;
    Show(on);
    if (on && m_Group) {
        std::vector<Ref<Toggle>> others; // those listening to one may destroy another
        World::Get().ForEach([&](Object& object) {
            if (auto* toggle = object.Get<Toggle>(); toggle && toggle != this && toggle->m_Group == m_Group)
                others.emplace_back(toggle);
        });
        for (const Ref<Toggle>& other : others)
            if (other)
                other->Set(false);
    }
    const std::vector<BoundCall> calls = m_OnChange; // one of them may change the list
    for (const BoundCall& call : calls)
        call.Run(GetObject());
    m_Changed.Raise(on);
}
