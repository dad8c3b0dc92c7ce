// The hangar: main ships, wing ships and power cores, a page for each kind. The first visit teaches how to upgrade a ship
// and to learn its skill.
#pragma once

#include "config/GameTypes.h"
#include "framework/UICanvas.h"

#include <vector>

class Button;
class ScrollRect;
class UIUpgradeItem;

class PopupUpgrade : public UICanvas
{
public:
    void Setup(int openTab); // 1 main ships, 2 wing ships, 3 power cores
    void OnShowPanelShip() { ShowTab(1); }
    void OnShowPanelMiniShip() { ShowTab(2); }
    void OnShowPanelCorePower() { ShowTab(3); }

    void OnCreate() override { Init(false); }
    void OnStartOpen() override;
    void OnClose() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void FillLists();
    void ShowTab(int tab);
    Routine Teach();
    Routine TeachSkill();
    UIUpgradeItem& FirstShip() const;

    // By kind.
    std::vector<Ref<Button>> m_Tabs;
    std::vector<Ref<Object>> m_Notifications;
    std::vector<Ref<ScrollRect>> m_Pages;
    Ref<Object> m_ItemPrefab;
    bool _IsCreatContent = false;
};
