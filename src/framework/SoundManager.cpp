#include "framework/SoundManager.h"

REGISTER_COMPONENT(SoundManager);
