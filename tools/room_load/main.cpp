// Measures a room server: so many players in rooms of four, each with a new score every two seconds and his hit points in
// between, as in a duel. It tells how long a score takes from one player to the others.
//
//     taskset -c 0 build/release/room_server --port 5060 &
//     build/release/room_load 5060 10000 20
#include "online/rooms/Frames.h"

#include <asio.hpp>
#include <nlohmann/json.hpp>

#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <random>

using asio::ip::tcp;
using nlohmann::json;

namespace {
constexpr int kSeats = 4;
constexpr auto kBetweenScores = std::chrono::seconds(2);

std::int64_t Microseconds()
{
    return std::chrono::duration_cast<std::chrono::microseconds>(
               std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

// All that a player shows, as the game sends it when it connects.
json FullTable(int number)
{
    json table = {
        {"pvp_name", "Pilot " + std::to_string(number)}, {"countryCode", "unknown"}, {"ready", true}};
    for (const char* key : {"betting_amount",
                            "betting_mode",
                            "estimated_point_lose",
                            "estimated_point_win",
                            "match_point",
                            "pvp_level",
                            "pvp_life",
                            "pvp_mode",
                            "pvp_point",
                            "rank_icon_id",
                            "ship1Rank",
                            "ship1baseLevel",
                            "ship2Rank",
                            "ship2baseLevel",
                            "ship3Rank",
                            "ship3baseLevel",
                            "ship4Rank",
                            "ship4baseLevel",
                            "ship5Rank",
                            "ship5baseLevel",
                            "shipHP",
                            "shipLevel",
                            "shipType",
                            "tinyShip1Rank",
                            "tinyShip2Rank",
                            "tinyShip3Rank",
                            "tinyShip4Rank",
                            "tinyShipType",
                            "win_rate"})
        table[key] = 1;
    return table;
}

struct Results
{
    std::vector<float> milliseconds;
    int inRoom = 0, lost = 0;
    bool isMeasuring = false;
};

class Player
{
public:
    Player(asio::io_context& work, int number, Results& results)
        : m_Socket(work), m_Timer(work), m_Number(number), m_Results(results)
    {
    }

    void Begin(int port)
    {
        m_Socket.connect({asio::ip::address_v4::loopback(), static_cast<unsigned short>(port)});
        m_Socket.set_option(tcp::no_delay(true));
        Send({{"do", "hello"}, {"version", "1.1"}, {"user", "load" + std::to_string(m_Number)}});
        Send({{"do", "player"}, {"set", FullTable(m_Number)}});
        Read();
    }
    void Enter()
    {
        const std::string room = "room" + std::to_string(m_Number / kSeats);
        if (m_Number % kSeats == 0)
            Send({{"do", "create"},
                  {"name", room},
                  {"seats", kSeats},
                  {"set", json::object()},
                  {"shown", json::array()}});
        else
            Send({{"do", "join"}, {"name", room}});
    }
    // The first one at some moment of the two seconds, so that players don't act in step.
    void Play(std::chrono::milliseconds after)
    {
        m_Timer.expires_after(after);
        m_Timer.async_wait([this](asio::error_code stopped) {
            if (stopped)
                return;
            if (m_IsHurtNext)
                Send({{"do", "player"}, {"set", {{"shipHP", 1 + m_Points % 100}}}});
            else
                Send({{"do", "player"},
                      {"set", {{"match_point", ++m_Points}, {"at", json::array({Microseconds()})}}}});
            m_IsHurtNext = !m_IsHurtNext;
            Play(std::chrono::duration_cast<std::chrono::milliseconds>(kBetweenScores) / 2);
        });
    }

private:
    void Send(const json& message)
    {
        const std::string text = message.dump();
        const auto header = Frames::HeaderOf(text);
        asio::error_code failure;
        asio::write(m_Socket, std::array{asio::buffer(header), asio::buffer(text)}, failure);
    }
    void Read()
    {
        m_Socket.async_read_some(asio::buffer(m_Buffer),
                                 [this](asio::error_code failure, std::size_t length) {
                                     if (failure) {
                                         ++m_Results.lost;
                                         return;
                                     }
                                     const std::int64_t now = Microseconds();
                                     m_Begun.append(m_Buffer.data(), length);
                                     std::string_view bytes = m_Begun;
                                     bool isBroken = false;
                                     while (const auto message = Frames::Take(bytes, isBroken))
                                         Hear(*message, now);
                                     m_Begun.erase(0, m_Begun.size() - bytes.size());
                                     Read();
                                 });
    }
    // Without reading all of each message: this program shall not be what is measured.
    void Hear(std::string_view message, std::int64_t now)
    {
        if (message.find("\"is\":\"ping\"") != std::string_view::npos)
            Send(json::object({{"do", "alive"}}));
        else if (message.find("\"is\":\"inside\"") != std::string_view::npos)
            ++m_Results.inRoom;
        const std::size_t at = message.find("\"at\":[");
        if (at == std::string_view::npos || !m_Results.isMeasuring ||
            message.find("\"is\":\"player\"") == std::string_view::npos)
            return;
        const std::int64_t sent = std::atoll(message.data() + at + 6);
        m_Results.milliseconds.push_back(static_cast<float>(now - sent) / 1000.f);
    }

    tcp::socket m_Socket;
    asio::steady_timer m_Timer;
    int m_Number, m_Points = 0;
    bool m_IsHurtNext = false;
    Results& m_Results;
    std::array<char, 2048> m_Buffer;
    std::string m_Begun;
};
} // namespace

int main(int count, char** words)
{
    if (count != 4) {
        std::puts("room_load PORT PLAYERS SECONDS");
        return 2;
    }
    const int players = std::atoi(words[2]), seconds = std::atoi(words[3]);
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    asio::io_context work;
    Results results;
    std::vector<std::unique_ptr<Player>> all;
    for (int i = 0; i < players; ++i) {
        all.push_back(std::make_unique<Player>(work, i, results));
        all.back()->Begin(std::atoi(words[1]));
        work.poll();
    }
    for (int first = 0; first < kSeats; ++first) { // rooms first, then those who join them
        for (int i = first; i < players; i += kSeats) {
            all[static_cast<std::size_t>(i)]->Enter();
            work.poll();
        }
        work.run_for(std::chrono::milliseconds(500));
    }
    std::mt19937 chance(1);
    for (const auto& player : all)
        player->Play(std::chrono::milliseconds(chance() % 2000));
    work.run_for(std::chrono::seconds(3));
    results.isMeasuring = true;
    work.run_for(std::chrono::seconds(seconds));

    std::vector<float>& times = results.milliseconds;
    std::ranges::sort(times);
    const auto share = [&times](double part) {
        return times.empty() ? 0.f
                             : times[static_cast<std::size_t>(part * static_cast<double>(times.size() - 1))];
    };
    std::printf("%d players in rooms, %d lost, %zu scores heard: median %.2f ms, 99 of 100 below %.2f ms, "
                "all below %.2f ms\n",
                results.inRoom, results.lost, times.size(), share(0.5), share(0.99), share(1.));
}
