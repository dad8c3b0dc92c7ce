// Complete pieces to which no screen leads: nobody else would notice if they broke.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "progress/PopupRewardRates.h"
#include "screens/menu/PopupInviteFriends.h"
#include "screens/menu/upgrade/PopupUpgradeSkill.h"
#include "screens/menu/upgrade/SkillItem.h"
#include "screens/menu/upgrade/UIPartItem.h"

namespace {
struct SpareScreensTest : RunningGame
{
    static int Rows(const UICanvas& screen, const char* list)
    {
        return screen.GetObject().Find("Content/" + std::string(list) + "/Rows")->ChildCount();
    }
};
} // namespace

TEST_F(SpareScreensTest, ShowWhatTheyAreGiven)
{
    auto& skills = *Screens().GetScreen<PopupUpgradeSkill>(UIID::UPGRADE_SKILL_Deprecated);
    skills.Setup();
    for (const auto& [list, type] : {std::pair("Ships", PartType::MAIN), std::pair("Wings", PartType::SUB),
                                     std::pair("Cores", PartType::COREPOWER)})
        EXPECT_EQ(Rows(skills, list), std::ssize(GameData::Instance->GetPartIDs(type))) << list;

    auto& rates = *Screens().GetScreen<PopupRewardRates>(UIID::REWARD_RATES);
    ChanceTable<int> chances;
    chances.AddItem(1, 200);
    chances.AddItem(2, 800);
    rates.Setup(std::vector<SpriteRef>(2), chances);
    ASSERT_EQ(Rows(rates, "ScroolRect"), 2);
    EXPECT_EQ(rates.GetObject().Find("Content/ScroolRect/Rows/RewardRate/LabelRate")->Get<Text>()->m_Text,
              "20.00%");

    Object& row = *Instantiate("PartLevelItem", {.parent = Screens().GetMainCanvas()});
    const int level = Profile().GetPartLevelByID(1, PartType::MAIN);
    row.Get<UIPartItem>()->Setup(1, level, level + 1, PartType::MAIN);
    for (int tap = 0; tap < 2; ++tap) { // the first one reaches the last level
        row.Child("ButtonUpgrade")->Get<Button>()->Click();
        RunFrames(20);
    }
    EXPECT_EQ(Profile().GetPartLevelByID(1, PartType::MAIN), level + 1);
    EXPECT_EQ(row.Child("TextLevel")->Get<Text>()->m_Text, std::to_string(level + 1));
}

TEST_F(SpareScreensTest, FriendsAreListedForWhoIsSignedIn)
{
    auto& popup = *Screens().GetScreen<PopupInviteFriends>(UIID::INVITE_FRIEND);
    const auto isOn = [&popup](const char* part) {
        return popup.GetObject().Find("Content/" + std::string(part))->IsActive();
    };
    popup.Setup();
    EXPECT_TRUE(isOn("Nobody"));
    popup.LoginFacebook();
    ProfileManager::Instance->FBLoginCallback(); // a network answers
    EXPECT_TRUE(isOn("Indicator"));
    EXPECT_FALSE(isOn("Nobody"));

    popup.OnGetFriendSuccess({{"1", "Ann", ""}, {"2", "Ben", ""}});
    RunFrames(1);
    EXPECT_FALSE(isOn("Indicator"));
    EXPECT_EQ(Rows(popup, "List"), 2);
    for (const bool all : {true, false}) {
        popup.GetObject().Find("Content/selectAll")->Get<Toggle>()->Set(all);
        for (Object* row : popup.GetObject().Find("Content/List/Rows")->Children())
            EXPECT_EQ(row->Get<Toggle>()->IsOn(), all);
    }
}
