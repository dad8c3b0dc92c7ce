// The rules of the room service, with all players in one process.
#include "Meeting.h"

#include "platform/rooms/Secret.h"

#include <gtest/gtest.h>

#include <random>

namespace {
const Properties kDuel = {{"BettingAmount", 2000}, {"GameStarted", false}, {"CombatPower", "20000"}};
const std::vector<std::string> kShown = {"BettingAmount", "GameStarted", "CombatPower"};

class Rooms : public testing::Test
{
protected:
    void Open(Meeting::Guest& guest, int seats = 2, const Properties& table = kDuel)
    {
        guest.client.CreateRoom({.seats = seats, .table = table, .shown = kShown});
        meeting.Settle();
        guest.Heard();
    }
    void Search(Meeting::Guest& guest, int seats = 2, const Properties& shown = kDuel)
    {
        guest.client.FindRoom(seats, shown);
        meeting.Settle();
    }

    Meeting meeting;
    Meeting::Guest& first = meeting.Invite();
    Meeting::Guest& second = meeting.Invite();
};

TEST_F(Rooms, PlayersWhoLookForTheSameMeet)
{
    Search(first);
    EXPECT_EQ(first.Heard(), "nobody ");
    first.client.CreateRoom({.seats = 2, .table = kDuel, .shown = kShown});
    meeting.Settle();
    EXPECT_EQ(first.Heard(), "created joined1 ");
    Search(second);
    EXPECT_EQ(second.Heard(), "joined2 ");
    EXPECT_EQ(first.Heard(), "+2 ");
    EXPECT_TRUE(first.client.IsMaster());
    EXPECT_FALSE(second.client.IsMaster());
    EXPECT_EQ(second.client.Players()[0]->userId, "user0");
    Meeting::Guest &third = meeting.Invite(), &fourth = meeting.Invite();
    Open(third);
    Search(fourth);
    EXPECT_EQ(fourth.Heard(), "joined2 ") << "a full room is in nobody's way";
}

TEST_F(Rooms, ASearchFindsNothingElse)
{
    struct Case
    {
        const char* what;
        int seats;
        Properties shown;
        std::string lobby;
    };
    Properties textAmount = kDuel, stronger = kDuel;
    textAmount["BettingAmount"] = "2000";
    stronger["CombatPower"] = "OverPower";
    Open(first);
    for (const Case& one : {Case{"seats", 4, kDuel, ""}, Case{"kind of value", 2, textAmount, ""},
                            Case{"strength", 2, stronger, ""}, Case{"lobby", 2, kDuel, "BossLobby"}}) {
        second.client.JoinLobby(one.lobby);
        meeting.Settle();
        second.Heard();
        Search(second, one.seats, one.shown);
        EXPECT_EQ(second.Heard(), "nobody ") << one.what;
    }
    Meeting::Guest& older = meeting.Invite("1.0");
    Search(older);
    EXPECT_EQ(older.Heard(), "nobody ");
    first.client.SetRoomOpen(false);
    second.client.LeaveLobby();
    Search(second);
    EXPECT_EQ(second.Heard(), "nobody ") << "closed";
}

TEST_F(Rooms, TwoWhoFoundNobodyAtTheSameMomentMeet)
{
    for (Meeting::Guest* guest : {&first, &second})
        guest->client.FindRoom(2, kDuel);
    meeting.Settle();
    for (Meeting::Guest* guest : {&first, &second})
        guest->client.CreateRoom({.seats = 2, .table = kDuel, .shown = kShown, .meetsOthers = true});
    meeting.Settle();
    EXPECT_EQ(first.client.Players().size(), 2);
    EXPECT_EQ(first.client.RoomName(), second.client.RoomName());
}

TEST_F(Rooms, AFriendRoomIsReachedByItsNameAlone)
{
    first.client.CreateRoom({.name = "wolves", .seats = 2});
    meeting.Settle();
    Search(second, 2, {});
    EXPECT_EQ(second.Heard(), "nobody ");
    second.client.CreateRoom({.name = "wolves", .seats = 2});
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "nocreate ");
    second.client.JoinRoom("wolves");
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "joined2 ");
    Meeting::Guest& third = meeting.Invite();
    third.client.JoinRoom("wolves");
    meeting.Settle();
    EXPECT_EQ(third.Heard(), "nojoin ") << "full";
    first.client.LeaveRoom();
    second.client.LeaveRoom();
    meeting.Settle();
    third.client.JoinRoom("wolves");
    meeting.Settle();
    EXPECT_EQ(third.Heard(), "nojoin ") << "gone with its last player";
}

TEST_F(Rooms, WhenTheMasterLeavesTheNextInLineIsTold)
{
    Open(first, 4);
    Search(second, 4);
    Meeting::Guest& third = meeting.Invite();
    Search(third, 4);
    second.Heard();
    third.Heard();
    first.line.Close(); // without a word
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "-1master ");
    EXPECT_EQ(third.Heard(), "-1 ");
    first.Heard();
    Search(third, 4);
    EXPECT_EQ(third.Heard(), "") << "who is in a room can't look for another";
}

TEST_F(Rooms, WhatIsPublishedBeforeAnEventIsKnownWhenItComes)
{
    second.client.SetPlayer({{"pvp_name", "Kestrel"}});
    Open(first);
    Search(second);
    EXPECT_EQ(Get<std::string>(first.client.Players()[1]->table, "pvp_name"), "Kestrel");
    bool wasKnown = false;
    first.client.AddEventHandler([&](int, const std::string&, int) {
        wasKnown = Get<bool>(first.client.Players()[1]->table, "isWaittingForWin");
    });
    second.Heard();
    second.client.SetPlayer({{"isWaittingForWin", true}});
    second.client.Raise(5, "", false);
    second.client.Raise(1, "start-game", true);
    meeting.Settle();
    EXPECT_TRUE(wasKnown);
    EXPECT_EQ(second.Heard(), "1start-game@2 ");
}

TEST_F(Rooms, NoBlowAgainstTheSharedBossIsLost)
{
    Open(first, 0, {{"BossHP", "1000000000000"}});
    std::vector<Meeting::Guest*> all = {&first, &second, &meeting.Invite(), &meeting.Invite()};
    for (std::size_t i = 1; i < all.size(); ++i)
        all[i]->client.JoinRoom(first.client.RoomName());
    meeting.Settle();
    for (int blow = 0; blow < 25; ++blow)
        for (Meeting::Guest* guest : all)
            guest->client.AddToRoomNumber("BossHP", -7);
    meeting.Settle();
    for (Meeting::Guest* guest : all)
        EXPECT_EQ(Get<std::int64_t>(guest->client.RoomTable(), "BossHP"), 1000000000000 - 700);
}

// As a duel's referees name its winner. Whoever was away until the server gave him up still reads who it was.
TEST_F(Rooms, WhatIsSettledStandsForAllAndIsReadToTheEnd)
{
    Open(first);
    Search(second);
    second.client.SettleWinner(2);
    first.client.SettleWinner(1);
    second.client.Poll();
    EXPECT_EQ(Get<std::int32_t>(second.client.RoomTable(), "Winner"), 2);
    meeting.now += 12.; // the first one's game stood still
    first.line.End();
    first.client.Poll();
    EXPECT_EQ(first.lastLook, 2);
    EXPECT_EQ(first.client.GetState(), RoomState::DISCONNECTED);
}

// A changed game once spoilt the verdict with a word, and then, with a full table, cost the honest one his line.
TEST_F(Rooms, NobodyCanKeepADuelFromBeingSettled)
{
    Open(first);
    Search(second);
    second.client.SetRoom({{"Winner", "me"}});
    second.client.AddToRoomNumber("Winner", 1);
    second.client.SettleWinner(7);
    for (int key = 0; key < 64; ++key)
        second.client.SetRoom({{std::to_string(key), std::string(100, 'x')}});
    first.client.SetRoom({{"GameStarted", true}, {"more", std::string(200, 'x')}});
    first.client.SettleWinner(1);
    second.client.SettleWinner(2);
    second.client.AddToRoomNumber("Winner", 1);
    meeting.Settle();
    for (Meeting::Guest* guest : {&first, &second})
        EXPECT_EQ(Get<std::int32_t>(guest->client.RoomTable(), "Winner"), 1);
}

// Three players' tables, each as long as it may be on its way, once kept everybody out; so did anyone who closed the room.
TEST_F(Rooms, ACrowdFightsOneBossAndNobodyCanShutOthersOut)
{
    Open(first, 0, {{"BossHP", std::int64_t{1000000}}, {"BettingAmount", 1}});
    const auto enter = [&](Meeting::Guest& guest) {
        guest.client.FindRoom(0, {{"BettingAmount", 1}});
        meeting.Settle();
    };
    std::vector<Meeting::Guest*> crowd = {&second};
    while (crowd.size() < 220) // more than a newcomer may ask at once
        crowd.push_back(&meeting.Invite());
    for (Meeting::Guest* guest : crowd) {
        guest->client.SetPlayer({{"pvp_name", std::string(660, '\1')}});
        enter(*guest);
    }
    second.client.SetRoomOpen(false);
    second.client.SetRoom({{"BossHP", std::int64_t{0}}});
    second.client.AddToRoomNumber("BettingAmount", 0); // would be another kind of number
    second.client.Raise(6, "", true);
    meeting.Settle();

    for (int blow = 1; blow <= 20; ++blow)
        for (Meeting::Guest* guest : crowd) {
            guest->client.SetPlayer({{"score", blow}});
            guest->client.AddToRoomNumber("BossHP", -7);
        }
    meeting.now += 1.;
    meeting.Tick();
    EXPECT_LT(first.line.come.size(), 5) << "what many do is told together";
    first.client.Raise(5, "", false);
    Meeting::Guest &passing = meeting.Invite(), &late = meeting.Invite();
    enter(passing);
    enter(late);
    passing.client.LeaveRoom();
    for (int i = 0; i < 2200; ++i)
        meeting.Settle();
    const std::string heard = second.Heard();
    EXPECT_NE(heard.find("5@1"), std::string::npos);
    EXPECT_EQ(heard.find("6@"), std::string::npos);
    EXPECT_EQ(first.Heard().find("5@1"), std::string::npos) << "he raised it for the others";
    for (Meeting::Guest* guest : {&first, &second, crowd.back(), &late}) {
        ASSERT_EQ(guest->client.Players().size(), crowd.size() + 2);
        EXPECT_EQ(guest->client.PlayerCount(), crowd.size() + 2);
        EXPECT_EQ(Get<std::int64_t>(guest->client.RoomTable(), "BossHP"), 1000000 - 220 * 20 * 7);
        for (std::size_t i = 1; i <= crowd.size(); ++i)
            EXPECT_EQ(Get<std::int32_t>(guest->client.Players()[i]->table, "score"), 20) << i;
    }
}

// He may have lost his line, and others have opened the room since the server restarted. All know his fingerprint.
TEST_F(Rooms, ACrowdHearsItsHostWhoeverOpenedItsRoom)
{
    const Properties event = {{"BettingAmount", 1}};
    const std::string secret = RandomName(), host = FingerprintOf(secret);
    const auto openFor = [&](Meeting::Guest& guest, const std::string& name) {
        Open(guest, 0, {{"BettingAmount", 1}, {kHost, name}});
    };
    Meeting::Guest &liar = meeting.Invite(), &older = meeting.Invite();
    openFor(liar, FingerprintOf("his own"));
    second.client.FindRoom(0, event, host);
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "nobody ");
    liar.client.LeaveRoom();
    openFor(second, host);
    first.client.FindRoom(0, event, host);
    Search(older, 0, event); // doesn't ask for the host
    EXPECT_EQ(older.client.RoomName(), first.client.RoomName());
    second.client.Raise(6, "", true);
    second.client.Raise(6, "", true, host);
    for (int i = 0; i < 99; ++i) // with many lines he could do it all the time
        first.client.Raise(5, "", true, secret);
    meeting.Settle();
    const std::string heard = older.Heard();
    EXPECT_EQ(heard.find("6@"), std::string::npos);
    EXPECT_NE(heard.find("5@2 "), std::string::npos);
    EXPECT_LT(heard.size(), 40);
}

// However much one does. Whoever only comes and goes often, as from one page to the other, keeps his line.
TEST_F(Rooms, NobodyFloodsACrowd)
{
    Open(first, 0, {{"BettingAmount", 1}});
    for (int i = 0; i < 20; ++i)
        Search(meeting.Invite(), 0, {{"BettingAmount", 1}});
    std::size_t bytes = 0;
    for (int i = 0; i < 100; ++i) {
        if (i % 5 == 0) {
            second.line.Send(std::string(R"({"do":"leave"})"));
            second.line.Send(R"({"do":"join","name":")" + first.client.RoomName() + "\"}");
        }
        second.line.Send(R"({"do":"player","set":{"x":")" + std::string(3900, i % 2 ? 'x' : 'y') + "\"}}");
        second.line.Send(std::string(R"({"do":"raise","code":1,"text":"","all":true})"));
        meeting.now += 0.05;
        meeting.Tick();
        for (; !first.line.come.empty(); first.line.come.pop_front())
            bytes += first.line.come.front().size();
    }
    EXPECT_LT(bytes, 100000) << "in five seconds";
    EXPECT_EQ(second.line.state, ServerLine::State::OPEN);
}

// A line that reads nothing for a moment has room for 256 kB.
TEST_F(Rooms, NobodyFloodsADuelNorDoManyOneAfterTheOther)
{
    const std::string show = R"({"do":"player","set":{"x":")" + std::string(4000, 'x') + "\"}}",
                      join = R"({"do":"join","name":"den"})", leave = R"({"do":"leave"})";
    for (const auto& [one, other] : {std::pair(show, show), std::pair(leave, join)}) {
        Meeting::Guest& patient = meeting.Invite();
        patient.client.CreateRoom({.name = "den", .seats = 2});
        std::size_t bytes = 0;
        for (int i = 0; i < 20; ++i) {
            Meeting::Guest& rude = meeting.Invite();
            rude.line.Send(show);
            rude.line.Send(join);
            for (int times = 0; times < 99; ++times) {
                rude.line.Send(one);
                rude.line.Send(other);
            }
            rude.line.Close();
            for (const std::string& message : patient.line.come)
                bytes += message.size();
        }
        EXPECT_LT(bytes, 256 * 1024) << one.substr(0, 20);
        patient.line.Close();
    }
}

TEST_F(Rooms, WhoLeavesWhileARoomIsSoughtStaysOutside)
{
    Open(first);
    second.client.FindRoom(2, kDuel);
    second.client.LeaveRoom();
    second.client.JoinRoom("nowhere"); // waits until the other is left
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "outside connected nojoin ");
    second.client.FindRoom(2, kDuel);
    second.client.LeaveRoom();
    second.client.FindRoom(2, kDuel);
    second.client.LeaveRoom(); // before the first answer has come
    meeting.Settle();
    EXPECT_EQ(second.Heard(), "outside connected ");
    EXPECT_EQ(first.client.Players().size(), 1);
}

TEST_F(Rooms, WhoIsSilentIsGoneAfterTenSeconds)
{
    Open(first);
    Search(second);
    first.Heard();
    for (int second = 0; second < 12; ++second) {
        meeting.now += 1.;
        meeting.Tick();
        first.client.Poll();
    }
    EXPECT_EQ(first.Heard(), "-2master ");
    EXPECT_LT(first.client.SilentSeconds(), 3.);
    second.client.Poll();
    EXPECT_EQ(second.client.GetState(), RoomState::DISCONNECTED);
    for (int second = 0; second < 12; ++second) {
        meeting.now += 1.;
        first.client.Poll();
    }
    EXPECT_EQ(first.client.GetState(), RoomState::DISCONNECTED) << "the server is silent too";
}

// Each breaks another rule. It costs the line of him who sent it.
TEST_F(Rooms, WhoBreaksARuleIsPartedFromAndNobodyElse)
{
    Open(first);
    Search(second);
    const std::string longText(9000, 'x');
    std::string manyKeys = R"({"do":"player","set":{)";
    for (int i = 0; i < 65; ++i)
        manyKeys += "\"k" + std::to_string(i) + "\":1,";
    manyKeys.back() = '}';
    for (const std::string& message :
         {std::string(), std::string("[]"), std::string("\xff\xfe"), std::string(R"({"do":"fly"})"),
          std::string(R"({"do":"player","set":{"a":1.5}})"),
          std::string(R"({"do":"player","set":{"a":[1,2]}})"),
          std::string(R"({"do":"player","set":{"a":null}})"),
          std::string(R"({"do":"raise","code":256,"text":"","all":true})"),
          R"({"do":"raise","code":1,"text":")" + longText + R"(","all":true})",
          R"({"do":"lobby","name":")" + longText + R"("})", manyKeys + "}", std::string(60000, '[')}) {
        Meeting::Guest& rude = meeting.Invite();
        rude.line.Send(message);
        meeting.Settle();
        EXPECT_EQ(rude.client.GetState(), RoomState::DISCONNECTED) << message.substr(0, 80);
    }
    Meeting::Guest& flood = meeting.Invite();
    for (int i = 0; i < 1000; ++i)
        flood.client.Raise(1, "", true), flood.line.Send(std::string(R"({"do":"alive"})"));
    meeting.Settle();
    EXPECT_EQ(flood.client.GetState(), RoomState::DISCONNECTED);
    EXPECT_EQ(first.client.Players().size(), 2);
    EXPECT_EQ(meeting.core.PlayerCount(), 2);
}

// Another machine's answer comes when nobody looks at the message any more.
struct LateDirectory : testing::Test
{
    struct : LocalDirectory
    {
        void Claim(const std::string&, std::function<void(bool)> then) override { answer = std::move(then); }
        void Release(const std::string& room) override { released = room; }
        std::function<void(bool)> answer;
        std::string released;
    } directory;
    struct : PlayerLine
    {
        void Send(const std::shared_ptr<const std::string>& message) override { heard = *message; }
        void End() override { hasEnded = true; }
        std::string heard;
        bool hasEnded = false;
    } line;
    RoomServerCore core{directory, [] { return 1.; }};
    RoomServerCore::Id Enter()
    {
        const auto id = core.LineOpened(line);
        core.Receive(id, R"({"do":"hello","protocol":2,"version":"1","user":"u"})");
        return id;
    }
};

TEST_F(LateDirectory, IsOnlyAskedForRoomsThatCanBeMade)
{
    core.Receive(Enter(), R"({"do":"create","name":"no seats","set":{}})");
    EXPECT_TRUE(line.hasEnded);
    EXPECT_FALSE(directory.answer);
}

TEST_F(LateDirectory, GetsTheNameBackOfWhoeverLeftBeforeItsAnswer)
{
    const std::string open = R"({"do":"create","name":"den","seats":2,"set":{}})";
    const auto hasty = Enter(), patient = Enter();
    core.Receive(hasty, open);
    core.Receive(patient, open); // one of them is enough
    EXPECT_NE(line.heard.find("refused"), std::string::npos);
    core.LineEnded(hasty);
    directory.answer(true);
    EXPECT_EQ(directory.released, "1\nden");
    directory.released.clear();
    core.Receive(patient, open);
    directory.answer(true);
    EXPECT_EQ(core.RoomCount(), 1);
    EXPECT_EQ(directory.released, "");
}

// Real messages with bytes changed, cut and doubled. The sanitizers of the debug build watch.
TEST_F(Rooms, AHundredThousandSpoiltMessagesHurtNobody)
{
    Open(first);
    Search(second);
    const std::vector<std::string> good = {
        R"({"do":"hello","protocol":2,"version":"1.1","user":"x"})",
        R"({"do":"lobby","name":"BossLobby"})",
        R"({"do":"find","seats":2,"set":{"BettingAmount":2000,"GameStarted":false}})",
        R"({"do":"create","name":"","seats":2,"set":{"A":[5]},"shown":["A"],"meets":true})",
        R"({"do":"create","name":"den","seats":2,"set":{"A":"7"},"shown":[]})",
        R"({"do":"join","name":"den"})",
        R"({"do":"player","set":{"match_point":12,"ready":true}})",
        R"({"do":"room","set":{"A":5}})",
        R"({"do":"add","key":"A","by":-9223372036854775807})",
        R"({"do":"open","open":false})",
        R"({"do":"raise","code":4,"text":"[1,2,3]","all":false})",
        R"({"do":"leave"})",
        R"({"do":"alive"})"};
    std::mt19937 chance(7);
    const auto upTo = [&chance](std::size_t count) { return chance() % count; };
    auto line = std::make_unique<Meeting::Line>(meeting);
    for (int i = 0; i < 100000; ++i) {
        if (line->state == ServerLine::State::CLOSED) {
            line->Close();
            line = std::make_unique<Meeting::Line>(meeting);
            line->Open("here");
            line->Send(good[0]);
        }
        std::string message = good[upTo(good.size())];
        for (std::size_t changes = upTo(3); changes > 0; --changes) {
            const std::size_t at = upTo(message.size());
            switch (upTo(3)) {
            case 0:
                message[at] = static_cast<char>(chance());
                break;
            case 1:
                message.erase(at, upTo(9));
                break;
            default:
                message.insert(at, message.substr(upTo(message.size()), upTo(9)));
                break;
            }
            message += ' ';
        }
        line->Send(message);
        line->come.clear();
        meeting.now += 0.02;
        if (i % 50 == 0) { // the others answer the server
            meeting.Tick();
            first.client.Poll();
            second.client.Poll();
        }
    }
    line->Close();
    first.client.Raise(5, "", false);
    first.client.Poll();
    second.client.Poll();
    EXPECT_EQ(second.Heard(), "joined2 5@1 ");
    EXPECT_EQ(meeting.core.PlayerCount(), 2);
    EXPECT_EQ(meeting.core.RoomCount(), 1);
}
} // namespace
