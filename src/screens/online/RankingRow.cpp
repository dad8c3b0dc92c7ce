#include "screens/online/RankingRow.h"

#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/RankingEntry.h"
#include "screens/online/RankBadge.h"

REGISTER_COMPONENT(RankingRow);

void RankingRow::Describe(Fields& fields)
{
    fields("Backgrounds", m_Backgrounds)("Background", m_Background)("Flag", m_Flag)("Unit", m_Unit)("Badge",
                                                                                                     m_Badge);
    fields("RankNo", m_RankNo)("PlayerName", m_PlayerName)("Value", m_Value)("Detail", m_Detail);
}

void RankingRow::Setup(int place, const RankingEntry& entry)
{
    constexpr const char* kEndings[] = {"ST", "ND", "RD"};
    const bool isLeader = place >= 1 && place <= std::ssize(kEndings);
    m_RankNo->m_Text = place < 1 ? "..." : std::to_string(place) + (isLeader ? kEndings[place - 1] : "TH");
    if (!m_Backgrounds.empty())
        m_Background->m_Sprite =
            isLeader ? m_Backgrounds[static_cast<std::size_t>(place - 1)] : m_Backgrounds.back();
    m_PlayerName->m_Text = PhotonPlayerExtension::ShownName(entry.name);
    m_Value->m_Text = std::to_string(entry.value);
    m_Detail->m_Text = entry.detail;
    m_Detail->GetObject().SetActive(!entry.detail.empty());
    m_Badge->GetObject().SetActive(entry.rank > 0);
    if (entry.rank > 0)
        m_Badge->Show(entry.rank);
    for (const auto& [picture, sprite] : {std::pair(m_Flag, entry.flag), std::pair(m_Unit, entry.unit)}) {
        picture->m_Sprite = sprite;
        picture->GetObject().SetActive(static_cast<bool>(sprite));
    }
}
