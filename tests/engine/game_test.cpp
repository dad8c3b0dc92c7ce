// The program itself, from outside.
#include "engine/core/Files.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

class Game : public testing::Test
{
protected:
    void SetUp() override { std::filesystem::remove_all(m_Folder); }
    void TearDown() override
    {
        if (m_Process > 0)
            kill(m_Process, SIGKILL);
        std::filesystem::remove_all(m_Folder);
    }
    // `videoDriver`: none is what the machine has.
    void Start(const char* videoDriver)
    {
        std::filesystem::create_directories(m_Folder);
        const std::string path = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "game";
        const std::string log = m_Folder + "/log";
        m_Process = fork();
        if (m_Process != 0)
            return;
        dup2(open(log.c_str(), O_CREAT | O_WRONLY, 0600), STDERR_FILENO);
        std::signal(SIGHUP, SIG_DFL); // nohup may have started the tests
        setenv("XDG_DATA_HOME", m_Folder.c_str(), 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        setenv("ASAN_OPTIONS", "detect_leaks=0", 1); // graphics drivers leak at their end
        // Wayland's desktop is found in the last one even without a name.
        for (const char* desktop : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"})
            unsetenv(desktop);
        setenv("SDL_KMSDRM_DEVICE_INDEX", "99", 1); // nor is the screen of a machine without a desktop taken
        videoDriver ? setenv("SDL_VIDEODRIVER", videoDriver, 1) : unsetenv("SDL_VIDEODRIVER");
        execl(path.c_str(), path.c_str(), nullptr);
        _exit(127);
    }
    void StartWithNothingSaved()
    {
        Start("offscreen");
        ASSERT_TRUE(Appears(m_Profile));
        std::this_thread::sleep_for(std::chrono::milliseconds(300)); // its last frames of the start have run
        Files::Remove(m_Profile);
    }
    int WaitForEnd()
    {
        int status = 0;
        waitpid(std::exchange(m_Process, 0), &status, 0);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }
    static bool Appears(const std::string& path)
    {
        for (int i = 0; i < 2000 && !Files::Exists(path); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return Files::Exists(path);
    }
    const std::string m_Folder = testing::TempDir() + "game_test_player",
                      m_Profile = m_Folder + "/ion-heron/pi.txt";
    pid_t m_Process = 0;
};

TEST_F(Game, SaysThatItNeedsADisplay)
{
    Start(nullptr);
    EXPECT_EQ(WaitForEnd(), 1);
    EXPECT_NE(Files::Read(m_Folder + "/log")->find("The game needs a display"), std::string::npos);
}

TEST_F(Game, SavesThePlayerWhenTheSystemEndsIt)
{
    StartWithNothingSaved();
    kill(m_Process, SIGTERM);
    EXPECT_EQ(WaitForEnd(), 0);
    EXPECT_TRUE(Files::Exists(m_Profile));
}

TEST_F(Game, SavesThePlayerWhenItsTerminalIsClosed)
{
    StartWithNothingSaved();
    kill(m_Process, SIGHUP);
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    kill(m_Process, SIGHUP); // the shell's
    EXPECT_EQ(WaitForEnd(), 0);
    EXPECT_TRUE(Files::Exists(m_Profile));
}

TEST_F(Game, KnowsThatTheMachineHasSlept)
{
    StartWithNothingSaved();
    kill(m_Process, SIGSTOP);
    std::this_thread::sleep_for(std::chrono::milliseconds(5500));
    Files::Remove(m_Profile); // a slow start has saved once more
    kill(m_Process, SIGCONT);
    EXPECT_TRUE(Appears(m_Profile)) << "as after any pause";
}

} // namespace
