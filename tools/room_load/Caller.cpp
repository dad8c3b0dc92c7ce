#include "Caller.h"

using asio::ip::tcp;
using nlohmann::json;

namespace {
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
} // namespace

void Caller::Begin(int port)
{
    m_Socket.connect({asio::ip::address_v4::loopback(), static_cast<unsigned short>(port)});
    m_Socket.set_option(tcp::no_delay(true));
    Send({{"do", "hello"},
          {"protocol", Frames::kProtocol},
          {"version", "load"},
          {"user", "load" + std::to_string(m_Number)}});
    Send({{"do", "player"}, {"set", FullTable(m_Number)}});
    Read();
}

void Caller::Play(std::chrono::milliseconds pause)
{
    static std::mt19937 chance(1);
    PlayIn(std::chrono::milliseconds(chance() % pause.count()), pause);
}

void Caller::PlayIn(std::chrono::milliseconds after, std::chrono::milliseconds pause)
{
    m_Timer.expires_after(after);
    m_Timer.async_wait([this, pause](asio::error_code stopped) {
        if (stopped || m_IsResting)
            return;
        Act();
        PlayIn(pause, pause);
    });
}

void Caller::Send(const json& message)
{
    const std::string text = message.dump();
    const auto header = Frames::HeaderOf(text);
    asio::error_code failure;
    asio::write(m_Socket, std::array{asio::buffer(header), asio::buffer(text)}, failure);
}

void Caller::Read()
{
    m_Socket.async_read_some(asio::buffer(m_Buffer), [this](asio::error_code failure, std::size_t length) {
        if (failure) {
            ++m_Results.lost;
            return;
        }
        const std::int64_t now = Microseconds();
        m_Begun.append(m_Buffer.data(), length);
        std::string_view bytes = m_Begun;
        bool isBroken = false;
        while (const auto message = Frames::Take(bytes, isBroken))
            Take(*message, now);
        m_Begun.erase(0, m_Begun.size() - bytes.size());
        Read();
    });
}

// Without reading all of each message: this program shall not be what is measured.
void Caller::Take(std::string_view message, std::int64_t now)
{
    const auto holds = [message](std::string_view part) {
        return message.find(part) != std::string_view::npos;
    };
    if (message.size() < 100 && holds(R"("is":"ping")"))
        Send(json::object({{"do", "alive"}}));
    if (holds(R"("is":"inside")"))
        ++m_Results.inRoom;
    if (holds(R"("more":true)"))
        Send(json::object({{"do", "more"}}));
    Hear(message, now);
}

std::int64_t Caller::Microseconds()
{
    return std::chrono::duration_cast<std::chrono::microseconds>(
               std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

void Caller::Note(std::int64_t sent, std::int64_t now)
{
    if (m_Results.isMeasuring)
        m_Results.milliseconds.push_back(static_cast<float>(now - sent) / 1000.f);
}
