// Skeletons: the sample ship is built, moves, changes its looks, and tells what happens on its tracks.
#include "engine/anim/Animator.h"
#include "engine/anim/PartFollower.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

#include <gtest/gtest.h>

namespace {
const std::string kSample = std::string(SOURCE_DIR) + "/tests/engine/anim_sample";

struct SkeletonTest : testing::Test
{
    SkeletonTest()
    {
        Sprites::SetFolder(kSample + "/sprites");
        Skeleton::Add("sample_ship", DataNode::FromFile(kSample + "/sample_ship.json"));
    }
    ~SkeletonTest() override { Sprites::SetFolder(Files::Asset("sprites")); }
    static SkeletonAnimation& Ship(Vector3 at = {}, Object* parent = nullptr)
    {
        Object& object = NewObject("ship", parent);
        object.SetLocalPosition(at);
        return Shown(object.Add<SkeletonAnimation>());
    }
    static SkeletonAnimation& Shown(SkeletonAnimation& ship)
    {
        ship.m_Skeleton = Skeleton::Find("sample_ship");
        return ship;
    }
    static void Frames(int count)
    {
        for (int i = 0; i < count; ++i) {
            GameTime::Advance();
            Animators::Advance();
            Skeletons::Advance();
            World::Get().DestroyTheDoomed();
        }
    }
    std::vector<std::string> log;
    Log::Capture capture{[this](LogLevel, std::string_view line) { log.emplace_back(line); }};
};
} // namespace

TEST_F(SkeletonTest, StripsOfFramesCanBeLookedAt)
{
    NewObject("camera").Add<Camera>();
    const std::pair<const char*, float> rows[] = {
        {"idle", 0.16f}, {"turn_left", 0.05f}, {"open", 0.1f}, {"shoot", 0.04f}};
    float y = 7.5f;
    for (const auto& [name, step] : rows) {
        for (int i = 0; i < 5; ++i) {
            SkeletonAnimation& ship = Ship({-4.2f + 2.1f * static_cast<float>(i), y});
            ship.SetAnimation(0, name, false);
            ship.Step(step * static_cast<float>(i) + 0.001f);
        }
        y -= 2.6f;
    }
    SkeletonAnimation& red = Ship({-4.2f, y});
    red.SetSkin("b");
    Ship({-2.1f, y}).m_Flash = 0.7f;
    Ship({0.f, y}).m_Color = {0.f, 0.f, 0.f, 0.5f};
    SkeletonAnimation& mirrored = Ship({2.1f, y});
    mirrored.GetObject().SetLocalScale({-1.f, 1.f, 1.f});
    mirrored.SetAnimation(0, "turn_left", false);
    mirrored.Step(1.f);
    Object& canvas = NewObject("canvas");
    canvas.Add<Canvas>();
    Object& element = NewObject("element", &canvas);
    Shown(element.Add<SkeletonPicture>());
    element.GetLayout()->SetAnchoredPosition({420.f, y * 100.f});
    EXPECT_TRUE(Screen::WithoutWindow()->SavePicture(testing::TempDir() + "skeletons.png"));
    EXPECT_EQ(log, std::vector<std::string>{});
}

TEST_F(SkeletonTest, EachAnimationPlayedOnceEndsExactlyOnce)
{
    SkeletonAnimation& ship = Ship();
    std::string calls;
    const auto tell = [&](const AnimationEnd& end) {
        calls += std::string(end.animation) + std::to_string(end.track) + (end.hasRunOut ? " " : "! ");
    };
    ship.m_Ended.Add(tell);
    ship.m_Happened.Add([&](const AnimationEvent& event) {
        calls += std::string(event.name) + std::to_string(event.argument) + " ";
    });
    ship.SetAnimation(0, "idle", true);
    Frames(100);
    EXPECT_EQ(calls, "") << "loops have no end";

    // The end that a caller asks for is that of his own animation, and he may go on with the next one from there.
    ship.SetAnimation(0, "shoot", false, [&](const AnimationEnd&) { ship.SetAnimation(0, "idle", true); });
    Frames(60);
    EXPECT_EQ(std::exchange(calls, {}), "fire1 fire2 shoot0 ");
    EXPECT_EQ(ship.AnimationOn(0), "idle");

    ship.SetAnimation(1, "open", false, [&](const AnimationEnd&) { ship.SetAnimation(1, "idle", true); });
    Frames(5);
    ship.SetAnimation(1, "turn_left", false);
    EXPECT_EQ(ship.AnimationOn(1), "turn_left") << "the newest wish wins over the old one's listener";
    EXPECT_EQ(std::exchange(calls, {}), "open1! ");
    ship.AddAnimation(1, "shoot", false);
    ship.AddAnimation(1, "idle", true);
    Frames(60);
    EXPECT_EQ(std::exchange(calls, {}), "turn_left1 fire1 fire2 shoot1 ");
    EXPECT_EQ(ship.AnimationOn(1), "idle");
    ship.SetAnimation(1, "open", false);
    ship.ClearTracks();
    EXPECT_EQ(std::exchange(calls, {}), "open1! ");
    EXPECT_EQ(log, std::vector<std::string>{});
}

TEST_F(SkeletonTest, StandsStillWhenFrozenOrHidden)
{
    SkeletonAnimation& ship = Ship();
    int ends = 0;
    ship.m_TimeScale = 0.f;
    ship.SetAnimation(0, "open", false, [&](const AnimationEnd&) { ++ends; });
    Frames(60);
    const float folded = ship.PartPlacing("wing_left").origin.x;
    EXPECT_NEAR(folded, -0.06f, 0.001f) << "it shows the first moment";
    ship.m_TimeScale = 1.f;
    ship.GetObject().SetActive(false);
    Frames(60);
    EXPECT_EQ(ends, 0);
    ship.GetObject().SetActive(true);
    Frames(31);
    EXPECT_EQ(ends, 1);
    EXPECT_NEAR(ship.PartPlacing("wing_left").origin.x, -0.22f, 0.001f);
    EXPECT_NEAR(ship.PartPlacing("wing_right").origin.x, 0.22f, 0.001f);
}

TEST_F(SkeletonTest, MissingNamesAreToldOnceAndHoldNobodyUp)
{
    SkeletonAnimation& ship = Ship();
    int ends = 0;
    for (int i = 0; i < 2; ++i) {
        ship.SetAnimation(0, "dance", false, [&](const AnimationEnd&) { ++ends; });
        ship.SetSkin("zebra");
        Frames(2);
    }
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(log.size(), 2u);
}

TEST_F(SkeletonTest, AnimationsGlideIntoEachOther)
{
    SkeletonAnimation& ship = Ship();
    const auto angle = [&] {
        const Vector2 up = ship.PartPlacing("hull").yAxis;
        return std::atan2(-up.x, up.y) * kRadToDeg;
    };
    ship.SetAnimation(0, "turn_left", false);
    Frames(20);
    EXPECT_NEAR(angle(), 6.f, 0.01f);
    ship.SetAnimation(0, "idle", true);
    Frames(3);
    EXPECT_NEAR(angle(), 3.f, 0.01f) << "half of the mixing time";
    Frames(4);
    EXPECT_NEAR(angle(), 0.f, 0.01f);
}

TEST_F(SkeletonTest, ChildrenFollowAPart)
{
    SkeletonAnimation& ship = Ship({10.f, 0.f});
    Object& muzzle = NewObject("muzzle", &ship.GetObject());
    muzzle.Add<PartFollower>().m_Part = "gun_right";
    Frames(1);
    EXPECT_EQ(muzzle.Position(), Vector3(10.74f, -0.18f));
    ship.GetObject().SetLocalScale({-1.f, 1.f, 1.f});
    EXPECT_EQ(muzzle.Position(), Vector3(9.26f, -0.18f));
}

TEST_F(SkeletonTest, AControllerDrivesItByTriggersAndLayers)
{
    AnimatorController::Add("sample", DataNode::Parse(R"([
        { "States": { "Idle": { "When": "Idle", "Skeleton": "idle", "Loop": true },
                      "Left": { "When": "TurnLeft", "Skeleton": "turn_left" } } },
        { "States": { "Open": { "Skeleton": "open" } } } ])",
                                                      "sample"));
    SkeletonAnimation& ship = Ship();
    Animator& animator = ship.GetObject().Add<Animator>();
    animator.m_Controller = AnimatorController::Find("sample");
    Frames(1);
    EXPECT_EQ(ship.AnimationOn(0), "idle");
    EXPECT_NEAR(ship.PartPlacing("wing_left").origin.x, -0.22f, 0.001f)
        << "the second layer is without effect";
    animator.SetLayerWeight(0, 0.f);
    animator.SetLayerWeight(1, 1.f);
    Frames(1);
    EXPECT_GT(ship.PartPlacing("wing_left").origin.x, -0.21f);
    animator.SetTrigger("TurnLeft");
    Frames(1);
    EXPECT_EQ(ship.AnimationOn(0), "turn_left");
}

TEST_F(SkeletonTest, ControllersShowPicturesAndColoursInTurn)
{
    AnimatorController::Add("flicker",
                            DataNode::Parse(R"({ "Burn": { "Loop": true, "Length": 0.2, "Keys": { ".": {
        "Sprite": [[0, "sample_flame"], [0.1, "sample_gun"]], "Color": [[0, "#000000"], [0.2, "#ffffff"]] } } } })",
                                            "flicker"));
    Object& flame = NewObject("flame");
    auto& picture = flame.Add<SpriteRenderer>();
    flame.Add<Animator>().m_Controller = AnimatorController::Find("flicker");
    std::string shown;
    for (int i = 0; i < 4; ++i) {
        Frames(i == 0 ? 4 : 6);
        shown += picture.m_Sprite->name + " ";
    }
    EXPECT_EQ(shown, "sample_flame sample_gun sample_flame sample_gun ");
    EXPECT_NEAR(picture.m_Color.g, 0.75f, 0.001f);
}

TEST_F(SkeletonTest, TemplatesNameSkinAndFirstAnimation)
{
    Templates::Add(DataNode::Parse(R"([
        { "Name": "Good", "SkeletonAnimation": { "Skeleton": "sample_ship", "Skin": "b", "Animation": "open",
            "Loop": false } },
        { "Name": "Bad", "SkeletonAnimation": { "Skeleton": "sample_ship", "Skin": "z", "Animation": "fly" } }])",
                                   "test"));
    Object* ship = Instantiate("Good", {.active = false});
    ship->Get<SkeletonAnimation>()->SetAnimation(1, "idle", true); // before it was ever seen
    ship->SetActive(true);
    Frames(1);
    EXPECT_EQ(ship->Get<SkeletonAnimation>()->AnimationOn(0), "open");
    EXPECT_EQ(ship->Get<SkeletonAnimation>()->AnimationOn(1), "idle");
    EXPECT_EQ(log, std::vector<std::string>{});
    Templates::Find("Bad");
    EXPECT_EQ(log.size(), 2u);
}
