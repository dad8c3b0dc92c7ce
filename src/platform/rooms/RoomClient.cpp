#include "platform/rooms/RoomClient.h"

#include "platform/rooms/Frames.h"

#include <algorithm>

using nlohmann::json;

namespace {
constexpr double kSecondsBetweenTables = 0.05, kSilentSeconds = 10.;
constexpr int kMostMoves = 3;

int NumberIn(const json& message, const char* key)
{
    const auto found = message.find(key);
    return found != message.end() && found->is_number_integer() ? found->get<int>() : 0;
}

std::string TextIn(const json& message, const char* key)
{
    const auto found = message.find(key);
    return found != message.end() && found->is_string() ? found->get<std::string>() : std::string();
}

Properties TableIn(const json& message)
{
    Properties table;
    const auto set = message.find("set");
    return set != message.end() && FromJson(*set, table) ? table : Properties();
}

std::shared_ptr<RoomPlayer> ReadPlayer(const json& player)
{
    return std::make_shared<RoomPlayer>(
        RoomPlayer{NumberIn(player, "number"), TextIn(player, "user"), TableIn(player)});
}
} // namespace

RoomClient::RoomClient(ServerLine& line, std::string version, std::string userId,
                       std::function<double()> clock, Tell tell)
    : m_Line(line), m_Version(std::move(version)), m_Clock(std::move(clock)), m_Tell(std::move(tell))
{
    m_Local->userId = std::move(userId);
}

// --- The line.

void RoomClient::Connect(const std::string& address)
{
    if (m_State != RoomState::DISCONNECTED)
        return;
    m_State = RoomState::CONNECTING;
    m_IsOutdated = false;
    m_Home = address;
    Open(address);
}

void RoomClient::Disconnect()
{
    if (m_State == RoomState::DISCONNECTED)
        return;
    const bool wasInRoom = IsInRoom();
    Flush();
    m_Line.Close();
    Lost();
    if (wasInRoom)
        m_Tell([](RoomNotices& one) { one.OnLeftRoom(); });
    m_Tell([](RoomNotices& one) { one.OnDisconnected(); });
}

void RoomClient::Poll()
{
    constexpr double kLongestFrame = 1.;
    const double now = m_Clock();
    m_Silence += std::min(now - std::exchange(m_PolledAt, now), kLongestFrame);
    // Asked before reading: what came before the line was lost is read to its end.
    const bool isClosed = m_Line.GetState() == ServerLine::State::CLOSED;
    std::string text;
    while (m_State != RoomState::DISCONNECTED && m_Line.Receive(text)) {
        m_Silence = 0.;
        const json message = json::parse(text, nullptr, false);
        if (message.is_object())
            Read(message);
    }
    if (m_State == RoomState::DISCONNECTED)
        return;
    const bool isSilent = m_Silence > kSilentSeconds;
    if (!isClosed && !isSilent) {
        if (m_Clock() - m_SentAt >= kSecondsBetweenTables)
            Flush();
        return;
    }
    const std::string cause = isSilent ? "no answer" : m_Line.Problem();
    m_Line.Close();
    if (m_Address != m_Home && !m_Request.is_null())
        return GoElsewhere(m_Home);
    Fail(cause);
}

void RoomClient::Fail(const std::string& cause)
{
    const RoomState last = m_State;
    if (last == RoomState::IN_ROOM)
        m_Tell([](RoomNotices& one) { one.OnLosingRoom(); });
    Lost();
    if (last == RoomState::CONNECTING)
        return m_Tell([&](RoomNotices& one) { one.OnConnectionAttemptFailed(cause); });
    if (last == RoomState::IN_ROOM)
        m_Tell([](RoomNotices& one) { one.OnLeftRoom(); });
    m_Tell([&](RoomNotices& one) { one.OnConnectionFailed(cause); });
    m_Tell([](RoomNotices& one) { one.OnDisconnected(); });
}

void RoomClient::Lost()
{
    m_State = RoomState::DISCONNECTED;
    m_Request = {};
    Outside();
}

void RoomClient::FindOutdated()
{
    m_IsOutdated = true;
    m_Line.Close();
    Fail("game and server are of different versions");
}

// The request that led here is asked again there.
void RoomClient::GoElsewhere(const std::string& address)
{
    m_Line.Close();
    if (++m_Moves > kMostMoves) {
        Lost();
        m_Tell([](RoomNotices& one) { one.OnConnectionFailed("the room was never reached"); });
        return m_Tell([](RoomNotices& one) { one.OnDisconnected(); });
    }
    m_State = RoomState::JOINING_ROOM;
    Open(address);
}

void RoomClient::Open(const std::string& address)
{
    m_Address = address;
    m_PolledAt = m_Clock();
    m_Silence = 0.;
    m_Line.Open(address);
    m_Line.Send(json{
        {"do", "hello"}, {"protocol", Frames::kProtocol}, {"version", m_Version}, {"user", m_Local->userId}}
                    .dump());
}

void RoomClient::Flush()
{
    if (!m_Unsent.empty() && IsConnected())
        SendTable();
}

void RoomClient::SendTable()
{
    m_SentAt = m_Clock();
    m_Line.Send(json{{"do", "player"}, {"set", ToJson(std::exchange(m_Unsent, {}))}}.dump(
        -1, ' ', false, json::error_handler_t::replace));
}

// What was published before is known before.
void RoomClient::Send(const Message& message)
{
    Flush();
    m_Line.Send(message.dump(-1, ' ', false, json::error_handler_t::replace));
}

// --- To a room.

void RoomClient::JoinLobby(const std::string& name)
{
    if (m_State != RoomState::CONNECTED && m_State != RoomState::IN_LOBBY)
        return;
    m_State = RoomState::JOINING_LOBBY;
    m_Lobby = name;
    Send({{"do", "lobby"}, {"name", name}});
}

void RoomClient::LeaveLobby()
{
    if (m_State != RoomState::IN_LOBBY && m_State != RoomState::JOINING_LOBBY)
        return;
    m_State = RoomState::CONNECTED;
    m_Lobby.clear();
    Send({{"do", "lobby"}, {"name", ""}});
}

void RoomClient::Ask(const Message& request)
{
    if (m_State != RoomState::CONNECTED && m_State != RoomState::IN_LOBBY && m_State != RoomState::LEAVING)
        return;
    m_Request = request;
    m_Moves = 0;
    if (m_State == RoomState::LEAVING)
        return; // asked once the old room is left
    m_State = RoomState::JOINING_ROOM;
    Send(request);
}

void RoomClient::FindRoom(int seats, const Properties& shown, const std::string& host)
{
    Message request = {{"do", "find"}, {"seats", seats}, {"set", ToJson(shown)}};
    if (!host.empty())
        request["host"] = host; // apart: older servers list rooms without it
    Ask(request);
}

void RoomClient::CreateRoom(const RoomOptions& options)
{
    Ask({{"do", "create"},
         {"name", options.name},
         {"seats", options.seats},
         {"set", ToJson(options.table)},
         {"shown", options.shown},
         {"meets", options.meetsOthers}});
}

void RoomClient::JoinRoom(const std::string& name)
{
    Ask({{"do", "join"}, {"name", name}});
}

void RoomClient::LeaveRoom()
{
    m_Request = {}; // also one that waits until the last room is left
    if (m_State != RoomState::IN_ROOM && m_State != RoomState::JOINING_ROOM)
        return;
    m_State = RoomState::LEAVING;
    Send(json::object({{"do", "leave"}}));
}

// --- In the room.

void RoomClient::SetPlayer(const Properties& changes)
{
    for (const auto& [key, value] : changes) {
        const auto known = m_Local->table.find(key);
        if (known == m_Local->table.end() || known->second != value)
            m_Unsent[key] = value;
    }
    Apply(m_Local->table, changes);
}

void RoomClient::SetRoom(const Properties& changes)
{
    if (!IsInRoom())
        return;
    Apply(m_RoomTable, changes);
    Send({{"do", "room"}, {"set", ToJson(changes)}});
}

void RoomClient::SettleWinner(int player)
{
    if (IsInRoom())
        Send({{"do", "settle"}, {"set", {{kWinner, player}}}});
}

void RoomClient::AddToRoomNumber(const std::string& key, std::int64_t by)
{
    if (IsInRoom())
        Send({{"do", "add"}, {"key", key}, {"by", by}});
}

void RoomClient::SetRoomOpen(bool isOpen)
{
    if (IsInRoom())
        Send({{"do", "open"}, {"open", isOpen}});
}

void RoomClient::Raise(int code, const std::string& text, bool toAll, const std::string& secret)
{
    if (IsInRoom())
        Send({{"do", "raise"}, {"code", code}, {"text", text}, {"all", toAll}, {"secret", secret}});
}

int RoomClient::AddEventHandler(EventHandler handler)
{
    m_Handlers.emplace_back(++m_LastHandler, std::move(handler));
    return m_LastHandler;
}

void RoomClient::RemoveEventHandler(int handler)
{
    std::erase_if(m_Handlers, [handler](const auto& known) { return known.first == handler; });
}

// --- What the server says.

void RoomClient::Read(const Message& message)
{
    const std::string what = TextIn(message, "is");
    if (what == "ping") {
        m_ServerAhead = std::max(m_ServerAhead, AheadIn(message));
        m_Line.Send(R"({"do":"alive"})");
    } else if (what == "welcome") {
        if (NumberIn(message, "protocol") != Frames::kProtocol)
            return FindOutdated();
        m_ServerAhead = AheadIn(message);
        m_Unsent = m_Local->table;
        if (!m_Unsent.empty())
            SendTable();
        if (m_State == RoomState::LEAVING) // what led here is given up: first he hears that he is outside
            return;
        if (m_Request.is_null()) {
            m_State = RoomState::CONNECTED;
            return m_Tell([](RoomNotices& one) { one.OnConnectedToMaster(); });
        }
        if (!m_Lobby.empty())
            Send({{"do", "lobby"}, {"name", m_Lobby}});
        Send(m_Request);
    } else if (what == "lobby") {
        if (m_State != RoomState::JOINING_LOBBY)
            return;
        m_State = RoomState::IN_LOBBY;
        m_RoomsOnServer = NumberIn(message, "rooms");
        m_Tell([](RoomNotices& one) { one.OnJoinedLobby(); });
    } else if (what == "elsewhere") {
        if (m_State == RoomState::JOINING_ROOM)
            GoElsewhere(TextIn(message, "server"));
    } else if (what == "refused") {
        ReadRefusal(TextIn(message, "what"));
    } else if (what == "inside") {
        if (m_State == RoomState::JOINING_ROOM)
            ReadInside(message);
    } else if (what == "outside") {
        if (m_State != RoomState::LEAVING)
            return;
        Outside();
        m_State = RoomState::CONNECTED;
        m_Tell([](RoomNotices& one) { one.OnLeftRoom(); });
        m_Tell([](RoomNotices& one) { one.OnConnectedToMaster(); });
        if (m_State == RoomState::CONNECTED && !m_Request.is_null())
            Ask(Message(m_Request));
    } else if (IsInRoom()) {
        ReadInRoom(what, message);
    }
}

void RoomClient::ReadRefusal(const std::string& what)
{
    if (what == "hello")
        return FindOutdated();
    if (m_State != RoomState::JOINING_ROOM || (what != "find" && what != "create" && what != "join"))
        return;
    m_Request = {};
    m_State = m_Lobby.empty() ? RoomState::CONNECTED : RoomState::IN_LOBBY;
    if (what == "find")
        m_Tell([](RoomNotices& one) { one.OnRandomJoinFailed(); });
    else if (what == "create")
        m_Tell([](RoomNotices& one) { one.OnCreateRoomFailed(); });
    else
        m_Tell([](RoomNotices& one) { one.OnJoinRoomFailed(); });
}

void RoomClient::ReadInside(const Message& message)
{
    m_Request = {};
    m_Lobby.clear();
    m_RoomName = TextIn(message, "name");
    m_RoomTable = TableIn(message);
    m_Local->number = NumberIn(message, "you");
    m_Players = {m_Local};
    ReadPlayers(message);
    m_State = RoomState::IN_ROOM;
    if (message.value("created", json(false)) == json(true))
        m_Tell([](RoomNotices& one) { one.OnCreatedRoom(); });
    m_Tell([](RoomNotices& one) { one.OnJoinedRoom(); });
}

// Of a crowd the server tells in pieces; each is asked for when the last one is read.
void RoomClient::ReadPlayers(const Message& message)
{
    for (const json& player : message.value("players", json::array()))
        AddPlayer(ReadPlayer(player));
    if (message.value("more", json(false)) == json(true))
        m_Line.Send(R"({"do":"more"})");
}

bool RoomClient::AddPlayer(const std::shared_ptr<RoomPlayer>& player)
{
    const auto place = std::ranges::lower_bound(m_Players, player->number, {}, &RoomPlayer::number);
    if (place != m_Players.end() && (*place)->number == player->number)
        return false;
    m_Players.insert(place, player);
    return true;
}

void RoomClient::ReadInRoom(const std::string& what, const Message& message)
{
    const auto player = PlayerOf(NumberIn(message, "number"));
    if (what == "news") {
        for (const json& one : message.value("all", json::array()))
            if (one.is_object() && IsInRoom()) // a listener may have left it
                ReadInRoom(TextIn(one, "is"), one);
    } else if (what == "players") {
        ReadPlayers(message);
    } else if (what == "player") {
        if (player && player != m_Local) // of himself he knows the newest
            Apply(player->table, TableIn(message));
    } else if (what == "room") {
        Apply(m_RoomTable, TableIn(message));
    } else if (what == "entered") {
        const auto entered = ReadPlayer(message.value("player", json::object()));
        // Whoever was there before him is among those whom he is told of anyway.
        if (entered->number > m_Local->number && AddPlayer(entered))
            m_Tell([&](RoomNotices& one) { one.OnPlayerEntered(*entered); });
    } else if (what == "left") {
        std::erase(m_Players, player);
        if (player)
            m_Tell([&](RoomNotices& one) { one.OnPlayerLeft(*player); });
    } else if (what == "event") {
        if (NumberIn(message, "from") == m_Local->number && message.value("all", json(true)) == json(false))
            return;
        const auto handlers = m_Handlers; // they may come and go meanwhile
        for (const auto& [number, call] : handlers)
            if (std::ranges::any_of(m_Handlers, [n = number](const auto& known) { return known.first == n; }))
                call(NumberIn(message, "code"), TextIn(message, "text"), NumberIn(message, "from"));
    }
}

void RoomClient::Outside()
{
    m_Lobby.clear();
    m_Players.clear();
    m_RoomTable.clear();
    m_RoomName.clear();
    m_Local->number = 0;
}

double RoomClient::AheadIn(const Message& message) const
{
    const auto time = message.find("time");
    return time != message.end() && time->is_number() ? time->get<double>() - m_Clock() : 0.;
}

int RoomClient::PlayerCount() const
{
    return Get<std::int32_t>(m_RoomTable, kPlayers, static_cast<std::int32_t>(m_Players.size()));
}

double RoomClient::ServerTime() const
{
    return m_Clock() + m_ServerAhead;
}

std::shared_ptr<RoomPlayer> RoomClient::PlayerOf(int number) const
{
    const auto found = std::ranges::lower_bound(m_Players, number, {}, &RoomPlayer::number);
    return found == m_Players.end() || (*found)->number != number ? nullptr : *found;
}
