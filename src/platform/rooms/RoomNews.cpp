#include "platform/rooms/RoomNews.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <utility>

using nlohmann::json;

namespace {
constexpr std::size_t kPiece = 32 * 1024; // bytes, after which another message begins

// A key that is taken away must stay known until all have heard of it.
void Gather(Properties& all, const Properties& changes)
{
    for (const auto& [key, value] : changes)
        all[key] = value;
}
} // namespace

void RoomNews::RoomChanged(const Properties& changes)
{
    Gather(m_Room, changes);
}

void RoomNews::PlayerChanged(int player, const Properties& changes)
{
    const auto [known, isNew] = m_Players.try_emplace(player);
    Gather(known->second, changes);
    if (isNew)
        m_Turns.push_back(player);
}

void RoomNews::Happened(int player, std::string message)
{
    WriteRoom();
    if (m_Players.contains(player)) {
        std::erase(m_Turns, player);
        WritePlayer(player);
    }
    m_Messages.push_back(std::move(message));
}

void RoomNews::Forget(int player)
{
    if (m_Players.erase(player) > 0)
        std::erase(m_Turns, player);
}

void RoomNews::WriteRoom()
{
    if (!m_Room.empty())
        m_Messages.push_back(json{{"is", "room"}, {"set", ToJson(std::exchange(m_Room, {}))}}.dump());
}

void RoomNews::WritePlayer(int player)
{
    const auto changes = m_Players.extract(player);
    m_Messages.push_back(
        json{{"is", "player"}, {"number", player}, {"set", ToJson(changes.mapped())}}.dump());
}

std::vector<RoomNews::Text> RoomNews::Take(std::size_t bytesOfPlayers)
{
    WriteRoom();
    for (std::size_t bytes = 0; bytes < bytesOfPlayers && !m_Turns.empty();
         bytes += m_Messages.back().size()) {
        const int player = m_Turns.front();
        m_Turns.pop_front();
        WritePlayer(player);
    }
    std::vector<Text> pieces;
    std::string piece;
    const auto end = [&] {
        if (!piece.empty())
            pieces.push_back(std::make_shared<const std::string>(R"({"is":"news","all":[)" + piece + "]}"));
        piece.clear();
    };
    for (const std::string& message : std::exchange(m_Messages, {})) {
        if (piece.size() + message.size() > kPiece)
            end();
        piece += (piece.empty() ? "" : ",") + message;
    }
    end();
    return pieces;
}
