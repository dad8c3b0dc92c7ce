#include "profile/PhotonPlayerExtension.h"

#include "config/GameText.h"
#include "engine/core/Text.h"
#include "engine/data/MemberCount.h"
#include "platform/PhotonNetworkManager.h"

#include <algorithm>
#include <concepts>
#include <limits>

namespace {
constexpr int kRanks = 15, kShips = std::size(kShipRanks), kWingShips = std::size(kWingShipRanks),
              kPartRanks = 3, kLooks = 5;
constexpr std::size_t kLongestName = 25;

// What a number may be. It comes from another machine, and whoever reads it counts on it.
struct Range
{
    int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
};

template <class Data, class Visit>
constexpr void VisitMembers(Data& data, const Visit& visit)
{
    visit("isDead", data.isDead);
    visit("pvp_name", data.pvp_name);
    visit("pvp_life", data.pvp_life);
    visit("betting_mode", data.betting_mode, Range{0, 1});
    visit("betting_amount", data.betting_amount);
    visit("pvp_mode", data.pvp_mode, Range{0, 2});
    visit("estimated_point_win", data.estimated_point_win);
    visit("estimated_point_lose", data.estimated_point_lose);
    visit("pvp_level", data.pvp_level, Range{0, kRanks});
    visit("pvp_point", data.pvp_point);
    visit("rank_icon_id", data.rank_icon_id, Range{0, kRanks - 1});
    visit("win_rate", data.win_rate, Range{0, 100});
    visit("match_point", data.match_point);
    visit("isWaittingForWin", data.isWaittingForWin);
    visit("ready", data.ready);
    visit("shipType", data.shipType, Range{0, kShips});
    visit("shipLevel", data.shipLevel);
    visit("ship1baseLevel", data.ship1baseLevel, Range{1, kLooks});
    visit("ship2baseLevel", data.ship2baseLevel, Range{1, kLooks});
    visit("ship3baseLevel", data.ship3baseLevel, Range{1, kLooks});
    visit("ship4baseLevel", data.ship4baseLevel, Range{1, kLooks});
    visit("ship5baseLevel", data.ship5baseLevel, Range{1, kLooks});
    visit("shipHP", data.shipHP, Range{0, 100});
    visit("tinyShipType", data.tinyShipType, Range{0, kWingShips});
    visit("countryCode", data.countryCode);
    visit("ship1Rank", data.ship1Rank, Range{1, kPartRanks});
    visit("ship2Rank", data.ship2Rank, Range{1, kPartRanks});
    visit("ship3Rank", data.ship3Rank, Range{1, kPartRanks});
    visit("ship4Rank", data.ship4Rank, Range{1, kPartRanks});
    visit("ship5Rank", data.ship5Rank, Range{1, kPartRanks});
    visit("tinyShip1Rank", data.tinyShip1Rank, Range{1, kPartRanks});
    visit("tinyShip2Rank", data.tinyShip2Rank, Range{1, kPartRanks});
    visit("tinyShip3Rank", data.tinyShip3Rank, Range{1, kPartRanks});
    visit("tinyShip4Rank", data.tinyShip4Rank, Range{1, kPartRanks});
}

constexpr std::size_t ListedMembers()
{
    PhotonPlayerData data;
    std::size_t members = 0;
    VisitMembers(data, [&members](const char*, const auto&, Range = {}) { ++members; });
    return members;
}
static_assert(ListedMembers() == MemberCount<PhotonPlayerData>(),
              "the others never see a member that isn't listed above");
} // namespace

void PhotonPlayerExtension::UpdatePlayerData(const PhotonPlayerData& player)
{
    Properties table;
    VisitMembers(player, [&table](const char* key, const auto& value, Range = {}) { table[key] = value; });
    Rooms().SetPlayer(table);
}

PhotonPlayerData PhotonPlayerExtension::DataOf(const RoomPlayer& player)
{
    PhotonPlayerData data;
    VisitMembers(data, [&player](const char* key, auto& value, Range range = {}) {
        using Value = std::remove_reference_t<decltype(value)>;
        value = Get<Value>(player.table, key);
        if constexpr (std::same_as<Value, int>)
            value = std::clamp(value, range.lowest, range.highest);
        else if constexpr (std::same_as<Value, std::string>)
            value = PlainLine(value, kLongestName);
    });
    return data;
}

std::string PhotonPlayerExtension::ShownName(const std::string& name)
{
    constexpr int kRookie = 673;
    const std::string shown = PlainLine(name); // older games have saved all that was typed
    return IsBlank(shown) ? GameText(kRookie) : shown;
}
