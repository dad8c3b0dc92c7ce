#include "platform/sdk/ExitDialog.h"

#include "engine/anim/Animator.h"
#include "engine/app/Input.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "framework/GUIManager.h"

REGISTER_COMPONENT(ExitDialog);

void ExitDialog::Describe(Fields& fields)
{
    fields("Yes", m_Yes)("No", m_No);
    fields.Operation<&ExitDialog::OnOpened>("OnOpened", this);
    fields.Operation<&ExitDialog::OnClosed>("OnClosed", this);
}

void ExitDialog::Ask(std::function<void()> onConfirm, std::function<void()> onCancel)
{
    m_OnConfirm = std::move(onConfirm);
    m_OnCancel = std::move(onCancel);
    GUIManager::Instance->HoldBackkey(this, true);
    GetObject().Get<Animator>()->SetTrigger("Appear");
}

void ExitDialog::OnStart()
{
    GUIManager::AddClickEvent(m_Yes, [this] { Answer(true); });
    GUIManager::AddClickEvent(m_No, [this] { Answer(false); });
}

void ExitDialog::OnFrame()
{
    if (Input::WentDown(Key::Escape))
        Answer(false);
}

void ExitDialog::Answer(bool yes)
{
    if (std::exchange(m_Answered, true))
        return;
    m_Chosen = yes ? m_OnConfirm : m_OnCancel;
    GetObject().Get<Animator>()->SetTrigger("Disappear");
}

void ExitDialog::OnClosed()
{
    GetObject().Destroy();
    if (m_Chosen)
        m_Chosen();
}
