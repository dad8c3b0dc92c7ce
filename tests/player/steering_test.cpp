// The ship is where the finger wants it, in the same frame.
#include "Flight.h"

#include "combat/LaserController.h"
#include "combat/bullets/Bullets.h"
#include "player/guns/WeaponMainPlayer.h"

TEST_F(Flight, TheShipKeepsItsDistanceFromTheFingerWithinAFrame)
{
    Fighter& ship = TakeOff();
    const Vector3 start = ship.Position();
    MoveFinger({3.f, -7.f});
    Input::PressPointer();
    RunFrames(1);
    EXPECT_EQ(ship.Position(), start); // taken, not moved
    // A fast flick: 48 units a second.
    for (int frame = 1; frame <= 5; ++frame) {
        MoveFinger(Vector2{3.f, -7.f} + Vector2{-0.8f, 0.2f} * static_cast<float>(frame));
        RunFrames(1);
        EXPECT_NEAR(ship.Position().x, start.x - 0.8f * static_cast<float>(frame), 0.001f);
        EXPECT_NEAR(ship.Position().y, start.y + 0.2f * static_cast<float>(frame), 0.001f);
    }
    EXPECT_EQ(ship.m_TurnDirection, -1);
    MoveFinger({-60.f, 60.f});
    RunFrames(60);
    EXPECT_EQ(ship.Position(), (Vector3{-5.4f, 9.f}));

    const Vector3 left = ship.Position();
    Input::ReleasePointer();
    MoveFinger({0.f, 0.f});
    RunFrames(10);
    EXPECT_EQ(ship.Position(), left);
    EXPECT_EQ(ship.m_TurnDirection, 0);
}

TEST_F(Flight, TheShipMayAlsoFlyAboveTheFinger)
{
    Profile().SetControlMode(static_cast<int>(ControlMode::TOUCH));
    Fighter& ship = TakeOff();
    MoveFinger({5.4f, -3.f});
    Input::PressPointer();
    RunFrames(60);
    EXPECT_EQ(ship.Position(), (Vector3{5.4f, -2.f}));

    Input::ReleasePointer();
    RunFrames(1);
    ship.SetControlMode(ControlMode::DRAG); // in a pause
    Input::PressPointer();
    RunFrames(60);
    EXPECT_EQ(ship.Position(), (Vector3{5.4f, -2.f}));
    MoveFinger({4.4f, -3.f});
    RunFrames(60);
    EXPECT_EQ(ship.Position(), (Vector3{4.4f, -2.f}));
}

TEST_F(Flight, AFingerSteersAsSoonAsThePauseEndsAndOnlyWhileItIsThere)
{
    MoveFinger({0.f, -7.f});
    Input::PressPointer();
    Fighter& ship = TakeOff(); // the finger was there first
    RunFrames(1);
    MoveFinger({2.f, -7.f});
    RunFrames(60);
    const float taken = ship.Position().x;
    EXPECT_NEAR(taken, 2.f, 0.001f);

    MatchPause::Set(true);
    Input::ReleasePointer();
    RunFrames(2);
    MatchPause::Set(false);
    MoveFinger({-4.f, 0.f});
    RunFrames(60);
    EXPECT_EQ(ship.Position().x, taken);
}

TEST_F(Flight, AShipThatFliesHomeCannotBeTakenAndFiresNoMore)
{
    Own(PartType::MAIN, 3, 1);
    Own(PartType::SUB, 2, 1);
    Profile().SetMainPart(3);
    Fighter& ship = TakeOff();
    ship.Win();
    Input::PressPointer();
    const float start = ship.Position().y;
    RunSeconds(1.1f);
    ship.TransformToNextBooster(); // what it meets on the way
    ship.OnChangeSubPart(2);
    RunSeconds(0.4f);
    EXPECT_NEAR(ship.Position().y, start + 2.f, 0.2f) << "slowly at first";
    EXPECT_FALSE(ship.m_WeaponMainPlayer->m_LaserController->GetObject().IsActive());
    RunSeconds(2.f);
    EXPECT_EQ(Bullets::CountFlying(), 0);
    EXPECT_NEAR(ship.Position().y, 18.f, 0.001f);
}
