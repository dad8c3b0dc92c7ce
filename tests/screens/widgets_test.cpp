// The popups that every screen uses: the message box, settings, hints, the spotlight and lists, over the real menu.
#include "../RunningGame.h"

#include "config/LanguageId.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/Touch.h"
#include "engine/ui/Widgets.h"
#include "framework/widgets/PopupItemInfos.h"
#include "framework/widgets/PopupMessage.h"
#include "screens/menu/PopupRateGame.h"
#include "screens/menu/common/PopupSettings.h"
#include "screens/menu/common/PopupTutorial.h"
#include "screens/menu/common/PopupTutorialCursor.h"
#include "screens/menu/common/UIScrollContent.h"

namespace {
struct WidgetsTest : RunningGame
{
    WidgetsTest()
    {
        LearnMenu();
        Game().GetGameData().LoadGameText(LANGUAGE_ID::EN);
        Go("MainMenu");
        Run(0.1f);
    }

    void Tap(Vector2 inView)
    {
        Input::MovePointer(inView);
        Input::PressPointer();
        host->RunFrame();
        Input::ReleasePointer();
        host->RunFrame();
    }
    void Tap(const std::string& path)
    {
        const Widget widget = Widgets::Find(path);
        ASSERT_TRUE(widget.shown) << path;
        Tap(widget.middle);
    }
    static std::string TextOf(const std::string& path)
    {
        const Object* object = Widgets::Find(path).object;
        return object ? Widgets::TextOf(*object) : "nothing is called " + path;
    }
    template <class T>
    static T& Get(UIID id)
    {
        return *Screens().GetScreen<T>(id);
    }
};

TEST_F(WidgetsTest, AMessagesAnswerRunsOnceAndMayAskOn)
{
    auto& message = Get<PopupMessage>(UIID::MESSAGE);
    int asked = 0, closed = 0;
    message.SetupOKState("First", "...", [&closed] { ++closed; });
    message.Setup2ButtonState("Sure?", "...", "No", "Yes", {}, [&] {
        ++asked;
        message.SetupOKState("Done", "...", [&closed] { ++closed; });
        Screens().ShowUIPopup(&message, false);
    });
    Screens().ShowUIPopup(&message, false);
    Run(0.5f);
    Tap("PopupMessage/Content/Buttons/Right");
    Tap("PopupMessage/Content/Buttons/Right");
    Run(0.5f);
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(closed, 0);
    EXPECT_EQ(TextOf("PopupMessage/Content/Plate/Title"), "Done");
    EXPECT_FALSE(Widgets::Find("PopupMessage/Content/Buttons/Right").shown);

    PressBack();
    Run(0.5f);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(Widgets::Find("PopupMessage").shown);
}

TEST_F(WidgetsTest, AMessageThatAnotherPopupCoversStillWaitsForItsAnswer)
{
    auto& message = Get<PopupMessage>(UIID::MESSAGE);
    int closed = 0;
    message.SetupOKState("News", "...", [&closed] { ++closed; });
    Screens().ShowUIPopup(&message, false);
    Run(0.5f);
    Screens().ShowUIPopup(&Get<PopupSettings>(UIID::SETTING), true);
    Run(0.5f);
    EXPECT_EQ(closed, 0);
    PressBack();
    Run(0.5f);
    Tap("PopupMessage/Content/Buttons/Left");
    Run(0.5f);
    EXPECT_EQ(closed, 1);
}

// The upgrade popup leaves the switch to the shop to the menu's tabs; whoever asks next doesn't.
TEST_F(WidgetsTest, TheWayToTheShopBelongsToWhoAskedForIt)
{
    int switches = 0;
    EventManager::StartListening("SwitchUpgradeToIAPGold", [&switches] { ++switches; });
    auto& asking = NewObject("Upgrade", Screens().GetMainCanvas()).Add<UICanvas>();
    asking.m_ID = UIID::UPGRADE;
    auto& message = Get<PopupMessage>(UIID::MESSAGE);
    message.SetUICanvas(&asking, nullptr);
    for (int time = 0; time < 2; ++time) {
        Screens().ShowAskOpenGoldShop();
        Run(0.5f);
        Tap("PopupMessage/Content/Buttons/Right");
        Run(0.5f);
    }
    EXPECT_EQ(switches, 1);
}

TEST_F(WidgetsTest, SettingsAreKept)
{
    auto& settings = Get<PopupSettings>(UIID::SETTING);
    settings.Setup();
    settings.Setup(); // twice wired would be twice switched
    Screens().ShowUIPopup(&settings, true);
    Run(0.5f);
    for (const char* name : {"Sound", "Music", "Vibrate"}) {
        Tap("Button" + std::string(name));
        Run(0.2f);
        EXPECT_EQ(Preferences::GetInt(name), -1) << name;
    }
    const int before = Profile().GetSelectedControlMode();
    Tap(before == 1 ? "ButtonTouchMode" : "ButtonDragMode");
    Run(0.2f);
    Tap(before == 1 ? "ButtonTouchMode" : "ButtonDragMode"); // chosen already
    Run(0.2f);
    EXPECT_EQ(Profile().GetSelectedControlMode(), 1 - before);
}

TEST_F(WidgetsTest, APopupComesAnewWhenAMessageOverItCloses)
{
    auto& popup = Get<PopupSettings>(UIID::SETTING);
    const auto askOverIt = [&] {
        Run(0.6f);
        Screens().ShowAskOpenGemShop();
        Run(0.5f);
        PressBack();
        EXPECT_LT(popup.GetObject().Get<CanvasGroup>()->m_Alpha, 1.f);
        Run(0.5f);
        EXPECT_EQ(popup.GetObject().Get<CanvasGroup>()->m_Alpha, 1.f);
    };
    Screens().ShowUIPopup(&popup, true);
    askOverIt();

    // It may have slid in, as the menu's tabs do.
    auto& before = Get<PopupItemInfos>(UIID::ITEM_INFOS);
    Screens().ShowUIPopup(&before, true);
    Run(0.5f);
    Screens().SwitchPopup(&popup, &before, true);
    Screens().AddOpenedCanvas(&popup);
    askOverIt();
}

TEST_F(WidgetsTest, TheLanguageListChangesAllTextsAndClosesBesideIt)
{
    auto& settings = Get<PopupSettings>(UIID::SETTING);
    settings.Setup();
    Screens().ShowUIPopup(&settings, true);
    const auto open = [this] {
        Run(0.5f);
        Tap("Language/Arrow");
        Run(0.3f);
        return Widgets::Find("DropdownList").shown;
    };
    ASSERT_TRUE(open());
    Tap(Vector2{0.5f, 0.02f});
    EXPECT_FALSE(Widgets::Find("DropdownList").shown);
    ASSERT_TRUE(open());
    Object& languages = *Widgets::Find("DropdownList").object;
    ASSERT_EQ(languages.ChildCount(), std::ssize(Game().GetGameData().GetLanguageInfos()));
    const auto choose = [&](int i) {
        const Vector3 place = languages.Child(i)->Position();
        const Rect view = Camera::View();
        Tap(Vector2{(place.x - view.x) / view.width, (place.y - view.y) / view.height});
    };
    choose(0); // English already
    EXPECT_FALSE(Widgets::Find("DropdownList").shown);
    EXPECT_EQ(TextOf("PopupSettings/Content/Plate/Title"), "Settings");
    ASSERT_TRUE(open());
    choose(1);
    EXPECT_EQ(TextOf("PopupSettings/Content/Plate/Title"), "设置");
    EXPECT_EQ(TextOf("selectedCurrent"), "简体中文");

    // Closed with the list open, nothing goes on catching taps.
    ASSERT_TRUE(open());
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(FindObject("Blocker"));
}

TEST_F(WidgetsTest, EachTimeThatSavingBeginsToFailHeIsTold)
{
    const std::string inTheWay = ProfileManager::GetPlayerCacheFile() + ".new";
    const auto save = [this] {
        ProfileManager::Instance->SaveUserData(false);
        Files::FinishWrites();
        Run(0.1f);
        return FindObject("Toast") != nullptr;
    };
    for (int time = 0; time < 2; ++time) {
        Files::FinishWrites(); // one may be on its way there
        std::filesystem::create_directories(inTheWay);
        EXPECT_TRUE(save()) << time;
        Run(3.f);
        EXPECT_FALSE(save()) << "once is enough";
        std::filesystem::remove(inTheWay);
        EXPECT_FALSE(save());
    }
}

TEST_F(WidgetsTest, AnExchangeCodePaysOnlyWhatItNames)
{
    const PlayerProfile& profile = Profile();
    const int gold = profile.GetGold(), gems = profile.GetGem();
    const auto take = [](const char* award) { PopupSettings::TakeAward(DataNode::Parse(award, "award")); };
    take(R"({"GOLD": 500, "GEM": "20"})");
    EXPECT_EQ(TextOf("Toast"), "You received: 500 Gold, 20 Gems");
    for (const char* nothing : {"{}", R"({"GOLD": false, "GEM": ""})", R"({"GOLD": -7, "GEM": 99999999999})"})
        take(nothing);
    EXPECT_EQ(profile.GetGold(), gold + 500);
    EXPECT_EQ(profile.GetGem(), gems + 20);
}

TEST_F(WidgetsTest, AHintIsCompletedByOneTapAndClosedByTheNextOrByTime)
{
    int ends = 0;
    EventManager::StartListening("IsCloseTut", [&ends] { ++ends; });
    auto& hint = Get<PopupTutorial>(UIID::Tutorial);
    const auto show = [&](const std::string& text) {
        Screens().ShowUIPopup(&hint, false);
        hint.SetPos(3);
        hint.Show(text);
        Run(0.6f);
    };
    const Text& words = *FindObject("MainCanvas")->Find("PopupTutorial/Bubble/Words")->Get<Text>();
    show(std::string(200, 'x'));
    EXPECT_GT(words.m_ShownLetters, 5);
    EXPECT_LT(words.m_ShownLetters, 30);
    Tap(Vector2{0.5f, 0.9f});
    EXPECT_LT(words.m_ShownLetters, 0); // all
    Run(1.9f);
    EXPECT_EQ(ends, 0);
    Run(0.2f);
    EXPECT_EQ(ends, 1);

    show("Short");
    PressBack();
    PressBack();
    PressBack();
    Run(3.f);
    EXPECT_EQ(ends, 2);

    Game().GetGameData().LoadGameText(LANGUAGE_ID::CNS);
    show("一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十");
    EXPECT_EQ(words.m_Text, "一二三四五六七八九十一二\n三四五六七八九十一二三四\n五六七八九十");
}

TEST_F(WidgetsTest, TheSpotlightLeavesOnlyItsTargetToTheFinger)
{
    host->SetScreenSize({1080.f, 2340.f});
    Object& target = NewObject("Target", Screens().GetMainCanvas());
    target.MakeLayout().SetSize({200.f, 100.f});
    auto& light = Get<PopupTutorialCursor>(UIID::TUTORIAL_CURSOR);
    int taps = 0;
    light.CloseCallback = [&taps] { ++taps; };
    light.SetTarget(&target);
    Screens().ShowUIPopup(&light, false);
    Run(0.3f);
    const auto mask = [&](const char* name) {
        const Object& object = *light.GetObject().Child(name);
        const Vector3 at = object.LocalPosition();
        return Rect{at.x, at.y, object.GetLayout()->Width(), object.GetLayout()->Height()};
    };
    EXPECT_EQ(mask("MaskTop"), (Rect{0.f, 755.f, 1680.f, 1410.f}));
    EXPECT_EQ(mask("MaskBottom"), (Rect{0.f, -755.f, 1680.f, 1410.f}));
    EXPECT_EQ(mask("MaskRight"), (Rect{470.f, 0.f, 740.f, 100.f}));
    EXPECT_EQ(mask("MaskLeft"), (Rect{-470.f, 0.f, 740.f, 100.f}));

    // It grows and moves to where a corner of the screen was.
    target.SetLocalScale(2.f);
    target.SetLocalPosition({300.f, 900.f, 0.f});
    Run(0.1f);
    for (const Vector2 beside :
         {Vector2{0.5f, 0.5f}, {0.01f, 0.01f}, {0.99f, 0.99f}, {0.01f, 0.99f}, {0.57f, 0.88f}})
        Tap(beside);
    EXPECT_EQ(taps, 0);
    const Vector2 corner{0.5f + 490.f / 1080.f, 0.5f + 990.f / 2340.f}; // just inside
    Tap(corner);
    Tap(corner);
    EXPECT_EQ(taps, 1);
}

TEST_F(WidgetsTest, ItemsTellTheirChancesOrWhatTheyDo)
{
    std::vector<ItemInfo> items{ItemInfo(Item::GOLD), ItemInfo(Item::BOOSTER_MAGNET)};
    items[0].amount = 50;
    items[1].amount = 1;
    ChanceTable<int> chances;
    for (int weight : {15, 40, 5})
        chances.AddItem(weight, weight);
    auto& infos = Get<PopupItemInfos>(UIID::ITEM_INFOS);
    const std::vector<SpriteRef> pictures(3);
    infos.Setup(PopupItemInfos::TYPE::INFO, pictures, nullptr, items);
    infos.Setup(PopupItemInfos::TYPE::RATE, pictures, &chances, items);
    const Object& lines = *infos.GetObject().Find("Content/ScroolRect/Rows");
    std::string told;
    for (Object* line : lines.Children())
        for (const char* label : {"LabelTitle", "LabelRate", "LabelDesc"})
            told += line->Child(label)->Get<Text>()->m_Text + "|";
    EXPECT_EQ(told, "Gold x50|25.00%|You may win Gold x50|"
                    "Magnet|66.67%|Gold and power-ups fly to you from anywhere.|"
                    "Surprise|8.33%||");
}

TEST_F(WidgetsTest, ALongListPlacesItsEntriesAndHidesThoseOffTheScreen)
{
    Templates::Add(
        DataNode::Parse(R"({"Name": "LongList", "Rect": {"Size": [600, 100], "Pivot": [0.5, 1]}, "Children": [
        {"Name": "0", "Rect": {}}, {"Name": "Offer", "Rect": {"At": [7, 7]}}, {"Name": "1", "Rect": {}}, {"Name": "2", "Rect": {}},
        {"Name": "3", "Rect": {}}, {"Name": "4", "Rect": {}}],
        "UIScrollContent": {"ContentHeight": 200, "StartPosY": 40, "SkipHeight": [300, 500]}})",
                        "test"));
    Object& list = *Instantiate("LongList", {.parent = Screens().GetMainCanvas()});
    list.Get<UIScrollContent>()->AddIgnoreList(list.Child("Offer"));
    Run(0.1f);
    const float places[] = {-140.f, -440.f, -940.f, -1140.f, -1340.f};
    for (int i = 0; i < 5; ++i) {
        const Object& entry = *list.Child(std::to_string(i));
        EXPECT_FLOAT_EQ(entry.LocalPosition().y, places[i]) << i;
        EXPECT_EQ(entry.IsActive(), places[i] > -960.f) << i;
    }
    EXPECT_FLOAT_EQ(list.GetLayout()->Height(), 200.f + 1200.f + 20.f);
    EXPECT_TRUE(list.Child("Offer")->IsActive());
}

TEST_F(WidgetsTest, ARatingIsRememberedAndItsCallbackRunsOnce)
{
    struct Case
    {
        void (PopupRateGame::*answer)();
        int remembered;
        bool staysOpen;
    };
    for (const Case& given :
         {Case{&PopupRateGame::OnRate, 1, true}, Case{&PopupRateGame::OnNo, 2, false},
          Case{&PopupRateGame::OnLater, 0, false}, Case{&PopupRateGame::OnBack, 0, false}}) {
        Preferences::SetInt("Rate_Game", 0);
        auto& rate = Get<PopupRateGame>(UIID::RateGame_Deprecated);
        int answers = 0;
        rate.SetCallback([&answers] { ++answers; });
        Screens().ShowUIPopup(&rate, false);
        Run(0.4f);
        (rate.*given.answer)();
        (rate.*given.answer)();
        Run(0.4f);
        EXPECT_EQ(answers, 1);
        EXPECT_EQ(Preferences::GetInt("Rate_Game"), given.remembered);
        EXPECT_EQ(rate.GetObject().IsActiveInScene(), given.staysOpen);
    }
}
} // namespace
