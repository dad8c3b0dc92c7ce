// The tabs along the lower edge of the main menu. Each opens a popup of the whole screen; from one to the next they slide.
// The tab of the popup that shows is marked. Match scenes have the bar too: hidden, until the upgrades are opened there.
//
// Who lacks gold or gems in the cards or the upgrades is led to the shop by the bar, and back again when that closes.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "framework/UIID.h"

#include <functional>
#include <string_view>

class Picture;
class ScreenButton;
class UICanvas;

class UIMainControlButton : public Component
{
public:
    // --- What the tabs do.

    void OnSelectCard();
    void OnSelectBox();
    void OnSelectVip();
    void OnSelectShop();
    void OnSelectUpgradeSkill() { OnSelectUpgrade(1); }
    void OnSelectUpgrade(int openTab); // 1 main ships, 2 wing ships, 3 power cores
    void OnSelectDailyQuest();
    void OnSelectInapp();

    // --- Marks.

    // 1 cards, 2 skills, 3 upgrades, 4 quests, 5 gem shop.
    void OnSetCurrentButtonState(int index);
    void OnNotificationUpgrade(bool isShow);
    void OnNotificationDailyQuest(bool isShow);

    // From the left to the right.
    Ref<ScreenButton> _btCard, _btnBox, _btnVip, _btnShop, _btUpgradeSkill, _btUpgrade, _btDailyQuest,
        _btInApp;

    void OnCreate() override;
    void Describe(Fields& fields) override;
};
