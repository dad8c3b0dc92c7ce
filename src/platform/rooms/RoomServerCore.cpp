#include "platform/rooms/RoomServerCore.h"

#include "platform/rooms/Frames.h"
#include "platform/rooms/ServerRoom.h"

#include <nlohmann/json.hpp>

#include <algorithm>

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

// How long a text is on its way, where a control character becomes six.
std::size_t LengthOf(std::string_view text)
{
    constexpr std::string_view kShort = "\b\f\n\r\t"; // written as two letters, others as six
    std::size_t length = text.size() + 2;             // its quotes
    for (const char letter : text)
        if (letter == '"' || letter == '\\')
            ++length;
        else if (static_cast<unsigned char>(letter) < ' ')
            length += kShort.find(letter) != std::string_view::npos ? 1 : 5;
    return length;
}

std::size_t BytesOf(const Properties::value_type& entry)
{
    constexpr std::size_t kNumber = 22, kMarks = 2; // the longest number; a colon and a comma
    const auto* text = std::get_if<std::string>(&entry.second);
    return LengthOf(entry.first) + (text ? LengthOf(*text) : kNumber) + kMarks;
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
        bytes += BytesOf(entry);
        ++keys;
    }
    return keys <= limits.keys && bytes <= limits.tableBytes;
}
} // namespace

RoomServerCore::RoomServerCore(RoomDirectory& directory, std::function<double()> clock, RoomLimits limits)
    : m_Directory(directory), m_Clock(std::move(clock)), m_Limits(limits)
{
}

RoomServerCore::~RoomServerCore() = default;

const std::unordered_map<std::string_view, RoomServerCore::Operation>& RoomServerCore::Operations()
{
    static const std::unordered_map<std::string_view, Operation> all = {
        {"hello", &RoomServerCore::Hello},         {"lobby", &RoomServerCore::JoinLobby},
        {"find", &RoomServerCore::FindRoom},       {"create", &RoomServerCore::CreateRoom},
        {"join", &RoomServerCore::JoinRoom},       {"leave", &RoomServerCore::LeaveRoom},
        {"player", &RoomServerCore::SetPlayer},    {"room", &RoomServerCore::SetRoom},
        {"add", &RoomServerCore::AddToNumber},     {"open", &RoomServerCore::SetOpen},
        {"raise", &RoomServerCore::Raise},         {"more", &RoomServerCore::TellMore},
        {"settle", &RoomServerCore::SettleWinner}, {"alive", &RoomServerCore::Answer},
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
                 player->mayStillSend + (now - player->lastHeard) * m_Limits.messagesPerSecond);
    player->lastHeard = now;
    try {
        if (--player->mayStillSend < 0. || text.size() > Frames::kLongest)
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
    TellNews();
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
    const auto protocol = message.find("protocol");
    if (protocol == message.end() || *protocol != Frames::kProtocol)
        return Refuse(player, "hello", "game and server are of different versions");
    const std::string version = TakeName(message, "version"), userId = TakeName(message, "user");
    if (!player.version.empty() || version.empty() || userId.empty())
        throw BadMessage();
    player.version = version;
    player.userId = userId;
    Send(player, {{"is", "welcome"}, {"protocol", Frames::kProtocol}, {"time", m_Clock()}});
}

void RoomServerCore::JoinLobby(Player& player, const Message& message)
{
    player.lobby = TakeName(message, "name");
    Send(player, {{"is", "lobby"}, {"rooms", m_Rooms.size()}});
}

void RoomServerCore::FindRoom(Player& player, const Message& message)
{
    Properties shown;
    Apply(shown, TakeChanges(message));
    if (message.contains("host")) // he finds no room that was opened in another's name
        shown[kHost] = TakeName(message, "host");
    const std::int64_t seats = NumberOf(message, "seats", 0, m_Limits.seats);
    const std::string kind = KindOf(player.version, player.lobby, seats, shown);
    if (IsBusy(player))
        return;
    m_Directory.Search(kind, seats == 0,
                       Asking(player, [this](Player& asker, const std::optional<RoomPlace>& place) {
                           if (!Lead(asker, place))
                               Refuse(asker, "find", "no room");
                       }));
}

// All of the message is read before the directory is asked: its answer may come when nobody catches a bad one.
void RoomServerCore::CreateRoom(Player& player, const Message& message)
{
    const std::string name = TakeName(message, "name");
    RoomWish wish;
    wish.seats = NumberOf(message, "seats", 0, m_Limits.seats);
    Apply(wish.table, TakeChanges(message));
    wish.table.erase(kWinner);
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
        m_Directory.Search(kind, wish.seats == 0,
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
    player.lobby.clear(); // he may have searched there in vain
    Leave(player);
    Send(player, {{"is", "outside"}});
}

void RoomServerCore::SetPlayer(Player& player, const Message& message)
{
    Properties changes = TakeChanges(message);
    // A game shows all that it knows of its player when he comes, and most of it is nothing. What becomes nothing later stays in
    // his table, though: else he could have more to tell, by ever new keys, than a table holds.
    std::erase_if(changes, [&player](const auto& entry) {
        return IsZero(entry.second) && !player.table.contains(entry.first);
    });
    if (!IsRoomFor(changes, player.table, m_Limits))
        return Refuse(player, "player", "the table is full");
    Apply(player.table, changes);
    player.description.clear();
    if (player.room && !changes.empty())
        PlayerChanged(player, changes);
}

// Others may have filled the table: that costs nobody his line.
void RoomServerCore::SetRoom(Player& player, const Message& message)
{
    Properties changes = TakeChanges(message);
    if (!player.room || player.room->IsCrowded())
        return;
    changes.erase(kWinner);
    if (!IsRoomFor(changes, player.room->table, m_Limits))
        return Refuse(player, "room", "the table is full");
    Apply(player.room->table, changes);
    RoomChanged(player, changes);
}

// Whoever names one of the room's players first does it for all, also for those who come later; and there is always a place
// for it.
void RoomServerCore::SettleWinner(Player& player, const Message& message)
{
    const Properties changes = TakeChanges(message);
    Room* room = player.room;
    if (!room || room->IsCrowded() || room->table.contains(kWinner))
        return;
    const int winner = Get<std::int32_t>(changes, kWinner);
    if (std::ranges::find(room->players, winner, &Player::number) == room->players.end())
        return Refuse(player, "settle", "there is no such player");
    const Properties verdict = {{kWinner, winner}};
    Apply(room->table, verdict);
    RoomChanged(player, verdict);
}

// Here, where it is one step, so that none of many players' changes is lost or counted twice.
void RoomServerCore::AddToNumber(Player& player, const Message& message)
{
    const std::string key = TakeName(message, "key");
    const std::int64_t by = NumberOf(message, "by", INT64_MIN, INT64_MAX);
    std::int64_t number = 0;
    if (!player.room)
        return;
    if (key == kWinner || key == kPlayers ||
        std::ranges::count(player.room->shown, key) > 0 || // by these others find the room
        !ReadWholeNumber(player.room->table, key, number) || __builtin_add_overflow(number, by, &number))
        return Refuse(player, "add", "the room has no such number");
    const Properties changes = {{key, number}};
    Apply(player.room->table, changes);
    RoomChanged(player, changes);
}

void RoomServerCore::SetOpen(Player& player, const Message& message)
{
    const bool isOpen = TruthOf(message, "open");
    if (!player.room || player.room->IsCrowded())
        return;
    player.room->isOpen = isOpen;
    Relist(*player.room);
}

void RoomServerCore::Raise(Player& player, const Message& message)
{
    const std::string& text = TextOf(message, "text");
    const std::int64_t code = NumberOf(message, "code", 0, 255);
    const bool toAll = TruthOf(message, "all");
    if (LengthOf(text) > m_Limits.textBytes)
        throw BadMessage();
    const std::string secret = message.contains("secret") ? TakeName(message, "secret") : std::string();
    if (!player.room || (player.room->IsCrowded() && !player.room->Hears(player, secret, m_Clock())))
        return;
    Tell(player, {{"is", "event"}, {"from", player.number}, {"code", code}, {"text", text}, {"all", toAll}},
         toAll);
}

void RoomServerCore::Answer(Player&, const Message&) {}

// --- Reading and writing.

Properties RoomServerCore::TakeChanges(const Message& message) const
{
    const auto set = message.find("set");
    Properties changes;
    if (set == message.end() || set->size() > m_Limits.keys || !FromJson(*set, changes) ||
        !IsRoomFor(changes, {}, m_Limits))
        throw BadMessage();
    if (std::ranges::any_of(changes,
                            [this](const auto& entry) { return entry.first.size() > m_Limits.nameBytes; }))
        throw BadMessage();
    return changes;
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

void RoomServerCore::Refuse(Player& player, const char* what, const char* why)
{
    Send(player, {{"is", "refused"}, {"what", what}, {"why", why}});
}
