#include "match/panel/UINotifiQuestIngame.h"

#include "config/LanguageId.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GameBasics.h"
#include "framework/Utilss.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/quests/BaseQuest.h"

REGISTER_COMPONENT(UINotifiQuestIngame);

void UINotifiQuestIngame::Setup(const BaseQuest& quest)
{
    m_ImageCompleted->SetActive(quest.IsCompleted());
    const auto item = quest.GetRequiredItem();
    m_ImageQuestIcon->SetActive(!item);
    GameBasics::Instance->ShowItem(*m_ImageQuestRequire, item);
    m_UIProgressBar->SetProgress(quest.GetProgress());
    m_UIProgressBar->SetTextProgress(quest.GetProgressString());
    m_TextDescription->m_Text = AutoWrap(quest.GetDescription());
}

std::string UINotifiQuestIngame::AutoWrap(const std::string& text)
{
    constexpr int kCharacters = 10;
    return Utilss::WrapWithoutSpaces(text, kCharacters);
}

void UINotifiQuestIngame::Show()
{
    IsShowing = true;
    GetObject().SetActive(true);
}

void UINotifiQuestIngame::OnDisappearAnimationCompleted()
{
    IsShowing = false;
    GetObject().SetActive(false);
}

void UINotifiQuestIngame::Describe(Fields& fields)
{
    fields("ImageQuestIcon", m_ImageQuestIcon)("ImageQuestRequire", m_ImageQuestRequire);
    fields("ImageCompleted", m_ImageCompleted)("TextDescription", m_TextDescription);
    fields("UIProgressBar", m_UIProgressBar);
    fields.Operation<&UINotifiQuestIngame::OnDisappearAnimationCompleted>("OnDisappearAnimationCompleted",
                                                                          this);
}
