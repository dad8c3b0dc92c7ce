// How the states move a character.
#include "skirmish.h"

#include "framework/BezierSpline.h"

namespace {
struct MovementTest : Skirmish
{
    Character& ship = MakeShip(IngameType::ENEMY, 10);
    Object& object = ship.GetObject();

    std::vector<Ref<Object>> Waypoints(std::initializer_list<Vector3> places)
    {
        std::vector<Ref<Object>> points;
        for (Vector3 place : places) {
            points.push_back(&NewObject("point"));
            points.back()->SetPosition(place);
        }
        return points;
    }
    void SetSpeed(float speed) { ship.SetConstantSpeed(speed); }
};
} // namespace

TEST_F(MovementTest, WaypointsArePassedWithoutLosingWay)
{
    SetSpeed(60.f); // one unit a frame
    int done = 0;
    ship.MoveByOrbits(Waypoints({{0.f, 0.6f}, {3.f, 0.6f}}), {&ship, [&] { ++done; }});
    RunFrames(1);
    EXPECT_EQ(object.Position(), Vector3(0.4f, 0.6f));
    EXPECT_FLOAT_EQ(object.Angle(), 270.f) << "it faces right";
    RunFrames(3);
    EXPECT_EQ(object.Position(), Vector3(3.f, 0.6f));
    EXPECT_EQ(done, 0);
    RunFrames(5);
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(ship.GetFSM().IsInState<CharacterWaitState>());
}

TEST_F(MovementTest, ASplineIsFollowedToItsEnd)
{
    auto& spline = NewObject("spline").Add<BezierSpline>();
    spline.SetPoints({{0.f, 0.f}, {0.f, 1.f}, {0.f, 2.f}, {0.f, 3.f}});
    SetSpeed(6.f);
    int done = 0;
    ship.MoveBySplineOrbit(&spline, {&ship, [&] { ++done; }});
    RunSeconds(0.25f);
    EXPECT_NEAR(object.Position().y, 1.5f, 0.02f);
    RunSeconds(0.3f);
    EXPECT_EQ(object.Position(), Vector3(0.f, 3.f));
    EXPECT_EQ(done, 1);

    ship.MoveBySplineOrbit(&spline, {&ship, [&] { ++done; }});
    RunFrames(2);
    spline.GetObject().Destroy();
    RunFrames(2);
    EXPECT_EQ(done, 2) << "its spawner took the spline away";
}

TEST_F(MovementTest, EnemiesHoldTheirFireUntilTheyHaveEntered)
{
    m_CameraPosition = {0.f, 10.f};
    object.SetPosition({2.f, 25.f});
    SetSpeed(30.f);
    ship.GetFSM().ChangeState<CharacterAppearState>();
    RunFrames(1);
    EXPECT_TRUE(ship.IsHoldingFire);
    EXPECT_EQ(ship.m_MovingTargetPos, Vector3(2.f, 18.f));
    RunSeconds(0.3f);
    EXPECT_FALSE(ship.IsHoldingFire);
    EXPECT_TRUE(ship.GetFSM().IsInState<CharacterHoverState>());
    const float first = ship.m_HoveringPosition.x;
    RunSeconds(35.f); // it may drift for thirty before it gets there
    EXPECT_NE(ship.m_HoveringPosition.x, first) << "from there it flies on";
}

TEST_F(MovementTest, HoveringFindsANewPointHoweverNarrowTheArea)
{
    SetSpeed(1.f);
    for (float halfWidth : {5.f, 1.f, 0.4f}) {
        ship.m_HoverOffsetX = halfWidth;
        for (int i = 0; i < 100; ++i) {
            const float last = ship.m_HoveringPosition.x, next = ship.FindNewHoveringPosition().x;
            ASSERT_LE(std::abs(next), halfWidth);
            ASSERT_GE(std::abs(next - last), std::min(halfWidth, 1.f));
        }
    }
}

TEST_F(MovementTest, PatrolsGoRoundOrBackAndForth)
{
    SetSpeed(600.f); // a point a frame
    const std::vector<Vector3> points{{0.f, 0.f}, {1.f, 0.f}, {2.f, 0.f}};
    const auto walk = [&](bool closed) {
        ship.OnMovePathSetup(0.f, points, false);
        ship.IsClosePath = closed;
        ship.IndexInPath = 0;
        ship.TargetMove = points[0];
        ship.GetFSM().ChangeState<CharacterMovePathState>();
        std::string visited;
        for (int i = 0; i < 7; ++i) {
            RunFrames(1);
            visited += std::to_string(std::lround(object.Position().x));
        }
        return visited;
    };
    EXPECT_EQ(walk(true), "0120120");
    EXPECT_EQ(walk(false), "0121001") << "the first point is aimed at twice";

    m_CameraPosition = {0.f, 100.f};
    ship.OnMovePathSetup(0.f, points, true);
    m_CameraPosition = {0.f, 200.f};
    RunFrames(20);
    EXPECT_EQ(object.Position(), Vector3(2.f, 100.f)) << "a path to follow stays where it was laid, and ends";
}

TEST_F(MovementTest, ATimedTurnArrivesAndCallsBack)
{
    int calls = 0;
    ship.RotateTo({1.f, 0.f}, 0.5f, {&ship, [&] { ++calls; }});
    RunSeconds(0.25f);
    EXPECT_FLOAT_EQ(object.LocalAngle(), 270.f);
    EXPECT_EQ(calls, 0);
    RunSeconds(0.3f);
    EXPECT_GT(calls, 0);

    ship.GetFSM().ChangeState<CharacterWaitState>();
    ship.RotateSameTime(180.f);
    RunSeconds(0.25f);
    EXPECT_FLOAT_EQ(object.LocalAngle(), 180.f);
}

TEST_F(MovementTest, TheCornerDanceNeverStaysAtOneCorner)
{
    SetSpeed(1000.f);
    ship.OnSetupHoziontalMove(-2.f, 2.f, 1.f, 3.f);
    Vector3 last;
    int moves = 0;
    for (int i = 0; i < 60 * 60; ++i) {
        RunFrames(1);
        ASSERT_FLOAT_EQ(std::abs(object.Position().x), 2.f);
        moves += object.Position() != last;
        last = object.Position();
    }
    EXPECT_GE(moves, 60 / 3);
}

TEST_F(MovementTest, OrdersReachAWaitingShip)
{
    Object& leader = NewObject("leader");
    leader.SetPosition({3.f, 0.f});
    SetSpeed(60.f);
    Telegram order{.Msg = MessageTypes::Msg_Follow, .ExtraObject = &leader, .ExtraVector = {0.f, 1.f}};
    EXPECT_TRUE(ship.HandleMessage(order));
    RunFrames(10);
    EXPECT_EQ(object.Position(), Vector3(3.f, 1.f));
    leader.Destroy();
    RunFrames(2);
    EXPECT_EQ(object.Position(), Vector3(3.f, 1.f));
    EXPECT_FALSE(ship.HandleMessage(order)) << "only one that waits hears orders";
}
