// The tables in assets/Data/ as the game ships them: what the code counts on and the content checker doesn't know.
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

#include <set>

namespace {
constexpr int kLevels = 50, kShipLevels = 60;

// The texts whose numbers are fixed, as "from, to".
constexpr std::pair<int, int> kTextIDs[] = {
    {1, 3},     {5, 10},    {38, 44},   {49, 49},   {61, 61},   {63, 63},   {65, 71},   {75, 76},
    {79, 79},   {81, 86},   {89, 89},   {93, 93},   {99, 106},  {109, 119}, {121, 128}, {130, 132},
    {138, 139}, {141, 144}, {146, 147}, {149, 151}, {153, 153}, {157, 158}, {161, 163}, {165, 168},
    {170, 186}, {191, 197}, {201, 204}, {208, 208}, {211, 217}, {219, 221}, {224, 224}, {227, 232},
    {235, 238}, {240, 240}, {242, 242}, {248, 248}, {251, 251}, {255, 255}, {263, 264}, {270, 273},
    {279, 290}, {294, 294}, {297, 303}, {305, 305}, {307, 307}, {312, 312}, {314, 314}, {319, 319},
    {329, 329}, {361, 361}, {363, 368}, {371, 371}, {388, 388}, {390, 390}, {455, 455}, {673, 683},
    {686, 686}, {688, 688}, {692, 695}, {700, 708}, {710, 713}, {719, 719}, {724, 724}, {726, 741}};

// Enemies whose behaviour is bound to their id, by the kind that it was written for.
constexpr int kTowers[] = {106, 118, 119, 124, 126, 133, 134, 144, 155, 161,
                           168, 174, 175, 178, 185, 186, 204, 208, 209};
constexpr std::pair<int, int> kEnemyIDs[] = {{106, 112}, {116, 126}, {128, 129}, {133, 137}, {142, 146},
                                             {150, 152}, {154, 158}, {161, 161}, {165, 170}, {174, 178},
                                             {180, 182}, {185, 186}, {201, 209}};

// The "{0}", "{1}" and so on of a text.
std::set<std::string> Placeholders(const std::string& text)
{
    std::set<std::string> found;
    for (auto at = text.find('{'); at != std::string::npos; at = text.find('{', at + 1))
        found.insert(text.substr(at, text.find('}', at) - at + 1));
    return found;
}

class Content : public testing::Test
{
protected:
    // Reading the files once is enough: nothing here changes them. Every line on the log is a slip in a table.
    static void SetUpTestSuite()
    {
        const Log::Capture capture([](LogLevel, std::string_view line) { ADD_FAILURE() << line; });
        s_Data = std::make_unique<GameData>();
        s_Data->Load(LANGUAGE_ID::EN);
    }
    static void TearDownTestSuite() { s_Data.reset(); }

    static void ExpectText(int id) { EXPECT_NE(s_Data->GetGameTextByID(id), "") << "text " << id; }

    static inline std::unique_ptr<GameData> s_Data;
};

TEST_F(Content, ShipsHaveTheirGunsSkillsAndNames)
{
    const std::pair<int, int> firstGuns[] = {{1, 1}, {2, 2}, {3, 3}, {4, 73}, {5, 96}};
    for (const auto& [ship, gun] : firstGuns)
        EXPECT_EQ(s_Data->GetFighterInfo(ship)->weapons.at(0), gun) << "ship " << ship;

    for (const auto* ships : {&s_Data->GetFighterInfos(), &s_Data->GetSubFighterInfos()}) {
        for (const CharacterInfo& ship : *ships) {
            const PartInfo* gun = s_Data->GetPartInfo(ship.weapons.at(0), PartType::MAIN);
            ASSERT_TRUE(gun) << ship.name;
            EXPECT_NE(gun->bulletAssetName, "") << ship.name;
            // It must still reload at the highest level.
            EXPECT_GT(gun->attackSpeed, kShipLevels * gun->increaseAttackSpeed) << ship.name;
            ExpectText(ship.nameTextID);
            ExpectText(ship.descriptionTextID);
        }
    }
    for (const int id : s_Data->GetPartIDs(PartType::SUB))
        EXPECT_TRUE(s_Data->GetSubFighter(s_Data->GetPartInfo(id, PartType::SUB)->subFighterID)) << id;
    for (int id = 1; id <= 3; ++id) {
        const PartInfo* core = s_Data->GetPartInfo(id, PartType::COREPOWER);
        EXPECT_EQ(core->skillID, 15 + id);
        EXPECT_GT(core->value3, 0.f) << "seconds between two uses";
        ExpectText(core->nameID);
        ExpectText(core->descriptionID);
    }
}

TEST_F(Content, EnemiesHaveTheirKindAndGuns)
{
    EXPECT_TRUE(s_Data->GetPartInfo(31, PartType::MAIN)) << "the barrier of enemies and bosses";
    std::set<int> towers;
    for (int id = 1; id < 1000; ++id) {
        if (!s_Data->GetEnemyInfo(id))
            continue;
        const CharacterInfo& enemy = *s_Data->GetEnemyInfo(id);
        EXPECT_LE(enemy.characterType, EnemyType::METEORITE) << id;
        if (enemy.characterType == EnemyType::TOWER)
            towers.insert(id);
        EXPECT_TRUE(enemy.characterType != EnemyType::BOSS || enemy.goldEarn > 0) << id;
    }
    EXPECT_EQ(towers, std::set<int>(std::begin(kTowers), std::end(kTowers)));
    for (const auto& [first, last] : kEnemyIDs)
        for (int id = first; id <= last; ++id)
            EXPECT_TRUE(s_Data->GetEnemyInfo(id)) << id;
}

TEST_F(Content, NothingIsFreeThatShouldNotBe)
{
    // A new player's first upgrade and first skill are a lesson.
    EXPECT_EQ(s_Data->GetShopPrice(1, 1, PartType::MAIN), 0);
    EXPECT_EQ(s_Data->GetSkillInfo(1)->GetPrice(1), 0);

    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER}) {
        for (const int id : s_Data->GetPartIDs(type)) {
            // Below this a piece would cost no gems.
            EXPECT_GE(s_Data->GetUnlockCondition(id, type)->piecePrice, 750) << id;
            for (int level = 10; level < kShipLevels; ++level) {
                EXPECT_GE(s_Data->GetShopPrice(id, level + 1, type), s_Data->GetShopPrice(id, level, type))
                    << "part " << id << ", level " << level;
            }
            EXPECT_GT(s_Data->GetShopPrice(id, 10, type), 0) << id;
        }
    }
    for (int passed = 0; passed <= kLevels; ++passed)
        EXPECT_GT(s_Data->GetBetPrice(passed), 0) << passed;
    for (const SkillInfo& skill : s_Data->GetListSkillInfo())
        for (int level = 2; level <= 5; ++level)
            EXPECT_TRUE(skill.GetPrice(level) > 0 &&
                        skill.GetValueByLevel(level) != skill.GetValueByLevel(level - 1))
                << skill.name;
    for (const CardInfo& card : s_Data->GetCardInfoList()) {
        EXPECT_TRUE(card.GetVip() >= 1 && card.GetVip() <= 10) << card.name;
        for (int level = 1; level <= 3; ++level)
            EXPECT_GT(card.GetPrice(level), 0) << card.name;
    }
}

TEST_F(Content, TheTextsOfTheCodeAreThere)
{
    for (const auto& [first, last] : kTextIDs)
        for (int id = first; id <= last; ++id)
            ExpectText(id);
    for (const AchievementInfo& achievement : s_Data->GetAchievementInfos())
        EXPECT_EQ(Placeholders(achievement.GetDesFormat()), std::set<std::string>{"{0}"}) << achievement.id;
}
} // namespace
