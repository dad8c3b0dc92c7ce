/*
 * Carries a player's data to the others in his room and back. One list of keys serves both ways:
 * UpdatePlayerData writes the members into a table and hands it to the room client, and DataOf
 * fills a PhotonPlayerData from the table of a RoomPlayer. What is read is brought within bounds
 * on the way in, so that callers can use ship types and ranks as indexes. Nothing is kept here
 * between calls.
 */
#include "online/PhotonPlayerExtension.h"

#include "config/GameText.h"
#include "engine/core/Text.h"
#include "online/PhotonNetworkManager.h"

#include <algorithm>

namespace {
constexpr int kRanks = 15, kShips = 5, kWingShips = 4, kPartRanks = 3, kLooks = 5;
constexpr std::size_t kLongestName = 25;

// Data is const when the members are written and not when they are read, hence the template. A
// member added here travels both ways at once. The keys must be the same on both clients, or one
// won't find what the other has set.
template <class Data, class Visit>
void VisitMembers(Data& data, const Visit& visit)
{
    visit("isDead", data.isDead);
    visit("pvp_name", data.pvp_name);
    visit("pvp_life", data.pvp_life);
    visit("betting_mode", data.betting_mode);
    visit("betting_amount", data.betting_amount);
    visit("pvp_mode", data.pvp_mode);
    visit("estimated_point_win", data.estimated_point_win);
    visit("estimated_point_lose", data.estimated_point_lose);
    visit("pvp_level", data.pvp_level);
    visit("pvp_point", data.pvp_point);
    visit("rank_icon_id", data.rank_icon_id);
    visit("win_rate", data.win_rate);
    visit("match_point", data.match_point);
    visit("isWaittingForWin", data.isWaittingForWin);
    visit("ready", data.ready);
    visit("shipType", data.shipType);
    visit("shipLevel", data.shipLevel);
    visit("ship1baseLevel", data.ship1baseLevel);
    visit("ship2baseLevel", data.ship2baseLevel);
    visit("ship3baseLevel", data.ship3baseLevel);
    visit("ship4baseLevel", data.ship4baseLevel);
    visit("ship5baseLevel", data.ship5baseLevel);
    visit("shipHP", data.shipHP);
    visit("tinyShipType", data.tinyShipType);
    visit("countryCode", data.countryCode);
    visit("ship1Rank", data.ship1Rank);
    visit("ship2Rank", data.ship2Rank);
    visit("ship3Rank", data.ship3Rank);
    visit("ship4Rank", data.ship4Rank);
    visit("ship5Rank", data.ship5Rank);
    visit("tinyShip1Rank", data.tinyShip1Rank);
    visit("tinyShip2Rank", data.tinyShip2Rank);
    visit("tinyShip3Rank", data.tinyShip3Rank);
    visit("tinyShip4Rank", data.tinyShip4Rank);
}

// One line, no longer than the game lets anybody call himself.
std::string Presentable(const std::string& name)
{
    // Cut by whole code points, not bytes, so that no letter is split. Control characters go first
    // and take up no room: 30 letters with a line break among them become 29, then 25.
    std::u32string letters = FromUtf8(name);
    std::erase_if(letters, [](char32_t letter) { return letter < U' ' || letter == 0x7f; });
    letters.resize(std::min(letters.size(), kLongestName));
    return ToUtf8(letters);
}
} // namespace

void PhotonPlayerExtension::UpdatePlayerData(const PhotonPlayerData& player)
{
    Properties table;
    // The whole data goes out with each call. That is cheap, since RoomClient::SetPlayer sends on
    // just what has changed.
    VisitMembers(player, [&table](const char* key, const auto& value) { table[key] = value; });
    Rooms().SetPlayer(table);
}

PhotonPlayerData PhotonPlayerExtension::DataOf(const RoomPlayer& player)
{
    PhotonPlayerData data;
    VisitMembers(data, [&player](const char* key, auto& value) {
        // The member's own type decides how its key is read, so an int and a string need no
        // separate lists.
        value = Get<std::remove_reference_t<decltype(value)>>(player.table, key);
    });
    // Clamps in place. A ship1Rank of 9 becomes 3, and one of 0 becomes 1.
    const auto limit = [](std::initializer_list<int*> values, int lowest, int highest) {
        for (int* value : values)
            *value = std::clamp(*value, lowest, highest);
    };
    data.pvp_name = Presentable(data.pvp_name);
    data.countryCode = Presentable(data.countryCode);
    limit({&data.betting_mode}, 0, 1);
    limit({&data.pvp_mode}, 0, 2);
    limit({&data.pvp_level}, 0, kRanks);
    limit({&data.rank_icon_id}, 0, kRanks - 1);
    limit({&data.win_rate, &data.shipHP}, 0, 100);
    // Here 0 stays allowed, unlike for looks and ranks. PvPPlayerScore draws no new picture for
    // it.
    limit({&data.shipType}, 0, kShips);
    limit({&data.tinyShipType}, 0, kWingShips);
    limit({&data.ship1baseLevel, &data.ship2baseLevel, &data.ship3baseLevel, &data.ship4baseLevel,
           &data.ship5baseLevel},
          1, kLooks);
    limit({&data.ship1Rank, &data.ship2Rank, &data.ship3Rank, &data.ship4Rank, &data.ship5Rank,
           &data.tinyShip1Rank, &data.tinyShip2Rank, &data.tinyShip3Rank, &data.tinyShip4Rank},
          1, kPartRanks);
    return data;
}

std::string PhotonPlayerExtension::ShownName(const std::string& name)
{
    // The number of the text that stands in for an empty name.
    constexpr int kRookie = 673;
    return name.empty() ? GameText(kRookie) : name;
}
