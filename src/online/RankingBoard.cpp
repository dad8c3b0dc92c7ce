/*
 * Fills the ranking popups. Setup picks the first tab and goes on to ShowList, which empties the
 * board and has the derived class Load its entries from FirebaseDB. They come back through Fill,
 * which sorts them, fills the rows and finds the player's own place. A derived class supplies just
 * the source and the player's own entry.
 */
#include "online/RankingBoard.h"

#include "config/GameText.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "platform/FirebaseDB.h"

#include <algorithm>

REGISTER_COMPONENT(PopupRankingBoard);
REGISTER_COMPONENT(PopupGameRankingBoard);
REGISTER_COMPONENT(PopupBossRank);

namespace {
enum TextId
{
    YOUR_PLACE = 366,
    NOT_RANKED = 367
};
} // namespace

void RankingBoard::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Rows", m_Rows)("Row", m_Row)("Empty", m_Empty)("OwnRow", m_OwnRow)("First", m_First);
    fields.Operation<&RankingBoard::Setup>("Setup", this);
    fields.Operation<&RankingBoard::ShowList>("ShowList", this);
}

void RankingBoard::Setup()
{
    m_First->Set(true);
    ShowList(0);
}

void RankingBoard::ShowList(int list)
{
    // Clears the rows before asking, so that the last tab's players don't stand under the new one.
    Fill({});
    Load(list);
}

void RankingBoard::Fill(std::vector<RankingEntry> entries)
{
    // Highest first. Equal values keep the order they came in and still get places of their own:
    // 40, 70, 70 become 70, 70, 40 at the places 1, 2, 3.
    std::ranges::stable_sort(entries, std::greater{}, &RankingEntry::value);
    const RankingEntry own = Own();
    // Stays 0 when no entry has the player's id, and his own row then shows no place.
    m_Place = 0;
    int place = 0;
    FillRows(*m_Rows, *m_Row, entries, [&](Object& row, const RankingEntry& entry) {
        // Counts up with each row, so FillRows has to visit the entries in their sorted order.
        row.Get<RankingRow>()->Setup(++place, entry);
        if (entry.id == own.id)
            m_Place = place;
    });
    m_Empty->SetActive(entries.empty());
    m_OwnRow->Setup(m_Place, own);
}

// --- Online duels.

void PopupRankingBoard::Describe(Fields& fields)
{
    RankingBoard::Describe(fields);
    fields("PvPTopRankText", PvPTopRankText);
}

void PopupRankingBoard::Load(int list)
{
    FirebaseDB::GetRankingData(list == 0 ? FirebaseDB::League() : FirebaseDB::ALL_LEAGUES,
                               [this](std::vector<RankingEntry> players) { Fill(std::move(players)); });
    PvPTopRankText->m_Text =
        Place() > 0 ? GameText(YOUR_PLACE) + " " + std::to_string(Place()) : GameText(NOT_RANKED);
}

RankingEntry PopupRankingBoard::Own() const
{
    return FirebaseDB::OwnDuelEntry();
}

// --- The campaign.

void PopupGameRankingBoard::Load(int)
{
    FirebaseDB::GetGameRankingData([this](std::vector<RankingEntry> players) { Fill(std::move(players)); });
}

RankingEntry PopupGameRankingBoard::Own() const
{
    return FirebaseDB::OwnGameEntry();
}

// --- The boss event.

void PopupBossRank::Load(int)
{
    FirebaseDB::GetBossDamageRankData(
        [this](std::vector<RankingEntry> players) { Fill(std::move(players)); });
}

RankingEntry PopupBossRank::Own() const
{
    return FirebaseDB::OwnBossEntry();
}
