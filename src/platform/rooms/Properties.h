// What rooms and players publish: a flat table of named values. A value keeps its kind on its way, since readers take no
// other: a text "100" isn't the number 100.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <variant>

// No key is ever taken away: so whatever others are still to hear of a table is no longer than the table.
using RoomValue = std::variant<std::int32_t, std::int64_t, bool, std::string>;
using Properties = std::map<std::string, RoomValue, std::less<>>;

// Of a duel's room: the number of the player who has won it. It is settled once; nothing else writes it.
inline constexpr const char* kWinner = "Winner";
// Of a crowd's room: the fingerprint of its host's secret. Only he is heard there, whoever opened it.
inline constexpr const char* kHost = "Host";
// Of a crowd's room: how many are in it. They hear of each other only by turns.
inline constexpr const char* kPlayers = "Players";

// 0, false and an empty text: they read alike when they are missing.
bool IsZero(const RoomValue& value);
// Keys that aren't among the changes stay as they are.
void Apply(Properties& table, const Properties& changes);

// The value of this key if it is there and of this kind.
template <class T>
T Get(const Properties& table, std::string_view key, T fallback = {})
{
    const auto found = table.find(key);
    const T* value = found == table.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : fallback;
}

// A whole number, also one that is written as a text; false when it is neither.
bool ReadWholeNumber(const Properties& table, std::string_view key, std::int64_t& number);

nlohmann::json ToJson(const Properties& table);
// False for anything but such a table.
bool FromJson(const nlohmann::json& json, Properties& table);
