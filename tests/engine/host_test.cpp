// The main loop: what a frame does and in which order, and how the finger's signs reach it.
#include "engine/anim/Tween.h"
#include "engine/app/Device.h"
#include "engine/app/Host.h"
#include "engine/app/Input.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"

#include <gtest/gtest.h>

namespace {
std::string s_Calls;

struct Witness : Component
{
    void OnContactEnter(Collider&) override { Tell("contact"); }
    void OnStart() override
    {
        Tell("start");
        StartRoutine(Wait());
    }
    void OnFrame() override { Tell("frame"); }
    void OnDestroy() override { Tell("destroy"); }
    void OnApplicationPause(bool paused) override { Tell(paused ? "pause" : "resume"); }
    void OnApplicationQuit() override { Tell("quit"); }

    Routine Wait()
    {
        co_await NextFrame();
        Tell("routine");
        co_await EndOfFrame();
        Tell("end");
    }
    static void Tell(std::string_view call) { s_Calls += std::string(call) + " "; }
};

std::string Calls()
{
    return std::exchange(s_Calls, {});
}
} // namespace

TEST(Host, EveryFrameHasOneOrder)
{
    Calls();
    {
        Host host({.window = false, .firstScene = false});
        ASSERT_TRUE(host.IsReady());
        Object& canvas = NewObject("MainCanvas");
        canvas.Add<Canvas>();
        Object& button = NewObject("Button", &canvas);
        button.MakeLayout().Fill();
        button.Add<Button>().m_Clicked.Add([] {
            Witness::Tell("click");
            NewObject("Other").Add<CircleCollider>();
        });
        Object& witness = NewObject("Witness");
        witness.Add<Witness>();
        witness.Add<CircleCollider>();
        host.RunFrame();
        EXPECT_EQ(Calls(), "start frame ");

        Tween::Value(witness, 0.f, 1.f, 0.f, [](float) {}).Then([] { Witness::Tell("tween"); });
        Input::PressPointer();
        host.RunFrame();
        EXPECT_EQ(Calls(), "frame routine tween end ");
        Input::ReleasePointer();
        host.RunFrame();
        EXPECT_EQ(Calls(), "click contact frame ");

        host.Pause(true);
        host.Pause(true);
        host.Pause(false);
        EXPECT_EQ(Calls(), "pause resume ");
        Device::Quit();
        EXPECT_TRUE(Device::IsQuitting());
    }
    EXPECT_EQ(Calls(), "quit destroy ") << "notices come before anything is destroyed";
}

TEST(Input, NoTapIsLostBetweenTwoFrames)
{
    Input::MovePointer({0.1f, 0.1f});
    Input::PressPointer();
    Input::MovePointer({0.9f, 0.9f});
    Input::ReleasePointer();
    Input::PressKey(Key::Escape);
    Input::ReleaseKey(Key::Escape);

    Input::Advance();
    EXPECT_TRUE(Input::PointerWentDown());
    EXPECT_EQ(Input::PointerInView(), (Vector2{0.1f, 0.1f})) << "where it went down, not where it is now";
    Input::Advance();
    EXPECT_TRUE(Input::PointerWentUp());
    EXPECT_FALSE(Input::PointerWentDown());
    EXPECT_EQ(Input::PointerInView(), (Vector2{0.9f, 0.9f}));
    EXPECT_TRUE(Input::WentDown(Key::Escape));
    Input::Advance();
    EXPECT_TRUE(Input::WentUp(Key::Escape));
    EXPECT_FALSE(Input::PointerWentUp());
    Input::Advance();
    EXPECT_FALSE(Input::WentUp(Key::Escape));
}
