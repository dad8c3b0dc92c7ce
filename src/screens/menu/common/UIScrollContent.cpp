/*
 * Stacks the entries of a scrolling list downwards in each frame and switches off those outside
 * the screen. The entries are the children that aren't on the ignore list, and IsReverse decides
 * whether the first or the last of them stands on top. Either way each entry is placed before its
 * height on the screen is tested, and the content is then sized to the stack.
 */
#include "screens/menu/common/UIScrollContent.h"

#include "engine/data/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"

#include <algorithm>

REGISTER_COMPONENT(UIScrollContent);

namespace {
// 0 at the lower edge of the screen, 1 at the upper one.
float HeightOnScreen(const Object& object)
{
    // In a view that starts at -5 and is 10 high, an object at 0 gives 0.5.
    const Rect view = Camera::View();
    return (object.Position().y - view.y) / view.height;
}
} // namespace

void UIScrollContent::Describe(Fields& fields)
{
    fields("IgnoreList", m_IgnoreList)("ContentHeight", m_ContentHeight)("StartPosY", m_StartPosY);
    fields("SkipHeight", m_SkipHeight)("IsReverse", IsReverse);
    fields("TopOffsetY", m_TopOffsetY)("BottomOffsetY", m_BottomOffsetY);
}

void UIScrollContent::AddIgnoreList(Object* child)
{
    if (std::find(m_IgnoreList.begin(), m_IgnoreList.end(), child) == m_IgnoreList.end())
        m_IgnoreList.emplace_back(child);
}

void UIScrollContent::OnFrame()
{
    if (IsReverse)
        PlaceFromLast();
    else
        PlaceFromFirst();
}

std::vector<Object*> UIScrollContent::Entries() const
{
    std::vector<Object*> entries = GetObject().Children();
    std::erase_if(entries, [this](const Object* child) {
        return std::find(m_IgnoreList.begin(), m_IgnoreList.end(), child) != m_IgnoreList.end();
    });
    return entries;
}

void UIScrollContent::PlaceFromFirst()
{
    float down = 0.5f * m_ContentHeight + m_StartPosY, gaps = 0.f;
    const std::vector<Object*> entries = Entries();
    for (std::size_t i = 0; i < entries.size(); ++i) {
        // m_SkipHeight[i - 1] is the step from entry i - 1 to entry i; where the list is too
        // short, m_ContentHeight is used. With height 100, start 0 and one skip of 150, three
        // entries lie at -50, -200 and -300.
        if (i > 0)
            gaps += i <= m_SkipHeight.size() ? m_SkipHeight[i - 1] : m_ContentHeight;
        entries[i]->SetLocalPosition({0.f, -down - gaps, 0.f});
        const float height = HeightOnScreen(*entries[i]);
        entries[i]->SetActive(height > 0.f && height < 1.f);
    }
    Layout& content = *GetObject().GetLayout();
    // One entry and all the steps: 100 + 250 = 350 in the example above.
    content.SetSize({content.Width(), m_ContentHeight + gaps + 0.5f * m_StartPosY});
}

void UIScrollContent::PlaceFromLast()
{
    float down = 0.5f * m_ContentHeight + m_StartPosY;
    std::vector<Object*> entries = Entries();
    // The last child comes on top: of three entries 100 high with start 0, the third lies at -50
    // and the first at -250.
    for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
        (*entry)->SetLocalPosition({0.f, -down, 0.f});
        down += m_ContentHeight;
        // The offsets are shares of the screen's height. An m_TopOffsetY of 0.2 keeps an entry on
        // until it is a fifth of a screen above the upper edge; a negative m_BottomOffsetY does
        // the same below.
        const float height = HeightOnScreen(**entry);
        (*entry)->SetActive(height > m_BottomOffsetY && height < m_TopOffsetY + 1.f);
    }
    Layout& content = *GetObject().GetLayout();
    content.SetSize(
        {content.Width(), m_ContentHeight * static_cast<float>(entries.size()) + 0.5f * m_StartPosY});
}
