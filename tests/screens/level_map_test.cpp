// The campaign's map on the main menu: which levels are open, which one Play will start, and what a tap changes.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "screens/menu/map/LevelActiveManager.h"
#include "screens/menu/map/UILevelInfo.h"

namespace {
struct LevelMapTest : RunningGame
{
    LevelMapTest()
    {
        LearnMenu();
        GoHome();
        Screens().HideAllUIPopup();
        map = FindComponent<LevelActiveManager>();
    }

    static void Load(int passed, int selected)
    {
        Profile().m_IndexLevelPass = passed;
        Profile().SetSelectedLevel(selected);
        EventManager::TriggerEvent("UpdateLevel");
    }
    UILevelInfo& Node(int level) const { return *map->ListLevel[level - 1]; }
    void Tap(int level)
    {
        Node(level).GetObject().Get<Button>()->Click();
        RunFrames(10);
    }
    // All of them, for there must never be two.
    std::vector<int> Selected() const
    {
        std::vector<int> levels;
        for (const auto& node : map->ListLevel)
            if (node->IsSelected())
                levels.push_back(node->GetLevel());
        return levels;
    }
    static std::string OpenFlags(int levels)
    {
        std::string flags;
        for (int level = 1; level <= levels; ++level)
            flags += std::to_string(Preferences::GetInt("_IsActiveFirst" + std::to_string(level), -1));
        return flags;
    }
    static UICanvas& OpenPopup()
    {
        class TestPopup : public UICanvas
        {
        };
        Object& object = NewObject("Popup", Screens().GetMainCanvas());
        object.MakeLayout();
        auto& popup = object.Add<TestPopup>();
        Screens().ShowUIPopup(&popup, false);
        return popup;
    }
    // From the lowest row up: # stands out, . is dimmed.
    std::string Stars(int level) const
    {
        std::string stars;
        for (Object* star : Node(level).GetObject().Child("StarViewContent")->Children())
            stars += star->Get<Picture>()->m_Color.a == 1.f ? "#" : ".";
        return stars;
    }

    Ref<LevelActiveManager> map;
};

TEST_F(LevelMapTest, FindsTheLevelThatThePlayerWantsNext)
{
    const struct
    {
        const char* when;
        int passed, stored, newest, selected;
    } cases[] = {
        {"a new player", 0, 1, 1, 1},
        {"the first level was won", 1, 1, 2, 2},
        {"he went back to the one before the newest", 4, 4, 5, 5},
        {"he went far back", 6, 3, 7, 3},
        {"the newest was chosen already", 6, 7, 7, 7},
        {"he has passed them all", 50, 50, 50, 50},
        {"the one before the last of all", 50, 49, 50, 50},
        {"a profile that chose more than is open", 2, 20, 3, 3},
        {"a broken choice", 2, 0, 3, 1},
    };
    for (const auto& with : cases) {
        SCOPED_TRACE(with.when);
        Load(with.passed, with.stored);
        EXPECT_EQ(map->GetLevelLast(), with.newest);
        EXPECT_EQ(Selected(), std::vector{with.selected});
        EXPECT_EQ(Profile().GetSelectedLevel(), with.selected);
    }
}

TEST_F(LevelMapTest, RemembersWhichLevelsWereOpenBeforeTheNewest)
{
    Load(0, 1);
    EXPECT_EQ(OpenFlags(4), "0000");
    Load(1, 1); // chooses level 2
    EXPECT_EQ(OpenFlags(4), "1100");
    Load(1, 2);
    EXPECT_EQ(OpenFlags(4), "1000");
    EXPECT_TRUE(LevelActiveManager::FirstActive(2));
    Load(49, 3);
    EXPECT_EQ(OpenFlags(50), std::string(49, '1') + "0");
}

TEST_F(LevelMapTest, ATapChoosesAnOpenLevelOnly)
{
    Load(3, 4);
    Tap(5);
    EXPECT_EQ(Selected(), std::vector{4});
    Tap(2);
    EXPECT_EQ(Selected(), std::vector{2});
    EXPECT_EQ(Profile().GetSelectedLevel(), 2);
    Tap(2);
    EXPECT_EQ(Selected(), std::vector{2});
    Tap(4);
    EXPECT_EQ(Selected(), std::vector{4});
    EXPECT_EQ(Node(4).GetObject().LocalScale().x, 1.f);

    // A synchronised profile may have passed less.
    Load(0, 1);
    Tap(4);
    EXPECT_EQ(Selected(), std::vector{1});
    EXPECT_EQ(Node(4).GetObject().Get<Picture>()->m_Sprite->name, "map_node_locked");
}

TEST_F(LevelMapTest, ARowOfStarsForEachDifficultyThatIsOpen)
{
    const auto earn = [](int level, GameMode mode, int stars) {
        for (int i = 0; i < stars; ++i)
            Profile().SetStar(i, true, level, mode);
    };
    earn(2, GameMode::NORMAL, 2);
    earn(3, GameMode::NORMAL, 3);
    earn(3, GameMode::HARD, 1);
    Profile().SetSelectedGameModeByLevel(3, GameMode::HARD);
    Load(4, 3);
    Load(4, 3);
    RunFrames(1);
    EXPECT_EQ(Stars(1), "###");
    EXPECT_EQ(Stars(2), "######");
    EXPECT_EQ(Stars(3), "...###...");
    EXPECT_EQ(Stars(8), "");
    Tap(1);
    EXPECT_EQ(Stars(3), "#########");
}

TEST_F(LevelMapTest, NodesHideBehindPopupsAndOutOfView)
{
    const auto shown = [this](int level) { return Node(level).GetObject().IsActiveInScene(); };
    Load(0, 1);
    RunFrames(1);
    EXPECT_TRUE(shown(1));
    EXPECT_FALSE(shown(6));
    UICanvas& popup = OpenPopup();
    RunFrames(15); // faded out
    EXPECT_FALSE(shown(1));
    Screens().HideUIPopup(&popup, true, true);
    RunFrames(2);
    EXPECT_TRUE(shown(1));
}

TEST_F(LevelMapTest, TheShipTravelsOnWhenThePlayerSeesIt)
{
    Load(1, 1);
    RunFrames(5);
    UICanvas& popup = OpenPopup();
    RunFrames(200);
    const Layout& flight = *FindObject("Flight")->GetLayout();
    EXPECT_NE(flight.AnchoredPosition().x, 0.f);
    Screens().HideUIPopup(&popup, true, true);
    RunFrames(200);
    EXPECT_EQ(flight.AnchoredPosition().x, 0.f);
}
} // namespace
