#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/GameTime.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <limits>

namespace {

class Storage : public testing::Test
{
protected:
    void SetUp() override
    {
        std::filesystem::remove_all(m_Folder);
        Files::SetUserFolder(m_Folder);
        Preferences::Reload();
    }
    void TearDown() override
    {
        Preferences::Reload();
        std::filesystem::remove_all(m_Folder);
    }
    std::string m_Folder = testing::TempDir() + "storage_test_player";
};

TEST_F(Storage, PreferencesComeBackExactlyAfterSave)
{
    const std::string profile = [] {
        std::string text = "tab\tline\nback\\slash \\n 星 \xff";
        while (text.size() < 60'000)
            text += "{\"gold\":1}";
        return text;
    }();
    const float least = std::numeric_limits<float>::denorm_min();
    Preferences::SetInt("lowest", std::numeric_limits<int>::min());
    Preferences::SetFloat("third", 1.f / 3.f);
    Preferences::SetFloat("least", least);
    Preferences::SetString("a key\twith\nodd signs", profile);
    Preferences::SetString("empty", "");
    Preferences::SetInt("gone", 1);
    Preferences::Delete("gone");
    Preferences::Save();
    Preferences::SetInt("unsaved", 1);
    Preferences::Reload();

    EXPECT_EQ(Preferences::GetInt("lowest"), std::numeric_limits<int>::min());
    EXPECT_EQ(Preferences::GetFloat("third"), 1.f / 3.f);
    EXPECT_EQ(Preferences::GetFloat("least"), least);
    EXPECT_EQ(Preferences::GetString("a key\twith\nodd signs"), profile);
    EXPECT_EQ(Preferences::GetString("empty", "other"), "");
    EXPECT_EQ(Preferences::GetInt("third", 7), 7) << "another kind reads as the default";
    EXPECT_FALSE(Preferences::Has("gone"));
    EXPECT_FALSE(Preferences::Has("unsaved"));
}

TEST_F(Storage, PreferencesThatCouldNotBeSavedInTheBackgroundAreSavedInTheEnd)
{
    const std::string inTheWay = Files::User("preferences.txt.new");
    std::filesystem::create_directories(inTheWay);
    Preferences::SetInt("gems", 5);
    Preferences::SaveLater();
    Files::FinishWrites();
    EXPECT_TRUE(Files::TakeWriteProblem());
    std::filesystem::remove(inTheWay);
    Preferences::Save();
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("gems"), 5);
}

TEST_F(Storage, BrokenPreferencesAreKeptAndReported)
{
    // Garbage, an unknown kind, and a file that was cut off between two lines.
    for (const std::string broken : {"{]", "preferences!\nend\n", "preferences\nint\tgold\t5\n"}) {
        ASSERT_TRUE(Files::Write(Files::User("preferences.txt"), broken));
        Preferences::Reload();
        std::string said;
        {
            Log::Capture capture([&](LogLevel, std::string_view line) { said += line; });
            EXPECT_FALSE(Preferences::Has("gold"));
        }
        Preferences::SetInt("gold", 1);
        Preferences::Save();
        const std::size_t name = said.find(m_Folder);
        ASSERT_NE(name, std::string::npos) << said;
        EXPECT_EQ(Files::Read(said.substr(name)), broken);
    }
}

TEST_F(Storage, FailedWriteLeavesTheOldFileAndSaysSo)
{
    const std::string path = Files::User("deep/folder/pi.txt");
    ASSERT_TRUE(Files::Write(path, "old"));
    std::filesystem::create_directory(path + ".new"); // in the way, even for root
    int errors = 0;
    Log::Capture capture([&](LogLevel level, std::string_view) { errors += level == LogLevel::Error; });
    EXPECT_FALSE(Files::Write(path, "new"));
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(Files::Read(path), "old");
    EXPECT_EQ(Files::Read(Files::User("deep")), std::nullopt);
}

TEST_F(Storage, AFullDiskCostsNobodyTheOldFile)
{
    const std::string path = Files::User("pi.txt");
    ASSERT_TRUE(Files::Write(path, "old"));
    if (!std::filesystem::exists("/dev/full"))
        GTEST_SKIP() << "no /dev/full here, which has never any room";
    std::filesystem::create_symlink("/dev/full", path + ".new");
    EXPECT_FALSE(Files::Write(path, "new"));
    EXPECT_TRUE(std::filesystem::is_regular_file(path)) << "half a file has taken its place";
}

TEST_F(Storage, TwoGamesNeverShareAFolder)
{
    EXPECT_TRUE(Files::TakeUserFolder());
    EXPECT_FALSE(Files::TakeUserFolder());
}

TEST(DateTime, KnowsTheCalendar)
{
    const DateTime leap(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(leap.DayOfWeek(), 4);
    EXPECT_EQ(leap.AddSeconds(2.5) - DateTime(2024, 3, 1), 0.5);
    EXPECT_EQ(leap.Date().AddDays(-29), DateTime(2024, 1, 31));
    EXPECT_EQ(DateTime(2023, 14, 0), DateTime(2024, 1, 31)) << "parts beyond their range carry over";
    EXPECT_EQ(DateTime(), DateTime(1, 1, 1));
    EXPECT_EQ(DateTime().AddDays(-1), DateTime());
    EXPECT_EQ(leap.AddDays(1e12).Format("yyyy-MM-dd HH:mm:ss"), "9999-12-31 23:59:59");
}

TEST(DateTime, ReadsWhatItWrites)
{
    const DateTime moment(2031, 7, 4, 5, 6, 7);
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"MM/dd/yyyy HH:mm:ss", "07/04/2031 05:06:07"},
        {"yyyyMMddHHmmss", "20310704050607"},
        {"ddd, dd MMM yyyy HH:mm:ss 'GMT'", "Fri, 04 Jul 2031 05:06:07 GMT"},
    };
    for (const auto& [pattern, text] : cases) {
        EXPECT_EQ(moment.Format(pattern), text);
        EXPECT_EQ(DateTime::Parse(text, pattern), moment);
    }
    for (const std::string_view wrong :
         {"", "2031-02-30", "2031-13-01", "2031-1-01", "2031-01-01 ", "0000-01-01", "2031-01-+1"})
        EXPECT_FALSE(DateTime::Parse(wrong, "yyyy-MM-dd")) << wrong;
}

TEST(Clock, OnceSetGoesOnWithTheFrames)
{
    Clock::Set(DateTime(2030, 12, 31, 23, 59, 59));
    for (int i = 0; i < GameTime::kFramesPerSecond; ++i)
        GameTime::Advance();
    const double late = Clock::Now() - DateTime(2031, 1, 1);
    Clock::Release();
    EXPECT_NEAR(late, 0., 1e-5);
}

} // namespace
