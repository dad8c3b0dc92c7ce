// The content checker tells each slip once, where it stands, and nothing else.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace {
namespace fs = std::filesystem;

enum Change
{
    Replace, // the text by the other
    DropRow, // the line with the text
    Cut,     // the file from the text on
    Remove   // the file
};
struct Slip
{
    const char* file;
    Change change;
    std::string from, to;
};

// Slips of one group hide those of the next, which would only be their consequences.
const std::vector<Slip> kFiles{
    {"Data/EN.json", Replace, R"("ID": "2",)", R"("ID": "2")"},
    {"templates/enemies/gunships.json", Replace, R"("Name": "Enemy107",)", R"("Name": "Enemy107")"},
};
const std::vector<Slip> kTables{
    // Rows that are asked for by number.
    {"Data/Power.json", DropRow, R"({"ID": "1",)"},
    {"Data/SkillPrice.json", DropRow, R"({"ID": "3",)"},
    {"Data/CardPrice.json", DropRow, R"({"ID": "2",)"},
    {"Data/Shield.json", DropRow, R"({"ID": "2",)"},
    {"Data/MissionReward.json", DropRow, R"({"ID": "17",)"},
    {"Data/UnlockMainShipPrice.json", DropRow, R"({"ID": "4",)"},
    {"Data/RequireDevicePower.json", DropRow, R"({"Level": "9",)"},
    {"Data/GoldBoosterPrice.json", DropRow, R"({"ID": "0",)"},
    {"Data/ShopPriceMiniShip.json", DropRow, R"({"Level": "20",)"},
    {"Data/Achievement.json", DropRow, R"({"ID": "7",)"},
    {"Data/CN(S).json", DropRow, R"({"ID": "41",)"},
    {"Data/Enemy.json", Replace, R"("ID": "102")", R"("ID": "101")"},
    // Columns.
    {"Data/Main.json", Replace, R"("Damage": "64")", R"("Damge": "64")"},
    {"Data/Enemy.json", Replace, R"("IncreaseHP": "29")", R"("IncreasHP": "29")"},
    {"Data/CardInfo.json", Replace, R"("Level 2": "0.7")", R"("Level 2": "much")"},
};
const std::vector<Slip> kContents{
    {"Data/Enemy.json", Replace, R"("HP": "220")", R"("HP": "0")"},
    {"Data/Platform.json", Replace, R"("pack": 35)", R"("pack": "often")"},
    {"Data/Platform.json", Replace, R"("GEM": 50)", R"("GEM": "some")"},
    // What a row names.
    {"Data/Sub.json", Replace, R"("SubFighterID": "3")", R"("SubFighterID": "9")"},
    {"Data/SubFighter.json", Replace, R"("Weapons": "12")", R"("Weapons": "112")"},
    {"Data/Enemy.json", Replace, R"("Weapons": "10900")", R"("Weapons": "109000")"},
    {"Data/Enemy.json", Replace, R"("enemy_107")", R"("enemy_1o7")"},
    {"Data/Fighter.json", Replace, R"("NameTextID": "7")", R"("NameTextID": "7777")"},
    {"Data/EN.json", Replace, R"("Text": "Ensign pack")", R"("Text": "")"},
    {"Data/EN.json", Replace, "Admiral pack", "Admiral \u0e01 pack"},
    {"Data/CN(S).json", Replace, "{0}", "10"},
    {"Data/Main.json", Replace, R"("BulletAssetName": "bullet_3")", R"("BulletAssetName": "bulet_3")"},
    {"Data/Main.json", Replace, R"("EffectSpark")", R"("EffectSprak")"},
    {"Data/Main.json", Replace, R"("BulletMS4")", R"("BuletMS4")"},
    // Levels, screens, sounds, pictures.
    {"templates/levels/campaign/level_4.json", Remove},
    {"templates/levels/campaign/level_17.json", Remove},
    {"sounds/siren.ogg", Remove},
    {"sprites/items/ico-chest-02.svg", Remove},
    {"sprites/flight/bullet_44.svg", Remove},
    {"templates/levels/campaign/level_1.json", Replace, R"("Speed": 3.6)", R"("Speed": 0)"},
    {"templates/levels/campaign/level_1.json", Replace, R"("Way": "Hook")", R"("Way": "Hok")"},
    {"templates/enemies/gunships_143_to_170.json", Replace, "anim shoot2", "anim shoot4"},
    {"templates/levels/campaign/level_2.json", Replace, R"("108 Sparrowhawk")", R"("108 Sparowhawk")"},
    {"templates/levels/endless/world_1.json", Replace, R"("109 Musket")", R"("109 Muskett")"},
    {"templates/enemies/towers.json", Replace, "gun-anim shoot", "gun-anim shot"},
    {"templates/enemies/towers.json", Replace, "// Picket",
     R"({ "Name": "Enemy999", "Base": "Tower" }, // Picket)"},
    {"templates/sound/SoundManager.json", Replace, R"("map_select")", R"("map_selekt")"},
    {"templates/screens/SettingSwitches.json", Replace, R"("ui_icon_sound")", R"("ui_icon_sund")"},
    {"nine_slices.json", Replace, R"("ui_panel_inset")", R"("ui_panel_insert")"},
    {"sprites/ui/ui_star_full.svg", Cut, "</svg>"},
};

std::string ReadAll(const fs::path& path)
{
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

// Answers where the checker must see it: "Power.json:2: ".
std::string Make(const Slip& slip, const fs::path& assets)
{
    const fs::path path = assets / slip.file;
    const std::string name = path.filename();
    std::string text = ReadAll(path);
    const std::size_t at = text.find(slip.from);
    EXPECT_NE(at, text.npos) << slip.file << " has no " << slip.from;
    fs::remove(path); // it is only a link
    if (slip.change == Remove || at == text.npos)
        return std::string(slip.file) + ": ";
    const std::string place =
        name + ":" + std::to_string(std::count(text.begin(), text.begin() + at, '\n') + 1) + ": ";
    if (slip.change == Replace)
        text.replace(at, slip.from.size(), slip.to);
    else if (slip.change == DropRow)
        text.erase(text.rfind('\n', at), text.find('\n', at) - text.rfind('\n', at));
    else
        text.resize(at);
    std::ofstream(path) << text;
    return place;
}

void ExpectEachToldOnce(const std::vector<Slip>& slips)
{
    const fs::path assets = fs::path(testing::TempDir()) / "broken_assets";
    fs::remove_all(assets);
    const fs::path whole = fs::path(SOURCE_DIR) / "assets";
    for (const auto& entry : fs::recursive_directory_iterator(whole)) {
        const fs::path copy = assets / fs::relative(entry, whole);
        fs::create_directories(copy.parent_path());
        if (!entry.is_directory())
            fs::create_symlink(entry, copy);
    }
    std::vector<std::string> places;
    for (const Slip& slip : slips)
        places.push_back(Make(slip, assets));

    const std::string checker = fs::read_symlink("/proc/self/exe").parent_path() / "check_content";
    std::FILE* pipe = popen(("\"" + checker + "\" \"" + assets.string() + "\" 2>&1 >/dev/null").c_str(), "r");
    std::vector<std::string> told;
    for (char line[1000]; std::fgets(line, sizeof line, pipe);)
        told.push_back(line);
    EXPECT_EQ(WEXITSTATUS(pclose(pipe)), 1);
    for (const std::string& place : places) {
        const auto tells = [&place](const std::string& line) { return line.find("/" + place) != line.npos; };
        const auto line = std::ranges::find_if(told, tells);
        if (line == told.end())
            ADD_FAILURE() << "nothing is told of " << place;
        else
            told.erase(line);
    }
    for (const std::string& line : told)
        ADD_FAILURE() << "told, though it is no slip or was told before: " << line;
    fs::remove_all(assets);
}
TEST(ContentChecker, TellsOfUnreadableFiles)
{
    ExpectEachToldOnce(kFiles);
}
TEST(ContentChecker, TellsOfTables)
{
    ExpectEachToldOnce(kTables);
}
TEST(ContentChecker, TellsOfContents)
{
    ExpectEachToldOnce(kContents);
}
} // namespace
