// Plays a script against the real game without a window, as fast as the machine allows. `drive --help` tells
// how.
#include "Drive.h"
#include "Script.h"
#include "Session.h"

#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {
void PrintUsage()
{
    std::puts(
        "drive [--user FOLDER] [--rooms HOST:PORT] [--log] [SCRIPT]\n"
        "\n"
        "Plays SCRIPT, or the standard input, against the game without a window. It ends with 1 when a step\n"
        "fails or the game logs an error, and names the line.\n"
        "\n"
        "  --user FOLDER   the player's saved data; without it a new player, thrown away at the end\n"
        "  --rooms H:P     the room server for online play, with others who run beside this: `room_server`. It then\n"
        "                  plays at eight times the speed of a clock\n"
        "  --log           shows all that the game logs, not only warnings and errors\n"
        "\n"
        "One step a line; # begins a comment, and whatever has blanks stands in \"quotes\". A WIDGET is an\n"
        "object's name or a path such as Settings/Close. X and Y are as in a picture: from the upper left,\n"
        "1080 x 1920 unless `screen` says otherwise. Each `expect ...` may also be\n"
        "`wait until ... within SECONDS`.\n");
    Steps::PrintHelp();
}
} // namespace

int main(int count, char** words)
{
    SessionOptions options;
    std::string path = "-";
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        if (word == "--help" || word == "-h") {
            PrintUsage();
            return 0;
        }
        if (word == "--log")
            options.showAll = true;
        else if (word == "--user" && i + 1 < count)
            options.userFolder = words[++i];
        else if (word == "--rooms" && i + 1 < count)
            options.rooms = words[++i];
        else if (path == "-" && !word.starts_with("--"))
            path = word;
        else {
            PrintUsage();
            return 2;
        }
    }
    Script script;
    if (!script.Read(path))
        return 2;
    return PlaySession(script, options) ? 0 : 1;
}
