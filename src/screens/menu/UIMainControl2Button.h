// The buttons at the edge of the main menu: lucky spin, rewards for time online, daily gift, achievements, settings. Their
// popups take the place of whatever is open.
#pragma once

#include "engine/scene/Component.h"

class ScreenButton;

class UIMainControl2Button : public Component
{
public:
    void OnOpenSpin();
    void OnCheckNotification(); // badges
    // All but the achievements.
    void EnableTouchButton() { SetTouchable(true); }
    void DisableTouchButton() { SetTouchable(false); }

    Ref<ScreenButton> _ButtonSpin, _ButtonOnlineTime, _ButtonSetting, _ButtonDailyGift, _ButtonDailyQuest;

    void OnStart() override;
    void Describe(Fields& fields) override; // the names without their _

private:
    void OnShowDailyGift();
    void SetTouchable(bool isTouchable);
};
