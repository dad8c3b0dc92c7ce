#include "match/panel/UIPanelNotificationIngame.h"

#include "engine/data/Fields.h"
#include "framework/EventManager.h"
#include "match/panel/UINotifiQuestIngame.h"
#include "profile/ProfileManager.h"
#include "profile/quests/MainQuestManager.h"

REGISTER_COMPONENT(UIPanelNotificationIngame);

namespace {
const std::vector<std::unique_ptr<BaseQuest>>& MainQuests()
{
    return ProfileManager::Instance->MainQuestManager().GetMainQuests();
}
} // namespace

void UIPanelNotificationIngame::Describe(Fields& fields)
{
    fields("NotifiQuestIngames", m_NotifiQuestIngames);
}

void UIPanelNotificationIngame::OnCreate()
{
    using Panel = UIPanelNotificationIngame;
    EventManager::StartListening("ShowNotifiQuest", this, &Panel::ShowOn);
    EventManager::StartListening("UpdateNotifiQuest", this, &Panel::UpdateQuest);
    EventManager::StartListening("QuestJustFinished", this, &Panel::CheckJustFinishedQuest);
}

void UIPanelNotificationIngame::Setup()
{
    m_IsSetUp = true;
    UpdateQuest();
    // What is done already needs no announcement.
    for (const auto& quest : MainQuests())
        quest->isSuccessLast = quest->IsCompleted();
}

void UIPanelNotificationIngame::UpdateQuest()
{
    const auto& quests = MainQuests();
    for (std::size_t i = 0; i < std::min(quests.size(), m_NotifiQuestIngames.size()); ++i)
        m_NotifiQuestIngames[i]->Setup(*quests[i]);
}

void UIPanelNotificationIngame::ShowOn()
{
    StartRoutine(ShowRows());
}

Routine UIPanelNotificationIngame::ShowRows()
{
    constexpr float kApart = 0.2f;
    for (std::size_t i = 0; i < m_NotifiQuestIngames.size(); ++i) {
        if (i > 0)
            co_await Seconds(kApart);
        m_NotifiQuestIngames[i]->Show();
    }
}

void UIPanelNotificationIngame::CheckJustFinishedQuest()
{
    if (!m_IsSetUp)
        return;
    for (const auto& quest : MainQuests())
        if (quest->IsJustFinished()) {
            ShowNotifiQuestComplete(*quest);
            quest->isSuccessLast = true;
        }
}

void UIPanelNotificationIngame::ShowNotifiQuestComplete(const BaseQuest& quest)
{
    const auto row = std::ranges::find_if(
        m_NotifiQuestIngames, [](const Ref<UINotifiQuestIngame>& notice) { return !notice->IsShowing; });
    if (row == m_NotifiQuestIngames.end())
        return;
    (*row)->Setup(quest);
    (*row)->Show();
}
