// Contacts: who hears of whom, when, and what an answer may do.
#include "engine/physics/Physics.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <map>

namespace {
std::vector<std::string> s_Calls;

// Writes down what it hears; `answers` run at the call of that text.
struct Listener : Component
{
    void OnContactEnter(Collider& other) override { Tell("+", other); }
    void OnContactExit(Collider& other) override { Tell("-", other); }
    void Tell(const std::string& what, const Collider& other)
    {
        const std::string call = GetObject().Name() + what + other.GetObject().Name();
        s_Calls.push_back(call);
        if (answers.contains(call))
            answers[call]();
    }
    static inline std::map<std::string, std::function<void()>> answers;
};
struct StayListener : Component
{
    void OnContactStay(Collider&) override { ++count; }
    int count = 0;
};

struct ContactsTest : testing::Test
{
    ContactsTest()
    {
        s_Calls.clear();
        Listener::answers.clear();
    }
    // A circle of radius 0.5 that listens.
    static Object& Ball(const std::string& name, Vector2 at, Object* parent = nullptr)
    {
        Object& ball = NewObject(name, parent);
        ball.SetPosition(at);
        ball.Add<CircleCollider>();
        ball.Add<Listener>();
        return ball;
    }
    static std::string Frame()
    {
        GameTime::Advance();
        Physics::RunContacts();
        World::Get().DestroyTheDoomed();
        std::string calls;
        for (const std::string& call : std::exchange(s_Calls, {}))
            calls += (calls.empty() ? "" : " ") + call;
        return calls;
    }
};
} // namespace

TEST_F(ContactsTest, EnterAndExitComeOnceToBothSides)
{
    Object &a = Ball("a", {0.f, 0.f}), &b = Ball("b", {0.9f, 0.f});
    EXPECT_EQ(Frame(), "a+b b+a");
    EXPECT_EQ(Frame(), "");
    b.SetPosition({1.1f, 0.f});
    EXPECT_EQ(Frame(), "a-b b-a");
    GameTime::SetScale(0.f);
    a.SetLocalScale(-2.f); // mirrored and larger
    EXPECT_EQ(Frame(), "a+b b+a") << "also when time stands still";
}

TEST_F(ContactsTest, OnlyTheOneThatStaysHearsOfASwitchedOffPartner)
{
    Object &a = Ball("a", {}), &b = Ball("b", {}), &c = Ball("c", {});
    EXPECT_EQ(Frame(), "a+b b+a a+c c+a b+c c+b");
    b.SetActive(false);
    EXPECT_EQ(Frame(), "a-b c-b");
    b.SetActive(true);
    EXPECT_EQ(Frame(), "a+b b+a c+b b+c");
    b.Get<Collider>()->SetEnabled(false);
    b.Get<Collider>()->SetEnabled(true);
    EXPECT_EQ(Frame(), "a-b c-b a+b b+a c+b b+c") << "off and on is a new touch";
    a.SetActive(false);
    a.Destroy();
    c.Destroy();
    EXPECT_EQ(Frame(), "b-a b-c") << "one by the frame's contacts or by its end";
    EXPECT_EQ(Frame(), "");
}

TEST_F(ContactsTest, WhoeverIsSwitchedOffByAnAnswerTouchesNobodyElse)
{
    Object &bullet = Ball("bullet", {}), &one = Ball("one", {}), &two = Ball("two", {0.f, 0.8f});
    Listener::answers["bullet+one"] = [&] { bullet.SetActive(false); };
    EXPECT_EQ(Frame(), "bullet+one one+bullet one+two two+one");
    EXPECT_EQ(Frame(), "one-bullet") << "the second never heard of it";

    Listener::answers["one-two"] = [&] { two.Destroy(); };
    Listener::answers["new+one"] = [&] { one.Destroy(); };
    two.SetPosition({5.f, 0.f});
    EXPECT_EQ(Frame(), "one-two");
    Ball("new", {});
    Ball("newer", {});
    EXPECT_EQ(Frame(), "one+new new+one new+newer newer+new new-one");
}

TEST_F(ContactsTest, StayFollowsGameTime)
{
    Object& beam = NewObject("beam");
    beam.Add<BoxCollider>();
    auto& hurt = beam.Add<StayListener>();
    NewObject("ship").Add<CircleCollider>();
    Frame();
    const auto countIn = [&](int frames) {
        const int before = hurt.count;
        for (int i = 0; i < frames; ++i)
            Frame();
        return hurt.count - before;
    };
    EXPECT_EQ(countIn(60), 50);
    EXPECT_EQ(countIn(6), 5);
    GameTime::SetScale(0.1f);
    EXPECT_EQ(countIn(600), 50);
}

TEST_F(ContactsTest, ACompoundBodyHearsItsPartsAndDoesNotTouchItself)
{
    Object& ship = Ball("ship", {});
    Object& shield = Ball("shield", {}, &ship);
    Object& loose = Ball("border", {9.f, 0.f});
    ship.Add<CompoundBody>();
    EXPECT_EQ(Frame(), "");
    ship.Get<Collider>()->SetEnabled(false);
    loose.SetPosition({});
    EXPECT_EQ(Frame(), "shield+border ship+border border+shield");
    shield.SetActive(false);
    EXPECT_EQ(Frame(), "border-shield");
}

TEST_F(ContactsTest, RaysAndAreasFindWhatStandsThereNow)
{
    Object &near = Ball("near", {0.f, 3.f}), &far = Ball("far", {0.f, 6.f}), &wall = NewObject("wall");
    wall.SetPosition({0.f, 9.f});
    wall.SetAngle(45.f);
    wall.Add<BoxCollider>().m_Size = {2.f, 2.f};
    near.SetLayer(8);
    far.SetLayer(9);
    wall.SetLayer(10);

    const auto hits = Physics::CastRayAll({0.f, 0.f}, {0.f, 2.f}, 50.f);
    ASSERT_EQ(hits.size(), 3u);
    EXPECT_EQ(hits[0].collider, near.Get<Collider>());
    EXPECT_EQ(hits[0].point, Vector2(0.f, 2.5f));
    EXPECT_EQ(hits[1].collider, far.Get<Collider>());
    EXPECT_EQ(hits[2].collider, wall.Get<Collider>());
    EXPECT_NEAR(hits[2].distance, 9.f - std::sqrt(2.f), 1e-5f);
    EXPECT_EQ(Physics::CastRay({}, {0.f, 1.f}, 50.f, 1 << 9 | 1 << 10)->collider, far.Get<Collider>());
    EXPECT_FALSE(Physics::CastRay({}, {0.f, 1.f}, 2.4f));
    EXPECT_FALSE(Physics::CastRay({}, {0.f, -1.f}, 50.f));
    const auto inside = Physics::CastRay({0.f, 6.2f}, {0.f, 1.f}, 50.f);
    EXPECT_EQ(inside->collider, far.Get<Collider>());
    EXPECT_EQ(inside->distance, 0.f);
}
