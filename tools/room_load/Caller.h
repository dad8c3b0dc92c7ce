// One line to the room server, as a player's game holds it.
#pragma once

#include "platform/rooms/Frames.h"

#include <asio.hpp>
#include <nlohmann/json.hpp>

#include <array>
#include <chrono>
#include <cstdint>
#include <random>
#include <string>
#include <string_view>

struct Results
{
    std::vector<float> milliseconds; // from one player to another
    int inRoom = 0, lost = 0;
    bool isMeasuring = false;
};

class Caller
{
public:
    Caller(asio::io_context& work, int number, Results& results)
        : m_Number(number), m_Results(results), m_Socket(work), m_Timer(work)
    {
    }
    virtual ~Caller() = default;

    void Begin(int port);
    virtual void Enter() = 0;
    // The first time at some moment of the pause, so that players don't act in step.
    void Play(std::chrono::milliseconds pause);
    void Rest()
    {
        m_IsResting = true; // a timer that has just run out can't be cancelled any more
        m_Timer.cancel();
    }

protected:
    virtual void Act() = 0;
    virtual void Hear(std::string_view message, std::int64_t now) = 0;
    void Send(const nlohmann::json& message);
    static std::int64_t Microseconds();
    void Note(std::int64_t sent, std::int64_t now);

    int m_Number;
    Results& m_Results;

private:
    void PlayIn(std::chrono::milliseconds after, std::chrono::milliseconds pause);
    void Read();
    void Take(std::string_view message, std::int64_t now);

    asio::ip::tcp::socket m_Socket;
    asio::steady_timer m_Timer;
    bool m_IsResting = false;
    std::array<char, 16384> m_Buffer;
    std::string m_Begun;
};
