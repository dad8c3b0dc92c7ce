// What the platform has configured for this game.
#pragma once

struct GameConfig
{
    // The chance, in percent, that a pack is offered when the game begins.
    static inline int PACK = 0;
};
