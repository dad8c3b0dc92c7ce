// The real game, home in the main menu. There is nothing left to teach the player.
#pragma once

#include "RunningGame.h"
#include "engine/scene/World.h"

struct MenuTest : RunningGame
{
    MenuTest()
    {
        for (const char* lesson : {"Play", "Upgrade", "Shop", "Spin", "Pvp"})
            Preferences::SetInt("IsShowTutButton" + std::string(lesson), 1);
    }

    void GoHome()
    {
        Go("MainMenu");
        Screens().ShowUIPanel(UIID::MAIN_MENU);
        Run(30);
    }
    void Run(int frames)
    {
        for (; frames > 0; --frames)
            host->RunFrame();
    }
};
