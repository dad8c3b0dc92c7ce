// The live ships of the loadout popup: the chosen main ship between its wing ships, with the core's aura, all firing. It
// stands on the template "ShipPreviews", which fills the popup's "ShipArea" of 900 x 520.
#pragma once

#include "engine/scene/Component.h"

class ShipPreviews : public Component
{
public:
    // Called by the popup's Setup, in this order, also while it is hidden.
    void LoadMainShipCurrent() {}
    void LoadSubShipCurrent() {}
    void LoadCorePowerCurrent() {}
    // Holds fire and takes all bullets away: the popup closes, or other ships are being chosen.
    void ClearBullet() {}
};
