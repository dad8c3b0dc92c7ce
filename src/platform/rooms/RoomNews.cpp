#include "platform/rooms/RoomNews.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <functional>
#include <utility>

using nlohmann::json;

namespace {
constexpr std::size_t kPiece = 32 * 1024; // bytes, after which another message begins
} // namespace

void RoomNews::RoomChanged(const Properties& changes)
{
    Apply(m_Room, changes);
}

RoomNews::OfPlayer& RoomNews::Of(int player)
{
    return m_Players.try_emplace(player, OfPlayer{.since = m_Told}).first->second;
}

void RoomNews::PlayerEntered(int player, const std::string& userId, const Properties& table)
{
    Of(player).userId = userId;
    PlayerChanged(player, table);
}

void RoomNews::PlayerChanged(int player, const Properties& changes)
{
    OfPlayer& news = Of(player);
    Apply(news.changes, changes);
    news.bytes = ToJson(news.changes).dump().size();
}

bool RoomNews::PlayerLeft(int player)
{
    const auto untold = m_Players.find(player);
    if (untold == m_Players.end() || untold->second.userId.empty()) {
        Of(player) = {.hasLeft = true, .since = Of(player).since};
        return true;
    }
    m_Players.erase(untold);
    return false;
}

void RoomNews::Happened(std::string message)
{
    WriteRoom();
    m_Messages.push_back(std::move(message));
}

// First who has waited longest for each byte that he has to tell. Soonest that somebody has gone, and sooner that he has come than
// what he does: the event's host gives gifts to those whom he knows, and a flight lasts three minutes.
std::vector<std::pair<double, int>> RoomNews::Turns() const
{
    constexpr std::size_t kUsual = 200; // bytes; so much costs nobody his turn
    constexpr double kGone = 8., kCome = 2.;
    std::vector<std::pair<double, int>> turns;
    for (const auto& [player, news] : m_Players) {
        const double patience =
            static_cast<double>(m_Told - news.since) / static_cast<double>(std::max(kUsual, news.bytes));
        const double urgency = news.hasLeft ? kGone : news.userId.empty() ? 1. : kCome;
        turns.emplace_back(patience * urgency, player);
    }
    std::ranges::stable_sort(turns, std::greater(), &std::pair<double, int>::first);
    return turns;
}

void RoomNews::WriteRoom()
{
    if (!m_Room.empty())
        m_Messages.push_back(json{{"is", "room"}, {"set", ToJson(std::exchange(m_Room, {}))}}.dump());
}

// What one who has come shows is told apart: whoever came after him knows him already, and would hear no more.
void RoomNews::WritePlayer(int player)
{
    const auto taken = m_Players.extract(player);
    const auto& [userId, changes, hasLeft, since, bytes] = taken.mapped();
    std::string& told = m_Messages.emplace_back();
    if (!userId.empty()) {
        const json entered = {{"number", player}, {"user", userId}, {"set", json::object()}};
        told = json{{"is", "entered"}, {"player", entered}}.dump() + ',';
    }
    if (hasLeft)
        told += json{{"is", "left"}, {"number", player}}.dump();
    else
        told += json{{"is", "player"}, {"number", player}, {"set", ToJson(changes)}}.dump();
}

std::vector<RoomNews::Text> RoomNews::Take(std::size_t bytesOfPlayers)
{
    WriteRoom();
    for (const auto& [patience, player] : Turns()) {
        if (m_BytesOfPlayers >= bytesOfPlayers)
            break;
        WritePlayer(player);
        const std::size_t bytes = m_Messages.back().size();
        m_Told += bytes;
        m_BytesOfPlayers += bytes;
    }
    m_BytesOfPlayers -= std::min(m_BytesOfPlayers, bytesOfPlayers);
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
