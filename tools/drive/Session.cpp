#include "Session.h"

#include "Drive.h"
#include "GameLog.h"
#include "engine/app/Http.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/scene/GameTime.h"
#include "platform/OnlineSettings.h"

#include <climits>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {
// What one process leaves to the next.
struct Relay
{
    std::size_t line = 0; // the one being played, or the next process's first
    bool failed = false;
    DateTime clock{2030, 1, 1, 12};
    int seed = 1;
    double gameSeconds = 0.;
    Vector2 screen{1080.f, 1920.f};
};

volatile std::sig_atomic_t s_Interrupted = 0;

// Others play at the same time, and what one does reaches them at the network's speed.
constexpr float kOnlineSpeed = 8.f;

void PlayLines(const Script& script, const SessionOptions& options, Relay& relay, GameLog& log)
{
    Drive drive(relay.screen);
    if (!options.rooms.empty())
        drive.LimitSpeed(kOnlineSpeed);
    while (relay.line < script.lines.size() && !drive.HasEnded()) {
        const ScriptLine& line = script.lines[relay.line];
        std::string why;
        try {
            line.step->run(drive, line.arguments);
            why = log.TakeError();
        } catch (const StepFailed& failure) {
            why = failure.why;
        }
        if (!why.empty()) {
            std::fflush(stdout); // what the script has printed comes first
            std::fprintf(stderr, "%s: %s\n    %s\n", script.Where(line).c_str(), line.text.c_str(),
                         why.c_str());
            relay.failed = true;
            return;
        }
        ++relay.line;
    }
    relay.gameSeconds += GameTime::RealNow();
    relay.clock = Clock::Now();
    relay.seed = Random::Range(0, INT_MAX);
    relay.screen = drive.GetScreen();
    if (drive.IsKilled()) {
        std::fflush(nullptr);
        Files::FinishWrites(); // what was to be written had time: frames last much longer than here
        _exit(0);
    }
}

// The player's own settings stay as they are.
OnlineSettings SettingsFor(const std::string& rooms)
{
    OnlineSettings settings;
    settings.RoomServer =
        rooms.empty() ? "127.0.0.1:9" : rooms; // else the game would open one for all of this machine
    // Those who share a server share its boss event.
    settings.BossEvent =
        std::filesystem::temp_directory_path() / ("drive-event-" + settings.RoomServer + ".json");
    return settings;
}

// In the process of the game.
void PlayLife(const Script& script, const SessionOptions& options, Relay& relay)
{
    setenv("LC_ALL", "C", 1);
    Files::SetUserFolder(options.userFolder);
    OnlineSettings::Settle(SettingsFor(options.rooms));
    Http::SetOffline(true);
    Random::Seed(relay.seed);
    Clock::Set(relay.clock);
    GameLog log(options.showAll);
    PlayLines(script, options, relay, log); // the game has quit when this returns
    const std::string error = log.TakeError();
    if (!relay.failed && !error.empty()) {
        std::fprintf(stderr, "%s: while the game quit: %s\n", script.name.c_str(), error.c_str());
        relay.failed = true;
    }
}

bool PlayAll(const Script& script, const SessionOptions& options, Relay& relay)
{
    while (!relay.failed && relay.line < script.lines.size()) {
        std::fflush(nullptr);
        const pid_t game = fork();
        if (game == 0) {
            prctl(PR_SET_PDEATHSIG, SIGTERM); // it never outlives the driver
            PlayLife(script, options, relay);
            std::exit(0);
        }
        // The game hears it too and quits; then the driver tidies up.
        std::signal(SIGINT, [](int) { s_Interrupted = 1; });
        int status = 0;
        waitpid(game, &status, 0);
        if (WIFSIGNALED(status)) {
            const ScriptLine& line = script.lines[std::min(relay.line, script.lines.size() - 1)];
            std::fprintf(stderr, "%s: %s\n    the game crashed: %s\n", script.Where(line).c_str(),
                         line.text.c_str(), strsignal(WTERMSIG(status)));
            return false;
        }
        relay.failed |= status != 0 || s_Interrupted; // the status is a sanitizer's complaint
    }
    return !relay.failed;
}
} // namespace

bool PlaySession(const Script& script, const SessionOptions& options)
{
    SessionOptions own = options;
    if (own.userFolder.empty()) {
        std::string name = std::filesystem::temp_directory_path() / "drive-player-XXXXXX";
        if (!mkdtemp(name.data())) {
            std::perror("can't make a folder for the player");
            return false;
        }
        own.userFolder = name;
        Files::SetUserFolder(name);
        Files::Write(Files::User("device_id"), "0123456789abcdef0123456789abcdef");
    }
    void* shared = mmap(nullptr, sizeof(Relay), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Relay& relay = *new (shared) Relay;
    const bool passed = PlayAll(script, own, relay);
    if (passed)
        std::printf("%s: passed, %.0f s of game time\n", script.name.c_str(), relay.gameSeconds);
    if (options.userFolder.empty())
        std::filesystem::remove_all(own.userFolder);
    return passed;
}
