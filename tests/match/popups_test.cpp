// The popups that interrupt a match: what they offer, and that only the first answer counts.
#include "MatchPopups.h"

#include "engine/ui/Picture.h"
#include "match/panel/PopupAskRevive.h"

TEST_F(MatchPopups, EachReviveHasItsPrice)
{
    struct Row
    {
        int used, gold, gems;
        std::string button, price;
        bool isEnough;
    };
    const std::string gold = "ButtonBuyRevive", gems = "ButtonGemRevive";
    for (const Row& row :
         {Row{0, 1999, 999, gold, "2000", false}, Row{0, 2000, 0, gold, "2000", true},
          Row{1, 9999, 69, gems, "70", false}, Row{1, 0, 70, gems, "70", true},
          Row{2, 9999, 199, gems, "200", false}, Row{2, 0, 200, gems, "200", true}, Row{3, 9999, 999}}) {
        SCOPED_TRACE(testing::Message() << "after " << row.used << " with " << row.gold << ", " << row.gems);
        Profile().m_Gold = row.gold;
        Profile().m_Diamond = row.gems;
        Open<PopupAskRevive>(UIID::ASK_REVIVE, row.used);
        EXPECT_EQ(IsSeen(gold), row.button == gold);
        EXPECT_EQ(IsSeen(gems), row.button == gems);
        if (row.button.empty())
            continue;
        EXPECT_EQ(TextOf(row.button + "/Tag"), row.price);
        EXPECT_EQ(Named(row.button).Get<Button>()->m_Interactable, row.isEnough);
    }
}

TEST_F(MatchPopups, TheFirstAnswerToAReviveCounts)
{
    Profile().m_Gold = 5000;
    Profile().m_Diamond = 300;
    Profile().m_MaxReviveTime = 2;
    const auto die = [this] {
        Ship().Dead();
        RunUntil([] { return IsShown(UIID::ASK_REVIVE); });
        return Screens().GetScreen<PopupAskRevive>(UIID::ASK_REVIVE);
    };
    PopupAskRevive* offer = die();
    offer->OnWatch();
    EXPECT_TRUE(IsShown(UIID::ASK_REVIVE)) << "there is no video";
    offer->OnBuy();
    offer->OnBuy();
    offer->OnGemRevive();
    offer->OnCancel();
    offer->OnBack();
    EXPECT_EQ(Profile().GetGold(), 3000);
    EXPECT_EQ(Profile().GetGem(), 300);
    EXPECT_FALSE(Game().IsLoss);
    EXPECT_FALSE(Ship().IsDead());

    offer = die();
    offer->OnCancel();
    offer->OnGemRevive();
    offer->OnBuy();
    EXPECT_EQ(Profile().GetGem(), 300);
    EXPECT_GE(Profile().GetGold(), 3000);
    EXPECT_TRUE(Game().IsLoss);
}

TEST_F(MatchPopups, ThePauseSwitchesSettings)
{
    PressBack();
    Run(0.5f);
    const auto tap = [this](const char* button) {
        Tap(button);
        Run(0.2f);
    };
    for (const auto& [button, state] : {std::pair("ButtonSound", &GameManager::GetSoundState),
                                        {"ButtonMusic", &GameManager::GetMusicState},
                                        {"ButtonVibrate", &GameManager::GetVibrateState}}) {
        tap(button);
        EXPECT_EQ((Game().*state)(), -1) << button;
        EXPECT_EQ(Named(button).Get<Picture>()->m_Sprite->name, "ui_toggle_off") << button;
        tap(button);
        EXPECT_EQ((Game().*state)(), 1) << button;
    }
    const int before = Profile().GetSelectedControlMode();
    tap("ButtonDragMode");
    tap("ButtonTouchMode"); // one of them is chosen already
    EXPECT_NE(Profile().GetSelectedControlMode(), before);
}

TEST_F(MatchPopups, ANewPlayerSkipsTheFirstLevelInsteadOfGoingHome)
{
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(IsSeen("ButtonHome"));
    Tap("ButtonSkip");
    Run(0.1f);
    PressBack(); // too late to fly on
    EXPECT_TRUE(Game().IsPauseGame());
    RunUntil([] { return Game().GetScenename() == "MainMenu"; });
    EXPECT_EQ(Player().GetLevelPass(), 1);

    Begin(PlayMode::PM_CAMPAIGN);
    PressBack();
    EXPECT_TRUE(IsSeen("ButtonHome"));
    EXPECT_FALSE(IsSeen("ButtonSkip"));
}
