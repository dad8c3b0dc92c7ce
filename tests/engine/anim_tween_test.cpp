// Tweens: what moves gets there on time, the newest wish wins, and nothing outlives its object.
#include "engine/anim/Path.h"
#include "engine/anim/TweenComponent.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
struct TweenTest : testing::Test
{
    static void Frames(int count)
    {
        for (int i = 0; i < count; ++i) {
            GameTime::Advance();
            World::Get().RunRoutines();
            Tweens::Advance();
            World::Get().DestroyTheDoomed();
        }
    }
    Object& thing = NewObject("thing");
};

// A thing with a field for its look, as pictures have one.
struct Painted : Component
{
    void Describe(Fields& fields) override { fields("Color", m_Color); }
    Color m_Color;
};
struct Walker : Component
{
    Routine Walk()
    {
        co_await Tween::MoveX(GetObject(), 1.f, 0.1f).ToEnd();
        m_Arrived = true;
    }
    bool m_Arrived = false;
};
} // namespace

TEST_F(TweenTest, EveryPropertyMeetsItsEndOnTime)
{
    Object& parent = NewObject("parent");
    parent.SetLocalPosition({10.f, 0.f});
    thing.SetParent(&parent, false);
    thing.SetLocalAngle(350.f);
    thing.SetLocalScale({-1.f, 1.f, 1.f});
    Painted& paint = thing.Add<Painted>();
    float number = 0.f;

    Tween::Move(thing, {12.f, 4.f}, 0.5f).With(Ease::Linear);
    Tween::Rotate(thing, 10.f, 0.5f).With(Ease::Linear);
    Tween::Scale(thing, 0.f, 0.5f).With(Ease::Linear);
    Tween::Fade(thing, 0.f, 0.5f).With(Ease::Linear);
    Tween::Value(thing, 10.f, 20.f, 0.5f, [&](float now) { number = now; }).With(Ease::Linear);
    Frames(15);
    EXPECT_EQ(thing.LocalPosition(), Vector3(1.f, 2.f));
    EXPECT_NEAR(thing.LocalAngle(), 0.f, 0.001f) << "the short way";
    EXPECT_NEAR(thing.LocalScale().x, -0.5f, 0.001f) << "still mirrored";
    EXPECT_NEAR(paint.m_Color.a, 0.5f, 0.001f);
    EXPECT_NEAR(number, 15.f, 0.001f);
    Frames(15);
    EXPECT_EQ(thing.Position(), Vector3(12.f, 4.f));
    EXPECT_FLOAT_EQ(thing.LocalAngle(), 10.f);
    EXPECT_EQ(number, 20.f);
    EXPECT_EQ(Tweens::Count(), 0);

    Tween::Scale(thing, 1.f, 0.1f);
    Frames(6);
    EXPECT_EQ(thing.LocalScale(), Vector3(-1.f, 1.f, 1.f)) << "mirrored again after nothing was left of it";
}

TEST_F(TweenTest, ANewTweenReplacesTheOldOneSilently)
{
    std::string calls;
    Tween::Scale(thing, 5.f, 0.5f).Then([&] { calls += "old "; });
    Tween::MoveX(thing, 3.f, 0.2f).Then([&] { calls += "x "; });
    Frames(5);
    Tween::MoveY(thing, 3.f, 0.1f).Then([&] { calls += "y "; });
    Tween::Scale(thing, 2.f, 0.3f).Delay(0.2f).Then([&] { calls += "new "; });
    const Vector3 before = thing.LocalScale();
    Frames(11);
    EXPECT_EQ(thing.LocalScale(), before) << "the old one ends at once, not after the new one's delay";
    Frames(40);
    EXPECT_EQ(calls, "y x new ");
    EXPECT_EQ(thing.LocalScale(), Vector3(2.f, 2.f, 2.f));
}

TEST_F(TweenTest, TweensMadeTogetherFollowEachOther)
{
    const float angles[] = {20.f, -10.f, 20.f, 0.f};
    for (int i = 0; i < 4; ++i)
        Tween::Rotate(thing, angles[i], 0.5f).With(Ease::Linear).Delay(0.5f * static_cast<float>(i));
    for (float angle : angles) {
        Frames(30);
        EXPECT_NEAR(TurnBetween(thing.LocalAngle(), angle), 0.f, 0.01f);
    }
    // A later wish does away with all of them.
    Tween::Rotate(thing, 90.f, 0.5f);
    Tween::Rotate(thing, 45.f, 0.5f).Delay(0.5f);
    Frames(1);
    Tween::Rotate(thing, 0.f, 0.1f);
    Frames(1);
    EXPECT_EQ(Tweens::Count(), 1);
}

TEST_F(TweenTest, RunsOnWhenHiddenAndEndsWithItsObject)
{
    int calls = 0;
    thing.SetActive(false);
    Tween::Scale(thing, 0.f, 0.1f).Then([&] { ++calls; });
    Frames(6);
    EXPECT_EQ(calls, 1);

    Walker& part = thing.Add<Walker>();
    Object& listener = NewObject("listener");
    Tween::Value(part, 0.f, 1.f, 0.1f, [&](float) { ++calls; });
    Tween::Scale(thing, 1.f, 0.1f).Then(listener, [&] { ++calls; });
    thing.Remove(part);
    listener.Destroy();
    Frames(10);
    Tween::Scale(thing, 1.f, 0.1f).Then([&] { ++calls; });
    thing.Destroy();
    Frames(10);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Tweens::Count(), 0);
}

TEST_F(TweenTest, TimeAndRounds)
{
    Object& other = NewObject("other");
    Object& spinning = NewObject("spinning");
    GameTime::SetScale(0.1f);
    Tween::MoveX(thing, 1.f, 0.1f).RealTime();
    Tween::MoveX(other, 1.f, 0.1f).With(Ease::Linear);
    Frames(6);
    EXPECT_EQ(thing.Position(), Vector3(1.f, 0.f));
    EXPECT_NEAR(other.Position().x, 0.1f, 0.001f);

    GameTime::SetScale(1.f);
    int calls = 0;
    Tween::Scale(thing, 2.f, 0.5f).With(Ease::Linear).Yoyo();
    Tween::Scale(other, 2.f, 0.1f).Yoyo(2).Then([&] { ++calls; });
    Tween::RotateBy(spinning, 360.f, 1.f).With(Ease::Linear).Loop();
    Frames(45);
    EXPECT_NEAR(thing.LocalScale().x, 1.5f, 0.001f) << "half way back";
    EXPECT_EQ(other.LocalScale(), Vector3(1.f, 1.f, 1.f));
    EXPECT_EQ(calls, 1);
    EXPECT_NEAR(spinning.LocalAngle(), 270.f, 0.01f);
    Frames(75);
    EXPECT_NEAR(TurnBetween(spinning.LocalAngle(), 0.f), 0.f, 0.01f);
    Tween::KillAll(thing);
    Frames(20);
    EXPECT_NEAR(thing.LocalScale().x, 1.f, 0.001f) << "killed where it was";
}

TEST_F(TweenTest, PauseCompleteAndChain)
{
    std::string calls;
    Tween first = Tween::MoveX(thing, 1.f, 0.1f).Then([&] {
        calls += "a";
        Tween::MoveX(thing, 2.f, 0.1f).Then([&] { calls += "b"; });
    });
    first.Pause();
    Frames(20);
    EXPECT_EQ(thing.Position().x, 0.f);
    first.Resume();
    Frames(13);
    EXPECT_EQ(calls, "ab");

    Tween late = Tween::MoveX(thing, 9.f, 5.f).Delay(1.f).Then([&] { calls += "c"; });
    late.Complete();
    late.Complete();
    EXPECT_EQ(thing.Position().x, 9.f);
    EXPECT_EQ(calls, "abc");
    EXPECT_FALSE(late.IsRunning());
    Frames(1);
    late.With(Ease::Linear).Kill(); // a handle may outlive its tween

    Walker& walker = NewObject("walker").Add<Walker>();
    walker.StartRoutine(walker.Walk());
    Frames(5);
    EXPECT_FALSE(walker.m_Arrived);
    Frames(3);
    EXPECT_TRUE(walker.m_Arrived);
}

TEST_F(TweenTest, PunchesComeBackToRestEvenWhenInterrupted)
{
    for (int hit = 0; hit < 5; ++hit) {
        Tween::PunchScale(thing, {0.3f, 0.3f}, 0.4f);
        Frames(4);
        EXPECT_GT(std::abs(thing.LocalScale().x - 1.f), 0.01f);
    }
    Frames(30);
    EXPECT_EQ(thing.LocalScale(), Vector3(1.f, 1.f, 1.f));
}

TEST_F(TweenTest, EasesBeginAndEndInPlace)
{
    for (const auto& [name, ease] : FieldNames<Ease>::kNames) {
        EXPECT_NEAR(Eased(ease, 0.0001f), 0.f, 0.02f) << name;
        EXPECT_NEAR(Eased(ease, 0.9999f), ease == Ease::Step ? 0.f : 1.f, 0.02f) << name;
    }
}

TEST_F(TweenTest, PathsAreSampledAndWalkedByDistance)
{
    Path& path = thing.Add<Path>();
    path.m_Points = {{0.f, 0.f}, {10.f, 0.f}, {10.f, 2.f}};
    thing.SetLocalPosition({1.f, 1.f});
    thing.SetLocalAngle(90.f);

    const std::vector<Vector3> points = path.Sample();
    ASSERT_EQ(points.size(), 21u);
    EXPECT_EQ(points.front(), Vector3(1.f, 1.f));
    EXPECT_EQ(points[10], Vector3(1.f, 11.f)) << "through the given points";
    EXPECT_EQ(path.SampleAt({5.f, 5.f}).back(), Vector3(15.f, 7.f)) << "a copy stands unturned";

    path.m_Curve = Path::Curve::Straight;
    Path& other = NewObject("copy").Add<Path>(); // the first one has measured its curve already
    other.m_Points = path.m_Points;
    other.m_Curve = path.m_Curve;
    other.GetObject().SetLocalScale(2.f);
    EXPECT_NEAR(other.Length(), 24.f, 0.001f);
    EXPECT_EQ(other.PointAt(0.5f), Vector3(12.f, 0.f));
    other.GetObject().SetLocalPosition({0.f, 1.f});
    EXPECT_EQ(other.PointAt(2.f), Vector3(20.f, 5.f));

    Tween::Move(thing, {}, 1.f).Along(other.Sample()).With(Ease::Linear);
    Frames(30);
    EXPECT_NEAR((thing.Position() - Vector3(12.f, 1.f)).Length(), 0.f, 0.01f);
}

TEST_F(TweenTest, TemplatesHoldTweensThatCodeStartsById)
{
    Templates::Add(DataNode::Parse(R"({ "Name": "Panel", "At": [1, 0], "Active": false, "Tween": [
        { "Id": "Open", "To": { "Scale": 3, "At": [5, 5] }, "Seconds": 0.1 },
        { "TurnBy": 90, "Seconds": 0.1, "Ease": "Linear", "Times": -1, "PlaysAtStart": true }] })",
                                   "panel"));
    Object& panel = *Instantiate("Panel");
    panel.SetActive(true);
    World::Get().RunStarts();
    TweenComponent::Restart("Nobody has this id");
    for (int round = 0; round < 2; ++round) {
        TweenComponent::Restart("Open");
        Frames(3);
        EXPECT_LT(panel.LocalScale().x, 3.f) << "from the beginning each time";
        TweenComponent::Pause("Open");
        Frames(10);
        TweenComponent::Play("Open");
        Frames(3);
        EXPECT_EQ(panel.LocalPosition(), Vector3(5.f, 5.f));
    }
    EXPECT_NEAR(panel.LocalAngle(), 30.f, 0.01f) << "32 frames of 15 degrees, a new round every 6";
}
