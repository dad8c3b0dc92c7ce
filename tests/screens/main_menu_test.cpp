// The main menu as a player meets it: what it has for him when he comes, and his lives.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Widgets.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/menu/PlayerAvatar.h"
#include "screens/menu/PopupAskLife.h"

namespace {
class SomeScreen : public UICanvas
{
public:
    void OnCreate() override { Init(false); }
};
REGISTER_COMPONENT(SomeScreen);

void Make(const std::string& screen, const std::string& id)
{
    Templates::Add(DataNode::Parse(
        R"({"Name": ")" + screen + R"(", "Rect": "Fill", "SomeScreen": {"Id": ")" + id + R"("}})", "test"));
}

struct MainMenuTest : RunningGame
{
    void GoHome()
    {
        RunningGame::GoHome();
        Run(1.5f); // words are typed
        menu = FindComponent<PanelMainMenu>();
        ASSERT_TRUE(menu);
    }
    // What the player is told about, as its text's number; 0 is nothing.
    static int Lesson()
    {
        if (!IsShown(UIID::Tutorial))
            return 0;
        const std::string told = Widgets::TextOf(Screens().GetUICanvasByID(UIID::Tutorial)->GetObject());
        for (const int text : {727, 131, 732, 733, 729})
            if (told == Game().GetGameTextByID(text))
                return text;
        return -1;
    }
    Ref<PanelMainMenu> menu;
};

TEST_F(MainMenuTest, EachVisitTeachesWhatIsNewAtMostOnce)
{
    const struct
    {
        int passed;
        std::vector<const char*> learnt;
        int expected;
    } kVisits[] = {
        {0, {}, 727},
        {1, {"Play"}, 0},
        {2, {}, 131},
        {3, {"Upgrade"}, 732},
        {3, {"Upgrade", "Shop"}, 0},
        {5, {"Upgrade", "Shop"}, 733},
        {5, {"Upgrade", "Shop", "Spin"}, 729},
        {5, {"Upgrade", "Shop", "Spin", "Pvp"}, 0},
    };
    Make("PopupUpgrade", "UPGRADE");
    Make("PopupRegisterName", "PVP_REGISTER_NAME");
    Profile().SetGetFreeOffer1();
    for (const auto& visit : kVisits) {
        for (const std::string lesson : {"Play", "Upgrade", "Shop", "Spin", "Pvp"})
            Preferences::SetInt("IsShowTutButton" + lesson,
                                std::count(visit.learnt.begin(), visit.learnt.end(), lesson));
        Profile().m_IndexLevelPass = visit.passed;
        GoHome();
        EXPECT_EQ(Lesson(), visit.expected)
            << visit.passed << " levels, " << visit.learnt.size() << " learnt";
    }
}

TEST_F(MainMenuTest, TheGiftComesFirstAndIsTakenOnce)
{
    GoHome();
    EXPECT_TRUE(IsShown(UIID::FREE_OFFER));
    EXPECT_EQ(Lesson(), 0);

    const int gold = Profile().GetGold();
    Profile().m_SuperPreBooster = {0, 0};
    Screens().GetCurrentPopup()->OnClose();
    menu->ClaimGift();
    menu->ClaimGift();
    EXPECT_EQ(Profile().GetGold(), gold + 20000);
    EXPECT_EQ(Profile().GetTotalSuperPreBooster(), (std::vector{3, 3})) << "shields and bombs";
    Run(3.f);
    EXPECT_EQ(Lesson(), 727);

    GoHome();
    EXPECT_FALSE(IsShown(UIID::FREE_OFFER));
}

struct LivesTest : MainMenuTest
{
    void AskForLives(int lives, int gold, int gems)
    {
        LearnMenu();
        Profile().m_Gold = gold;
        Profile().m_Diamond = gems;
        Profile().ConsumeLife(Profile().GetCurrentLife());
        Profile().AddLife(lives);
        GoHome();
        FindObject("Lives")->Find("More")->Get<Button>()->Click();
        Run(0.5f);
        if (IsShown(UIID::ASK_LIFE))
            popup = Screens().GetScreen<PopupAskLife>(UIID::ASK_LIFE);
    }
    Ref<PopupAskLife> popup;
};

TEST_F(LivesTest, FiveAreBoughtOnceHoweverOftenHeTaps)
{
    AskForLives(4, 11000, 100);
    ASSERT_TRUE(popup);
    popup->OnUseGold();
    popup->OnUseGold();
    popup->OnUseGem();
    EXPECT_EQ(Profile().GetGold(), 6000);
    EXPECT_EQ(Profile().GetGem(), 100);
    EXPECT_EQ(Profile().GetCurrentLife(), 9);
    ASSERT_TRUE(IsShown(UIID::MESSAGE));
    Screens().GetCurrentPopup()->OnBack();
    Run(1.f);
    EXPECT_EQ(Screens().GetCurrentPopup(), nullptr); // both are closed

    EXPECT_EQ(Saved()->GetGold(), 6000) << "what was paid is saved with the lives";

    Profile().ConsumeLife(9); // he flies on, and needs more
    FindObject("Lives")->Find("More")->Get<Button>()->Click();
    Run(0.5f);
    popup->OnUseGem();
    EXPECT_EQ(Profile().GetCurrentLife(), 5);
    EXPECT_EQ(Profile().GetGem(), 65);
}

TEST_F(LivesTest, WhoCantPayKeepsWhatHeHas)
{
    AskForLives(0, 4999, 34);
    ASSERT_TRUE(popup);
    for (void (PopupAskLife::*use)() : {&PopupAskLife::OnUseGold, &PopupAskLife::OnUseGem}) {
        ((*popup).*use)();
        EXPECT_TRUE(IsShown(UIID::MESSAGE));
        Run(0.5f);
        Screens().GetCurrentPopup()->OnBack();
        Run(0.5f);
        EXPECT_TRUE(IsShown(UIID::ASK_LIFE));
    }
    EXPECT_EQ(Profile().GetGold(), 4999);
    EXPECT_EQ(Profile().GetGem(), 34);
    EXPECT_EQ(Profile().GetCurrentLife(), 0);
}

TEST_F(LivesTest, WhoHasPlentyIsSoldNone)
{
    AskForLives(6, 11000, 100);
    EXPECT_FALSE(popup);

    AskForLives(4, 11000, 100);
    Profile().AddLife(10); // they came while the offer was open
    popup->OnUseGold();
    EXPECT_EQ(Profile().GetGold(), 11000);
    Run(1.f);
    EXPECT_FALSE(IsShown(UIID::ASK_LIFE));
}

TEST_F(MainMenuTest, ThePlayersPictureShowsAsSoonAsItIsThere)
{
    Object& object = NewObject("Avatar");
    auto& picture = object.Add<Picture>();
    auto& avatar = object.Add<PlayerAvatar>();
    Fields fields;
    avatar.Describe(fields);
    *fields.Find<Ref<Picture>>("Image") = &picture;
    const SpriteRef before = picture.m_Sprite = Sprites::Find("avatar_nobody");
    Run(0.2f);
    EXPECT_EQ(picture.m_Sprite, before);

    const std::string path = ProfileManager::GetMyAvatarFilePath();
    Files::Write(path, "no picture");
    Run(0.2f);
    EXPECT_EQ(picture.m_Sprite, before);
    Files::Write(path, *Files::Read(Files::Asset("sprites/worlds/stars_1.png")));
    EventManager::TriggerEvent("MyAvatarLoaded");
    Run(0.1f);
    ASSERT_TRUE(picture.m_Sprite);
    EXPECT_EQ(picture.m_Sprite->size.x, 540.f);
}
} // namespace
