// A canvas and a finger for tests of the UI. Places are units of the canvas from the middle of the screen.
#pragma once

#include "engine/anim/Tween.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Touch.h"

#include <gtest/gtest.h>

struct UiTest : testing::Test
{
    UiTest()
    {
        canvas = &NewObject("MainCanvas");
        canvas->Add<Canvas>();
    }

    static Object& Element(Object& parent, std::string name, Vector2 at, Vector2 size)
    {
        Object& object = NewObject(std::move(name), &parent);
        object.MakeLayout().sizeDelta = size;
        object.GetLayout()->SetAnchoredPosition(at);
        return object;
    }

    static void Frame(int count = 1)
    {
        for (; count > 0; --count) {
            GameTime::Advance();
            Input::Advance();
            Touches::Advance();
            World& world = World::Get();
            world.RunStarts();
            world.RunFrames();
            world.RunRoutines();
            Tweens::Advance();
            world.RunEndOfFrame();
            world.DestroyTheDoomed();
        }
    }
    static void MoveTo(Vector2 place)
    {
        Input::MovePointer({0.5f + place.x / 1080.f, 0.5f + place.y / 1920.f});
    }
    static void Press(Vector2 place)
    {
        MoveTo(place);
        Input::PressPointer();
        Frame();
    }
    static void Release()
    {
        Input::ReleasePointer();
        Frame();
    }
    static void Tap(Vector2 place)
    {
        Press(place);
        Release();
    }
    static void Drag(Vector2 from, Vector2 to, int frames)
    {
        Press(from);
        for (int i = 1; i <= frames; ++i) {
            MoveTo(from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
            Frame();
        }
    }

    Object* canvas;
};
