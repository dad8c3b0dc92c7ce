// How tables are read, slips included.
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {
class Tables : public testing::Test
{
protected:
    Tables() { Files::SetAssetFolder(m_Folder); }
    ~Tables() override
    {
        Files::SetAssetFolder(m_RealFolder);
        std::filesystem::remove_all(m_Folder);
    }

    void Write(const std::string& table, std::string_view rows)
    {
        ASSERT_TRUE(Files::Write(Files::Asset("Data/" + table + ".json"), rows));
    }
    // The lines about rows; tables that a test leaves out are errors and no business of its own.
    std::vector<std::string> Load()
    {
        std::vector<std::string> lines;
        const Log::Capture capture([&lines](LogLevel, std::string_view line) {
            if (line.starts_with("Err"))
                lines.emplace_back(line);
        });
        m_Data.Load(LANGUAGE_ID::EN);
        return lines;
    }

    GameData m_Data;

private:
    std::string m_RealFolder = Files::Asset("");
    std::string m_Folder = testing::TempDir() + "tables";
};

TEST_F(Tables, CellsMayBeBareQuotedOrAbsent)
{
    Write("Main",
          R"([{"ID": "7", "Damage": 12, "AttackSpeed": "0.5", "IsRotateBullet": "TRUE"}, {"ID": 7}])");
    EXPECT_TRUE(Load().empty());
    const PartInfo* gun = m_Data.GetPartInfo(7, PartType::MAIN);
    ASSERT_TRUE(gun);
    EXPECT_EQ(gun->damage, 12);
    EXPECT_EQ(gun->attackSpeed, 0.5f);
    EXPECT_TRUE(gun->isRotateBullet);
    EXPECT_EQ(gun->skillID, -1);
    EXPECT_EQ(gun->bulletName, "");
}

TEST_F(Tables, ASlipCostsOneRowAndIsTold)
{
    Write("Main", R"([{"Damage": 1}, {"ID": 2, "Damage": ""}, {"ID": 3}])");
    Write("Sub", R"([{"ID": 1, "IncreaseValue1": 0.5}, {"ID": 2, "IncreaseValue1": 1}])");
    Write("Enemy", R"([{"ID": 106, "HP": "many"}])");
    Write("Power", R"([{"ID": 1}, {"ID": 2}, {"ID": 3}, {"ID": "x"}])");
    Write("RequireDevicePower",
          R"([{"Level": 1, "Main": 10, "Sub": 8}, {"Level": 1, "Main": 99, "Sub": 99}])");
    const std::vector<std::string> lines = Load();

    ASSERT_EQ(lines.size(), 6u);
    for (int i : {0, 1, 2, 3, 5})
        EXPECT_TRUE(lines[i].starts_with("Erro  ")) << lines[i];
    EXPECT_TRUE(lines[3].ends_with(R"( iNode {"ID":106,"HP":"many"})")) << lines[3];
    EXPECT_TRUE(lines[4].starts_with("Errr 3 e ")) << lines[4];

    EXPECT_FALSE(m_Data.GetPartInfo(2, PartType::MAIN));
    EXPECT_TRUE(m_Data.GetPartInfo(3, PartType::MAIN));
    EXPECT_FALSE(m_Data.GetPartInfo(1, PartType::SUB));
    EXPECT_EQ(m_Data.GetPartInfo(2, PartType::SUB)->increaseValue1, 1.f);
    EXPECT_TRUE(m_Data.GetLevelCondition(1)->IsGoodToPlay(10, 1));
    EXPECT_TRUE(m_Data.GetLevelCondition(1)->IsGoodToPlay(1, 8));
    EXPECT_FALSE(m_Data.GetLevelCondition(1)->IsGoodToPlay(9, 7));
}

TEST_F(Tables, AWeaponThatIsNoNumberIsLeftOut)
{
    Write("Fighter", R"([{"ID": 1, "Weapons": "101,x,103", "Size": "L"}])");
    Write("Enemy", R"([{"ID": 1, "Weapons": "101,x,103", "Size": "XL"}])");
    const std::vector<std::string> lines = Load();
    ASSERT_EQ(lines.size(), 1u); // only ships tell
    EXPECT_TRUE(lines[0].starts_with("Errr 0 e ")) << lines[0];
    EXPECT_EQ(m_Data.GetFighterInfo(1)->weapons, (std::vector{101, 103}));
    EXPECT_EQ(m_Data.GetFighterInfo(1)->size, CharacterSize::LARGE);
    EXPECT_EQ(m_Data.GetEnemyInfo(1)->weapons, (std::vector{101, 103}));
    EXPECT_EQ(m_Data.GetEnemyInfo(1)->size, CharacterSize::SMALL);
}

TEST_F(Tables, AnotherLanguageReachesTextsAndVipBenefits)
{
    Write("EN", R"([{"ID": 174, "Text": "Faster"}, {"ID": 175, "Text": "Discount"}])");
    Write("CN(S)", R"([{"ID": 175, "Text": "折扣"}])");
    std::vector<LANGUAGE_ID> told;
    m_Data.OnTextsLoaded = [&](LANGUAGE_ID language) {
        told.push_back(language);
        m_Data.LoadVipPackage();
    };
    Load();
    const VipPackage* rank = m_Data.GetVipPackageByRank(4);
    EXPECT_EQ(rank->permanentBenefitDescriptions, (std::vector<std::string>{"Faster", "Discount 15"}));
    m_Data.LoadGameText(LANGUAGE_ID::CNS);
    EXPECT_EQ(rank->permanentBenefitDescriptions, (std::vector<std::string>{"", "折扣 15"}));
    EXPECT_EQ(m_Data.GetGameTextByID(174), "");
    EXPECT_EQ(told, (std::vector{LANGUAGE_ID::EN, LANGUAGE_ID::CNS}));
}

// The skill's prices, its needs and the combat power all join several tables.
TEST_F(Tables, RowsFindWhatBelongsToThem)
{
    Write("SkillPrice", R"([{"ID": 4, "Level_1": 0, "Level_2": 7500}])");
    Write("SkillInfo",
          R"([{"ID": 4, "Level 1": 10, "Level 5": 18, "MainRequiredID": 2, "SubRequiredID": 3}])");
    Write("Main", R"([{"ID": 1, "Damage": 50, "IncreaseDamage": 5, "AttackSpeed": 0.5, "IncreaseAS": 0.1}])");
    Write("Fighter", R"([{"ID": 2, "Weapons": 1, "Power": 2, "NameTextID": 6}])");
    Write("SubFighter", R"([{"ID": 3, "NameID": 10}])");
    Write("Power", R"([{"ID": 1, "MainDamage": 100}, {"ID": 10, "MainDamage": 100}])");
    Write("ShopPriceMainShip", R"([{"Level": 1, "ID2": 110, "ID6": 190}])");
    Write("EN", R"([{"ID": 6, "Text": "Lancer"}, {"ID": 10, "Text": "Wasp"}, {"ID": 106, "Text": "Needs"}])");
    EXPECT_TRUE(Load().empty());

    const SkillInfo* skill = m_Data.GetSkillInfo(4);
    EXPECT_EQ(skill->GetValueByLevel(1), 10.f);
    EXPECT_EQ(skill->GetValueByLevel(7), 18.f);
    EXPECT_EQ(skill->GetPrice(2), 7500);
    EXPECT_EQ(skill->GetDiamondPrice(2), 100);
    EXPECT_EQ(skill->GetDiamondPrice(1), 1);
    EXPECT_EQ(skill->GetSubRequire(), "Needs Lancer Wasp");

    EXPECT_EQ(m_Data.GetShopPrice(1, 1, PartType::MAIN), 0);
    EXPECT_EQ(m_Data.GetShopPrice(2, 1, PartType::MAIN), 110);
    EXPECT_EQ(m_Data.GetShopPrice(6, 1, PartType::MAIN), 190);

    EXPECT_EQ(m_Data.GetAttackMainShipPoint(2, 0, 1), 0);
    // 55 damage every 0.4 s: 1.375 x 100, whole, x 2.
    EXPECT_EQ(m_Data.GetAttackMainShipPoint(2, 1, 1), 274);
    EXPECT_EQ(m_Data.GetAttackMainShipPoint(2, 1, 3), 822);
    // Level 10 would reload in less than no time: 100 damage every 0.01 s at the most.
    EXPECT_EQ(m_Data.GetAttackMainShipPoint(2, 10, 1), 20000);
}
} // namespace
