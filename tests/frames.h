// Frames of an object world without a Host: no screen, no scene changes.
#pragma once

#include "engine/app/Input.h"
#include "engine/physics/Physics.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <cmath>

struct Frames
{
    static void RunFrames(int count)
    {
        for (int i = 0; i < count; ++i) {
            GameTime::Advance();
            Input::Advance();
            Physics::RunContacts();
            World& world = World::Get();
            world.RunStarts();
            world.RunFrames();
            world.RunRoutines();
            world.RunEndOfFrame();
            world.DestroyTheDoomed();
        }
    }
    static void RunSeconds(float seconds)
    {
        RunFrames(static_cast<int>(std::lround(seconds * GameTime::kFramesPerSecond)));
    }
};
