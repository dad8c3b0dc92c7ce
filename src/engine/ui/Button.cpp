#include "engine/ui/Button.h"

#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(Button);

std::function<void()> Button::s_PressSound;

namespace {
constexpr float kPressedScale = 0.9f;
Ref<Button> s_Acting; // was tapped, and its actions have not run yet
} // namespace

void Button::Describe(Fields& fields)
{
    fields("Interactable", m_Interactable)("OnClick", m_OnClick)("PressEffect", m_HasPressEffect);
    fields("Silent", m_IsSilent)("Harmless", m_IsHarmless)("Ground", m_IsGround);
    fields("DisabledTint", m_DisabledTint)("DisabledSprite", m_DisabledSprite);
}

void Button::OnCreate()
{
    // What is shown from nothing has its full size as its aim.
    const float scale = std::abs(GetObject().LocalScale().y);
    m_RestScale = scale > 0.f ? scale : 1.f;
}

void Button::Frame(ElementFrame& frame)
{
    if (m_Interactable)
        return;
    frame.tint = frame.tint * m_DisabledTint;
    frame.face = m_DisabledSprite;
}

void Button::OnClick(const Touch&)
{
    if (m_WasUsable)
        Click();
}

void Button::Click()
{
    const bool isAnotherActing = s_Acting && s_Acting != this && !s_Acting->m_Actions.empty();
    if (!m_Interactable || isAnotherActing)
        return;
    if (m_HasPressEffect && !m_OnClick.empty())
        Press([this] { RunTemplateCalls(); });
    else
        RunTemplateCalls();
    m_Clicked.Raise();
}

void Button::RunTemplateCalls()
{
    const std::vector<BoundCall> calls = m_OnClick; // one of them may change the list
    for (const BoundCall& call : calls)
        call.Run(GetObject());
}

void Button::Press(std::function<void()> action, PressEffect effect)
{
    if (m_Effect.IsRunning()) {
        if (m_PressedAt == GameTime::FrameCount())
            m_Actions.push_back(std::move(action));
        return;
    }
    s_Acting = this;
    m_PressedAt = GameTime::FrameCount();
    m_Actions.assign(1, std::move(action));
    if (s_PressSound && !m_IsSilent)
        s_PressSound();
    // Not a scale tween: another one, such as an endless pulse, would replace it and the action would be
    // lost.
    const auto scaleTo = [this](float factor) {
        const Vector3 scale = GetObject().LocalScale(); // a mirrored button stays mirrored
        GetObject().SetLocalScale({std::copysign(m_RestScale * factor, scale.x),
                                   std::copysign(m_RestScale * factor, scale.y), scale.z});
    };
    m_Effect = Tween::Value(*this, 1.f, kPressedScale, effect.seconds, scaleTo);
    m_Effect.RealTime().Then(*this, [this, effect, scaleTo] {
        m_Effect = Tween::Value(*this, kPressedScale, 1.f, effect.seconds, scaleTo);
        m_Effect.RealTime();
        if (effect.actAtEnd)
            m_Effect.Then(*this, [this] { RunActions(); });
        else
            RunActions();
    });
}

void Button::RunActions()
{
    for (const auto& action : std::exchange(m_Actions, {}))
        if (action)
            action();
}
