// What the hangar's popups share: a page each for main ships, wing ships and power cores, and the tabs that turn them.
#pragma once

#include "framework/UICanvas.h"

#include <vector>

class Button;
class ScrollRect;

class PartPages : public UICanvas
{
public:
    void OnShowPanelShip() { ShowTab(1); }
    void OnShowPanelMiniShip() { ShowTab(2); }
    void OnShowPanelCorePower() { ShowTab(3); }

    void OnCreate() override { Init(false); }
    void OnStartOpen() override;
    void OnClose() override;
    void Describe(Fields& fields) override; // the names below without m_

protected:
    void ShowTab(int tab); // 1 to 3
    int m_Tab = 1;
    float m_RowPause = 0.05f; // seconds from one row's appearance to the next

    // By kind.
    std::vector<Ref<Button>> m_Tabs;
    std::vector<Ref<ScrollRect>> m_Pages;
    Ref<Object> m_ItemPrefab;
};
