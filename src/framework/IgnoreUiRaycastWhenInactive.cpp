/*
 * Registers the component, whose whole behaviour stands in its header.
 */
#include "framework/IgnoreUiRaycastWhenInactive.h"

REGISTER_COMPONENT(IgnoreUiRaycastWhenInactive);
