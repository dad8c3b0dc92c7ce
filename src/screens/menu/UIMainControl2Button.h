// The buttons at the right edge of the main menu: lucky spin, rewards for time online, daily gift, achievements, settings.
// Their popups take the place of whatever is open.
#pragma once

#include "engine/scene/Component.h"

class ScreenButton;

class UIMainControl2Button : public Component
{
public:
    void OnOpenSpin();
    // Badges.
    void OnCheckNotification();

    Ref<ScreenButton> _ButtonSpin, _ButtonOnlineTime, _ButtonSetting, _ButtonDailyGift, _ButtonDailyQuest;

    void OnStart() override;
    void Describe(Fields& fields) override;
};
