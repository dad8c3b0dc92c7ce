// The room service's program: `room_server --help` tells its settings.
#include "RoomServer.h"

#include <sys/resource.h>

#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>

namespace {
constexpr const char* kHelp =
    R"(The server on which players meet. Without settings it serves this machine alone.

  --listen ADDRESS       where to listen: 127.0.0.1; :: is everywhere, and 0.0.0.0 on a machine without IPv6
  --port N               5055; 0 is any free one
  --public HOST:PORT     how players reach this server from elsewhere; write tls:// before it when lines are encrypted
  --certificate FILE     encrypts all lines, together with
  --key FILE             its private key, both in PEM form
  --redis HOST:PORT      shares the list of open rooms with all servers that name the same Redis
  --lines N              most lines from one address of the network: 100
  --until-idle SECONDS   ends when nobody was there for so long
)";

// One for each line.
void AllowManyFiles()
{
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}
} // namespace

int main(int count, char** words)
{
    RoomServerSettings settings;
    const auto text = [](std::string& to) { return [&to](const char* word) { to = word; }; };
    const auto number = [](int& to) { return [&to](const char* word) { to = std::atoi(word); }; };
    const std::map<std::string_view, std::function<void(const char*)>> known = {
        {"--listen", text(settings.address)},
        {"--port", number(settings.port)},
        {"--public", text(settings.publicName)},
        {"--certificate", text(settings.certificate)},
        {"--key", text(settings.key)},
        {"--redis", text(settings.redis)},
        {"--lines", number(settings.linesPerAddress)},
        {"--until-idle", number(settings.idleSeconds)}};
    for (int i = 1; i < count; i += 2) {
        const auto setting = known.find(words[i]);
        if (setting == known.end() || i + 1 == count) {
            std::fputs(kHelp, stdout);
            return std::string_view(words[i]) == "--help" ? 0 : 2;
        }
        setting->second(words[i + 1]);
    }
    AllowManyFiles();
    return RunRoomServer(settings) ? 0 : 1;
}
