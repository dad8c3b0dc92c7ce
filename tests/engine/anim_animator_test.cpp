// Controllers: triggers lead from state to state, states move what they name and call operations.
#include "engine/anim/Animator.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

#include <gtest/gtest.h>

namespace {
// A popup as the game has them: closing ends with its deactivation.
struct Popup : Component
{
    void Describe(Fields& fields) override
    {
        fields.Operation<&Popup::OnOpened>("OnOpened", this).Operation<&Popup::OnClosed>("OnClosed", this);
    }
    void OnOpened() { m_Calls += "opened "; }
    void OnClosed()
    {
        m_Calls += "closed ";
        GetObject().SetActive(false);
    }
    std::string m_Calls;
};
const ComponentRegistration<Popup> s_Registered("TestPopup");

struct AnimatorTest : testing::Test
{
    static void Frames(int count)
    {
        for (int i = 0; i < count; ++i) {
            GameTime::Advance();
            Animators::Advance();
        }
    }
    static Object& Make(const char* description)
    {
        Templates::Add(DataNode::Parse(description, "test"));
        return *Instantiate("Test");
    }
    std::vector<std::string> log;
    Log::Capture capture{[this](LogLevel, std::string_view line) { log.emplace_back(line); }};
};
} // namespace

TEST_F(AnimatorTest, PopupsAppearAndDisappear)
{
    Files::SetAssetFolder(std::string(SOURCE_DIR) + "/assets");
    Object& object =
        Make(R"({ "Name": "Test", "TestPopup": {}, "CanvasGroup": {}, "Animator": { "Controller": "Popup" },
        "Children": [{ "Name": "Content" }] })");
    EXPECT_EQ(log, std::vector<std::string>{});
    Popup& popup = *object.Get<Popup>();
    Animator& animator = *object.Get<Animator>();
    float& alpha = object.Get<CanvasGroup>()->m_Alpha;
    const auto show = [&] {
        alpha = 0.f;
        animator.SetTrigger("Appear");
    };
    show();
    Frames(1);
    EXPECT_EQ(alpha, 0.f);
    float largest = 0.f;
    for (int i = 0; i < 20; ++i) {
        Frames(1);
        largest = std::max(largest, object.Child("Content")->LocalScale().x);
    }
    EXPECT_GT(largest, 1.03f);
    EXPECT_EQ(alpha, 1.f);
    EXPECT_EQ(object.Child("Content")->LocalScale().x, 1.f);
    EXPECT_EQ(popup.m_Calls, "opened ");
    alpha = 0.5f;
    Frames(5);
    EXPECT_EQ(alpha, 0.5f) << "it lets go of what it has brought to its end";

    // Hidden and shown again: the interrupted closing never ends.
    animator.SetTrigger("Disappear");
    Frames(4);
    animator.SetTrigger("Disappear");
    animator.ResetTrigger("Disappear");
    show();
    Frames(30);
    EXPECT_EQ(popup.m_Calls, "opened opened ");

    animator.SetTrigger("Disappear");
    Frames(30);
    EXPECT_EQ(popup.m_Calls, "opened opened closed ");
    EXPECT_FALSE(object.IsActive());
    animator.SetTrigger("Disappear"); // nobody hears it
    object.SetActive(true);
    Frames(30);
    EXPECT_TRUE(object.IsActive());
    EXPECT_EQ(object.Child("Content")->LocalScale().x, 1.f) << "shown without its animation it has its size";
}

TEST_F(AnimatorTest, TriggersWaitUntilAStateTakesThem)
{
    AnimatorController::Add("lamp", DataNode::Parse(R"({
        "Off": { "From": { "On": "Switch" } },
        "On": { "From": { "Warm": "Switch" }, "Loop": true, "Length": 0.1 },
        "Warm": { "When": ["Heat", "Warm"], "Length": 0.1, "Then": "On" } })",
                                                    "lamp"));
    Object& lamp = NewObject("lamp");
    Animator& animator = lamp.Add<Animator>();
    animator.m_Controller = AnimatorController::Find("lamp");
    const auto after = [&](const char* trigger, int frames) {
        animator.SetTrigger(trigger);
        Frames(frames);
        return std::string(animator.StateName());
    };
    EXPECT_EQ(after("Switch", 5), "Off");
    EXPECT_EQ(after("No such trigger", 1), "Off");
    EXPECT_EQ(after("Heat", 1), "Warm");
    EXPECT_EQ(after("Nothing", 1), "On") << "the switch had waited";
    EXPECT_EQ(after("Switch", 1), "Off");
    EXPECT_EQ(after("Warm", 8), "On") << "by itself";
    animator.SetTrigger("Switch");
    lamp.SetActive(false);
    lamp.SetActive(true);
    Frames(1);
    EXPECT_EQ(animator.StateName(), "Off") << "each activation begins anew";
}

TEST_F(AnimatorTest, LayersCoverEachOtherAndMoveAnyField)
{
    AnimatorController::Add("button", DataNode::Parse(R"([
        { "States": { "Normal": { "Keys": { "Lock": { "Active": false }, ".": { "CanvasGroup.Alpha": 1, "At": [5, 0] } } } } },
        { "States": { "Locked": { "Keys": { "Lock": { "Active": true }, ".": { "Alpha": 0.5 } } } } } ])",
                                                      "button"));
    Object& button = Make(R"({ "Name": "Test", "CanvasGroup": {}, "Animator": { "Controller": "button" },
        "Children": [{ "Name": "Lock" }] })");
    Animator& animator = *button.Get<Animator>();
    const auto looks = [&] {
        Frames(2);
        return std::pair(button.Child("Lock")->IsActive(), button.Get<CanvasGroup>()->m_Alpha);
    };
    EXPECT_EQ(looks(), std::pair(false, 1.f));
    EXPECT_EQ(button.LocalPosition().x, 5.f);
    animator.SetLayerWeight(1, 1.f);
    EXPECT_EQ(looks(), std::pair(true, 0.5f));
    animator.SetLayerWeight(1, 0.f);
    EXPECT_EQ(looks(), std::pair(false, 1.f));
    animator.SetLayerWeight(1, 0.5f);
    EXPECT_EQ(looks(), std::pair(true, 0.75f));
    button.SetActive(false);
    button.SetActive(true);
    EXPECT_EQ(looks(), std::pair(false, 1.f)) << "weights are the file's again";
}

TEST_F(AnimatorTest, SlipsAreToldWhenTheTemplateIsRead)
{
    AnimatorController::Add("slips", DataNode::Parse(R"({ "Go": {
        "Keys": { "Nobody": { "Scale": 1 }, "Maybe?": { "Scale": 1 }, ".": { "Weight": 3, "Scale": [[1, 1], [0.5, 2]] } },
        "Events": [[0, "Fly"]], "Then": "Nowhere" } })",
                                                     "slips"));
    EXPECT_EQ(log.size(), 2u) << "a moment out of order, and a state that is not there";
    log.clear();
    Make(R"({ "Name": "Test", "Animator": { "Controller": "slips" } })");
    EXPECT_EQ(log.size(), 3u) << "a child, a field and an operation";
}
