// One of many who wear down the same boss, each with damage twice a second.
//
// Everybody sees only what is left of the boss. To tell how long damage takes, one of them strikes a blow now and then
// that is heavier than all the others together: what is left tells how many of those have arrived.
#pragma once

#include "Caller.h"

class Pilot : public Caller
{
public:
    struct Boss
    {
        std::int64_t left = kHitPoints;       // when all that was sent has been counted
        std::vector<std::int64_t> heavyBlows; // when each was struck
    };
    static constexpr std::int64_t kHitPoints = 4'000'000'000'000'000'000, kHeavy = 1'000'000'000'000;
    static constexpr std::chrono::milliseconds kPause{500};

    Pilot(asio::io_context& work, int number, Results& results, Boss& boss)
        : Caller(work, number, results), m_Boss(boss)
    {
    }

    void Enter() override
    {
        if (m_Number == 0)
            Send({{"do", "create"},
                  {"name", "boss"},
                  {"seats", 0},
                  {"set", {{"BossHP", nlohmann::json::array({kHitPoints})}}},
                  {"shown", nlohmann::json::array()}});
        else
            Send({{"do", "join"}, {"name", "boss"}});
    }
    std::int64_t SeenLeft() const { return m_SeenLeft; }

protected:
    void Act() override
    {
        constexpr std::int64_t kBetweenHeavyBlows = 100'000; // microseconds: they arrive in their order
        const std::int64_t now = Microseconds();
        std::int64_t damage = 100 + m_Number;
        if (m_Boss.heavyBlows.empty() || now - m_Boss.heavyBlows.back() > kBetweenHeavyBlows) {
            damage += kHeavy;
            m_Boss.heavyBlows.push_back(now);
        }
        m_Boss.left -= damage;
        Send({{"do", "player"}, {"set", {{"score", m_Score += 100}}}});
        Send({{"do", "add"}, {"key", "BossHP"}, {"by", -damage}});
    }
    void Hear(std::string_view message, std::int64_t now) override
    {
        constexpr std::string_view kKey = "\"BossHP\":[";
        const std::size_t at = message.find(kKey);
        if (at == std::string_view::npos)
            return;
        m_SeenLeft = std::atoll(message.data() + at + kKey.size());
        for (const auto arrived = static_cast<std::size_t>((kHitPoints - m_SeenLeft) / kHeavy);
             m_Seen < arrived; ++m_Seen)
            Note(m_Boss.heavyBlows[m_Seen], now);
    }

private:
    Boss& m_Boss;
    int m_Score = 0;
    std::size_t m_Seen = 0; // heavy blows
    std::int64_t m_SeenLeft = kHitPoints;
};
