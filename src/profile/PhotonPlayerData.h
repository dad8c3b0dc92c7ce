// What the player shows to others in an online match. Members are named as the room service's keys, and each
// has its line in PhotonPlayerExtension.cpp.
#pragma once

#include <string>

struct PhotonPlayerData
{
    bool isDead = false;
    std::string pvp_name;
    int pvp_life = 0; // 1 while still in the match
    int betting_mode = 0, betting_amount = 0, pvp_mode = 0;
    int estimated_point_win = 0, estimated_point_lose = 0;
    int pvp_level = 0, pvp_point = 0, rank_icon_id = 0;
    int win_rate = 0; // percent
    int match_point = 0;
    bool isWaittingForWin = false;
    bool ready = false;
    int shipType = 0, shipLevel = 0;
    int ship1baseLevel = 0, ship2baseLevel = 0, ship3baseLevel = 0, ship4baseLevel = 0, ship5baseLevel = 0;
    int shipHP = 0; // percent
    int tinyShipType = 0;
    std::string countryCode;
    int ship1Rank = 0, ship2Rank = 0, ship3Rank = 0, ship4Rank = 0, ship5Rank = 0;
    int tinyShip1Rank = 0, tinyShip2Rank = 0, tinyShip3Rank = 0, tinyShip4Rank = 0;
};

// By ship.
inline constexpr int PhotonPlayerData::*kShipLooks[] = {
    &PhotonPlayerData::ship1baseLevel, &PhotonPlayerData::ship2baseLevel, &PhotonPlayerData::ship3baseLevel,
    &PhotonPlayerData::ship4baseLevel, &PhotonPlayerData::ship5baseLevel};
inline constexpr int PhotonPlayerData::*kShipRanks[] = {
    &PhotonPlayerData::ship1Rank, &PhotonPlayerData::ship2Rank, &PhotonPlayerData::ship3Rank,
    &PhotonPlayerData::ship4Rank, &PhotonPlayerData::ship5Rank};
static_assert(std::size(kShipLooks) == std::size(kShipRanks), "a main ship shows its looks and its rank");
inline constexpr int PhotonPlayerData::*kWingShipRanks[] = {
    &PhotonPlayerData::tinyShip1Rank, &PhotonPlayerData::tinyShip2Rank, &PhotonPlayerData::tinyShip3Rank,
    &PhotonPlayerData::tinyShip4Rank};
