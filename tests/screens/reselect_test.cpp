// Other ships before a match: the question what it costs, and the chooser.
#include "../RunningGame.h"

#include "screens/loadout/PopupAskReselect.h"
#include "screens/loadout/PopupReSelect.h"

struct ReselectTest : RunningGame
{
    ReselectTest()
    {
        LearnMenu();
        GoHome();
    }

    static void SetGold(int gold)
    {
        Profile().ConsumeGold(Profile().GetGold());
        Profile().AddGold(gold);
    }
    static void SetFreeChanges(int amount)
    {
        while (Profile().HasFreeReselectTime())
            Profile().ConsumeFreeReselectTime();
        Profile().AddFreeReselectTime(amount);
    }
    PopupAskReselect& Ask()
    {
        auto* ask = Screens().GetScreen<PopupAskReselect>(UIID::ASK_RESELECT);
        ask->Show();
        Screens().ShowUIPopup(ask, false);
        RunFrames(30);
        return *ask;
    }
    static bool IsOpen(UIID id) { return Screens().GetUICanvasByID(id)->GetObject().IsActiveInScene(); }
};

TEST_F(ReselectTest, AChangeIsPaidOnce)
{
    const int price = GameData::Instance->GetReplacePlanePrice();
    SetFreeChanges(0);
    SetGold(3 * price);
    PopupAskReselect* ask = &Ask();
    ask->UseGold();
    ask->UseGold();
    ask->OnClose();
    RunFrames(60);
    EXPECT_EQ(Profile().GetGold(), 2 * price);
    EXPECT_TRUE(Profile().IsSelecting());
    EXPECT_FALSE(IsOpen(UIID::ASK_RESELECT));
    EXPECT_EQ(Screens().GetCurrentPopup()->m_ID, UIID::RESELECT);
    Screens().GetCurrentPopup()->OnClose();
    RunFrames(60);

    SetFreeChanges(2);
    ask = &Ask();
    ask->Free();
    ask->Free();
    RunFrames(60);
    EXPECT_EQ(Profile().GetFreeReselectTime(), 1);
    EXPECT_EQ(Profile().GetGold(), 2 * price);
    EXPECT_TRUE(IsOpen(UIID::RESELECT));
}

TEST_F(ReselectTest, TooLittleGoldBuysNothing)
{
    SetFreeChanges(0);
    SetGold(GameData::Instance->GetReplacePlanePrice() - 1);
    PopupAskReselect& ask = Ask();
    const int gold = Profile().GetGold();
    ask.UseGold();
    ask.UseGold();
    RunFrames(60);
    EXPECT_EQ(Profile().GetGold(), gold);
    EXPECT_FALSE(Profile().IsSelecting());
    EXPECT_FALSE(IsOpen(UIID::ASK_RESELECT));
    EXPECT_EQ(Screens().GetCurrentPopup()->m_ID, UIID::MESSAGE);
}

TEST_F(ReselectTest, OnlyOwnedShipsCanBeChosen)
{
    Profile().UnlockMainShip(2);
    Profile().UnlockSubShip(3);
    Profile().SetMainPart(1);
    auto* chooser = Screens().GetScreen<PopupReSelect>(UIID::RESELECT);
    chooser->Setup();
    Screens().ShowUIPopup(chooser, true);
    RunFrames(30);
    chooser->OnSelectShip(5);
    EXPECT_EQ(Profile().GetUsingPartID(PartType::MAIN), 1);
    chooser->OnSelectShip(2);
    EXPECT_EQ(Profile().GetUsingPartID(PartType::MAIN), 2);
    EXPECT_TRUE(Profile().HasReselectNextGame());
    ProfileManager::Instance->OnBuyIAPSuccess("premium1"); // from now on his choice stays
    chooser->OnSelectSubShip(3);
    EXPECT_EQ(Profile().GetUsingPartID(PartType::SUB), 3);
    EXPECT_EQ(Profile().GetDefaultSelectedParts()[1], 3);

    int redrawn = 0;
    EventManager::StartListening("Resetup", [&redrawn] { ++redrawn; });
    chooser->OnClose();
    chooser->OnBack();
    RunFrames(60);
    EXPECT_EQ(redrawn, 1);
    EXPECT_FALSE(IsOpen(UIID::RESELECT));
}
