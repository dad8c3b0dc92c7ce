// The daily quests and, behind its second tab, the achievements. The bar above the quests grows with every claim of the day,
// and some of them bring a chest.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/UICanvas.h"

#include <vector>

class Button;
class Text;
class UIDailyQuest;
class UIProgressBar;

class PopupQuest : public UICanvas
{
public:
    void Setup(int tab); // before it is shown: 1 daily quests, 2 achievements
    void OnOpenDailyQuest();
    void OnOpenAchievement();
    void ShowNotifyAchievement(bool isShow) { m_NotifyAchievement->SetActive(isShow); }

    void OnCreate() override;
    void OnFrame() override;
    void OnClose() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowTab(bool isDaily);
    void UpdateQuestProgress();
    void OnCheckProgressStep(); // a quest was claimed
    void ShowChests(int claims);

    Ref<Object> m_PanelDailyQuest, m_PanelAchievement, m_NotifyAchievement;
    Ref<Button> m_ButtonDailyQuest, m_ButtonAchievement;
    std::vector<SpriteRef> m_ButtonSprites;    // of a tab: open, the other
    std::vector<Ref<Object>> m_CompletedMarks; // of the chests that have come
    Ref<UIProgressBar> m_QuestProgress;
    Ref<Text> m_LabelTitle;
    std::vector<Ref<UIDailyQuest>> m_UIDailyQuests;
    int m_CurrentProgressStep = 0; // claims that the bar shows
};
