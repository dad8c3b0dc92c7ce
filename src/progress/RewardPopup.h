// A popup out of which rewards fly: the player's counters stay in sight over it.
#pragma once

#include "framework/EventManager.h"
#include "framework/UICanvas.h"

class RewardPopup : public UICanvas
{
public:
    void OnStartOpen() override
    {
        UICanvas::OnStartOpen();
        EventManager::TriggerEvent("FloatHUD");
    }
    void OnDisable() override
    {
        EventManager::TriggerEvent("HideHUD");
        UICanvas::OnDisable();
    }
};
