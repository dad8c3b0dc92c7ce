// What the room server keeps of a player and of a room.
#pragma once

#include "platform/rooms/RoomNews.h"
#include "platform/rooms/RoomServerCore.h"

#include <algorithm>
#include <set>

struct RoomServerCore::Player
{
    Player(Id number, PlayerLine& to) : id(number), line(to) {}

    // What others are told of him when they or he are new.
    const std::string& Description();

    Id id;
    PlayerLine& line;
    std::string version, userId, lobby; // no version: has not said hello yet
    Properties table;
    std::string description; // empty once something has changed
    Room* room = nullptr;
    int number = 0;
    int toldUpTo = 0;           // the last of those before him whom he has been told of
    std::uint64_t question = 0; // to the directory, for a room; 0: none is open
    bool isParted = false;
    double lastHeard = 0., mayStillSend = 0.;
    double said = 0.; // what his room has heard from him, in messages
};

struct RoomServerCore::RoomWish
{
    std::int64_t seats = 0;
    Properties table;
    std::vector<std::string> shown;
};

struct RoomServerCore::Room
{
    // Nobody's line is filled by ever new players who say much and leave.
    bool IsFull() const { return seats > 0 && (players.size() >= seats || saidByGone > kMostByGone); }
    bool HasNews() const { return !news.IsEmpty() || !telling.empty(); }
    // Many strangers come and go. They add to the room's numbers and show what they do; only its host raises events.
    bool IsCrowded() const { return seats == 0; }

    static constexpr double kMostByGone = 200.; // messages
    std::string key, name, version, lobby;
    std::size_t seats = 0; // 0: no limit
    bool isOpen = true, isClaimed = false;
    std::set<std::string> listedAs; // empty while searches don't find it
    Properties table;
    std::vector<std::string> shown;
    std::vector<Player*> players; // by number
    int lastNumber = 0;
    double saidByGone = 0.; // by players who have left

    // While it is crowded.
    bool Hears(const Player& player, const std::string& secret, double now); // an event that he raises
    double heardUntil = 0.;                                                  // if each took a second
    void TellNews(double now);
    RoomNews news;
    std::vector<RoomNews::Text> telling; // what some have heard already
    int toldUpTo = 0;                    // the last one of them
    double lastTold = 0.;
};
