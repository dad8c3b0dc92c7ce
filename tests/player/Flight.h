// A match with nothing in it but the player's ship, built from his profile, and a finger.
#pragma once

#include "../frames.h"
#include "../profile/Player.h"
#include "engine/app/Input.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "framework/MatchPause.h"
#include "match/GameManager.h"
#include "player/CorePart.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "player/SubFighter.h"
#include "player/SubPart.h"

class Flight : public PlayerTest, protected Frames
{
protected:
    Flight()
    {
        Templates::AddFolder(Files::Asset("templates"));
        Start();
        NewObject("GameManager").Add<GameManager>();
        NewObject("Camera").Add<Camera>();
    }

    PlayerProfile& Profile() { return Manager().GetMyProfile(); }
    // He owns this part at this level and rank.
    void Own(PartType type, int id, int level, int rank = 1)
    {
        MachinePart part = GameData::GetFreshMachinePart(id, type);
        part.level = level;
        part.rank = rank;
        part.Init();
        if (MachinePart* known = Profile().GetMachinePartById(id, type))
            *known = part;
        else
            Profile().AddMachinePart(part, type);
    }
    // The match begins with the parts in use.
    Fighter& TakeOff()
    {
        Profile().SetCurrentGameMode(GameMode::HARD); // the very first level spares him
        Ref<Player> player = Instantiate("Player")->Get<Player>();
        RunFrames(1);
        MatchPause::Set(false); // every match begins with one
        return *player->m_Fighter;
    }

    static void MoveFinger(Vector2 world)
    {
        const Vector3 view = Camera::WorldToView(world);
        Input::MovePointer({view.x, view.y});
    }
};
