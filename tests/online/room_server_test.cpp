// The room server's program, over real lines.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/scene/World.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Widgets.h"
#include "online/BossRoom.h"
#include "online/PhotonEndlessPvPManager.h"
#include "platform/DuelContent.h"
#include "platform/PhotonNetworkManager.h"
#include "platform/RoomSocket.h"
#include "profile/quests/DailyQuestManager.h"
#include "screens/online/PhotonBossServerManager.h"
#include "screens/online/PhotonGUIManager.h"

#include <gtest/gtest.h>

#include <chrono>
#include <csignal>
#include <cstdio>
#include <functional>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {
const Properties kDuel = {{"BettingAmount", 2000}, {"CombatPower", "20000"}};
const std::vector<std::string> kShown = {"BettingAmount", "CombatPower"};

// A program that runs beside the test. It ends with this.
class Program
{
public:
    explicit Program(std::vector<std::string> words)
    {
        int ends[2];
        if (pipe(ends) != 0)
            return;
        m_Process = fork();
        if (m_Process == 0) {
            dup2(ends[1], STDOUT_FILENO);
            close(ends[0]);
            close(ends[1]);
            std::vector<char*> arguments;
            for (std::string& word : words)
                arguments.push_back(word.data());
            arguments.push_back(nullptr);
            execvp(arguments[0], arguments.data());
            _exit(127);
        }
        close(ends[1]);
        m_Output = fdopen(ends[0], "r");
    }
    ~Program()
    {
        Kill(SIGTERM);
        std::fclose(m_Output);
    }
    // The first line of its output that holds this; empty when it ended without one.
    std::string LineWith(const std::string& part)
    {
        char line[512];
        while (std::fgets(line, sizeof line, m_Output))
            if (std::string(line).find(part) != std::string::npos)
                return line;
        return {};
    }
    int Result() // when it has ended by itself
    {
        LineWith("\n\n");
        int status = 0;
        waitpid(std::exchange(m_Process, 0), &status, 0);
        return status;
    }
    void Kill(int signal)
    {
        if (m_Process <= 0)
            return;
        kill(m_Process, signal);
        waitpid(std::exchange(m_Process, 0), nullptr, 0);
    }

private:
    pid_t m_Process = 0;
    std::FILE* m_Output = nullptr;
};

std::string BesideThis(const std::string& name)
{
    char path[4096];
    const ssize_t length = readlink("/proc/self/exe", path, sizeof path);
    const std::string self(path, length > 0 ? static_cast<std::size_t>(length) : 0);
    return self.substr(0, self.rfind('/') + 1) + name;
}

// Below those that the system gives to whoever calls: a caller could get the very one that he calls.
std::string OwnPort(int which)
{
    return std::to_string(10000 + (getpid() * 2 + which) % 20000);
}

struct Server : Program
{
    explicit Server(std::vector<std::string> more = {}) : Program(Words(std::move(more)))
    {
        const std::string line = LineWith("rooms are open at ");
        address = line.substr(line.rfind(' ') + 1);
        address.erase(address.find_last_not_of('\n') + 1);
    }
    static std::vector<std::string> Words(std::vector<std::string> more)
    {
        more.insert(more.begin(), {BesideThis("room_server"), "--port", "0"});
        return more;
    }
    std::string address;
};

double Now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

struct Guest : RoomNotices
{
    explicit Guest(const std::string& address)
        : client(line, "1.1", "user", Now, [this](const auto& call) { call(*this); })
    {
        client.Connect(address);
    }
    void OnRandomJoinFailed() override { foundNobody = true; }
    RoomSocket line;
    RoomClient client;
    bool foundNobody = false;
};

bool Happens(std::initializer_list<Guest*> guests, const std::function<bool()>& what)
{
    for (const double end = Now() + 30.; Now() < end;) {
        for (Guest* guest : guests)
            guest->client.Poll();
        if (what())
            return true;
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    return false;
}

void OpenRoom(Guest& guest)
{
    ASSERT_TRUE(Happens({&guest}, [&] { return guest.client.IsConnected(); }));
    guest.client.CreateRoom({.seats = 2, .table = kDuel, .shown = kShown});
    ASSERT_TRUE(Happens({&guest}, [&] { return guest.client.IsInRoom(); }));
}

// The directory may hear of a new room a moment after its players do: he who finds nobody looks again.
bool Meet(Guest& opener, Guest& seeker)
{
    seeker.client.FindRoom(2, kDuel);
    return Happens({&opener, &seeker}, [&] {
        if (std::exchange(seeker.foundNobody, false))
            seeker.client.FindRoom(2, kDuel);
        return seeker.client.IsInRoom() && opener.client.Players().size() == 2;
    });
}

TEST(RoomServer, AKilledPlayerIsGoneAtOnceAndAFrozenOneHoldsNobodyUp)
{
    Server server;
    Guest first(server.address);
    OpenRoom(first);
    auto second = std::make_unique<Guest>(server.address);
    ASSERT_TRUE(Happens({&first, second.get()}, [&] { return second->client.IsConnected(); }));
    ASSERT_TRUE(Meet(first, *second));
    second.reset();
    EXPECT_TRUE(Happens({&first}, [&] { return first.client.Players().size() == 1; }));
    server.Kill(SIGKILL);
    EXPECT_TRUE(Happens({&first}, [&] { return first.client.GetState() == RoomState::DISCONNECTED; }));
}

// As when the game has just started it.
TEST(RoomServer, APlayerMayCallAMomentBeforeItListens)
{
    const std::string port = OwnPort(0);
    Guest early("127.0.0.1:" + port);
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    Server server({"--port", port});
    EXPECT_TRUE(Happens({&early}, [&] { return early.client.IsConnected(); }));
}

// To a server that listens everywhere, this machine is an address like any other.
TEST(RoomServer, WhoIsPartedFromIsNotBackAtOnce)
{
    Server server({"--listen", "::", "--lines", "1"});
    if (server.address.empty())
        GTEST_SKIP() << "no IPv6 here";
    const std::string address = "127.0.0.1" + server.address.substr(server.address.rfind(':'));
    Guest first(address);
    ASSERT_TRUE(Happens({&first}, [&] { return first.client.IsConnected(); }));
    first.client.Disconnect();
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    Guest again(address);
    EXPECT_TRUE(Happens({&again}, [&] { return again.client.GetState() == RoomState::DISCONNECTED; }));
}

TEST(RoomServer, AnEncryptedLineNeedsACertificateThatThePlayerTrusts)
{
    const std::string folder = SOURCE_DIR "/tests/online/tls/";
    Server server({"--certificate", folder + "certificate.pem", "--key", folder + "key.pem"});
    Guest stranger("tls://" + server.address), plain(server.address);
    setenv("SSL_CERT_FILE", (folder + "certificate.pem").c_str(), 1);
    Guest friendly("tls://" + server.address);
    unsetenv("SSL_CERT_FILE");
    EXPECT_TRUE(Happens({&friendly}, [&] { return friendly.client.IsConnected(); }));
    EXPECT_TRUE(Happens({&stranger, &plain}, [&] {
        return stranger.client.GetState() == RoomState::DISCONNECTED &&
               plain.client.GetState() == RoomState::DISCONNECTED;
    }));
}

TEST(RoomServer, PlayersOnTwoServersMeetAndADeadServerTakesOnlyItsOwnRooms)
{
    const std::string port = OwnPort(1);
    // The checker of its files is the server itself, which goes by its name. The package with the other name would start one
    // for good on this machine.
    Program redis(
        {"bash", "-c",
         "exec -a redis-server redis-check-rdb --bind 127.0.0.1 --save '' --appendonly no --port " + port});
    ASSERT_NE(redis.LineWith("Ready to accept"), "");
    const std::vector<std::string> shared = {"--redis", "127.0.0.1:" + port};
    Server here(shared), there(shared);
    Guest first(here.address), second(there.address);
    OpenRoom(first);
    ASSERT_TRUE(Happens({&first, &second}, [&] { return second.client.IsConnected(); }));
    Program({"redis-cli", "-p", port, "FLUSHALL"}).Result(); // as when it has restarted
    std::this_thread::sleep_for(std::chrono::seconds(3));    // until the servers have noticed
    ASSERT_TRUE(Meet(first, second));
    EXPECT_EQ(second.client.RoomName(), first.client.RoomName());
    second.client.Disconnect();

    Guest third(there.address), fourth(there.address);
    OpenRoom(third);
    here.Kill(SIGKILL);
    ASSERT_TRUE(Happens({&third, &fourth}, [&] { return fourth.client.IsConnected(); }));
    EXPECT_TRUE(Meet(third, fourth));
}

// The games that play these scripts beside each other.
void PlayTogether(const std::vector<std::string>& scripts)
{
    Server server;
    std::vector<std::unique_ptr<Program>> games;
    for (const std::string& script : scripts)
        games.push_back(std::make_unique<Program>(
            std::vector<std::string>{BesideThis("drive"), "--rooms", server.address,
                                     SOURCE_DIR "/tests/online/" + script + ".drive"}));
    for (std::size_t i = 0; i < games.size(); ++i)
        EXPECT_EQ(games[i]->Result(), 0) << scripts[i];
}

// Two whole games: search, stake, match, referee, payment, the next match, and one that is cut off.
TEST(OnlinePlay, TwoPlayersMeetTwiceAndTheWinnerIsPaidOnceForEach)
{
    PlayTogether({"duel_loser", "duel_winner"});
}

// The master here is a program that keeps to no rules.
TEST(OnlinePlay, NobodyIsHeldInAFullRoomNorLosesAStakeThatNobodyPlaysFor)
{
    Server server;
    Guest master(server.address);
    ASSERT_TRUE(Happens({&master}, [&] { return master.client.IsConnected(); }));
    Properties room = kDuel;
    room.insert({{"Content", DuelContent()}, {"GameStarted", false}});
    master.client.CreateRoom(
        {.seats = 2, .table = room, .shown = {"BettingAmount", "CombatPower", "Content", "GameStarted"}});
    Program game(
        {BesideThis("drive"), "--rooms", server.address, SOURCE_DIR "/tests/online/duel_alone.drive"});
    const auto& players = master.client.Players();
    for (const std::size_t there : {2, 1, 2}) // he comes, has waited in vain, and tries again
        ASSERT_TRUE(Happens({&master}, [&] { return players.size() == there; }));
    master.client.Raise(1, "start-game", true);
    EXPECT_TRUE(Happens({&master}, [&] { return Get<bool>(master.client.RoomTable(), "GameStarted"); }));
    master.client.LeaveRoom();
    EXPECT_EQ(game.Result(), 0);
}

struct OwnDuel : RunningGame
{
};

// The lobby in his menu leaves it too, but seconds later.
TEST_F(OwnDuel, WhoeverFliesHomeIsOutOfTheRoomAtOnce)
{
    Server server;
    Guest rival(server.address);
    OpenRoom(rival);
    Files::Write(Files::User("online.json"), R"({ "RoomServer": ")" + server.address + "\" }");
    PhotonNetworkManager::ConnectUsingSettings();
    const auto happens = [&](const std::function<bool()>& what) {
        return Happens({&rival}, [&what] {
            Rooms().Poll();
            return what();
        });
    };
    ASSERT_TRUE(happens([] { return PhotonNetworkManager::isConnected(); }));
    Rooms().JoinRoom(rival.client.RoomName());
    ASSERT_TRUE(happens([&] { return rival.client.Players().size() == 2; }));
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_PVP);
    Go("EndlessPvPMode");
    PhotonEndlessPvPManager::Instance->isGameStarted = true;
    rival.client.SettleWinner(1);
    ASSERT_TRUE(happens([] { return Rooms().RoomTable().contains(kWinner); }));
    RunFrames(2);
    EXPECT_FALSE(PhotonEndlessPvPManager::isGameOver) << "a rival has named himself while both fly";
    Game().OnHome();
    EXPECT_TRUE(happens([&] { return rival.client.Players().size() == 1; })); // no frame runs meanwhile
    EXPECT_TRUE(PhotonEndlessPvPManager::isGameOver); // else its referee would count a second defeat
}

TEST_F(OwnDuel, FriendsMeetByTheNameOfTheirRoomForAStakeOfTheGame)
{
    Server server;
    Guest friendly(server.address);
    Files::Write(Files::User("online.json"), R"({ "RoomServer": ")" + server.address + "\" }");
    LearnMenu();
    Preferences::SetInt("CreatePvPName", 1);
    Profile().m_IndexLevelPass = 6;
    Profile().AddGold(5000);
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_PVP);
    GoHome();
    const auto happens = [&](const std::function<bool()>& what) {
        return Happens({&friendly}, [&] {
            RunFrames(1);
            return what();
        });
    };
    ASSERT_TRUE(
        happens([&] { return PhotonNetworkManager::isConnected() && friendly.client.IsConnected(); }));
    auto& lobby = *FindComponent<PhotonGUIManager>();
    const auto areTogether = [] { return Widgets::Find("EstimatedProfit").shown; };
    const auto isLetInto = [&](const std::string& room) {
        Screens().HideAllUIPopup();
        Widgets::Find("PanelJoinRoomInputField").object->Get<InputField>()->Set(room);
        lobby.JoinRoom();
        EXPECT_TRUE(happens([&] { return IsShown(UIID::MESSAGE) || areTogether(); }));
        return !IsShown(UIID::MESSAGE);
    };
    EXPECT_FALSE(isLetInto("nowhere"));
    for (const int stake : {7, 2000}) {
        const std::string room = "for " + std::to_string(stake);
        friendly.client.SetPlayer({{"betting_amount", stake}});
        friendly.client.CreateRoom({.name = DuelContent() + " " + room, .seats = 2});
        ASSERT_TRUE(happens([&] { return friendly.client.IsInRoom(); }));
        EXPECT_EQ(isLetInto(room), stake == 2000) << "a room for " << stake << " gold";
        friendly.client.LeaveRoom();
    }

    lobby.LeaveRoomUI();
    QuestRecord duels = BaseQuest(BaseQuest::PvPPlayTime, 0);
    duels.targetNumber = 3;
    Profile().AcceptDailyQuest({duels});
    ProfileManager::Instance->DailyQuestManager().LoadDailyQuest();
    Profile().AddDiamond(100);
    Widgets::Find("PanelCreateRoomInputField").object->Get<InputField>()->Set("his own");
    lobby.SetBettingInformationAndCreateRoom(100); // gems
    ASSERT_TRUE(happens([] { return Rooms().IsInRoom(); }));
    friendly.client.JoinRoom(DuelContent() + " his own");
    EXPECT_TRUE(happens(areTogether));
    EXPECT_TRUE(happens([] { return Game().IsChangingScene(); })) << "their match doesn't begin";
    EXPECT_EQ(Profile().GetGem(), 0) << "his stake isn't taken";

    const auto saved = [] {
        Files::FinishWrites();
        return Saved();
    };
    ASSERT_TRUE(happens([] { return Game().IsInScene("EndlessPvPMode"); }));
    Run(6.f);
    EXPECT_EQ(saved()->GetGem(), 100) << "a game that is killed before the match has cost him his stake";
    host->Pause(true);
    EXPECT_EQ(saved()->GetGem(), 0) << "the others may begin while he is away";
    host->Pause(false);
    friendly.client.SetPlayer({{"ready", true}});
    EXPECT_TRUE(happens([&] { return saved()->GetDailyQuests()[0].collected == 1; }))
        << "a duel that has begun doesn't count";
}

// The console, with nobody at it. Each time a player is back before it, and hits the boss.
TEST_F(OwnDuel, AHostKeepsHisEventAndTheBossItsWoundsWhenTheServerRestarts)
{
    const std::vector<std::string> port = {"--port", OwnPort(0)};
    const std::string record = folder + "/event.json";
    auto server = std::make_unique<Server>(port);
    Files::Write(Files::User("online.json"),
                 R"({ "RoomServer": ")" + server->address + R"(", "BossEvent": ")" + record + "\" }");
    const auto happens = [this](std::initializer_list<Guest*> guests, const std::function<bool()>& what) {
        return Happens(guests, [&] {
            RunFrames(1);
            return what();
        });
    };
    Go("BossConsole");
    auto* console = FindComponent<PhotonBossServerManager>();
    console->Connect();
    ASSERT_TRUE(happens({}, [] { return PhotonNetworkManager::IsInLobby(); }));
    for (const char* input : {"InputEventName", "InputBossName", "InputBossLevel", "InputBossMaxHP"})
        FindObject(input)->Get<InputField>()->Set("5000");
    console->Create();
    ASSERT_TRUE(happens({}, [] { return Rooms().IsInRoom(); }));
    const auto boss = BossInfor::FromJsonString(Files::Read(record).value());
    EXPECT_EQ(boss->id, 1) << "0 stands for none";

    std::unique_ptr<Guest> pilot;
    for (const std::int64_t left : {4000, 3000}) {
        server.reset();
        ASSERT_TRUE(happens({}, [] { return !Rooms().IsInRoom(); }));
        server = std::make_unique<Server>(port);
        pilot = std::make_unique<Guest>(server->address);
        RoomClient& client = pilot->client;
        ASSERT_TRUE(Happens({pilot.get()}, [&] { return client.IsConnected(); }));
        client.JoinLobby("BossLobby");
        ASSERT_TRUE(Happens({pilot.get()}, [&] { return client.GetState() == RoomState::IN_LOBBY; }));
        client.CreateRoom({.table = BossRoom::Table(*boss), .shown = BossRoom::ShownKeys()});
        ASSERT_TRUE(Happens({pilot.get()}, [&] { return client.IsInRoom(); }));
        client.AddToRoomNumber(BossRoom::BossHP, -1000);
        EXPECT_TRUE(happens({pilot.get()}, [&] {
            return client.Players().size() == 2 &&
                   BossRoom::HitPoints(client.RoomTable(), BossRoom::BossHP) == left;
        }));
    }
    bool hasEnded = false;
    pilot->client.AddEventHandler([&](int code, const std::string&, int) { hasEnded = code == 101; });
    console->Leave();
    EXPECT_TRUE(happens({pilot.get()}, [&] { return hasEnded; }));

    Preferences::SetInt("bossEventId", 0); // a save was cut off, and an older one counts
    console->Create();
    EXPECT_EQ(BossInfor::FromJsonString(Files::Read(record).value())->id, 2);
}

TEST(OnlinePlay, AHostOpensABossEventAndAPlayerBringsTheBossDown)
{
    PlayTogether({"boss_host", "boss_player"});
}
} // namespace
