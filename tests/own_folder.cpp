// Every run of the tests has a folder of its own for all that they write, the player's data too, so that several may run
// side by side. With TEST_TMPDIR set they write there, and it stays: some leave pictures to look at. None of them, nor the
// programs that they start, gets any further than this machine. The game speaks English to them, wherever they run.
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

namespace {
class OwnFolder : public testing::Environment
{
public:
    void SetUp() override
    {
        for (const char* proxy : {"http_proxy", "https_proxy"})
            setenv(proxy, "http://127.0.0.1:9", 1); // nobody is there
        setenv("no_proxy", "127.0.0.1", 1);
        setenv("LC_ALL", "C", 1);
        if (std::getenv("TEST_TMPDIR"))
            return;
        m_Folder = std::filesystem::temp_directory_path() / "tests-XXXXXX";
        ASSERT_TRUE(mkdtemp(m_Folder.data()));
        setenv("TEST_TMPDIR", m_Folder.c_str(), 1);
        setenv("XDG_DATA_HOME", m_Folder.c_str(), 1);
        setenv("XDG_CACHE_HOME", m_Folder.c_str(), 1); // a boss event may run on this machine
        setenv("TMPDIR", m_Folder.c_str(), 1);         // for the programs that they start
    }
    void TearDown() override
    {
        if (!m_Folder.empty())
            std::filesystem::remove_all(m_Folder);
    }

private:
    std::string m_Folder;
};
const testing::Environment* s_OwnFolder = testing::AddGlobalTestEnvironment(new OwnFolder);
} // namespace
