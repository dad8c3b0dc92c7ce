// The tables: rows that the game asks for by their number, and what a row names. A price that is missing is no price, a ship
// without a gun never fires.
#include "Checks.h"

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "config/TableReader.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/data/Templates.h"
#include "engine/draw/Sprite.h"
#include "profile/PlayerProfile.h"
#include "profile/quests/AchievementKinds.h"

#include <filesystem>
#include <ranges>
#include <set>
#include <sstream>

namespace {
constexpr int kHighestPart = 60; // level

std::optional<int> Number(const DataNode& row, std::string_view column)
{
    int number = 0;
    return ParseInt(Cell(row, column), number) ? std::optional(number) : std::nullopt;
}

struct Table
{
    std::string name;
    std::string key = "ID";
};

// None when the game has complained of one: a number that is used twice is missing elsewhere.
std::optional<std::set<int>> Keys(const Table& table)
{
    std::set<int> keys;
    const DataNode rows = Rows(table.name);
    for (const DataNode& row : rows.Items())
        if (const auto key = Number(row, table.key); !key || !keys.insert(*key).second)
            return {};
    return rows.IsList() ? std::optional(keys) : std::nullopt;
}

// Tells it where the row would stand.
void ExpectRows(const Table& table, const std::set<int>& wanted, const std::string& why)
{
    const auto keys = Keys(table);
    if (!keys)
        return;
    const DataNode rows = Rows(table.name);
    for (const int key : wanted) {
        if (keys->contains(key))
            continue;
        const auto next = std::ranges::find_if(
            rows.Items(), [&](const DataNode& row) { return Number(row, table.key) > key; });
        const DataNode& place = next != rows.Items().end() ? *next
                                : rows.Items().empty()     ? rows
                                                           : rows.Items().back();
        FieldReader::Problem(place, "row " + std::to_string(key) + " is missing here: " + why);
    }
}

std::set<int> FromTo(int first, int last)
{
    std::set<int> numbers;
    for (int number = first; number <= last; ++number)
        numbers.insert(number);
    return numbers;
}

int Achievements()
{
    int count = 0;
    while (FindAchievementKind(count + 1))
        ++count;
    return count;
}

int ReadAllTables()
{
    TableSlips::Hear = [](const std::string& slip) { Log::Error(slip); };
    GameData data;
    const std::vector<LanguageInfo>& languages = data.GetLanguageInfos();
    data.Load(languages.front().languageID);
    for (const LanguageInfo& language : languages | std::views::drop(1))
        data.LoadGameText(language.languageID);
    TableSlips::Hear = nullptr;
    return 1;
}

int LookForMissingRows()
{
    constexpr int kLevels = PlayerProfile::kLevels;
    const std::tuple<Table, std::set<int>, std::string> series[] = {
        {{"Power"}, FromTo(1, kHighestPart), "a part of this level would be worth nothing"},
        {{"ShopPriceMainShip", "Level"}, FromTo(1, kHighestPart), "this level's upgrade would be free"},
        {{"ShopPriceMiniShip", "Level"}, FromTo(1, kHighestPart), "this level's upgrade would be free"},
        {{"ShopPriceCorePower", "Level"}, FromTo(1, kHighestPart), "this level's upgrade would be free"},
        {{"MissionReward"}, FromTo(1, kLevels), "this level would pay nothing"},
        {{"RequireDevicePower", "Level"}, FromTo(1, kLevels), "this level would advise nothing"},
        {{"Achievement"}, FromTo(1, Achievements()), "this achievement would be gone"},
        {{"GoldBoosterPrice"}, FromTo(0, kLevels), "doubled gold would be free after this level"},
    };
    for (const auto& [table, wanted, why] : series)
        ExpectRows(table, wanted, why);

    // Two tables about the same things.
    std::vector<std::pair<std::string, std::string>> pairs{{"Fighter", "UnlockMainShipPrice"},
                                                           {"Sub", "UnlockSubShipPrice"},
                                                           {"Shield", "UnlockCorePowerPrice"},
                                                           {"SkillInfo", "SkillPrice"},
                                                           {"CardInfo", "CardPrice"}};
    const GameData data;
    const std::vector<LanguageInfo>& languages = data.GetLanguageInfos();
    for (const LanguageInfo& language : languages | std::views::drop(1))
        pairs.emplace_back(languages.front().fileName, language.fileName);
    for (const auto& [one, other] : pairs) {
        ExpectRows({one}, Keys({other}).value_or(std::set<int>()), "\"" + other + "\" has it");
        ExpectRows({other}, Keys({one}).value_or(std::set<int>()), "\"" + one + "\" has it");
    }
    return static_cast<int>(std::size(series) + 2 * std::size(pairs));
}

const AddCheck s_Tables("set of tables", ReadAllTables, Stage::Tables);
const AddCheck s_Rows("tables that are asked by number", LookForMissingRows, Stage::Tables);

// "1,2,3". -1 is none.
std::vector<std::string> NamesIn(const std::string& cell)
{
    std::vector<std::string> names;
    std::istringstream list(cell);
    for (std::string name; std::getline(list, name, ',');)
        if (!name.empty() && name != "-1")
            names.push_back(name);
    return names;
}

// Answers whether there is something of this name or number.
using IsThere = std::function<bool(const std::string&)>;

IsThere RowOf(const std::string& table)
{
    return [keys = Keys({table})](const std::string& key) {
        return !keys || keys->contains(std::atoi(key.c_str()));
    };
}

// Guns add the ship's looks to the name: "bullet_1" shows as "bullet_1_3_0".
IsThere PictureThatBeginsSo()
{
    std::set<std::string> names;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::Asset("sprites")))
        names.insert(file.path().stem());
    return [names](const std::string& name) {
        const auto found = names.lower_bound(name);
        return found != names.end() && found->starts_with(name);
    };
}

const AddCheck s_Names("columns that name something", [] {
    GameData data;
    data.Load(data.GetLanguageInfos().front().languageID);
    const IsThere text = [&data](const std::string& id) {
        return !data.GetGameTextByID(std::atoi(id.c_str())).empty();
    };
    const IsThere picture = [](const std::string& name) {
        return Sprites::Find(name) || Sprites::Find(name + "_1"); // damage changes some
    };
    const IsThere model = [](const std::string& name) { return Templates::Find(name) != nullptr; };
    const IsThere gun = RowOf("Main"), skill = RowOf("SkillInfo"), shot = PictureThatBeginsSo();

    const struct
    {
        const char* table;
        const char* column;
        const char* what;
        IsThere isThere;
    } columns[] = {
        {"Fighter", "NameTextID", "text", text},
        {"Fighter", "DescriptionID", "text", text},
        {"Fighter", "Weapons", "gun in \"Main\"", gun},
        {"SubFighter", "NameID", "text", text},
        {"SubFighter", "DescriptionID", "text", text},
        {"SubFighter", "Weapons", "gun in \"Main\"", gun},
        {"Enemy", "ID", "template Enemy", [&model](const std::string& id) { return model("Enemy" + id); }},
        {"Enemy", "AssetName", "picture", picture},
        {"Enemy", "Weapons", "gun in \"Main\"", gun},
        {"Main", "BulletPrefabName", "template", model},
        {"Main", "BulletAssetName", "picture", shot},
        {"Main", "EndEffectName", "template", model},
        {"Main", "SkillID", "row in \"SkillInfo\"", skill},
        {"Sub", "SubFighterID", "row in \"SubFighter\"", RowOf("SubFighter")},
        {"Sub", "SkillID", "row in \"SkillInfo\"", skill},
        {"Shield", "NameID", "text", text},
        {"Shield", "DescriptionID", "text", text},
        {"Shield", "SkillID", "row in \"SkillInfo\"", skill},
        {"SkillInfo", "ID", "picture skill_",
         [&picture](const std::string& id) { return picture("skill_" + id); }},
        {"SkillInfo", "TitleID", "text", text},
        {"SkillInfo", "DescriptionID", "text", text},
        {"CardInfo", "ID", "picture card_",
         [&picture](const std::string& id) { return picture("card_" + id); }},
        {"CardInfo", "TitleID", "text", text},
        {"CardInfo", "DescriptionID", "text", text},
        {"Achievement", "TextID", "text", text},
    };
    for (const auto& [table, column, what, isThere] : columns) {
        const DataNode rows = Rows(table);
        for (const DataNode& row : rows.Items())
            for (const std::string& name : NamesIn(Cell(row, column)))
                if (!isThere(name))
                    FieldReader::Problem(row, "\"" + std::string(column) + "\": there is no " + what + " \"" +
                                                  name + "\"");
    }
    const DataNode enemies = Rows("Enemy");
    for (const DataNode& row : enemies.Items())
        if (Number(row, "HP").value_or(1) < 1)
            FieldReader::Problem(row, "an enemy needs hit points");
    return static_cast<int>(std::size(columns));
});

// Products stand in the code, their names among the texts.
const AddCheck s_ProductNames("products", [] {
    GameData data;
    const LanguageInfo& language = data.GetLanguageInfos().front();
    data.Load(language.languageID);
    int count = 0;
    for (const auto* products : {&data.GetIAPList(), &data.GetSaleIAPPackage()})
        for (const IAPPackage* product : *products) {
            ++count;
            if (!data.GetGameTextByID(product->nameID).empty())
                continue;
            const DataNode texts = Rows(language.fileName);
            const auto row = std::ranges::find_if(
                texts.Items(), [&](const DataNode& text) { return Number(text, "ID") == product->nameID; });
            FieldReader::Problem(row != texts.Items().end() ? *row : texts,
                                 "the product " + product->productID + " needs text " +
                                     std::to_string(product->nameID) + " for its name");
        }
    return count;
});

void ExpectNumbers(const DataNode* values)
{
    if (!values)
        return;
    for (const auto& [name, value] : values->Members())
        if (float number = 0.f; !ParseFloat(value.AsText(), number))
            FieldReader::Problem(value, "\"" + name + "\" must be a number, not " + value.ToJson());
}

const AddCheck s_Platform("stand-in for a platform", [] {
    const DataNode platform = Rows("Platform");
    ExpectNumbers(platform.Find("Config"));
    if (const DataNode* codes = platform.Find("GiftCodes"))
        for (const auto& [code, gifts] : codes->Members())
            ExpectNumbers(&gifts);
    return 1;
});
} // namespace

DataNode Rows(const std::string& table)
{
    return DataNode::FromFile(Files::Asset("Data/" + table + ".json"));
}

std::string Cell(const DataNode& row, std::string_view column)
{
    const DataNode* cell = row.Find(column);
    return cell ? cell->AsText() : std::string();
}
