#include "match/panel/PvPScoreBoard.h"

#include "engine/anim/Tween.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PvPPlayerScore.h"
#include "platform/PhotonNetworkManager.h"

REGISTER_COMPONENT(PvPScoreBoard);

void PvPScoreBoard::Describe(Fields& fields)
{
    fields("ListPlayerScore", listPlayerScore)("ListRank", m_ListRank);
}

void PvPScoreBoard::OnStart()
{
    constexpr float kRefresh = 0.1f;
    if (!Game().Rules().IsAgainstOthers()) {
        GetObject().SetActive(false);
        return;
    }
    const RoomClient& rooms = Rooms();
    std::vector<RoomPlayerRef> players(rooms.Players().begin(), rooms.Players().end());
    if (const auto own = std::ranges::find(players, rooms.Local()); own != players.end())
        std::iter_swap(own, players.begin());
    for (std::size_t i = 0; i < std::min(players.size(), listPlayerScore.size()); ++i) {
        listPlayerScore[i]->GetObject().SetActive(true);
        listPlayerScore[i]->Bind(players[i], players[i] == rooms.Local(), static_cast<int>(i));
        currentListPlayerScore.push_back(listPlayerScore[i]);
    }
    CallEvery(kRefresh, kRefresh, [this] { UpdateRankingBoard(); });
}

// Those with as many points stay in their order.
void PvPScoreBoard::Sort()
{
    std::ranges::stable_sort(currentListPlayerScore, [](const auto& one, const auto& other) {
        return one->GetMatchPoint() > other->GetMatchPoint();
    });
}

void PvPScoreBoard::UpdateRankingBoard()
{
    constexpr float kSeconds = 0.4f;
    for (const auto& row : currentListPlayerScore)
        row->Refresh();
    Sort();
    for (int rank = 0; rank < std::ssize(currentListPlayerScore); ++rank) {
        PvPPlayerScore& row = *currentListPlayerScore[static_cast<std::size_t>(rank)];
        if (!row.TakeRank(rank))
            continue;
        const Vector3 place = m_ListRank[static_cast<std::size_t>(rank)]->LocalPosition();
        Tween::MoveLocal(row.GetObject(), place, kSeconds).With(Ease::InOutCirc);
    }
}
