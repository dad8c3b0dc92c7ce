#include "engine/ui/DebugLabels.h"

#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace {
constexpr int kOverAll = 1'000'000; // sorting order

class DebugLabels : public Text
{
public:
    void OnCreate() override
    {
        m_Size = 28.f;
        m_Outline = 2.f;
        m_Align = TextAlign::Left;
        m_VerticalAlign = VerticalAlign::Top;
    }
    void Add(std::string_view line)
    {
        if (m_Frame != GameTime::FrameCount())
            m_Text.clear();
        m_Frame = GameTime::FrameCount();
        m_Text.append(line).append("\n");
    }
    void Paint(DrawList& list, const ElementFrame& frame) override
    {
        if (m_Frame == GameTime::FrameCount())
            Text::Paint(list, frame);
    }

private:
    std::uint64_t m_Frame = 0;
};
} // namespace

void ShowDebugLabel(std::string_view line)
{
    static Ref<DebugLabels> labels;
    if (!labels) {
        Object& object = NewObject("DebugLabels");
        object.Add<Canvas>().SetSortingOrder(kOverAll);
        labels = &object.Add<DebugLabels>();
    }
    labels->Add(line);
}
