// The driver must fail when the game does: a script that always passes proves nothing.
#include "engine/core/Files.h"

#include <cstdio>
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/wait.h>

namespace {

struct Result
{
    int code;
    std::string said;
};

Result Play(const std::string& lines)
{
    const std::string script = testing::TempDir() + "drive_test.drive";
    Files::Write(script, "scene \"" SOURCE_DIR "/tests/drive/switchboard.json\"\n" + lines);
    const std::filesystem::path drive =
        std::filesystem::read_symlink("/proc/self/exe").parent_path() / "drive";
    std::FILE* pipe = popen(("\"" + drive.string() + "\" \"" + script + "\" 2>&1").c_str(), "r");
    std::string said;
    for (char piece[256]; std::fgets(piece, sizeof piece, pipe);)
        said += piece;
    const int status = pclose(pipe);
    return {WEXITSTATUS(status), said};
}

TEST(Drive, FailsWithTheLineAndTheReason)
{
    struct
    {
        const char *lines, *expected;
        int code;
    } const cases[] = {
        {"expect shown Board\nexpect shown Lamp\n", "drive_test.drive:3: expect shown Lamp\n    it is not",
         1},
        {"tap Hidden\n", "\"Curtain\" lies over it", 1},
        {"wait until shown Lamp within 0.5\n", "still not after 0.5 s", 1},
        {"scene nowhere\n", "the game logged an error: there is no scene \"nowhere\"", 1},
        {"pause\nrun 1\n", "no time passes", 1},
        {"dance\n", "drive_test.drive:2: no such step: dance", 2},
        {"allow nowhere\nscene nowhere\n", "passed", 0},
    };
    for (const auto& [lines, expected, code] : cases) {
        const Result result = Play(lines);
        EXPECT_EQ(result.code, code) << lines;
        EXPECT_NE(result.said.find(expected), std::string::npos) << lines << result.said;
    }
}

} // namespace
