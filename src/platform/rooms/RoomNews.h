// What the players of a crowded room are still to hear. Told one by one, what a thousand players do would be a million
// messages a second; so it is gathered, and all hear it together four times a second. Of a value that changes
// in between, only the last one is told.
//
// What the room itself publishes is told each time. Who comes, who goes and what players show takes turns, so that however
// much they do, nobody's line is filled by it.
#pragma once

#include "platform/rooms/Properties.h"

#include <deque>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

class RoomNews
{
public:
    using Text = std::shared_ptr<const std::string>;

    bool IsEmpty() const { return m_Messages.empty() && m_Room.empty() && m_Turns.empty(); }

    void RoomChanged(const Properties& changes);
    void PlayerEntered(int player, const std::string& userId, const Properties& table);
    void PlayerChanged(int player, const Properties& changes);
    // False when no news has told of him yet: then none will.
    bool PlayerLeft(int player);
    // What the room published before is told before.
    void Happened(std::string message);

    // What all shall hear now, with about so many bytes of what players show.
    std::vector<Text> Take(std::size_t bytesOfPlayers);

private:
    // What the others are still to hear of a player.
    struct OfPlayer
    {
        std::string userId; // of one who has entered
        Properties changes;
        bool hasLeft = false;
    };
    OfPlayer& Of(int player);
    void WriteRoom();
    void WritePlayer(int player);

    std::vector<std::string> m_Messages;
    Properties m_Room;
    std::unordered_map<int, OfPlayer> m_Players;
    std::deque<int> m_Turns;          // players with news; who waits longest is first
    std::size_t m_BytesOfPlayers = 0; // told beyond the last limit: the next ones wait for it
};
