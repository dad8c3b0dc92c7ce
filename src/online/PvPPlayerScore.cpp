/*
 * One player's row in the score of a match: name, points, health, ships and damage level. Bind
 * ties the row to a player and has to come first, for the other methods read through photonPlayer
 * without asking whether it is set. Refresh then reads his table anew, so whatever the room client
 * has received since shows up at the next call. TakeRank keeps the place that the row was last
 * given and tells whether it has moved.
 */
#include "online/PvPPlayerScore.h"

#include "engine/anim/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "match/GameManager.h"
#include "online/PhotonNetworkManager.h"
#include "online/PhotonPlayerExtension.h"

REGISTER_COMPONENT(PvPPlayerScore);

namespace {
constexpr Color kOut{0.35f, 0.4f, 0.5f};
}

void PvPPlayerScore::Describe(Fields& fields)
{
    fields("PlayerName", playerName)("ScoreText", scoreText)("HP", HP)("ShipIcon", shipIcon);
    fields("TinyShipIcon", tinyShipIcon)("OwnMark", m_OwnMark)("ListDamgeLevel", listDamgeLevel);
}

void PvPPlayerScore::Bind(RoomPlayerRef player, bool isOwn, int place)
{
    photonPlayer = std::move(player);
    currentRank = place;
    playerName->m_Text =
        PhotonPlayerExtension::ShownName(PhotonPlayerExtension::DataOf(*photonPlayer).pvp_name);
    m_OwnMark->SetActive(isOwn);
    Refresh();
}

int PvPPlayerScore::GetMatchPoint() const
{
    return PhotonPlayerExtension::DataOf(*photonPlayer).match_point;
}

void PvPPlayerScore::Refresh()
{
    const PhotonPlayerData player = PhotonPlayerExtension::DataOf(*photonPlayer);
    const auto& present = Rooms().Players();
    // The row holds on to its player after he has left the room, so his last pvp_life alone would
    // still show him flying. He must be among those present as well.
    const bool isFlying = player.pvp_life > 0 && std::ranges::find(present, photonPlayer) != present.end();
    // DataOf keeps shipHP within 0 and 100, so 45 fills 0.45 of the bar.
    HP->m_FillAmount = static_cast<float>(isFlying ? player.shipHP : 0) / 100.f;
    shipIcon->m_Color = tinyShipIcon->m_Color = isFlying ? Color() : kOut;
    scoreText->m_Text = std::to_string(player.match_point);
    // A shipLevel of 2 lights the marks 0 and 1 and puts out the rest.
    for (int level = 0; level < std::ssize(listDamgeLevel); ++level)
        listDamgeLevel[static_cast<std::size_t>(level)]->SetActive(level < player.shipLevel);
    ShowShips(player);
}

void PvPPlayerScore::ShowShips(const PhotonPlayerData& player)
{
    const GameManager& game = *GameManager::Instance;
    const auto show = [&game](Picture& icon, int id, std::initializer_list<int> ranks, int level,
                              PartType type) {
        // Ids count from 1, the ranks from 0: ship 3 takes ranks[2]. With id 0 the icon keeps the
        // picture it had.
        if (id >= 1 && id <= std::ssize(ranks))
            icon.m_Sprite = game.GetUIDeviceSprite(id, ranks.begin()[id - 1], level, type);
    };
    const int looks[] = {player.ship1baseLevel, player.ship2baseLevel, player.ship3baseLevel,
                         player.ship4baseLevel, player.ship5baseLevel};
    // Type 0 would give the index -1, so it is raised to 1 first. The look found that way goes
    // unused, as show skips id 0.
    show(*shipIcon, player.shipType,
         {player.ship1Rank, player.ship2Rank, player.ship3Rank, player.ship4Rank, player.ship5Rank},
         looks[std::max(player.shipType, 1) - 1], PartType::MAIN);
    show(*tinyShipIcon, player.tinyShipType,
         {player.tinyShip1Rank, player.tinyShip2Rank, player.tinyShip3Rank, player.tinyShip4Rank}, 1,
         PartType::SUB);
}

bool PvPPlayerScore::TakeRank(int rank)
{
    constexpr float kSwell = 1.2f, kSeconds = 0.4f;
    // Stores the new rank and compares the old one in one step. Bind has set the first place, so
    // the same place again is no change.
    if (std::exchange(currentRank, rank) == rank)
        return false;
    // Places count from 0 here, so this is the row that has just taken the lead.
    if (rank == 0)
        Tween::PunchScale(shipIcon->GetObject(), {kSwell, kSwell}, kSeconds);
    return true;
}
