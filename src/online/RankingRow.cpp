/*
 * Shows one entry of a ranking. Setup sets the optional parts both ways, on or off, so a row can
 * be filled again without keeping a badge or an icon from the entry before.
 */
#include "online/RankingRow.h"

#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "online/RankBadge.h"

REGISTER_COMPONENT(RankingRow);

void RankingRow::Describe(Fields& fields)
{
    fields("Backgrounds", m_Backgrounds)("Background", m_Background)("Icon", m_Icon)("Badge", m_Badge);
    fields("RankNo", m_RankNo)("PlayerName", m_PlayerName)("Value", m_Value)("Detail", m_Detail);
}

void RankingRow::Setup(int place, const RankingEntry& entry)
{
    constexpr const char* kEndings[] = {"ST", "ND", "RD"};
    const bool isLeader = place >= 1 && place <= std::ssize(kEndings);
    // Place 1 gives "1ST" and 4 gives "4TH". Below 1 there is no place, as for a player who isn't
    // in the list.
    m_RankNo->m_Text = place < 1 ? "..." : std::to_string(place) + (isLeader ? kEndings[place - 1] : "TH");
    // The first three have pictures of their own and the others share the last. A list that isn't
    // empty needs at least three, as place 3 reads index 2.
    if (!m_Backgrounds.empty())
        m_Background->m_Sprite =
            isLeader ? m_Backgrounds[static_cast<std::size_t>(place - 1)] : m_Backgrounds.back();
    m_PlayerName->m_Text = entry.name;
    m_Value->m_Text = std::to_string(entry.value);
    m_Detail->m_Text = entry.detail;
    const float lowest = entry.detail.empty() ? 8.f : 48.f; // the name's; the detail stands below it
    Layout& name = *m_PlayerName->GetObject().GetLayout();
    name.SetOffsets({name.LowerLeftOffset().x, lowest}, name.UpperRightOffset());
    m_Badge->GetObject().SetActive(entry.rank > 0);
    if (entry.rank > 0)
        m_Badge->Show(entry.rank);
    m_Icon->m_Sprite = entry.icon;
    m_Icon->GetObject().SetActive(static_cast<bool>(entry.icon));
}
