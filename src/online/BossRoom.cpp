#include "online/BossRoom.h"

#include "engine/core/Preferences.h"
#include "match/GameManager.h"
#include "platform/PhotonNetworkManager.h"

#include <algorithm>

namespace {
constexpr const char *kLastEvent = "bossEventId", *kFallen = "bossEventIdFallen",
                     *kCounted = "bossEventIdCounted"; // whose points, damage and chests are kept

void StartAnew()
{
    Game().m_bossEventPoint = Game().m_bossEventPointPerTurn = 0.f;
    Game().m_bossEventPointPerEvent = 0;
    Preferences::SetFloat("BossEventPoint", 0.f);
    Preferences::SetString("m_bossEventPointPerEvent", "0");
    for (int i = 0; i < BossRoom::kChests; ++i)
        Preferences::SetInt(BossRoom::ChestKey(i), 0);
}

bool IsInRoomOf(const BossInfor& boss)
{
    return Rooms().IsInRoom() && std::ranges::includes(Rooms().RoomTable(), BossRoom::Shown(boss));
}
} // namespace

void BossRoom::Know(const std::shared_ptr<BossInfor>& boss)
{
    Game().m_bossInfor = boss;
    if (!boss)
        return;
    const int last = Preferences::GetInt(kLastEvent), counted = Preferences::GetInt(kCounted, last);
    // An old copy of the record may come in between: the event that is back after it isn't new.
    const bool isNew = last < boss->id && boss->id != counted;
    if (isNew)
        StartAnew();
    Preferences::SetInt(kCounted, isNew ? boss->id : counted);
    Preferences::SetInt(kLastEvent, boss->id);
}

bool BossRoom::Approach(const BossInfor& boss)
{
    switch (Rooms().GetState()) {
    case RoomState::DISCONNECTED:
        PhotonNetworkManager::ConnectUsingSettings();
        break;
    case RoomState::CONNECTED:
        PhotonNetworkManager::JoinLobby();
        break;
    case RoomState::IN_LOBBY:
        Rooms().FindRoom(0, Shown(boss), boss.mHost);
        break;
    case RoomState::IN_ROOM:
        if (IsInRoomOf(boss))
            return true;
        Rooms().LeaveRoom(); // the last event's, or a duel's
        break;
    default:
        break;
    }
    return false;
}

bool BossRoom::HasFallen(const BossInfor& boss)
{
    const bool hasFallen = IsInRoomOf(boss) && HitPoints(Rooms().RoomTable(), BossHP) <= 0;
    if (hasFallen && !HasSeenFall(boss))
        Preferences::SetInt(kFallen, boss.id);
    return hasFallen;
}

bool BossRoom::HasEnded(const BossInfor& boss)
{
    return HasFallen(boss) || boss.isDead || !boss.isRoomAvailable;
}

bool BossRoom::IsOver(const BossInfor& boss)
{
    return HasEnded(boss) || !boss.IsOpen();
}

bool BossRoom::HasSeenFall(const BossInfor& boss)
{
    return Preferences::GetInt(kFallen, -1) == boss.id;
}
