// The pause of endless and trial matches, which have no missions.
#pragma once

#include "match/panel/PopupPauseBase.h"

class PopupPauseEndless : public PopupPauseBase
{
};
