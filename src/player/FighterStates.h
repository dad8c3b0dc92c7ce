// What only the player's ship can be doing, beside the states of every character.
#pragma once

#include "combat/CharacterStates.h"
#include "player/Fighter.h"

struct FighterInControlState
    : CharacterState<&Fighter::OnStartControl, &Fighter::OnControlling, &Fighter::OnExitControl>
{
};
struct FighterWinState : CharacterState<&Fighter::OnStartWin, &Fighter::OnWinning>
{
};
