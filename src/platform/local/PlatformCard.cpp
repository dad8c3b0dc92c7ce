#include "platform/local/PlatformCard.h"

#include "engine/anim/Animator.h"
#include "engine/app/Input.h"
#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"

REGISTER_COMPONENT(PlatformCard);
REGISTER_COMPONENT(CardTime);

void PlatformCard::Describe(Fields& fields)
{
    fields("Buttons", m_Buttons)("Title", m_Title)("Words", m_Words)("Input", m_Input);
    fields.Operation<&PlatformCard::OnOpened>("OnOpened", this);
    fields.Operation<&PlatformCard::OnClosed>("OnClosed", this);
}

PlatformCard* PlatformCard::Ask(std::string_view templateName, std::vector<std::function<void()>> answers)
{
    Object* object = Instantiate(templateName);
    if (!object)
        return nullptr;
    object->KeepAcrossScenes();
    auto* card = object->Get<PlatformCard>();
    card->m_Answers = std::move(answers);
    GUIManager::Instance->HoldBackkey(card, true);
    object->Get<Animator>()->SetTrigger("Appear");
    return card;
}

void PlatformCard::OnStart()
{
    for (int choice = 0; choice < std::ssize(m_Buttons); ++choice)
        GUIManager::AddClickEvent(m_Buttons[choice], [this, choice] { Answer(choice); });
}

void PlatformCard::OnFrame()
{
    if (Input::WentDown(Key::Escape))
        Answer(static_cast<int>(m_Buttons.size()) - 1);
}

void PlatformCard::Answer(int choice)
{
    if (m_Chosen >= 0)
        return;
    m_Chosen = choice;
    GetObject().Get<Animator>()->SetTrigger("Disappear");
}

void PlatformCard::AnswerBeyondButtons()
{
    Answer(static_cast<int>(m_Buttons.size()));
}

void PlatformCard::OnClosed()
{
    if (m_Chosen < std::ssize(m_Answers) && m_Answers[m_Chosen])
        m_Answers[m_Chosen]();
    GetObject().Destroy();
}

void PlatformCard::Show(const std::string& title, const std::string& words)
{
    m_Title->m_Text = title;
    m_Words->m_Text = words;
}

std::string PlatformCard::Typed() const
{
    return m_Input ? m_Input->Value() : "";
}

void CardTime::Describe(Fields& fields)
{
    fields("Seconds", m_Seconds)("Bar", m_Bar);
}

void CardTime::OnFrame()
{
    m_Passed += 1.f / GameTime::kFramesPerSecond;
    m_Bar->m_FillAmount = m_Passed / m_Seconds;
    if (m_Passed >= m_Seconds)
        GetObject().Get<PlatformCard>()->AnswerBeyondButtons();
}
