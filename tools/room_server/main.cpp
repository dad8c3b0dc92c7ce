// The room service's program: `room_server --help` tells its settings.
#include "RoomServer.h"

#include <sys/resource.h>

#include <charconv>
#include <climits>
#include <cstdio>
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

struct Number
{
    int& value;
    int highest = INT_MAX;

    // All of the word, or none of it.
    bool Read(std::string_view word)
    {
        int number = 0;
        const char* end = word.data() + word.size();
        const auto [rest, failure] = std::from_chars(word.data(), end, number);
        if (failure != std::errc() || rest != end || number < 0 || number > highest)
            return false;
        value = number;
        return true;
    }
};
} // namespace

int main(int count, char** words)
{
    RoomServerSettings settings;
    const std::map<std::string_view, std::string&> texts = {
        {"--listen", settings.address},
        {"--public", settings.publicName},
        {"--certificate", settings.certificate},
        {"--key", settings.key},
        {"--redis", settings.redis},
    };
    std::map<std::string_view, Number> numbers = {
        {"--port", {settings.port, 65535}},
        {"--lines", {settings.linesPerAddress}},
        {"--until-idle", {settings.idleSeconds}},
    };
    for (int i = 1; i < count; i += 2) {
        const auto text = texts.find(words[i]);
        const auto number = numbers.find(words[i]);
        if ((text == texts.end() && number == numbers.end()) || i + 1 == count) {
            std::fputs(kHelp, stdout);
            return std::string_view(words[i]) == "--help" ? 0 : 2;
        }
        if (text != texts.end()) {
            text->second = words[i + 1];
        } else if (!number->second.Read(words[i + 1])) {
            std::fprintf(stderr, "%s takes a whole number up to %d, not \"%s\"\n", words[i],
                         number->second.highest, words[i + 1]);
            return 2;
        }
    }
    AllowManyFiles();
    return RunRoomServer(settings) ? 0 : 1;
}
