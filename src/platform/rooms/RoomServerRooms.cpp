// Rooms: who is let in, where searches find them, and what all in them hear.
#include "platform/rooms/Secret.h"
#include "platform/rooms/ServerRoom.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {
// In a crowd zeros are most of a table: what only duels need.
Properties WithoutZeros(Properties table)
{
    std::erase_if(table, [](const auto& entry) { return IsZero(entry.second); });
    return table;
}
} // namespace

const std::string& RoomServerCore::Player::Description()
{
    if (description.empty())
        description = json{{"number", number}, {"user", userId}, {"set", ToJson(WithoutZeros(table))}}.dump();
    return description;
}

Properties RoomServerCore::ShownOf(const Properties& table, const std::vector<std::string>& keys)
{
    Properties shown;
    for (const std::string& key : keys)
        if (const auto found = table.find(key); found != table.end())
            shown.insert(*found);
    if (const auto host = table.find(kHost); host != table.end())
        shown.insert(*host);
    return shown;
}

std::string RoomServerCore::KindOf(const std::string& version, const std::string& lobby, std::int64_t seats,
                                   const Properties& shown)
{
    return version + '\n' + lobby + '\n' + std::to_string(seats) + '\n' + ToJson(shown).dump();
}

void RoomServerCore::Create(Player& player, const RoomWish& wish, const std::string& name)
{
    const std::string key = player.version + '\n' + (name.empty() ? RandomName() : name);
    if (m_Rooms.size() >= m_Limits.rooms)
        return Refuse(player, "create", "the server is full");
    auto room = std::make_unique<Room>();
    room->key = key;
    room->name = key.substr(player.version.size() + 1);
    room->version = player.version;
    room->lobby = player.lobby;
    room->isClaimed = !name.empty();
    room->seats = static_cast<std::size_t>(wish.seats);
    room->table = wish.table;
    room->shown = wish.shown;
    Room& created = *(m_Rooms[key] = std::move(room));
    Enter(player, created, true);
}

bool RoomServerCore::IsBusy(const Player& player)
{
    return player.room || player.question;
}

RoomServerCore::Player* RoomServerCore::Find(Id id)
{
    const auto found = m_Players.find(id);
    return found == m_Players.end() ? nullptr : found->second.get();
}

RoomServerCore::Room* RoomServerCore::Enterable(const std::string& key)
{
    const auto found = m_Rooms.find(key);
    Room* room = found == m_Rooms.end() ? nullptr : found->second.get();
    return room && room->isOpen && !room->IsFull() ? room : nullptr;
}

bool RoomServerCore::Lead(Player& player, const std::optional<RoomPlace>& place)
{
    if (!place)
        return false;
    if (!place->server.empty()) {
        const std::string name = place->room.substr(place->room.find('\n') + 1);
        Send(player, {{"is", "elsewhere"}, {"server", place->server}, {"room", name}});
        return true;
    }
    Room* room = Enterable(place->room);
    if (room)
        Enter(player, *room, false);
    return room != nullptr;
}

void RoomServerCore::Enter(Player& player, Room& room, bool hasCreated)
{
    player.room = &room;
    player.number = ++room.lastNumber;
    player.toldUpTo = 0;
    player.description.clear();
    player.lobby.clear();
    room.players.push_back(&player);
    player.said = 0.;
    if (room.IsCrowded()) {
        constexpr double kPrice = 10.; // who comes and goes without end would take the others' turns
        player.mayStillSend -= kPrice;
        Gather(room).PlayerEntered(player.number, player.userId, WithoutZeros(player.table));
        CountPlayers(room);
    } else {
        const json entered = {
            {"number", player.number}, {"user", player.userId}, {"set", ToJson(player.table)}};
        Tell(player, {{"is", "entered"}, {"player", entered}}, false);
    }
    TellOthers(player, {{"is", "inside"},
                        {"name", room.name},
                        {"set", ToJson(room.table)},
                        {"you", player.number},
                        {"created", hasCreated}});
    Relist(room);
}

// Who was there before him. Of a crowd he is told in pieces, and asks for the next one when he has read the last: so none holds
// up the room's news for long.
void RoomServerCore::TellOthers(Player& player, const Message& message)
{
    constexpr std::size_t kPiece = 2000; // bytes: half a second of a phone's slowest line
    constexpr std::size_t kAll = 32 * 1024;
    const std::size_t most = player.room->IsCrowded() ? kPiece : kAll;
    const std::vector<Player*>& players = player.room->players;
    auto next = std::ranges::upper_bound(players, player.toldUpTo, {}, &Player::number);
    std::string told;
    for (; (*next)->number < player.number && told.size() < most; ++next) {
        told += (told.empty() ? "" : ",") + (*next)->Description();
        player.toldUpTo = (*next)->number;
    }
    std::string text = message.dump();
    text.pop_back();
    text +=
        R"(,"more":)" + std::string(*next == &player ? "false" : "true") + R"(,"players":[)" + told + "]}";
    player.line.Send(std::make_shared<const std::string>(std::move(text)));
}

void RoomServerCore::TellMore(Player& player, const Message&)
{
    if (!player.room)
        return;
    const int before = player.toldUpTo;
    TellOthers(player, {{"is", "players"}});
    if (player.toldUpTo > before)
        ++player.mayStillSend; // he was told to ask, perhaps hundreds of times in a great crowd
}

void RoomServerCore::Leave(Player& player)
{
    Room* room = player.room;
    if (!room)
        return;
    const json left = {{"is", "left"}, {"number", player.number}};
    if (!room->IsCrowded())
        Tell(player, left, false);
    else if (!Gather(*room).PlayerLeft(player.number)) {
        const auto text = std::make_shared<const std::string>(left.dump());
        for (const Player* other : room->players)
            if (other->toldUpTo >= player.number) // came later, and was told who was there
                other->line.Send(text);
    }
    room->saidByGone += player.said;
    std::erase(room->players, &player);
    player.room = nullptr;
    if (room->IsCrowded())
        CountPlayers(*room);
    if (!room->players.empty())
        return Relist(*room);
    room->isOpen = false;
    Relist(*room);
    if (room->isClaimed)
        m_Directory.Release(room->key);
    m_Crowded.erase(room);
    m_Rooms.erase(std::string(room->key));
}

void RoomServerCore::Relist(Room& room)
{
    std::set<std::string> kinds;
    if (room.isOpen && !room.shown.empty() && !room.IsFull()) {
        Properties shown = ShownOf(room.table, room.shown);
        const auto seats = static_cast<std::int64_t>(room.seats);
        kinds.insert(KindOf(room.version, room.lobby, seats, shown));
        if (shown.erase(kHost) > 0) // older games don't name him
            kinds.insert(KindOf(room.version, room.lobby, seats, shown));
    }
    if (kinds == room.listedAs)
        return;
    for (const std::string& kind : std::exchange(room.listedAs, kinds))
        m_Directory.Unlist(kind, room.key);
    for (const std::string& kind : kinds)
        m_Directory.List(kind, room.key);
}

// --- What all in a room hear.

void RoomServerCore::RoomChanged(Player& by, const Properties& changes)
{
    Room& room = *by.room;
    if (room.IsCrowded())
        Gather(room).RoomChanged(changes);
    else
        Tell(by, {{"is", "room"}, {"set", ToJson(changes)}}, true);
    if (std::ranges::any_of(room.shown, [&](const std::string& key) { return changes.contains(key); }))
        Relist(room);
}

void RoomServerCore::PlayerChanged(Player& player, const Properties& changes)
{
    if (player.room->IsCrowded())
        Gather(*player.room).PlayerChanged(player.number, changes);
    else
        Tell(player, {{"is", "player"}, {"number", player.number}, {"set", ToJson(changes)}}, false);
}

// Whoever causes it pays for all who have to read it: before many listeners one speaks seldom, and briefly. Even before all the
// world one may say something now and then.
void RoomServerCore::Tell(Player& by, const Message& message, bool alsoToHim)
{
    constexpr double kBytesPerMessage = 1000.;
    Room& room = *by.room;
    const auto text = std::make_shared<const std::string>(message.dump());
    const auto bytes = static_cast<double>(text->size() * room.players.size());
    const double price = std::min(bytes / kBytesPerMessage, m_Limits.messagesAtOnce / 4.);
    by.mayStillSend -= price;
    by.said += price;
    if (room.IsCrowded())
        return Gather(room).Happened(*text);
    for (const Player* player : room.players)
        if (alsoToHim || player != &by)
            player->line.Send(text);
}

void RoomServerCore::CountPlayers(Room& room)
{
    const Properties count = {{kPlayers, static_cast<std::int32_t>(room.players.size())}};
    Apply(room.table, count);
    Gather(room).RoomChanged(count);
}

RoomNews& RoomServerCore::Gather(Room& room)
{
    m_Crowded.insert(&room);
    return room.news;
}

void RoomServerCore::TellNews()
{
    std::erase_if(m_Crowded, [now = m_Clock()](Room* room) {
        room->TellNews(now);
        return !room->HasNews();
    });
}

// Its host, on whichever line he comes; where none is named, whoever opened it. All the world reads each word, so he may say a
// few at once, and then one a second, however many lines know his secret.
bool RoomServerCore::Room::Hears(const Player& player, const std::string& secret, double now)
{
    constexpr double kAtOnce = 3.;
    const std::string host = Get<std::string>(table, kHost);
    const bool isHost = host.empty() ? player.number == 1 : FingerprintOf(secret) == host;
    if (!isHost || heardUntil > now + kAtOnce - 1.)
        return false;
    heardUntil = std::max(heardUntil, now) + 1.;
    return true;
}

// All of it goes through a phone's slowest line, 32 kbit/s: what one can't take in would reach him later and later. They hear
// it some at a time, so that other rooms needn't wait until a thousand have been told.
void RoomServerCore::Room::TellNews(double now)
{
    constexpr double kPause = 0.25;              // seconds
    constexpr std::size_t kBytesOfPlayers = 500; // each time
    constexpr std::size_t kListenersAtOnce = 250;
    if (telling.empty()) {
        if (now - lastTold < kPause)
            return;
        telling = news.Take(kBytesOfPlayers);
        lastTold = now;
        toldUpTo = 0;
    }
    auto next = std::ranges::upper_bound(players, toldUpTo, {}, &Player::number);
    for (std::size_t told = 0; next != players.end() && told < kListenersAtOnce; ++next, ++told) {
        for (const RoomNews::Text& text : telling)
            (*next)->line.Send(text);
        toldUpTo = (*next)->number;
    }
    if (next == players.end())
        telling.clear();
}
