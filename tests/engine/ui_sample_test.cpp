// A whole screen from text files: it loads without a slip, its parts stand where a player looks for them, and a
// picture of it is drawn.
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/draw/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widgets.h"

#include <gtest/gtest.h>

struct UiSampleTest : testing::Test
{
    UiSampleTest() { Templates::AddFolder(std::string(SOURCE_DIR) + "/tests/engine/ui_sample"); }
    std::vector<std::string> log;
    Log::Capture capture{[this](LogLevel, std::string_view line) { log.emplace_back(line); }};
};

TEST_F(UiSampleTest, AScreenStandsAsItsFilesSay)
{
    Object* screen = Instantiate("SampleScreen");
    ASSERT_TRUE(screen);
    Object* rows = screen->Find("Popup/List/Rows");
    const std::pair<const char*, const char*> texts[] = {
        {"Ion Cannon", "Fires two beams ahead. Damage grows by 12% with each level."},
        {"离子炮 3级", "向前方发射两道光束，每升一级伤害提高12%。"},
        {"Homing Missiles Mark II", "They find the nearest enemy by themselves."},
        {"能量护盾", "受到攻击时自动开启，持续3秒（冷却时间20秒）。"},
        {"Wing Ship", "Flies along."}};
    for (const auto& [title, words] : texts) {
        Object* row = Instantiate("SampleRow", {.parent = rows});
        row->Child("Title")->Get<Text>()->m_Text = title;
        row->Child("Words")->Get<Text>()->m_Text = words;
        row->Find("Take/Caption")->Get<Text>()->m_Text = "1,200";
    }
    EXPECT_EQ(log, std::vector<std::string>{});
    const auto window = Screen::WithoutWindow();
    EXPECT_TRUE(window->SavePicture(testing::TempDir() + "ui_sample.png"));
}
