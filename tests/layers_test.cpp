// The folders of the game stand on each other: what is lower doesn't know what is higher. The ways up that there still are stand
// below, each with its reason; the list may only get shorter.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>
#include <string>
#include <vector>

namespace {
const std::vector<std::string> kFromBottomToTop{
    "engine",  "config",   "framework", "combat", "levels", "enemies", "bosses",  "platform",
    "profile", "progress", "shop",      "player", "match",  "online",  "screens", "modes"};

const std::set<std::string> kWaysUp{
    // MatchRules::Make lists all play modes. If each enrolled itself, the way could go, but nobody could follow any more where
    // a mode's rules come from.
    "match/MatchRules.cpp > modes"};

std::ptrdiff_t HeightOf(const std::string& folder)
{
    return std::ranges::find(kFromBottomToTop, folder) - kFromBottomToTop.begin();
}
} // namespace

TEST(Layers, NobodyKnowsWhatStandsAboveHim)
{
    const std::filesystem::path source = std::filesystem::path(SOURCE_DIR) / "src";
    constexpr std::string_view kInclude = "#include \"";
    std::set<std::string> found;
    for (const auto& file : std::filesystem::recursive_directory_iterator(source)) {
        const std::filesystem::path place = file.path().lexically_relative(source);
        const std::string folder = place.begin()->string();
        EXPECT_TRUE(HeightOf(folder) < std::ssize(kFromBottomToTop) || folder == "main.cpp")
            << folder << " has no floor yet: name it above";
        std::ifstream text(file.path());
        for (std::string line; file.is_regular_file() && std::getline(text, line);) {
            if (!line.starts_with(kInclude))
                continue;
            const std::string other = line.substr(kInclude.size(), line.find('/') - kInclude.size());
            if (HeightOf(other) < std::ssize(kFromBottomToTop) && HeightOf(folder) < HeightOf(other)) {
                const std::string way = place.generic_string() + " > " + other;
                EXPECT_TRUE(kWaysUp.contains(way)) << file.path() << ": " << line;
                found.insert(way);
            }
        }
    }
    for (const std::string& way : kWaysUp)
        EXPECT_TRUE(found.contains(way)) << way << " is gone: take it off the list";
}
