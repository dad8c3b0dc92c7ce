/*
 * Speaks with the room server in JSON messages over a ServerLine and keeps a copy of the room: its
 * table, its players and the local player. Calls such as JoinRoom and SetRoom send a message, and
 * Poll reads the answers, moves m_State on and tells the listeners. Poll must therefore be called
 * steadily, or nothing arrives and a dead line goes unnoticed. A request for a room is kept in
 * m_Request until it is answered, so that it can be asked again on another server. The local
 * player's table outlives rooms and connections.
 */
#include "online/rooms/RoomClient.h"

#include <algorithm>

using nlohmann::json;

namespace {
// Poll sends the player's changes at most 20 times a second. A line that brings nothing for more
// than ten seconds counts as lost.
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

// Without a readable "set" the table is empty. One that fails halfway is dropped whole.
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
    // Poll comes back to this address when another server fails while a request is open.
    m_Home = address;
    Open(address);
}

void RoomClient::Disconnect()
{
    if (m_State == RoomState::DISCONNECTED)
        return;
    // Asked before Lost, which sets the state to DISCONNECTED. Flush likewise needs the line still
    // open to send the last changes.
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
    std::string text;
    // The state is checked before each message, because a listener told of the last one may have
    // called Disconnect.
    while (m_State != RoomState::DISCONNECTED && m_Line.Receive(text)) {
        // Whatever comes counts as a sign of life, even text that can't be read. Such text doesn't
        // throw here: it parses to a value that is no object, and is skipped.
        m_HeardAt = m_Clock();
        const json message = json::parse(text, nullptr, false);
        if (message.is_object())
            Read(message);
    }
    if (m_State == RoomState::DISCONNECTED)
        return;
    const bool isSilent = m_Clock() - m_HeardAt > kSilentSeconds;
    if (m_Line.GetState() != ServerLine::State::CLOSED && !isSilent) {
        if (m_Clock() - m_SentAt >= kSecondsBetweenTables)
            Flush();
        return;
    }
    const std::string cause = isSilent ? "no answer" : m_Line.Problem();
    m_Line.Close();
    // Away from home with a request still open, the client goes back and asks there instead of
    // giving up. In a room m_Request is empty, so a loss there ends the connection.
    if (m_Address != m_Home && !m_Request.is_null())
        return GoElsewhere(m_Home);
    // Lost overwrites the state, and the notices depend on how far the client had come: a failed
    // first attempt is told as just that, with no OnDisconnected.
    const RoomState last = m_State;
    Lost();
    if (last == RoomState::CONNECTING)
        return m_Tell([&](RoomNotices& one) { one.OnConnectionAttemptFailed(cause); });
    if (last == RoomState::IN_ROOM)
        m_Tell([](RoomNotices& one) { one.OnLeftRoom(); });
    m_Tell([&](RoomNotices& one) { one.OnConnectionFailed(cause); });
    m_Tell([](RoomNotices& one) { one.OnDisconnected(); });
}

// Drops the request and the lobby, which GoElsewhere keeps for the next server. The player's table
// stays, and the next "welcome" publishes it.
void RoomClient::Lost()
{
    m_State = RoomState::DISCONNECTED;
    m_Request = {};
    m_Lobby.clear();
    Outside();
}

// The request that led here is asked again there.
void RoomClient::GoElsewhere(const std::string& address)
{
    m_Line.Close();
    // Ask sets the count to 0, so it runs for each request anew. Three moves are made, and the
    // fourth gives up. This keeps servers that point at each other from sending the client round
    // without end.
    if (++m_Moves > kMostMoves) {
        Lost();
        m_Tell([](RoomNotices& one) { one.OnConnectionFailed("the room was never reached"); });
        return m_Tell([](RoomNotices& one) { one.OnDisconnected(); });
    }
    Open(address);
}

void RoomClient::Open(const std::string& address)
{
    m_Address = address;
    // The silence is counted from now. With the old time, a line that had been quiet for ten
    // seconds would make Poll drop the new one at once.
    m_HeardAt = m_Clock();
    m_Line.Open(address);
    m_Line.Send(json{{"do", "hello"}, {"version", m_Version}, {"user", m_Local->userId}}.dump());
}

void RoomClient::Flush()
{
    if (!m_Unsent.empty() && IsConnected())
        SendTable();
}

void RoomClient::SendTable()
{
    m_SentAt = m_Clock();
    // Takes the changes and leaves m_Unsent empty. A broken UTF-8 name gets replacement
    // characters, where dump would otherwise throw.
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
    // Kept beyond the answer: ReadRefusal tells by it whether to fall back to the lobby, and
    // "welcome" joins it again after a move.
    m_Lobby = name;
    Send({{"do", "lobby"}, {"name", name}});
}

void RoomClient::LeaveLobby()
{
    if (m_State != RoomState::IN_LOBBY && m_State != RoomState::JOINING_LOBBY)
        return;
    // Takes effect without waiting. If the answer to an earlier JoinLobby still comes, Read
    // ignores it, as the state is no longer JOINING_LOBBY.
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
    // The state stays LEAVING, and "outside" asks what is stored by then. A second request made
    // meanwhile replaces the first.
    if (m_State == RoomState::LEAVING)
        return; // asked once the old room is left
    m_State = RoomState::JOINING_ROOM;
    Send(request);
}

void RoomClient::FindRoom(int seats, const Properties& shown)
{
    Ask({{"do", "find"}, {"seats", seats}, {"set", ToJson(shown)}});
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
    if (m_State != RoomState::IN_ROOM && m_State != RoomState::JOINING_ROOM)
        return;
    m_State = RoomState::LEAVING;
    // Forgets the open request, so that it isn't asked again. An "inside" that is already on its
    // way finds the state LEAVING and is ignored.
    m_Request = {};
    // Made an object by name, since braces around a single pair may be taken for an array of two
    // words.
    Send(json::object({{"do", "leave"}}));
}

// --- In the room.

void RoomClient::SetPlayer(const Properties& changes)
{
    // Compares with the table before Apply changes it, or nothing would look new. Changes to one
    // key replace each other until they are sent: a shipHP of 80, 75 and 70 between two sendings
    // goes out as 70.
    for (const auto& [key, value] : changes) {
        const auto known = m_Local->table.find(key);
        const RoomValue before = known == m_Local->table.end() ? RoomValue() : known->second;
        if (before != value)
            m_Unsent[key] = value;
    }
    Apply(m_Local->table, changes);
}

void RoomClient::SetRoom(const Properties& changes)
{
    if (!IsInRoom())
        return;
    // Shows here at once, without waiting for the server. A later "room" message overwrites it.
    Apply(m_RoomTable, changes);
    Send({{"do", "room"}, {"set", ToJson(changes)}});
}

void RoomClient::AddToRoomNumber(const std::string& key, std::int64_t by)
{
    // Sends the step, not the sum, so that two clients adding at once don't overwrite each other.
    // The table here stays as it is until a "room" message brings the new number.
    if (IsInRoom())
        Send({{"do", "add"}, {"key", key}, {"by", by}});
}

void RoomClient::SetRoomOpen(bool isOpen)
{
    if (IsInRoom())
        Send({{"do", "open"}, {"open", isOpen}});
}

void RoomClient::Raise(int code, const std::string& text, bool toAll)
{
    // With toAll too, no handler is called from here. The sender's own run when the server's
    // "event" comes back.
    if (IsInRoom())
        Send({{"do", "raise"}, {"code", code}, {"text", text}, {"all", toAll}});
}

int RoomClient::AddEventHandler(EventHandler handler)
{
    // The numbers count up, so one that was removed isn't given to another handler.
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
        // A message is under way for a while, which makes the server's clock look behind, so the
        // largest difference is nearest the truth. If the server is 100 seconds ahead, delays of
        // 0.3 and 0.1 give 99.7 and 99.9, and 99.9 is kept.
        m_ServerAhead = std::max(m_ServerAhead, AheadIn(message));
        // Rises with each ping, even for two in the same millisecond: at 2.5 seconds they give
        // 2500 and 2501.
        m_LastAnswer = std::max(m_LastAnswer + 1, static_cast<int>(m_Clock() * 1000.));
        m_Line.Send(R"({"do":"alive"})");
    } else if (what == "welcome") {
        // Set outright and not as a maximum, as this may be another server with another clock.
        m_ServerAhead = AheadIn(message);
        // A new server knows nothing of the player, so it gets the whole table. Changes still
        // unsent are in it already.
        m_Unsent = m_Local->table;
        if (!m_Unsent.empty())
            SendTable();
        if (m_Request.is_null()) {
            m_State = RoomState::CONNECTED;
            return m_Tell([](RoomNotices& one) { one.OnConnectedToMaster(); });
        }
        // After a move the lobby is named first and then the request. Its answer is ignored while
        // the state is JOINING_ROOM, and listeners aren't told of the move.
        if (!m_Lobby.empty())
            Send({{"do", "lobby"}, {"name", m_Lobby}});
        Send(m_Request);
    } else if (what == "lobby") {
        if (m_State != RoomState::JOINING_LOBBY)
            return;
        m_State = RoomState::IN_LOBBY;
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
        // A listener may have asked for something else by now, and the state shows it. The request
        // is copied because Ask assigns to m_Request.
        if (m_State == RoomState::CONNECTED && !m_Request.is_null())
            Ask(Message(m_Request));
    } else if (IsInRoom()) {
        // What still comes from a room that has been left is dropped here.
        ReadInRoom(what, message);
    }
}

void RoomClient::ReadRefusal(const std::string& what)
{
    if (m_State != RoomState::JOINING_ROOM || (what != "find" && what != "create" && what != "join"))
        return;
    // Request and state are settled before anyone is told, so a listener can ask for the next room
    // from within the notice, such as creating one when none was found.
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
    // Has to be known before the players are read, as the loop finds the player himself by it. He
    // is listed as m_Local and not as a copy, so what SetPlayer changes shows among the players
    // too.
    m_Local->number = NumberIn(message, "you");
    m_Players.clear();
    for (const json& player : message.value("players", json::array()))
        if (const auto read = ReadPlayer(player); read->number == m_Local->number)
            m_Players.push_back(m_Local);
        else
            m_Players.push_back(read);
    m_State = RoomState::IN_ROOM;
    // Compared as JSON, so a "created" of another type counts as false instead of throwing.
    if (message.value("created", json(false)) == json(true))
        m_Tell([](RoomNotices& one) { one.OnCreatedRoom(); });
    m_Tell([](RoomNotices& one) { one.OnJoinedRoom(); });
}

void RoomClient::ReadInRoom(const std::string& what, const Message& message)
{
    const auto player = PlayerOf(NumberIn(message, "number"));
    if (what == "player") {
        // No notice goes out for this or for "room". Whoever wants the new values reads the table
        // again.
        if (player)
            Apply(player->table, TableIn(message));
    } else if (what == "room") {
        Apply(m_RoomTable, TableIn(message));
    } else if (what == "entered") {
        const auto entered = ReadPlayer(message.value("player", json::object()));
        m_Players.push_back(entered);
        m_Tell([&](RoomNotices& one) { one.OnPlayerEntered(*entered); });
    } else if (what == "left") {
        // He is off the list before the listeners hear of it. The pointer held here keeps him
        // alive for the notice, and an unknown number finds nobody to erase.
        std::erase(m_Players, player);
        if (player)
            m_Tell([&](RoomNotices& one) { one.OnPlayerLeft(*player); });
    } else if (what == "event") {
        const auto handlers = m_Handlers; // they may come and go meanwhile
        // Goes through the copy but asks the real list each time, so a handler removed by one
        // before it isn't called any more. One added meanwhile waits for the next event.
        for (const auto& [number, call] : handlers)
            if (std::ranges::any_of(m_Handlers, [n = number](const auto& known) { return known.first == n; }))
                call(NumberIn(message, "code"), TextIn(message, "text"), NumberIn(message, "from"));
    }
}

// Leaves m_State to its callers, which set it differently. The number 0 means that the player has
// no seat.
void RoomClient::Outside()
{
    m_Players.clear();
    m_RoomTable.clear();
    m_RoomName.clear();
    m_Local->number = 0;
}

double RoomClient::AheadIn(const Message& message) const
{
    const auto time = message.find("time");
    // Without a time the difference is taken as 0.
    return time != message.end() && time->is_number() ? time->get<double>() - m_Clock() : 0.;
}

double RoomClient::ServerTime() const
{
    // With the clock at 12 and a welcome of 5012 the server is 5000 ahead, so at 20 this gives
    // 5020. Pings can move it forward but not back; a new welcome may do either.
    return m_Clock() + m_ServerAhead;
}

std::shared_ptr<RoomPlayer> RoomClient::PlayerOf(int number) const
{
    const auto found =
        std::ranges::find_if(m_Players, [number](const auto& player) { return player->number == number; });
    // Null for a number that nobody here has, which callers must check.
    return found == m_Players.end() ? nullptr : *found;
}
