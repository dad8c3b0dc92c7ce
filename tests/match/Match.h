// The real game without a window, in level 1, with a new player.
#pragma once

#include "../screens/RunningGame.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"
#include "player/Fighter.h"
#include "player/Player.h"

struct Match : RunningGame
{
    Match() { Begin(PlayMode::PM_CAMPAIGN); }

    void Begin(PlayMode mode)
    {
        Player().SetCurrentPlayMode(mode);
        Game().ChangeScene("Level_Scene");
        RunUntil([] { return !Game().IsChangingScene(); });
        Run(0.1f);
        RunUntil([] { return !Game().IsPauseGame(); });
    }
    void PressBack()
    {
        Input::PressKey(Key::Escape);
        host->RunFrame();
        Input::ReleaseKey(Key::Escape);
        host->RunFrame();
    }
    static bool IsShown(UIID id)
    {
        const UICanvas* screen = GUIManager::Instance->GetCurrentPopup();
        return screen && screen->m_ID == id;
    }
    static GameManager& Game() { return *GameManager::Instance; }
    static ProfileManager& Player() { return *ProfileManager::Instance; }
    static Fighter& Ship() { return *Game().GetPlayer()->m_Fighter; }
};
