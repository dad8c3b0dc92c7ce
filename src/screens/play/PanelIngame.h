// The panel over a running match. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PanelIngame : public UICanvas
{
public:
    // Moves the camera's left and right borders to the screen's edges.
    void UpdateBorder() {}

    Ref<Object> m_HUDInfo; // hit points, score and the like
};
