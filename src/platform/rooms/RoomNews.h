// What the players of a crowded room are still to hear. Told one by one, what a thousand players do would be a million
// messages a second; so it is gathered, and all hear it together four times a second. Of a value that changes
// in between, only the last one is told.
//
// What the room itself publishes is told each time. Who comes, who goes and what players show takes turns, so that however
// much they do, nobody's line is filled by it. Who shows much waits longer for his turn: else a few could silence the others.
#pragma once

#include "platform/rooms/Properties.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class RoomNews
{
public:
    using Text = std::shared_ptr<const std::string>;

    bool IsEmpty() const { return m_Messages.empty() && m_Room.empty() && m_Players.empty(); }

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
        std::size_t since = 0; // m_Told when he began to wait
        std::size_t bytes = 0; // of the changes
    };
    OfPlayer& Of(int player);
    std::vector<std::pair<double, int>> Turns() const;
    void WriteRoom();
    void WritePlayer(int player);

    std::vector<std::string> m_Messages;
    Properties m_Room;
    std::map<int, OfPlayer> m_Players; // who wait for their turn
    std::size_t m_Told = 0;            // bytes of players until now
    std::size_t m_BytesOfPlayers = 0;  // told beyond the last limit: the next ones wait for it
};
