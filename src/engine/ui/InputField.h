// A line of text that the player types. A tap starts typing; Return or a tap elsewhere ends it.
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "engine/ui/Touch.h"

class InputField : public Component, public TouchTarget
{
public:
    // The one that is being typed into, or none. Key shortcuts are silent meanwhile.
    static InputField* Focused();

    const std::string& Value() const { return m_Value; }
    // Cut to the limit. Tells the listeners when it is a change.
    void Set(std::string_view value);
    void Focus();
    void EndTyping();

    int m_Limit = 0; // characters; 0 is without limit
    bool m_Interactable = true;
    Ref<Text> m_Label;         // a child
    Ref<Object> m_Placeholder; // shown while there is no text
    Event<const std::string&> m_Changed, m_Submitted;

    void OnCreate() override { ShowValue(); }
    void OnFrame() override;
    void OnDisable() override { EndTyping(); }
    void OnClick(const Touch& touch) override;
    bool IsSelectable() const override { return true; }
    void Paint(DrawList& list, const ElementFrame& frame) override; // the caret
    void Describe(Fields& fields) override;

private:
    void ShowValue();
    std::string m_Value;
    float m_BackspaceHeld = 0.f; // seconds
    double m_TypedAt = 0.;
};
