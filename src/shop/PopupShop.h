// The shop for boosters and gold, paid in the player's own money.
#pragma once

#include "framework/UICanvas.h"

class PageTabs;

class PopupShop : public UICanvas
{
public:
    void Setup(int page = 0); // before it is shown: a ShopPage
    void OpenTabItem();
    void OpenTabGold();

    void OnCreate() override;
    void OnStartOpen() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    Ref<PageTabs> m_Pages;
    Ref<Object> m_Items, m_ItemCard;
};
