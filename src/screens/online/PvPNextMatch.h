// What the last online match was played for, so that the next one can begin from its result.
#pragma once

#include "config/GameTypes.h"
#include "online/DuelKind.h"

class PhotonGUIManager;

struct PvPNextMatch
{
    // Looks for the next one at once; a player who can't pay it any more stays in the lobby.
    void Launch(PhotonGUIManager& gui) const;

    int maxPlayer = 2;
    int bettingAmount = 0;
    BettingMode bettingMode = BettingMode::GOLD;
    DuelKind gameMode = DuelKind::PVP_1V1;
};
