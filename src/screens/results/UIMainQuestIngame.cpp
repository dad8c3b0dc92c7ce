#include "screens/results/UIMainQuestIngame.h"

#include "engine/anim/TweenComponent.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GameBasics.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/quests/BaseQuest.h"

REGISTER_COMPONENT(UIMainQuestIngame);

void UIMainQuestIngame::Describe(Fields& fields)
{
    fields("ImageQuestIcon", m_ImageQuestIcon)("ImageQuestRequire", m_ImageQuestRequire);
    fields("UIProgress", m_UIProgress)("TextMissionDes", m_TextMissionDes);
}

void UIMainQuestIngame::Setup(const BaseQuest& quest)
{
    const auto item = quest.GetRequiredItem();
    m_ImageQuestIcon->SetActive(!item);
    GameBasics::Instance->ShowItem(*m_ImageQuestRequire, item);
    m_TextMissionDes->m_Text = quest.GetDescription();
    m_UIProgress->SetProgress(quest.GetProgress());
    m_UIProgress->SetTextProgress(quest.GetProgressString());
    auto* pulse = m_UIProgress->m_TextProgress->GetObject().Get<TweenComponent>();
    if (!pulse)
        return;
    if (quest.IsCompleted())
        pulse->Play();
    else
        pulse->Pause();
}
