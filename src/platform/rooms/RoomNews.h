// What the players of a crowded room are still to hear. Told one by one, what a thousand players do would be a million
// messages a second; so it is gathered, and all hear it together some twenty times a second. Of a value that changes
// in between, only the last one is told.
//
// What the room itself publishes is told each time. What players show of themselves takes turns, so that however much they
// change, nobody's line is filled by it.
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
    void PlayerChanged(int player, const Properties& changes);
    // By this player: what he and the room published before is told before.
    void Happened(int player, std::string message);
    void Forget(int player); // he has left

    // What all shall hear now, with about so many bytes of what players show.
    std::vector<Text> Take(std::size_t bytesOfPlayers);

private:
    void WriteRoom();
    void WritePlayer(int player);

    std::vector<std::string> m_Messages;
    Properties m_Room;
    std::unordered_map<int, Properties> m_Players;
    std::deque<int> m_Turns; // of players with changes; who waits longest is first
};
