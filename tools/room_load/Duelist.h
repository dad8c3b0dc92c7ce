// A player of a duel of four: a new score every two seconds, and his hit points in between.
#pragma once

#include "Caller.h"

class Duelist : public Caller
{
public:
    static constexpr int kSeats = 4;
    static constexpr std::chrono::milliseconds kPause{1000};
    using Caller::Caller;

    // The first of each room opens it.
    void Enter() override
    {
        const std::string room = "room" + std::to_string(m_Number / kSeats);
        if (m_Number % kSeats == 0)
            Send({{"do", "create"},
                  {"name", room},
                  {"seats", kSeats},
                  {"set", nlohmann::json::object()},
                  {"shown", nlohmann::json::array()}});
        else
            Send({{"do", "join"}, {"name", room}});
    }

protected:
    void Act() override
    {
        if (m_IsHurtNext)
            Send({{"do", "player"}, {"set", {{"shipHP", 1 + m_Points % 100}}}});
        else
            Send({{"do", "player"},
                  {"set", {{"match_point", ++m_Points}, {"at", nlohmann::json::array({Microseconds()})}}}});
        m_IsHurtNext = !m_IsHurtNext;
    }
    void Hear(std::string_view message, std::int64_t now) override
    {
        const std::size_t at = message.find("\"at\":[");
        if (at != std::string_view::npos && message.find("\"is\":\"player\"") != std::string_view::npos)
            Note(std::atoll(message.data() + at + 6), now);
    }

private:
    int m_Points = 0;
    bool m_IsHurtNext = false;
};
