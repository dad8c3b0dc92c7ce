// The daily quests and the achievements. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupQuest : public UICanvas
{
public:
    void Setup(int /*tab*/) {}                     // before it is shown: 1 daily quests, 2 achievements
    void ShowNotifyAchievement(bool /*isShow*/) {} // the badge on the achievements' tab
};
