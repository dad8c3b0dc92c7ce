// A room server and its players in one process, with a clock of their own: no sockets, no waiting.
#pragma once

#include "platform/rooms/RoomClient.h"
#include "platform/rooms/RoomServerCore.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

class Meeting
{
public:
    // One end of a line leads to the player, the other to the server.
    struct Line : PlayerLine, ServerLine
    {
        explicit Line(Meeting& at) : meeting(at) {}
        void Open(const std::string&) override
        {
            state = State::OPEN;
            id = meeting.core.LineOpened(*this);
        }
        void Close() override
        {
            state = State::CLOSED;
            if (id)
                meeting.core.LineEnded(std::exchange(id, 0));
        }
        void End() override { state = State::CLOSED; }
        State GetState() const override { return state; }
        void Send(const std::string& message) override { meeting.core.Receive(id, message); }
        void Send(const std::shared_ptr<const std::string>& message) override { come.push_back(*message); }
        bool Receive(std::string& message) override
        {
            if (come.empty())
                return false;
            message = std::move(come.front());
            come.pop_front();
            return true;
        }
        std::string Problem() const override { return "closed"; }

        Meeting& meeting;
        RoomServerCore::Id id = 0;
        State state = State::CLOSED;
        std::deque<std::string> come;
    };

    struct Guest : RoomNotices
    {
        Guest(Meeting& at, const std::string& user, const std::string& version = "1.1")
            : line(at),
              client(
                  line, version, user, [&at] { return at.now; }, [this](const auto& call) { call(*this); })
        {
            client.AddEventHandler([this](int code, const std::string& text, int sender) {
                heard += std::to_string(code) + text + "@" + std::to_string(sender) + " ";
            });
            client.Connect("here");
        }
        void OnConnectedToMaster() override { heard += "connected "; }
        void OnJoinedLobby() override { heard += "lobby "; }
        void OnCreatedRoom() override { heard += "created "; }
        void OnJoinedRoom() override { heard += "joined" + std::to_string(client.Players().size()) + " "; }
        void OnLeftRoom() override { heard += "outside "; }
        void OnPlayerEntered(const RoomPlayer& one) override
        {
            heard += "+" + std::to_string(one.number) + " ";
        }
        void OnPlayerLeft(const RoomPlayer& one) override
        {
            heard += "-" + std::to_string(one.number) + (client.IsMaster() ? "master " : " ");
        }
        void OnCreateRoomFailed() override { heard += "nocreate "; }
        void OnJoinRoomFailed() override { heard += "nojoin "; }
        void OnRandomJoinFailed() override { heard += "nobody "; }
        void OnLosingRoom() override { lastLook = Get<std::int32_t>(client.RoomTable(), "Winner"); }
        void OnConnectionFailed(const std::string&) override { heard += "lost "; }
        void OnDisconnected() override { heard += "disconnected "; }
        std::string Heard() { return std::exchange(heard, {}); }

        Line line;
        RoomClient client;
        std::string heard;
        int lastLook = 0;
    };

    Guest& Invite(const std::string& version = "1.1")
    {
        guests.push_back(std::make_unique<Guest>(*this, "user" + std::to_string(guests.size()), version));
        Settle();
        guests.back()->Heard();
        return *guests.back();
    }
    // Until everybody has heard everything.
    void Settle()
    {
        for (int round = 0; round < 4; ++round) {
            now += 0.06;
            Tick();
            for (const auto& guest : guests)
                guest->client.Poll();
        }
    }

    void Tick()
    {
        core.Tick();
        for (const auto& guest : guests)
            if (guest->line.state == ServerLine::State::CLOSED)
                guest->line.Close();
    }

    double now = 100.;
    LocalDirectory directory;
    RoomServerCore core{directory, [this] { return now; }};
    std::vector<std::unique_ptr<Guest>> guests;
};
