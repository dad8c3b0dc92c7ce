// For telling the panel of the running match something. A ship also flies where there is none.
#pragma once

#include "match/panel/PanelIngame.h"

template <class... Parameters, class... Arguments>
void TellPanel(void (PanelIngame::*operation)(Parameters...), Arguments... arguments)
{
    if (PanelIngame* panel = GetPanelIngame())
        (panel->*operation)(arguments...);
}
