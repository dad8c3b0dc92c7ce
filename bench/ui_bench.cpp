// A busy screen of 300 widgets: laying it out and handing it to the draw list, with every fifth text changing.
#include "engine/draw/DrawList.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

#include <benchmark/benchmark.h>

static void BusyScreen(benchmark::State& state)
{
    World::Get().Clear();
    Object& screen = NewObject("screen");
    auto& canvas = screen.Add<Canvas>();
    std::vector<Text*> texts;
    for (int list = 0; list < 5; ++list) {
        Object& column = NewObject("column", &screen);
        column.Add<ColumnLayout>().m_FitContent = true;
        for (int i = 0; i < 20; ++i) { // three widgets each
            Object& row = NewObject("row", &column);
            row.Add<Picture>().m_Sprite = Sprites::Find("ui_panel_card");
            row.Add<Button>();
            NewObject("icon", &row).Add<Picture>().m_Sprite = Sprites::Find("card_1");
            auto& text = NewObject("text", &row).Add<Text>();
            text.m_Text = "Ion Cannon 12";
            text.m_Outline = 3.f;
            text.m_Wrap = false;
            texts.push_back(&text);
        }
    }
    DrawList drawn;
    int number = 0;
    for (auto _ : state) {
        for (std::size_t i = 0; i < texts.size(); i += 5)
            texts[i]->m_Text = "Ion Cannon " + std::to_string(++number % 1000);
        drawn.Clear();
        canvas.Draw(drawn);
    }
    World::Get().Clear();
}
BENCHMARK(BusyScreen)->Unit(benchmark::kMicrosecond);
