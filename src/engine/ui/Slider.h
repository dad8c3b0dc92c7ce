// A value that is set by pulling along a bar from left to right.
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Touch.h"

class Slider : public Component, public TouchTarget
{
public:
    float Value() const { return m_Value; }
    // Keeps it between the ends; tells the listeners when it is a change.
    void Set(float value);

    float m_Least = 0.f, m_Most = 1.f;
    bool m_WholeNumbers = false;
    bool m_Interactable = true;
    Event<float> m_Changed;
    // Children whose anchors follow the value: the bar ends there, the handle stands there.
    Ref<Object> m_Bar, m_Handle;

    void OnCreate() override { ShowValue(); }
    void OnPress(const Touch& touch) override { Follow(touch); }
    bool TakesDrag(const Touch& touch) const override
    {
        return std::abs(touch.way.x) >= std::abs(touch.way.y);
    }
    void OnDrag(const Touch& touch) override { Follow(touch); }
    bool IsSelectable() const override { return true; }
    void Describe(Fields& fields) override;

private:
    void Follow(const Touch& touch);
    void ShowValue();
    float m_Value = 0.f;
};
