// The three missions, on a panel that slides in over the main menu. Its button stands beside the Play button; when a mission is
// done, the panel comes by itself.
#pragma once

#include "framework/UICanvas.h"

#include <vector>

class Text;
class UIMainQuest;

class PanelMainQuest : public UICanvas
{
public:
    void Setup(bool isAutoOpen);
    void OnClickOpenMainQuest(); // and closes it
    void OnOpenMainQuest();      // not while the menu has something to teach
    void OnCloseMainQuest();     // not while a reward is on its way

    void OnCreate() override;
    void OnClose() override { OnCloseMainQuest(); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    Routine OpenSoon();
    void ShowLevel();
    void ShowNotification();
    int CountToClaim() const;
    void SetOpen(bool isOpen);

    std::vector<Ref<UIMainQuest>> m_UIMainQuests;
    Ref<Object> m_Notification, m_PanelBlack, m_Panel;
    Ref<Text> m_LabelLevel;
    RoutineHandle m_Opening;
    bool IsLockedPanel = false, m_IsOpen = false;
    double m_OpenedAt = 0.; // real seconds
};
