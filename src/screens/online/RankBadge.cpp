#include "screens/online/RankBadge.h"

#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

#include <algorithm>

REGISTER_COMPONENT(RankBadge);

void RankBadge::Describe(Fields& fields)
{
    fields("Leagues", m_Leagues)("League", m_League)("Number", m_Number);
}

void RankBadge::Show(int rank)
{
    constexpr int kSteps = 3;
    if (m_Leagues.empty())
        return;
    const int last = static_cast<int>(m_Leagues.size()) - 1;
    m_League->m_Sprite = m_Leagues[static_cast<std::size_t>(std::clamp((rank - 1) / kSteps, 0, last))];
    m_Number->m_Text = std::to_string(rank);
}
