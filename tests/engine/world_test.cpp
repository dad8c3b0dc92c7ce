// The life of objects: the order of callbacks, references to what is gone, routines, delayed calls.
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
std::vector<std::string> s_Calls;

void Frame()
{
    GameTime::Advance();
    World& world = World::Get();
    world.RunStarts();
    world.RunFrames();
    world.RunRoutines();
    world.RunEndOfFrame();
    world.DestroyTheDoomed();
}

struct Witness : Component
{
    explicit Witness(std::string name = {}) : m_Name(std::move(name)) {}
    void OnCreate() override { Tell("create"); }
    void OnEnable() override { Tell("enable"); }
    void OnStart() override { Tell("start"); }
    void OnFrame() override { Tell("frame"); }
    void OnDisable() override { Tell("disable"); }
    void OnDestroy() override { Tell("destroy"); }
    void Tell(const std::string& call) const { s_Calls.push_back(m_Name + " " + call); }
    std::string m_Name;
};

struct WorldTest : testing::Test
{
    void SetUp() override { s_Calls.clear(); }
    static std::vector<std::string> Calls() { return std::exchange(s_Calls, {}); }
};
using Lines = std::vector<std::string>;
} // namespace

TEST_F(WorldTest, CallbacksComeInOrderAndOnlyOnce)
{
    Object& parent = NewObject("parent");
    parent.SetActive(false);
    parent.Add<Witness>("a");
    NewObject("child", &parent).Add<Witness>("b");
    EXPECT_EQ(Calls(), Lines{}) << "nothing happens to what was never active";

    parent.SetActive(true);
    EXPECT_EQ(Calls(), (Lines{"a create", "b create", "a enable", "b enable"}));
    parent.SetActive(true);
    Frame();
    EXPECT_EQ(Calls(), (Lines{"a start", "b start", "a frame", "b frame"}));

    parent.SetActive(false);
    parent.SetActive(true);
    Frame();
    EXPECT_EQ(Calls(), (Lines{"a disable", "b disable", "a enable", "b enable", "a frame", "b frame"}));

    const Ref<Object> kept = &parent;
    parent.Destroy();
    EXPECT_FALSE(kept) << "missing at once";
    EXPECT_EQ(Calls(), Lines{}) << "but the callbacks come at the end of the frame";
    World::Get().DestroyTheDoomed();
    EXPECT_EQ(Calls(), (Lines{"a disable", "b disable", "a destroy", "b destroy"}));
}

TEST_F(WorldTest, AnObjectMayHideItselfInItsCreation)
{
    struct Hider : Witness
    {
        using Witness::Witness;
        void OnCreate() override { GetObject().SetActive(false); }
    };
    Object& parent = NewObject("parent");
    parent.SetActive(false);
    parent.Add<Hider>("a");
    NewObject("child", &parent).Add<Witness>("b");
    parent.SetActive(true);
    Frame();
    EXPECT_EQ(Calls(), (Lines{"b create"}));
    parent.SetActive(true);
    Frame();
    EXPECT_EQ(Calls(), (Lines{"a enable", "b enable", "a start", "b start", "a frame", "b frame"}));
}

TEST_F(WorldTest, AnObjectMayShowItselfAgainWhenItIsHidden)
{
    struct Stubborn : Witness
    {
        using Witness::Witness;
        void OnDisable() override
        {
            if (!GetObject().IsForgotten())
                GetObject().SetActive(true);
        }
    };
    Object& object = NewObject("object");
    object.Add<Stubborn>("a");
    object.Add<Witness>("b");
    NewObject("child", &object).Add<Witness>("c");
    Frame();
    Calls();
    object.SetActive(false);
    EXPECT_TRUE(object.IsActiveInScene());
    Frame();
    EXPECT_EQ(Calls(), (Lines{"a enable", "b frame", "c frame", "a frame"}));
}

TEST_F(WorldTest, AChildMayBeTakenAwayFromWhatIsHidden)
{
    struct Rescuer : Witness
    {
        void OnDisable() override { GetObject().Child(0)->SetParent(nullptr); }
    };
    Object& ship = NewObject("ship");
    Object& flame = NewObject("flame", &ship);
    flame.Add<Witness>("flame");
    ship.Add<Rescuer>();
    ship.SetActive(false);
    EXPECT_TRUE(flame.IsActiveInScene());
    Calls();
    Frame();
    EXPECT_EQ(Calls(), (Lines{"flame start", "flame frame"}));
}

namespace {
struct Walker : Component
{
    Routine Inner()
    {
        s_Calls.push_back("inner");
        co_await Seconds(0.05f); // three frames
        s_Calls.push_back("inner ends");
    }
    Routine Walk()
    {
        s_Calls.push_back("first");
        co_await NextFrame();
        co_await Inner();
        s_Calls.push_back("last");
        GetObject().Destroy();
        co_await EndOfFrame();
        s_Calls.push_back("end of frame");
        co_await NextFrame();
        s_Calls.push_back("never");
    }
    Routine StopItself()
    {
        StopAllRoutines();
        s_Calls.push_back("finishes its step");
        co_await NextFrame();
        s_Calls.push_back("never");
    }
    Routine Count()
    {
        for (;;) {
            ++m_Count;
            co_await Seconds(0.f);
        }
    }
    int m_Count = 0;
};
} // namespace

TEST_F(WorldTest, RoutinesWaitAndEndWithTheirObject)
{
    auto& walker = NewObject("walker").Add<Walker>();
    walker.StartRoutine(walker.Walk());
    EXPECT_EQ(Calls(), Lines{"first"});
    Frame();
    EXPECT_EQ(Calls(), Lines{"inner"});
    Frame();
    Frame();
    EXPECT_EQ(Calls(), Lines{});
    Frame();
    EXPECT_EQ(Calls(), (Lines{"inner ends", "last", "end of frame"}));
    Frame();
    EXPECT_EQ(Calls(), Lines{});

    auto& other = NewObject("other").Add<Walker>();
    other.StartRoutine(other.StopItself());
    Frame();
    EXPECT_EQ(Calls(), Lines{"finishes its step"});

    const RoutineHandle counting = other.StartRoutine(other.Count());
    Frame();
    EXPECT_EQ(other.m_Count, 2);
    other.GetObject().SetActive(false);
    EXPECT_FALSE(counting);
    other.GetObject().SetActive(true);
    Frame();
    EXPECT_EQ(other.m_Count, 2) << "a routine does not resume with its object";
}

TEST_F(WorldTest, DelayedCallsOutliveDeactivationButNotTheirOwner)
{
    auto& owner = NewObject("owner").Add<Witness>();
    int once = 0, often = 0;
    owner.CallLater(0.05f, [&] { ++once; });
    owner.CallEvery(
        0.f, 1.f / 30.f, [&] { ++often; }, "often");
    owner.GetObject().SetActive(false);
    for (int i = 0; i < 6; ++i)
        Frame();
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 4);
    owner.CancelCalls("often");
    owner.CallLater(0.f, [&] { ++once; });
    owner.GetObject().Destroy();
    Frame();
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 4);
}

TEST_F(WorldTest, PlacesFollowParentsAndRectangles)
{
    Object& ship = NewObject("ship");
    ship.SetPosition({2.f, 1.f});
    ship.SetAngle(90.f);
    ship.SetLocalScale(2.f);
    Object& gun = NewObject("gun", &ship);
    gun.SetLocalPosition({1.f, 0.f});
    EXPECT_EQ(gun.Position(), Vector3(2.f, 3.f));
    EXPECT_EQ(gun.Up().XY(), Vector2(-1.f, 0.f));
    gun.SetParent(nullptr);
    EXPECT_EQ(gun.Position(), Vector3(2.f, 3.f));
    EXPECT_FLOAT_EQ(gun.Angle(), 90.f);

    Object& panel = NewObject("panel");
    panel.MakeLayout().sizeDelta = {400.f, 200.f};
    Layout& bar = NewObject("bar", &panel).MakeLayout();
    bar.anchorMin = {0.f, 1.f};
    bar.anchorMax = {1.f, 1.f};
    bar.pivot = {0.5f, 1.f};
    bar.SetOffsets({10.f, -50.f}, {-10.f, 0.f});
    EXPECT_EQ(bar.Size(), Vector2(380.f, 50.f));
    EXPECT_EQ(bar.LocalPosition(), Vector2(0.f, 100.f));
    bar.SetLocalPosition({5.f, 0.f});
    EXPECT_EQ(bar.AnchoredPosition(), Vector2(5.f, -100.f));
}
