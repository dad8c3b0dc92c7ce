// "Leave the game?", above everything else. A phone's platform brings its own; this one stands in on the desktop. It
// has the back key for itself, which means no.
#pragma once

#include "engine/scene/Component.h"

#include <functional>

class Button;

class ExitDialog : public Component
{
public:
    void Ask(std::function<void()> onConfirm, std::function<void()> onCancel);

    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;
    void OnOpened() {}
    void OnClosed();

private:
    void Answer(bool yes);
    Ref<Button> m_Yes, m_No;
    std::function<void()> m_OnConfirm, m_OnCancel, m_Chosen;
    bool m_Answered = false;
};
