// Where elements stand: before the camera, in rows and columns, and how texts break into lines.
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Text.h"
#include "engine/ui/Typeface.h"
#include "engine/ui/Widgets.h"
#include "ui_fixture.h"

using UiLayoutTest = UiTest;

TEST_F(UiLayoutTest, ACanvasStandsBeforeTheCamera)
{
    Object& eye = NewObject("eye");
    eye.Add<Camera>();
    Object& corner = Element(*canvas, "corner", {}, {});
    corner.GetLayout()->anchorMin = corner.GetLayout()->anchorMax = {1.f, 0.f};
    EXPECT_EQ(corner.Position(), Vector3(5.4f, -9.6f));
    eye.SetPosition({1.f, 100.f});
    EXPECT_EQ(corner.Position(), Vector3(6.4f, 90.4f)) << "at once";
    corner.SetPosition({1.f, 100.f});
    EXPECT_LT((corner.GetLayout()->AnchoredPosition() - Vector2{-540.f, 960.f}).Length(), 0.01f);
}

TEST_F(UiLayoutTest, ARowSharesItsRoom)
{
    Object& row = Element(*canvas, "row", {}, {400.f, 100.f});
    row.Add<RowLayout>().m_Spacing.x = 10.f;
    std::vector<Object*> tabs;
    for (int i = 0; i < 4; ++i) {
        tabs.push_back(&Element(row, "tab", {0.f, 5.f}, {50.f, 60.f}));
        tabs.back()->Add<LayoutItem>().m_FlexibleWidth = 1.f;
    }
    tabs[3]->SetActive(false);
    tabs[1]->Get<LayoutItem>()->m_FlexibleWidth = 2.f;
    EXPECT_EQ(tabs[1]->GetLayout()->Size(), Vector2(190.f, 60.f));
    EXPECT_EQ(tabs[2]->LocalPosition(), Vector3(152.5f, 5.f));
    tabs[1]->Get<LayoutItem>()->m_FlexibleWidth = 0.f;
    EXPECT_EQ(tabs[2]->GetLayout()->Width(), 95.f) << "the one between keeps what it had last";
}

TEST_F(UiLayoutTest, AColumnGrowsWithItsTexts)
{
    Object& column = Element(*canvas, "column", {}, {300.f, 10.f});
    column.Add<ColumnLayout>().m_FitContent = true;
    for (const char* words : {"a", "two lines\nof text"}) {
        auto& text = Element(column, "text", {}, {300.f, 0.f}).Add<Text>();
        text.m_Text = words;
        text.m_FitHeight = true;
    }
    EXPECT_FLOAT_EQ(column.GetLayout()->Height(), 3.f * 40.f * Typeface::kLineHeight);
    EXPECT_FLOAT_EQ(column.Child(1)->LocalPosition().y, -25.f);
}

TEST_F(UiLayoutTest, TextsBreakWhereTheirLanguageAllows)
{
    const struct
    {
        const char* text;
        float width; // in ems
        std::vector<std::string> lines;
    } cases[] = {
        {"one two three", 4.f, {"one two ", "three"}},
        {"unbreakable", 3.f, {"unbre", "akabl", "e"}},
        {"战机升级成功", 4.f, {"战机升级", "成功"}},
        {"战机升级，成功", 4.f, {"战机升", "级，成功"}}, // no line begins with a comma
        {"升级（成功）了", 3.f, {"升级", "（成", "功）了"}},
        {"a\n\nb", 0.f, {"a", "", "b"}},
        {"", 5.f, {""}},
    };
    for (const auto& item : cases) {
        const TextBlock block =
            LayOutText(FromUtf8(item.text), Typeface::Named("Text"), 1.f, 1.f, item.width);
        std::vector<std::string> lines;
        for (const TextBlock::Line& line : block.lines) {
            std::u32string letters;
            for (int i = line.first; i < line.end; ++i)
                letters += block.letters[i].character;
            lines.push_back(ToUtf8(letters));
            EXPECT_TRUE(item.width == 0.f || line.width <= item.width + 0.02f) << item.text;
        }
        EXPECT_EQ(lines, item.lines);
    }
}

TEST_F(UiLayoutTest, ATextShrinksIntoItsElement)
{
    Typeface& title = Typeface::Named("Title");
    const Vector2 room{200.f, 60.f};
    const TextBlock block = FitText(U"CONGRATULATIONS", title, 10.f, 60.f, 1.f, room, false);
    EXPECT_LE(block.extent.x, room.x + 0.1f);
    EXPECT_GT(LayOutText(U"CONGRATULATIONS", title, block.size + 1.f, 1.f, 0.f).extent.x, room.x);
    EXPECT_EQ(FitText(U"GO", title, 10.f, 60.f, 1.f, room, false).size, 60.f);
}

TEST_F(UiLayoutTest, LettersOutliveTheirFullPages)
{
    auto& kept = NewObject("kept", canvas).Add<Text>();
    auto& other = NewObject("other", canvas).Add<Text>();
    kept.m_Text = "A";
    other.m_Size = 400.f; // a few dozen letters fill a page
    other.m_Wrap = false;
    DrawList list;
    for (int round = 0; round < 8; ++round) {
        std::u32string letters;
        for (int i = 0; i < 20; ++i)
            letters += static_cast<char32_t>(0x4E00 + round * 20 + i);
        other.m_Text = ToUtf8(letters);
        Frame();
        list.Clear();
        canvas->Get<Canvas>()->Draw(list);
        list.Finish({-1000.f, -1000.f, 2000.f, 2000.f});
        std::size_t corners = 0;
        for (const DrawList::Batch& batch : list.batches) {
            ASSERT_TRUE(batch.texture);
            EXPECT_EQ(batch.texture->width, 2048);
            corners += batch.vertexCount;
        }
        EXPECT_EQ(corners, 21u * 4u);
    }
}

TEST_F(UiLayoutTest, WidgetsAreFoundAsAPlayerSeesThem)
{
    Object& hidden = Element(*canvas, "Popup", {}, {100.f, 100.f});
    hidden.SetActive(false);
    Object& popup = Element(*canvas, "Popup", {270.f, 480.f}, {100.f, 100.f});
    Object& title = Element(popup, "Title", {}, {100.f, 50.f});
    title.Add<Text>().m_Text = "SHOP";
    title.Get<Text>()->m_CatchesTouches = true;
    const Widget found = Widgets::Find("Popup/Title");
    EXPECT_EQ(found.object, &title);
    EXPECT_EQ(found.middle, Vector2(0.75f, 0.75f));
    EXPECT_TRUE(found.shown && !found.cover);
    EXPECT_EQ(Widgets::TextOf(popup), "SHOP");

    Element(*canvas, "cover", {}, {1080.f, 1920.f}).Add<Text>().m_CatchesTouches = true;
    EXPECT_TRUE(Widgets::Find("Title").cover);
    EXPECT_TRUE(Widgets::Find("Title").shown);
    popup.SetActive(false);
    EXPECT_FALSE(Widgets::Find("Title").shown);
    EXPECT_EQ(Widgets::Find("Nothing").object, nullptr);
}
