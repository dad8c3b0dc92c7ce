// Something that is on or off: a switch, a tab, a choice among others.
#pragma once

#include "engine/core/Event.h"
#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/Touch.h"

// Toggles of which one is on at a time.
class ToggleGroup : public Component
{
};

class Toggle : public Component, public TouchTarget
{
public:
    bool IsOn() const { return m_On; }
    // Tells the listeners when it is a change, whoever makes it; Show only changes the looks.
    void Set(bool on);
    void Show(bool on);

    Event<bool> m_Changed;
    std::vector<BoundCall> m_OnChange; // the template's
    bool m_Interactable = true;
    Ref<ToggleGroup> m_Group;
    std::vector<Ref<Object>> m_ShownWhenOn; // a mark, a tab's page

    void OnCreate() override { Show(m_On); }
    void OnClick(const Touch& touch) override;
    bool IsSelectable() const override { return true; }
    void Describe(Fields& fields) override;

private:
    bool m_On = false;
};
