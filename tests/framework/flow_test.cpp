// The way through the game: scenes change by one road, popups lie on one stack, and the back key knows where it is. The
// real game runs here without a window, from its first scene on.
#include "../RunningGame.h"
#include "../engine/Page.h"

#include "config/ItemInfo.h"
#include "config/LanguageId.h"
#include "config/PVPModeConfig.h"
#include "engine/app/Http.h"
#include "engine/scene/World.h"

namespace {
class TestPopup : public UICanvas
{
public:
    void OnCreate() override { Init(false); }
};

struct FlowTest : RunningGame
{
    FlowTest() { Go("MainMenu"); }

    static TestPopup& NewPopup(UIID id)
    {
        Object& object = NewObject("Popup", Screens().GetMainCanvas());
        object.MakeLayout();
        object.SetActive(false);
        auto& popup = object.Add<TestPopup>();
        popup.m_ID = id;
        object.SetActive(true);
        return popup;
    }
    static bool IsShown(const UICanvas& screen) { return screen.GetObject().IsActiveInScene(); }
};

TEST_F(FlowTest, BackClosesOnePopupAfterTheOther)
{
    std::string heard;
    EventManager::StartListening("PopupOpen", [&heard] { heard += "open "; });
    EventManager::StartListening("PopupClose", [&heard] { heard += "close "; });
    TestPopup &shop = NewPopup(UIID::SHOP), &cards = NewPopup(UIID::CARD);
    Screens().ShowUIPopup(&shop, true);
    Screens().ShowUIPopup(&cards, true);
    EXPECT_FALSE(IsShown(shop));
    EXPECT_TRUE(IsShown(cards));
    EXPECT_EQ(heard, "open close open ");

    heard.clear();
    PressBack();
    EXPECT_TRUE(IsShown(shop));
    EXPECT_FALSE(IsShown(cards));
    EXPECT_EQ(heard, "close open close ");

    PressBack();
    EXPECT_FALSE(IsShown(shop));
    EXPECT_EQ(Screens().GetCurrentPopup(), nullptr);
    EXPECT_FALSE(FindObject("ExitDialog"));
    PressBack();
    EXPECT_TRUE(FindObject("ExitDialog"));
}

TEST_F(FlowTest, TheBackKeyCanBeHeldAndPassesSomePopupsBy)
{
    TestPopup &popup = NewPopup(UIID::SHOP), &holder = NewPopup(UIID::CARD), &other = NewPopup(UIID::SPIN);
    Screens().ShowUIPopup(&popup, false);
    Screens().HoldBackkey(&holder, true);
    Screens().HoldBackkey(&other, true);
    Screens().HoldBackkey(&other, false);
    PressBack();
    EXPECT_TRUE(IsShown(popup));

    holder.GetObject().Destroy();
    popup.IsAvoidBackKey = true;
    PressBack();
    EXPECT_TRUE(IsShown(popup));
    EXPECT_TRUE(FindObject("ExitDialog"));
    PressBack(); // the dialog has the key for itself
    RunUntil([] { return !FindObject("ExitDialog"); });
    EXPECT_TRUE(IsShown(popup));

    popup.IsAvoidBackKey = false;
    PressBack();
    EXPECT_FALSE(IsShown(popup));
}

TEST_F(FlowTest, APopupClosesOnceForEachOpening)
{
    int closed = 0;
    TestPopup& popup = NewPopup(UIID::SHOP);
    popup.CloseCallback = [&closed] { ++closed; };
    for (int opening = 1; opening <= 2; ++opening) {
        Screens().ShowUIPopup(&popup, true);
        popup.OnClose();
        popup.OnClose();
        EXPECT_EQ(closed, opening);
    }
}

TEST_F(FlowTest, AScreenIsMadeOnceAndAgainInTheNextScene)
{
    UICanvas* message = Screens().GetUICanvasByID(UIID::MESSAGE);
    ASSERT_TRUE(message);
    EXPECT_FALSE(IsShown(*message));
    EXPECT_EQ(Screens().GetUICanvasByID(UIID::MESSAGE), message);

    // The old one goes later than its successor comes.
    TestPopup& successor = NewPopup(UIID::MESSAGE);
    message->GetObject().Destroy();
    RunFrames(1);
    EXPECT_EQ(Screens().GetUICanvasByID(UIID::MESSAGE), &successor);

    Go("Level_Scene");
    UICanvas* another = Screens().GetUICanvasByID(UIID::MESSAGE);
    ASSERT_TRUE(another);
    EXPECT_EQ(another->GetObject().Parent(), FindObject("MainCanvas"));
}

TEST_F(FlowTest, OneSceneChangeAtATimeBehindTheLoadingScreen)
{
    GameManager& game = Game();
    std::string order;
    EventManager::StartListening("StopFire", [&order] { order += "stop fire, "; });
    TestPopup& popup = NewPopup(UIID::SHOP);
    Screens().ShowUIPopup(&popup, true);
    game.SlowDown();

    game.ChangeScene("Level_Scene", [&] {
        order += "callback in " + game.GetScenename();
        EXPECT_FALSE(IsShown(*Screens().GetUICanvasByID(UIID::LOADING)));
    });
    game.ChangeScene("EndlessMode", [&order] { order += "never"; });
    EXPECT_TRUE(IsShown(*Screens().GetUICanvasByID(UIID::LOADING)));
    PressBack(); // there is no way back, and no question whether to leave
    EXPECT_TRUE(IsShown(*Screens().GetUICanvasByID(UIID::LOADING)));
    EXPECT_FALSE(FindObject("ExitDialog"));
    RunFrames(50);
    EXPECT_EQ(Scenes::Active(), "MainMenu");

    RunUntil([&] { return !game.IsChangingScene() && game.GetScenename() == "Level_Scene"; });
    RunFrames(120);
    EXPECT_EQ(order, "stop fire, callback in Level_Scene");
    EXPECT_EQ(Screens().GetCurrentPopup(), nullptr);
    game.SetPauseGame(true);
    Go("MainMenu");
    EXPECT_FALSE(game.IsPauseGame());
}

TEST_F(FlowTest, AnUnknownLanguageIsThePhonesOwn)
{
    GameManager& game = Game();
    Preferences::Delete("key_language");
    const LANGUAGE_ID spoken = game.GetCurrentLanguage();
    Preferences::SetInt("key_language", -1);
    EXPECT_EQ(game.GetCurrentLanguage(), spoken);

    int updates = 0;
    EventManager::StartListening("UpdateText", [&updates] { ++updates; });
    game.GetGameData().LoadGameText(LANGUAGE_ID::CNS);
    EXPECT_EQ(game.GetCurrentLanguage(), LANGUAGE_ID::CNS);
    EXPECT_EQ(updates, 1);
}

TEST_F(FlowTest, ThePhonesClockMayComeRightUntilTheNetworkHasToldTheDate)
{
    const auto yearUnder = [this](int phonesYear) {
        Clock::Set({phonesYear, 7, 4});
        RunFrames(1);
        return Game().dCurrent.Year();
    };
    Http::Stop(); // the title has asked already, and may have had its answer
    Http::SetOffline(true);
    Game().LoadTimeCurrent();
    RunFrames(3);
    Http::SetOffline(false);
    EXPECT_EQ(yearUnder(2130), 2130) << "it has come right";
    EXPECT_EQ(yearUnder(1970), 2130) << "days that he buys now would end before they begin";

    const Page page("HTTP/1.1 200 OK\r\nDate: Fri, 04 Jul 2031 05:06:07 GMT\r\nContent-Length: 0\r\n\r\n");
    Fields settings;
    Game().Describe(settings);
    *settings.Find<std::string>("DateAddress") = page.Address();
    Game().LoadTimeCurrent();
    for (int wait = 0; wait < 5000 && Game().dCurrent.Year() != 2031; ++wait) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        RunFrames(1);
    }
    EXPECT_EQ(yearUnder(2130), 2031) << "the network knows better";
    Clock::Release();
}

TEST_F(FlowTest, RemoteValuesBecomeStakes)
{
    const auto& stakes = Game().GetPvPModeConfigs();
    ASSERT_EQ(stakes.size(), 5u);
    EXPECT_EQ(stakes[0].bettingMode, BettingMode::GOLD);
    EXPECT_EQ(stakes[3].bettingMode, BettingMode::DIAMOND);
    EXPECT_EQ(stakes[3].bettingAmount, 100);
    EXPECT_EQ(stakes[4].ranges, (std::vector<std::string>{"20000", " 40000"}));
    EXPECT_FALSE(PVPModeConfig("2,500").isActive);
}

TEST_F(FlowTest, EveryGoodAndPartHasItsPicture)
{
    GameManager& game = Game();
    for (int item = 0; item < static_cast<int>(Item::ITEMS); ++item)
        EXPECT_TRUE(game.GetItemSpriteByID(static_cast<Item>(item))) << NameOf(static_cast<Item>(item));
    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER})
        for (const int id : GameData::Instance->GetPartIDs(type))
            for (int rank = 1; rank <= 2; ++rank)
                for (int level = 1; level <= 5; ++level)
                    EXPECT_TRUE(game.GetUIDeviceSprite(id, rank, level, type))
                        << id << " " << rank << " " << level;
    EXPECT_FALSE(game.GetUIDeviceSprite(1, 1, 1, PartType::NONE));
}
} // namespace
