// The inside of a scroll view for long lists: it keeps its children one below the other, and switches off those that are
// not on the screen.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class UIScrollContent : public Component
{
public:
    // This child is neither placed nor switched.
    void AddIgnoreList(Object* child);

    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void PlaceFromFirst();
    void PlaceFromLast();
    std::vector<Object*> Entries() const;

    std::vector<Ref<Object>> m_IgnoreList;
    float m_ContentHeight = 100.f; // of one entry
    float m_StartPosY = 0.f;       // above the first one
    // From the first entry to the second, and so on; later ones stand close together.
    std::vector<float> m_SkipHeight;
    // The last child comes first; the gaps don't count. What is seen then reaches from the lower number to 1 and the
    // upper one, in heights of the screen.
    bool IsReverse = false;
    float m_TopOffsetY = 0.f, m_BottomOffsetY = 0.f;
};
