// The pause of endless and trial matches, which have no missions.
#pragma once

#include "screens/play/PopupPauseBase.h"

class PopupPauseEndless : public PopupPauseBase
{
};
