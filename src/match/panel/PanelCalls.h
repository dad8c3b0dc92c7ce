// For telling the panel of the running match something. A ship also flies where there is none.
#pragma once

#include "framework/GUIManager.h"
#include "match/panel/PanelIngame.h"

template <class... Parameters, class... Arguments>
void TellPanel(void (PanelIngame::*operation)(Parameters...), Arguments... arguments)
{
    if (PanelIngame* panel = GUIManager::Instance ? GUIManager::Instance->GetPanelIngame() : nullptr)
        (panel->*operation)(arguments...);
}
