#include "screens/loadout/ShipPreviews.h"

REGISTER_COMPONENT(ShipPreviews);
