#include "online/rooms/RoomServerCore.h"

#include "online/rooms/Frames.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <random>

using nlohmann::json;

namespace {
// A message that no honest player sends.
struct BadMessage
{
};

const std::string& TextOf(const json& message, const char* key)
{
    const auto found = message.find(key);
    if (found == message.end() || !found->is_string())
        throw BadMessage();
    return found->get_ref<const std::string&>();
}

std::int64_t NumberOf(const json& message, const char* key, std::int64_t lowest, std::int64_t highest)
{
    const auto found = message.find(key);
    if (found == message.end() || !found->is_number_integer() ||
        (found->is_number_unsigned() && found->get<std::uint64_t>() > INT64_MAX))
        throw BadMessage();
    const auto number = found->get<std::int64_t>();
    if (number < lowest || number > highest)
        throw BadMessage();
    return number;
}

bool TruthOf(const json& message, const char* key)
{
    const auto found = message.find(key);
    if (found == message.end() || !found->is_boolean())
        throw BadMessage();
    return found->get<bool>();
}

std::size_t BytesOf(const Properties::value_type& entry)
{
    const auto* text = std::get_if<std::string>(&entry.second);
    return entry.first.size() + (text ? text->size() : sizeof(std::int64_t));
}

// Whether a table stays within its limits with these changes.
bool IsRoomFor(const Properties& changes, const Properties& table, const RoomLimits& limits)
{
    std::size_t keys = table.size(), bytes = 0;
    for (const auto& entry : table)
        bytes += BytesOf(entry);
    for (const auto& entry : changes) {
        if (const auto old = table.find(entry.first); old != table.end()) {
            bytes -= BytesOf(*old);
            --keys;
        }
        if (std::holds_alternative<std::monostate>(entry.second))
            continue;
        bytes += BytesOf(entry);
        ++keys;
        if (entry.first.size() > limits.nameBytes)
            return false;
    }
    return keys <= limits.keys && bytes <= limits.tableBytes;
}

std::string RandomName()
{
    static std::random_device source;
    std::string name;
    for (int i = 0; i < 32; ++i)
        name += "0123456789abcdef"[source() % 16];
    return name;
}

Properties ShownOf(const Properties& table, const std::vector<std::string>& keys)
{
    Properties shown;
    for (const std::string& key : keys)
        if (const auto found = table.find(key); found != table.end())
            shown.insert(*found);
    return shown;
}

// What a search must name to meet a room.
std::string KindOf(const std::string& version, const std::string& lobby, std::int64_t seats,
                   const Properties& shown)
{
    return version + '\n' + lobby + '\n' + std::to_string(seats) + '\n' + ToJson(shown).dump();
}
} // namespace

struct RoomServerCore::Player
{
    Player(Id number, PlayerLine& to) : id(number), line(to) {}

    Id id;
    PlayerLine& line;
    std::string version, userId, lobby; // no version: has not said hello yet
    Properties table;
    Room* room = nullptr;
    int number = 0;
    std::uint64_t question = 0; // to the directory, for a room; 0: none is open
    bool isParted = false;
    double lastHeard = 0., mayStillSend = 0.;
};

struct RoomServerCore::RoomWish
{
    std::int64_t seats = 0;
    Properties table;
    std::vector<std::string> shown;
};

struct RoomServerCore::Room
{
    std::string key, name, version, lobby;
    std::size_t seats = 0; // 0: no limit
    bool isOpen = true, isClaimed = false;
    std::string listedAs; // empty while searches don't find it
    Properties table;
    std::vector<std::string> shown;
    std::vector<Player*> players; // the first has the say
    int lastNumber = 0;

    bool IsFull(const RoomLimits& limits) const
    {
        return players.size() >= (seats ? std::min(seats, limits.playersInRoom) : limits.playersInRoom);
    }
};

RoomServerCore::RoomServerCore(RoomDirectory& directory, std::function<double()> clock, RoomLimits limits)
    : m_Directory(directory), m_Clock(std::move(clock)), m_Limits(limits)
{
}

RoomServerCore::~RoomServerCore() = default;

const std::unordered_map<std::string_view, RoomServerCore::Operation>& RoomServerCore::Operations()
{
    static const std::unordered_map<std::string_view, Operation> all = {
        {"hello", &RoomServerCore::Hello},      {"lobby", &RoomServerCore::JoinLobby},
        {"find", &RoomServerCore::FindRoom},    {"create", &RoomServerCore::CreateRoom},
        {"join", &RoomServerCore::JoinRoom},    {"leave", &RoomServerCore::LeaveRoom},
        {"player", &RoomServerCore::SetPlayer}, {"room", &RoomServerCore::SetRoom},
        {"add", &RoomServerCore::AddToNumber},  {"open", &RoomServerCore::SetOpen},
        {"raise", &RoomServerCore::Raise},      {"alive", &RoomServerCore::Answer},
    };
    return all;
}

// --- Lines.

RoomServerCore::Id RoomServerCore::LineOpened(PlayerLine& line)
{
    const Id id = ++m_LastPlayer;
    auto player = std::make_unique<Player>(id, line);
    player->lastHeard = m_Clock();
    player->mayStillSend = m_Limits.messagesAtOnce;
    if (m_Players.size() >= m_Limits.players)
        Part(*player);
    m_Players[id] = std::move(player);
    m_Pings[id % kPingMoments].push_back(id);
    return id;
}

void RoomServerCore::LineEnded(Id id)
{
    Player* player = Find(id);
    if (!player)
        return;
    Leave(*player);
    m_Players.erase(id);
}

void RoomServerCore::Receive(Id id, std::string_view text)
{
    Player* player = Find(id);
    if (!player || player->isParted)
        return;
    const double now = m_Clock();
    player->mayStillSend =
        std::min(m_Limits.messagesAtOnce,
                 player->mayStillSend + (now - player->lastHeard) * m_Limits.messagesPerSecond) -
        CostOf(*player);
    player->lastHeard = now;
    try {
        if (player->mayStillSend < 0. || text.size() > Frames::kLongest)
            throw BadMessage();
        const json message = json::parse(text, nullptr, false);
        if (!message.is_object())
            throw BadMessage();
        const auto operation = Operations().find(TextOf(message, "do"));
        if (operation == Operations().end() ||
            (player->version.empty() && operation->second != &RoomServerCore::Hello))
            throw BadMessage();
        (this->*operation->second)(*player, message);
    } catch (const BadMessage&) {
        Part(*player);
    }
}

// Before many listeners one speaks less often.
double RoomServerCore::CostOf(const Player& player)
{
    constexpr double kListeners = 20.;
    return 1. + (player.room ? static_cast<double>(player.room->players.size()) / kListeners : 0.);
}

void RoomServerCore::Part(Player& player)
{
    player.isParted = true;
    player.line.End();
}

// Each player has his moment within two seconds, however many came at once: nobody's message waits behind ten thousand
// questions.
void RoomServerCore::Tick()
{
    const auto moment = static_cast<std::uint64_t>(m_Clock() / kPingSeconds * kPingMoments);
    m_LastMoment = std::max(m_LastMoment, moment - std::min<std::uint64_t>(moment, kPingMoments));
    while (m_LastMoment < moment)
        Ping(m_Pings[++m_LastMoment % kPingMoments]);
}

void RoomServerCore::Ping(std::vector<Id>& players)
{
    const double now = m_Clock();
    const auto ping = std::make_shared<const std::string>(json{{"is", "ping"}, {"time", now}}.dump());
    std::erase_if(players, [&](Id id) {
        Player* player = Find(id);
        if (!player || player->isParted)
            return true;
        if (now - player->lastHeard > m_Limits.silentSeconds)
            Part(*player);
        else if (!player->version.empty())
            player->line.Send(ping);
        return player->isParted;
    });
}

// --- Messages.

// The answer finds the player only if he is still there and still wants it.
template <class Then>
auto RoomServerCore::Asking(Player& player, Then then)
{
    player.question = ++m_LastQuestion;
    return [this, id = player.id, question = player.question, then](const auto& answer) {
        Player* asker = Find(id);
        if (!asker || asker->question != question)
            return;
        asker->question = 0;
        then(*asker, answer);
    };
}

void RoomServerCore::Hello(Player& player, const Message& message)
{
    const std::string version = TakeName(message, "version"), userId = TakeName(message, "user");
    if (!player.version.empty() || version.empty() || userId.empty())
        throw BadMessage();
    player.version = version;
    player.userId = userId;
    Send(player, {{"is", "welcome"}, {"time", m_Clock()}});
}

void RoomServerCore::JoinLobby(Player& player, const Message& message)
{
    player.lobby = TakeName(message, "name");
    Send(player, {{"is", "lobby"}, {"rooms", m_Rooms.size()}});
}

void RoomServerCore::FindRoom(Player& player, const Message& message)
{
    Properties shown;
    TakeChanges(shown, message, shown);
    const std::string kind =
        KindOf(player.version, player.lobby, NumberOf(message, "seats", 0, INT32_MAX), shown);
    if (IsBusy(player))
        return;
    m_Directory.Search(kind, Asking(player, [this](Player& asker, const std::optional<RoomPlace>& place) {
                           if (!Lead(asker, place))
                               Refuse(asker, "find", "no room");
                       }));
}

// All of the message is read before the directory is asked: its answer may come when nobody catches a bad one.
void RoomServerCore::CreateRoom(Player& player, const Message& message)
{
    const std::string name = TakeName(message, "name");
    RoomWish wish;
    wish.seats = NumberOf(message, "seats", 0, INT32_MAX);
    TakeChanges(wish.table, message, wish.table);
    const auto shown = message.find("shown");
    if (shown != message.end() && shown->is_array())
        for (const json& key : *shown)
            if (key.is_string() && wish.shown.size() < m_Limits.keys)
                wish.shown.push_back(key.get<std::string>());
    if (IsBusy(player))
        return;
    if (name.empty() && message.contains("meets") && message["meets"] == true) {
        // Two who searched at once have both found nobody: the second meets the first instead of waiting beside him.
        const std::string kind =
            KindOf(player.version, player.lobby, wish.seats, ShownOf(wish.table, wish.shown));
        m_Directory.Search(kind,
                           Asking(player, [this, wish](Player& asker, const std::optional<RoomPlace>& place) {
                               if (!Lead(asker, place))
                                   Create(asker, wish, {});
                           }));
        return;
    }
    if (name.empty())
        return Create(player, wish, {});
    const std::string key = player.version + '\n' + name;
    const auto answer = Asking(player, [this, wish, name](Player& asker, bool isFree) {
        isFree ? Create(asker, wish, name) : Refuse(asker, "create", "there is such a room");
    });
    if (m_Rooms.contains(key) || !m_Claims.insert(key).second)
        return answer(false);
    m_Directory.Claim(key, [this, key, answer](bool isFree) {
        m_Claims.erase(key);
        answer(isFree);
        if (isFree && !m_Rooms.contains(key)) // he has left meanwhile, or there was no place
            m_Directory.Release(key);
    });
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

void RoomServerCore::JoinRoom(Player& player, const Message& message)
{
    const std::string key = player.version + '\n' + TakeName(message, "name");
    if (IsBusy(player))
        return;
    if (Room* room = Enterable(key))
        return Enter(player, *room, false);
    if (m_Rooms.contains(key))
        return Refuse(player, "join", "the room is full or closed");
    m_Directory.Find(key, Asking(player, [this](Player& asker, const std::optional<RoomPlace>& place) {
                         if (!Lead(asker, place))
                             Refuse(asker, "join", "there is no such room");
                     }));
}

void RoomServerCore::LeaveRoom(Player& player, const Message&)
{
    player.question = 0;
    Leave(player);
    Send(player, {{"is", "outside"}});
}

void RoomServerCore::SetPlayer(Player& player, const Message& message)
{
    Properties changes;
    TakeChanges(player.table, message, changes);
    if (player.room)
        SendToAll(*player.room, {{"is", "player"}, {"number", player.number}, {"set", ToJson(changes)}},
                  &player);
}

void RoomServerCore::SetRoom(Player& player, const Message& message)
{
    if (!player.room)
        return;
    Properties changes;
    TakeChanges(player.room->table, message, changes);
    SendToAll(*player.room, {{"is", "room"}, {"set", ToJson(changes)}});
    Relist(*player.room);
}

// Here, where it is one step, so that none of many players' changes is lost or counted twice.
void RoomServerCore::AddToNumber(Player& player, const Message& message)
{
    const std::string key = TakeName(message, "key");
    const std::int64_t by = NumberOf(message, "by", INT64_MIN, INT64_MAX);
    std::int64_t number = 0;
    if (!player.room)
        return;
    if (!ReadWholeNumber(player.room->table, key, number) || __builtin_add_overflow(number, by, &number))
        return Refuse(player, "add", "the room has no such number");
    const Properties changes = {{key, number}};
    Apply(player.room->table, changes);
    SendToAll(*player.room, {{"is", "room"}, {"set", ToJson(changes)}});
    Relist(*player.room);
}

void RoomServerCore::SetOpen(Player& player, const Message& message)
{
    const bool isOpen = TruthOf(message, "open");
    if (!player.room)
        return;
    player.room->isOpen = isOpen;
    SendToAll(*player.room, {{"is", "open"}, {"open", isOpen}});
    Relist(*player.room);
}

void RoomServerCore::Raise(Player& player, const Message& message)
{
    const std::string& text = TextOf(message, "text");
    const std::int64_t code = NumberOf(message, "code", 0, 255);
    const bool toAll = TruthOf(message, "all");
    if (text.size() > m_Limits.textBytes)
        throw BadMessage();
    if (player.room)
        SendToAll(*player.room, {{"is", "event"}, {"from", player.number}, {"code", code}, {"text", text}},
                  toAll ? nullptr : &player);
}

void RoomServerCore::Answer(Player&, const Message&) {}

// --- Rooms.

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
    return room && room->isOpen && !room->IsFull(m_Limits) ? room : nullptr;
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
    const auto describe = [](const Player& one) {
        return json{{"number", one.number}, {"user", one.userId}, {"set", ToJson(one.table)}};
    };
    player.room = &room;
    player.number = ++room.lastNumber;
    player.lobby.clear();
    SendToAll(room, {{"is", "entered"}, {"player", describe(player)}});
    room.players.push_back(&player);
    json players = json::array();
    for (const Player* one : room.players)
        players.push_back(describe(*one));
    Send(player, {{"is", "inside"},
                  {"name", room.name},
                  {"seats", room.seats},
                  {"open", room.isOpen},
                  {"set", ToJson(room.table)},
                  {"players", std::move(players)},
                  {"you", player.number},
                  {"created", hasCreated}});
    Relist(room);
}

void RoomServerCore::Leave(Player& player)
{
    Room* room = std::exchange(player.room, nullptr);
    if (!room)
        return;
    std::erase(room->players, &player);
    if (!room->players.empty()) {
        SendToAll(*room, {{"is", "left"}, {"number", player.number}});
        return Relist(*room);
    }
    room->isOpen = false;
    Relist(*room);
    if (room->isClaimed)
        m_Directory.Release(room->key);
    m_Rooms.erase(std::string(room->key));
}

void RoomServerCore::Relist(Room& room)
{
    std::string kind;
    if (room.isOpen && !room.shown.empty() && !room.IsFull(m_Limits))
        kind = KindOf(room.version, room.lobby, static_cast<std::int64_t>(room.seats),
                      ShownOf(room.table, room.shown));
    if (kind == room.listedAs)
        return;
    if (!room.listedAs.empty())
        m_Directory.Unlist(room.listedAs, room.key);
    room.listedAs = kind;
    if (!kind.empty())
        m_Directory.List(kind, room.key);
}

// --- Reading and writing.

void RoomServerCore::TakeChanges(Properties& table, const Message& message, Properties& changes) const
{
    const auto set = message.find("set");
    Properties read;
    if (set == message.end() || set->size() > m_Limits.keys || !FromJson(*set, read))
        throw BadMessage();
    if (!IsRoomFor(read, table, m_Limits))
        throw BadMessage();
    Apply(table, read);
    if (&changes != &table)
        changes = std::move(read);
}

std::string RoomServerCore::TakeName(const Message& message, const char* key) const
{
    const std::string& name = TextOf(message, key);
    if (name.size() > m_Limits.nameBytes || name.find('\n') != std::string::npos)
        throw BadMessage();
    return name;
}

void RoomServerCore::Send(Player& player, const Message& message)
{
    player.line.Send(std::make_shared<const std::string>(message.dump()));
}

void RoomServerCore::SendToAll(Room& room, const Message& message, const Player* except)
{
    const auto text = std::make_shared<const std::string>(message.dump());
    for (const Player* player : room.players)
        if (player != except)
            player->line.Send(text);
}

void RoomServerCore::Refuse(Player& player, const char* what, const char* why)
{
    Send(player, {{"is", "refused"}, {"what", what}, {"why", why}});
}
