// A button. Those who listen are called in the order in which they came, after the operations that its
// template ties to it. One that can't be used still catches the touch.
#pragma once

#include "engine/anim/Tween.h"
#include "engine/core/Event.h"
#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/ui/ElementFrame.h"
#include "engine/ui/Touch.h"

#include <functional>

// How a button answers to the finger: it shrinks and swells back, in real time.
struct PressEffect
{
    float seconds = 0.05f; // each way
    bool actAtEnd = false; // else at the turning point
};

class Button : public Component, public TouchTarget
{
public:
    // As if it had been tapped; nothing when it can't be used, or while another one is about to act: two taps in a row don't
    // open two screens.
    void Click();
    // Plays the effect and runs the action in the midst of it or at its end, also when the button is hidden
    // meanwhile. While it plays, further taps do nothing; several actions of one tap all run.
    void Press(std::function<void()> action, PressEffect effect = {});

    bool m_Interactable = true;
    Event<> m_Clicked;                // Clear() leaves the template's operations
    std::vector<BoundCall> m_OnClick; // the template's
    bool m_HasPressEffect = false;    // the template's operations run in the midst of it
    bool m_IsSilent = false;          // when it is pressed
    bool m_IsHarmless = false;        // as the X of a page is
    bool m_IsGround = false;          // dark ground, which closes what stands on it
    // What can't be used is darker, with all that is on it, and may have a picture of its own.
    Color m_DisabledTint{0.7f, 0.7f, 0.75f, 1.f};
    SpriteRef m_DisabledSprite;

    // Heard at the beginning of a press effect.
    static std::function<void()> s_PressSound;

    void OnCreate() override;
    void OnPressInside(const Touch&) override { m_WasUsable = m_Interactable; }
    void OnClick(const Touch& touch) override;
    bool IsSelectable() const override { return true; }
    bool IsHarmless() const override { return m_IsHarmless; }
    bool IsGround() const override { return m_IsGround; }
    void Frame(ElementFrame& frame) override;
    void Describe(Fields& fields) override;

private:
    void RunTemplateCalls();
    void RunActions();
    bool m_WasUsable = true; // as the finger went down: nobody means what changes under it
    float m_RestScale = 1.f;
    Tween m_Effect;
    std::uint64_t m_PressedAt = 0; // frame number
    std::vector<std::function<void()>> m_Actions;
};
