// The main menu's tabs and their way to the shops. The popups that they open are small stand-ins here: they write down what
// they are asked for.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Picture.h"
#include "framework/widgets/PopupMessage.h"
#include "screens/menu/ScreenButton.h"
#include "screens/menu/UIMainControlButton.h"

namespace {
class TabPopup : public UICanvas
{
public:
    void Setup(int page) { s_Asked += "setup " + std::to_string(page) + " "; }
    void OpenTabItem() { s_Asked += "items "; }
    void OpenTabGold() { s_Asked += "gold "; }
    void OpenTabPack() { s_Asked += "packs "; }
    void OpenTabGem() { s_Asked += "gems "; }
    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override
    {
        UICanvas::Describe(fields);
        fields.Operation<&TabPopup::Setup>("Setup", this);
        fields.Operation<&TabPopup::OpenTabItem>("OpenTabItem", this);
        fields.Operation<&TabPopup::OpenTabGold>("OpenTabGold", this);
        fields.Operation<&TabPopup::OpenTabPack>("OpenTabPack", this);
        fields.Operation<&TabPopup::OpenTabGem>("OpenTabGem", this);
    }
    static inline std::string s_Asked;
};
REGISTER_COMPONENT(TabPopup);

struct TabsTest : RunningGame
{
    static void Make(std::initializer_list<const char*> screens)
    {
        for (const UIIDRow& row : kScreens)
            if (std::find(screens.begin(), screens.end(), row.name) != screens.end())
                Templates::Add(DataNode::Parse(
                    R"({"Name": ")" + std::string(row.templateName) +
                        R"(", "Rect": "Fill", "CanvasGroup": {}, "Animator": {"Controller": "Popup"},
                                                       "TabPopup": {"Id": ")" +
                        std::string(row.name) + R"("}})",
                    "test"));
    }
    // The popups of all tabs, and another one.
    static void MakeAll()
    {
        Make({"CARD", "BOX", "VIP_RANK", "SHOP", "UPGRADE", "DAILY_QUEST", "InApp", "SPIN"});
    }
    void GoHome()
    {
        LearnMenu();
        RunningGame::GoHome();
        bar = FindComponent<UIMainControlButton>();
        TabPopup::s_Asked.clear();
    }
    void Tap(Ref<ScreenButton> tab)
    {
        tab->Click();
        RunFrames(50);
    }
    void PressBack()
    {
        RunningGame::PressBack();
        RunFrames(20);
    }
    // The names of the popups that are in sight.
    static std::string Shown()
    {
        std::string shown;
        for (const UIIDRow& row : kScreens)
            for (Object* child : Screens().GetMainCanvas()->Children())
                if (auto* popup = child->Get<TabPopup>();
                    popup && popup->m_ID == row.id && child->IsActive() &&
                    std::abs(child->GetLayout()->LocalPosition().x) < 1.f)
                    shown += (shown.empty() ? "" : " ") + std::string(row.name);
        return shown;
    }
    std::string Marked() const
    {
        std::string marked;
        for (const Ref<ScreenButton>& tab :
             {bar->_btCard, bar->_btnBox, bar->_btnVip, bar->_btnShop, bar->_btUpgradeSkill, bar->_btUpgrade,
              bar->_btDailyQuest, bar->_btInApp})
            if (tab->GetObject().Get<Picture>()->m_Sprite == Sprites::Find("menu_tab_on"))
                marked += tab->GetObject().Name();
        return marked;
    }

    Ref<UIMainControlButton> bar;
};

TEST_F(TabsTest, OnePopupSlidesOutAsTheNextSlidesIn)
{
    MakeAll();
    GoHome();
    struct
    {
        Ref<ScreenButton> tab;
        float comesFrom; // -1 left, 1 right, 0 it is just there
        std::string shown, marked, asked;
    } steps[] = {
        {bar->_btCard, 0.f, "CARD", "btCard", "setup 0 "},
        {bar->_btDailyQuest, 1.f, "DAILY_QUEST", "btDailyQuest", "setup 1 "},
        {bar->_btnBox, -1.f, "BOX", "btnBox", "setup 0 "},
        {bar->_btnBox, 0.f, "BOX", "btnBox", ""},
        {bar->_btUpgradeSkill, 1.f, "UPGRADE", "btUpgradeSkill", "setup 1 "},
        {bar->_btUpgrade, 0.f, "UPGRADE", "btUpgrade", "setup 1 "}, // the same popup stays
        {bar->_btInApp, 1.f, "InApp", "btInApp", "setup 0 "},
        {bar->_btnShop, -1.f, "SHOP", "btnShop", "setup 0 "},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(step.tab->GetObject().Name());
        TabPopup::s_Asked.clear();
        step.tab->Click();
        RunFrames(10);
        const float x = Screens().GetCurrentPopup()->GetObject().GetLayout()->LocalPosition().x;
        EXPECT_EQ((x > 1.f) - (x < -1.f), step.comesFrom);
        RunFrames(40);
        EXPECT_EQ(Shown(), step.shown);
        EXPECT_EQ(Marked(), step.marked);
        EXPECT_EQ(TabPopup::s_Asked, step.asked);
    }

    PressBack();
    EXPECT_EQ(Shown() + Marked(), "");
    EXPECT_EQ(Screens().GetCurrentPopup(), nullptr);
    TabPopup::s_Asked.clear();
    Tap(bar->_btnShop);
    EXPECT_EQ(TabPopup::s_Asked, "setup 0 items ");
}

TEST_F(TabsTest, ASecondTapHasToWait)
{
    MakeAll();
    GoHome();
    bar->_btCard->Click();
    RunFrames(18);
    bar->_btnBox->Click();
    RunFrames(24);
    EXPECT_EQ(Marked(), "btCard");
    bar->_btnBox->Click();
    RunFrames(50);
    EXPECT_EQ(Shown(), "BOX");
}

TEST_F(TabsTest, AfterTheShopThePlayerIsBackWhereHeWas)
{
    MakeAll();
    GoHome();
    Tap(bar->_btCard);
    auto* message = Screens().GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetUICanvas(Screens().GetUICanvasByID(UIID::CARD), nullptr);
    message->SetupStateErrorMoney();
    Screens().ShowUIPopup(message, false);
    RunFrames(30);
    message->OnRight();
    RunFrames(50);
    EXPECT_EQ(Shown() + Marked(), "SHOP");
    PressBack();
    EXPECT_EQ(Shown() + " " + Marked(), "CARD btCard");
    PressBack();
    EXPECT_EQ(Shown() + Marked(), "");

    // That was for once.
    Tap(bar->_btnShop);
    PressBack();
    EXPECT_EQ(Shown() + Marked(), "");
    Screens().ShowUIPopup(UIID::SHOP, false);
    PressBack();
    EXPECT_EQ(Shown() + Marked(), "");

    // Closed before the cards were out of sight.
    Tap(bar->_btCard);
    EventManager::TriggerEvent("SwitchCardToIAPGem");
    RunFrames(10);
    Screens().GetUICanvasByID(UIID::InApp)->OnClose();
    RunFrames(60);
    EXPECT_EQ(Shown() + " " + Marked(), "CARD btCard");
}

TEST_F(TabsTest, TheCountersLeadToTheShops)
{
    MakeAll();
    GoHome();
    const struct
    {
        Ref<ScreenButton> tab; // where he is
        EventName event;
        std::string shop, afterwards;
    } ways[] = {
        {{}, "OpenIAPGold", "SHOP", ""},
        {{}, "OpenIAPGem", "InApp", ""},
        {bar->_btCard, "OpenIAPGold", "SHOP", "CARD"},
        {bar->_btUpgrade, "OpenIAPGem", "InApp", "UPGRADE"},
        {bar->_btDailyQuest, "OpenIAPGold", "SHOP", "DAILY_QUEST"},
        {bar->_btnShop, "OpenIAPGold", "SHOP", ""},
        {bar->_btnShop, "OpenIAPGem", "InApp", "SHOP"},
        {bar->_btnBox, "OpenIAPGold", "SHOP", "BOX"},
    };
    for (const auto& way : ways) {
        SCOPED_TRACE(std::string(way.event.Text()) + (way.tab ? " from " + way.tab->GetObject().Name() : ""));
        if (way.tab)
            Tap(way.tab);
        EventManager::TriggerEvent(way.event);
        RunFrames(50);
        EXPECT_EQ(Shown(), way.shop);
        PressBack();
        EXPECT_EQ(Shown(), way.afterwards);
        if (!way.afterwards.empty())
            PressBack();
        EXPECT_EQ(Shown() + Marked(), "");
    }

    Screens().ShowUIPopup(UIID::SPIN, false);
    FindObject("MenuHeader")->Find("Gold/More")->Get<Button>()->Click();
    RunFrames(50);
    EXPECT_EQ(Shown(), "SHOP");
    PressBack();
    EXPECT_EQ(Shown(), "SPIN");
}

TEST_F(TabsTest, AMatchHasTheTabsForTheUpgradesAfterIt)
{
    MakeAll();
    Go("Level_Scene");
    RunFrames(5);
    Object* tabs = Screens().m_PanelMainButton;
    ASSERT_TRUE(tabs);
    EXPECT_FALSE(tabs->IsActive());

    bar = tabs->Get<UIMainControlButton>();
    bar->OnSelectUpgrade(2);
    Screens().ShowPanelMainButtons(true);
    bar->OnSetCurrentButtonState(3);
    RunFrames(30);
    EXPECT_EQ(Shown() + " " + Marked(), "UPGRADE btUpgrade");
    Tap(bar->_btCard);
    EXPECT_EQ(Shown() + " " + Marked(), "CARD btCard");
    PressBack();
    EXPECT_EQ(Shown() + Marked(), "");
}
} // namespace
