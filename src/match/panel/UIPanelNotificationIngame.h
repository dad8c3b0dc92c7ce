// The main quests over a match: all of them as it begins, one after the other, and each again at the moment in which it is
// done. There is a row for each.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class BaseQuest;
class UINotifiQuestIngame;

class UIPanelNotificationIngame : public Component
{
public:
    // As the match begins. Without it nothing is announced, as in matches against others.
    void Setup();
    void ShowOn();
    void UpdateQuest();
    // Announces those that were finished since the last time.
    void CheckJustFinishedQuest();
    // In a free row; when there is none, the notice is dropped.
    void ShowNotifiQuestComplete(const BaseQuest& quest);

    void OnCreate() override;
    void Describe(Fields& fields) override; // "NotifiQuestIngames"

private:
    Routine ShowRows();

    std::vector<Ref<UINotifiQuestIngame>> m_NotifiQuestIngames;
    bool m_IsSetUp = false;
};
