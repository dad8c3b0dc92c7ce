// Asks a page of the web for its headers, or for all of it. The answer comes in the background; a routine waits for it:
//
//     const auto request = Http::Get("https://example.org", 10.f);
//     co_await request->ToEnd();
//     if (const auto date = request->Header("date")) ...
#pragma once

#include "engine/scene/Routine.h"

#include <atomic>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class HttpRequest
{
public:
    // The rest may be asked only then.
    bool IsDone() const { return m_Done; }
    // For a routine that keeps the request meanwhile.
    Wait ToEnd() const
    {
        return Until([this] { return IsDone(); });
    }
    // Why there is no answer: no network, no such page, time is up. Empty when the page answered, whatever it
    // said.
    const std::string& Error() const { return m_Error; }
    int Status() const { return m_Status; } // 200, 404 ...; 0 without an answer
    // By name, upper and lower case alike; none when the page didn't send it.
    std::optional<std::string> Header(std::string_view name) const;
    // What a page that was downloaded holds.
    const std::string& Body() const { return m_Body; }

private:
    friend struct HttpWork;
    std::atomic<bool> m_Done = false;
    std::string m_Error, m_Body;
    int m_Status = 0;
    std::vector<std::pair<std::string, std::string>> m_Headers;
};

namespace Http {

std::shared_ptr<const HttpRequest> Get(const std::string& address, float timeLimit);
// With its body; one of more than 8 MB is an error.
std::shared_ptr<const HttpRequest> Download(const std::string& address, float timeLimit);
// From now on every request fails at once, as without a network.
void SetOffline(bool offline);
// Ends all requests under way.
void Stop();

} // namespace Http
