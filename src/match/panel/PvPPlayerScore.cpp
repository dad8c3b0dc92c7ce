#include "match/panel/PvPPlayerScore.h"

#include "engine/anim/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "match/GameManager.h"
#include "profile/PhotonPlayerExtension.h"

REGISTER_COMPONENT(PvPPlayerScore);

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
    HP->m_FillAmount = static_cast<float>(player.shipHP) / 100.f;
    scoreText->m_Text = std::to_string(player.match_point);
    for (int level = 0; level < std::ssize(listDamgeLevel); ++level)
        listDamgeLevel[static_cast<std::size_t>(level)]->SetActive(level < player.shipLevel);
    ShowShips(player);
}

void PvPPlayerScore::ShowShips(const PhotonPlayerData& player)
{
    const GameManager& game = *GameManager::Instance;
    if (const int ship = player.shipType; ship >= 1)
        shipIcon->m_Sprite = game.GetUIDeviceSprite(ship, player.*kShipRanks[ship - 1],
                                                    player.*kShipLooks[ship - 1], PartType::MAIN);
    if (const int ship = player.tinyShipType; ship >= 1)
        tinyShipIcon->m_Sprite =
            game.GetUIDeviceSprite(ship, player.*kWingShipRanks[ship - 1], 1, PartType::SUB);
}

bool PvPPlayerScore::TakeRank(int rank)
{
    constexpr float kSwell = 1.2f, kSeconds = 0.4f;
    if (std::exchange(currentRank, rank) == rank)
        return false;
    if (rank == 0)
        Tween::PunchScale(shipIcon->GetObject(), {kSwell, kSwell}, kSeconds);
    return true;
}
