// The real game without a window, in level 1, with a new player.
#pragma once

#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/core/Random.h"
#include "match/MatchRules.h"
#include "player/Fighter.h"
#include "player/Player.h"

struct Match : RunningGame
{
    Match()
    {
        Random::Seed(1);
        Begin(PlayMode::PM_CAMPAIGN);
    }

    void Begin(PlayMode mode)
    {
        Player().SetCurrentPlayMode(mode);
        Game().ChangeScene(Game().Rules().SceneName());
        RunUntil([] { return !Game().IsChangingScene(); });
        Run(0.1f);
        RunUntil([] { return !Game().IsPauseGame(); });
    }
    static ProfileManager& Player() { return *ProfileManager::Instance; }
    static Fighter& Ship() { return *Game().GetPlayer()->m_Fighter; }
};
