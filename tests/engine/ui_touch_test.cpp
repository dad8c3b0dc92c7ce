// What the finger does to the UI: who gets a touch, what a button does with it, lists, pages, switches, fields.
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Toggle.h"
#include "ui_fixture.h"

using UiTouchTest = UiTest;

namespace {
struct Filter : Component, LayoutPart
{
    bool LetsTouchThrough(Vector2) const override { return m_Open; }
    bool m_Open = true;
};

struct Shop : Component
{
    void Describe(Fields& fields) override { fields.Operation<&Shop::Buy>("Buy", this); }
    void Buy(int number) { m_Calls += std::to_string(number); }
    std::string m_Calls;
};
} // namespace

TEST_F(UiTouchTest, TheTopmostElementGetsTheTouch)
{
    Object& low = Element(*canvas, "low", {}, {200.f, 200.f});
    low.Add<Picture>();
    Object& high = Element(*canvas, "high", {50.f, 0.f}, {200.f, 200.f});
    high.Add<Picture>().m_Color.a = 0.f; // invisible, yet there
    const Vector2 both{0.2f, 0.f}, onlyLow{-0.8f, 0.f};
    EXPECT_EQ(Touches::Topmost(both), &high);
    EXPECT_EQ(Touches::Topmost(onlyLow), &low);
    EXPECT_EQ(Touches::Topmost({5.f, 5.f}), nullptr);

    auto& raised = low.Add<Canvas>();
    raised.SetSorting("UI", 5);
    EXPECT_EQ(Touches::Topmost(both), &high) << "a canvas in a canvas keeps its place in the tree";
    raised.m_OwnSorting = true;
    EXPECT_EQ(Touches::Topmost(both), &low);
    raised.m_OwnSorting = false;

    auto& filter = high.Add<Filter>();
    filter.m_Open = false;
    EXPECT_EQ(Touches::Topmost(both), &low);
    filter.m_Open = true;
    auto& group = high.Add<CanvasGroup>();
    group.m_Alpha = 0.f;
    EXPECT_EQ(Touches::Topmost(both), &high) << "a group that can't be seen blocks";
    group.m_BlocksTouches = false;
    EXPECT_EQ(Touches::Topmost(both), &low);
    group.m_BlocksTouches = true;
    high.SetLocalScale(0.f);
    EXPECT_EQ(Touches::Topmost(both), &low) << "scaled to nothing, it has no place";
}

TEST_F(UiTouchTest, AButtonCallsItsListenersInOrder)
{
    Object& object = Element(*canvas, "button", {}, {200.f, 100.f});
    auto& button = object.Add<Button>();
    Object& label = Element(object, "label", {}, {50.f, 50.f}); // what lies on it belongs to it
    label.Add<Picture>();
    std::string& calls = canvas->Add<Shop>().m_Calls;
    button.m_OnClick = {{canvas, "Buy", 7}};
    button.m_Clicked.Add(&button, [&] { calls += "a"; });
    button.m_Clicked.Add(&button, [&] { calls += "b"; });
    Tap({});
    EXPECT_EQ(calls, "7ab");
    EXPECT_EQ(Touches::Selected(), &object);

    Press({90.f, 0.f});
    MoveTo({400.f, 0.f});
    Release();
    EXPECT_EQ(calls, "7ab") << "let go elsewhere";

    button.m_Interactable = false;
    Tap({});
    EXPECT_EQ(calls, "7ab");
    EXPECT_EQ(Touches::Selected(), &object) << "it still catches the touch";
    Tap({0.f, 500.f});
    EXPECT_EQ(Touches::Selected(), nullptr);

    Press({});
    button.m_Interactable = true;
    Release();
    EXPECT_EQ(calls, "7ab") << "not what changes under the finger";
    button.m_Clicked.Clear();
    button.m_Clicked.Add(&button, [&] { calls += "c"; });
    Tap({});
    EXPECT_EQ(calls, "7ab7c");
}

TEST_F(UiTouchTest, ThePressEffectActsOnceAndInRealTime)
{
    Object& object = Element(*canvas, "button", {}, {200.f, 100.f});
    object.SetLocalScale({-1.f, 1.f, 1.f}); // mirrored
    auto& button = object.Add<Button>();
    int sounds = 0, turning = 0, end = 0;
    Button::s_PressSound = [&] { ++sounds; };
    button.m_Clicked.Add(&button, [&] {
        button.Press([&] {
            ++turning;
            object.SetActive(false);
        });
    });
    button.m_Clicked.Add(&button, [&] { button.Press([&] { ++turning; }); });
    GameTime::SetScale(0.1f);
    Tap({});
    EXPECT_EQ(turning, 0);
    Tap({});
    EXPECT_EQ(sounds, 1);
    EXPECT_EQ(turning, 2) << "both listeners of the first tap, none of the second";
    Frame(4);
    EXPECT_EQ(object.LocalScale(), Vector3(-1.f, 1.f, 1.f)) << "it swings back though it was hidden";

    object.SetActive(true);
    button.Press([&] { ++end; }, {.seconds = 0.05f, .actAtEnd = true});
    Frame(4);
    EXPECT_EQ(end, 0);
    Frame(4);
    EXPECT_EQ(end, 1);
    Button::s_PressSound = nullptr;
}

TEST_F(UiTouchTest, TwoTapsInARowOpenOneScreen)
{
    std::string opened;
    for (const std::string name : {"a", "b"}) {
        auto& button =
            Element(*canvas, name, {name == "a" ? -200.f : 200.f, 0.f}, {200.f, 100.f}).Add<Button>();
        button.m_Clicked.Add(&button, [&, name] { button.Press([&opened, name] { opened += name; }); });
    }
    Tap({-200.f, 0.f});
    Tap({200.f, 0.f});
    Frame(10);
    EXPECT_EQ(opened, "a");

    auto& group = canvas->Add<CanvasGroup>();
    group.m_Interactable = false; // a screen on its way out
    Tap({200.f, 0.f});
    Frame(10);
    EXPECT_EQ(opened, "a");
    group.m_Interactable = true;
    Tap({200.f, 0.f});
    Frame(10);
    EXPECT_EQ(opened, "ab");
}

TEST_F(UiTouchTest, ADoubleTapPressesNothingThatItsFirstHalfBroughtUp)
{
    std::string pressed;
    Element(*canvas, "list", {}, {1000.f, 1000.f}).Add<ScrollRect>();
    auto& open = Element(*canvas, "open", {}, {200.f, 100.f}).Add<Button>();
    Object& price = Element(*canvas, "price", {}, {200.f, 100.f});
    price.SetActive(false);
    open.m_Clicked.Add(&open, [&] {
        pressed += "o";
        price.SetActive(true);
    });
    auto& pay = price.Add<Button>();
    pay.m_Clicked.Add(&pay, [&] {
        pressed += "p";
        price.SetActive(false);
    });
    Tap({0.f, -60.f});
    Tap({0.f, -40.f});
    EXPECT_EQ(pressed, "o") << "he had missed it and tries again";
    Frame(10);
    Tap({});
    EXPECT_EQ(pressed, "o");
    Frame(30);
    Tap({});
    EXPECT_EQ(pressed, "op");
    Tap({});
    EXPECT_EQ(pressed, "op") << "what lay below is no more meant than what came up";
    Tap({90.f, 0.f});
    EXPECT_EQ(pressed, "opo") << "another place is another wish";
    pay.m_IsHarmless = true;
    Tap({90.f, 0.f});
    EXPECT_EQ(pressed, "opop") << "as who closes one page after another";
}

TEST_F(UiTouchTest, WhatShowsThroughGroundThatClosesAnswersAtOnce)
{
    std::string pressed;
    const auto add = [&](const char* name, Vector2 size) -> Button& {
        auto& button = Element(*canvas, name, {}, size).Add<Button>();
        button.m_Clicked.Add(&button, [&pressed, name] { pressed += name; });
        return button;
    };
    add("p", {200.f, 100.f});
    Object& price = add("$", {200.f, 100.f}).GetObject();
    price.SetActive(false);
    Button& ground = add("g", {600.f, 600.f});
    ground.m_IsGround = true;
    ground.m_Clicked.Add(&ground, [&ground] { ground.GetObject().SetActive(false); });
    Tap({});
    Tap({});
    EXPECT_EQ(pressed, "gp");
    Frame(40);
    ground.GetObject().SetActive(true);
    Tap({});
    price.SetActive(true); // slides by
    Tap({});
    EXPECT_EQ(pressed, "gpg") << "nobody has meant that";
}

TEST_F(UiTouchTest, APageIsSeenBeforeItTakesAPrice)
{
    std::string pressed;
    Object& page = Element(*canvas, "page", {}, {600.f, 600.f});
    page.Add<CanvasGroup>().m_UnreadFor = 0.3f;
    auto& pay = Element(page, "pay", {0.f, 200.f}, {200.f, 100.f}).Add<Button>();
    pay.m_Clicked.Add(&pay, [&] { pressed += "p"; });
    auto& close = Element(page, "close", {0.f, -200.f}, {200.f, 100.f}).Add<Button>();
    close.m_Clicked.Add(&close, [&] { pressed += "c"; });
    close.m_IsHarmless = true;
    page.SetActive(false);
    page.SetActive(true);
    Tap({0.f, 200.f});
    Tap({0.f, -200.f});
    EXPECT_EQ(pressed, "c");
    Frame(24);
    Tap({0.f, 200.f});
    EXPECT_EQ(pressed, "cp");
}

TEST_F(UiTouchTest, AListIsDraggedByItsButtons)
{
    Object& view = Element(*canvas, "view", {}, {400.f, 400.f});
    auto& scroll = view.Add<ScrollRect>();
    view.Add<ClipArea>();
    Object& rows = Element(view, "rows", {}, {400.f, 0.f});
    rows.GetLayout()->anchorMin = rows.GetLayout()->anchorMax = rows.GetLayout()->pivot = {0.5f, 1.f};
    auto& column = rows.Add<ColumnLayout>();
    column.m_FitContent = true;
    scroll.m_Content = &rows;
    int clicks = 0;
    for (int i = 0; i < 10; ++i) {
        auto& button = Element(rows, "row", {}, {400.f, 100.f}).Add<Button>();
        button.m_Clicked.Add(&button, [&clicks] { ++clicks; });
    }
    const auto top = [&rows] { return rows.GetLayout()->AnchoredPosition().y; };
    EXPECT_EQ(rows.GetLayout()->Height(), 1000.f);
    EXPECT_EQ(Touches::Topmost({0.f, -2.5f}), nullptr) << "clipped away";

    Drag({0.f, -100.f}, {0.f, 50.f}, 5);
    EXPECT_NEAR(top(), 120.f, 0.01f) << "it begins where the finger was taken for a drag";
    Release();
    EXPECT_EQ(clicks, 0);
    Frame(10);
    EXPECT_GT(top(), 150.f) << "it goes on";
    Press({});
    const float stopped = top();
    Release();
    Frame(5);
    EXPECT_EQ(top(), stopped) << "a touch stops it";
    EXPECT_EQ(clicks, 0) << "and taps nothing that passes by";
    Tap({});
    EXPECT_EQ(clicks, 1);

    Drag({0.f, 150.f}, {0.f, -400.f}, 20);
    EXPECT_LT(top(), 0.f);
    EXPECT_GT(top(), -200.f) << "the end pulls against the finger";
    Release();
    Frame(90);
    EXPECT_NEAR(top(), 0.f, 0.1f);
}

TEST_F(UiTouchTest, PagesTurnOneByOne)
{
    Object& view = Element(*canvas, "view", {}, {400.f, 400.f});
    auto& pages = view.Add<PageScroller>();
    Object& strip = Element(view, "strip", {}, {1200.f, 400.f});
    strip.Add<RowLayout>();
    pages.m_Content = &strip;
    int clicks = 0;
    for (int i = 0; i < 3; ++i) {
        auto& button = Element(strip, "page", {}, {400.f, 400.f}).Add<Button>();
        button.m_Clicked.Add(&button, [&clicks] { ++clicks; });
    }
    std::vector<int> heard;
    pages.m_PageChanged.Add(&pages, [&](int page) { heard.push_back(page); });
    const auto middleOf = [&](int page) { return strip.Child(page)->Position().x; };
    pages.SetPage(1, true);
    EXPECT_NEAR(middleOf(1), 0.f, 0.001f);
    Drag({100.f, 0.f}, {0.f, 0.f}, 4); // a short flick to the left
    Release();
    Tap({}); // while it turns
    Frame(60);
    EXPECT_NEAR(middleOf(2), 0.f, 0.01f);
    EXPECT_EQ(clicks, 0);
    Drag({0.f, 0.f}, {-150.f, 0.f}, 4); // nothing lies beyond
    Release();
    Frame(60);
    EXPECT_NEAR(middleOf(2), 0.f, 0.01f);
    EXPECT_EQ(heard, (std::vector<int>{1, 2}));
}

TEST_F(UiTouchTest, OneOfAGroupIsOn)
{
    auto& group = canvas->Add<ToggleGroup>();
    std::vector<Toggle*> toggles;
    std::string heard;
    for (int i = 0; i < 3; ++i) {
        auto& toggle =
            Element(*canvas, "toggle", {static_cast<float>(i) * 100.f, 0.f}, {90.f, 90.f}).Add<Toggle>();
        toggle.m_Group = &group;
        toggle.m_Changed.Add(&toggle,
                             [&heard, i](bool on) { heard += std::to_string(i) + (on ? "+" : "-"); });
        toggles.push_back(&toggle);
    }
    toggles[0]->Set(true);
    Tap({100.f, 0.f});
    Tap({100.f, 0.f}); // one stays on
    EXPECT_EQ(heard, "0+0-1+");
    EXPECT_TRUE(toggles[1]->IsOn());
}

TEST_F(UiTouchTest, AFieldTakesWhatIsTyped)
{
    Object& object = Element(*canvas, "field", {}, {200.f, 40.f});
    auto& field = object.Add<InputField>();
    field.m_Limit = 4;
    Input::TypeText("x");
    Frame();
    EXPECT_EQ(field.Value(), "");
    Tap({});
    EXPECT_EQ(InputField::Focused(), &field);
    Input::TypeText("战\u200b机ae\u0301"); // some keyboards send the accent apart
    Frame();
    Input::TypeText("c");
    Frame();
    EXPECT_EQ(field.Value(), "战机aé");
    for (int i = 0; i < 3; ++i) {
        Input::PressKey(Key::Backspace);
        Frame();
        Input::ReleaseKey(Key::Backspace);
        Frame();
    }
    EXPECT_EQ(field.Value(), "战");
    std::string submitted;
    field.m_Submitted.Add(&field, [&](const std::string& text) { submitted = text; });
    Input::PressKey(Key::Return);
    Frame();
    EXPECT_EQ(submitted, "战");
    EXPECT_EQ(InputField::Focused(), nullptr);
    Tap({});
    Tap({0.f, 500.f});
    EXPECT_EQ(InputField::Focused(), nullptr) << "a tap elsewhere ends it";
}
