// What the player earns, buys and owns.
#include "Player.h"

#include "config/ItemInfo.h"
#include "profile/quests/DailyQuestManager.h"

#include <limits>

namespace {
using HangarTest = PlayerTest;
constexpr int kMost = std::numeric_limits<int>::max();

TEST_F(HangarTest, MoneyHasNoHolesAtItsEnds)
{
    PlayerProfile& player = Start();
    const auto told = Count("UpdateGold");
    EXPECT_EQ(Manager().ConsumeGold(700, CONSUME_CHANNEL::NONE, true), 0);
    EXPECT_EQ(Manager().AddGold(-100, CURRENCY_CHANNEL::LEVEL, true), 0);
    EXPECT_EQ(Manager().AddGold(kMost, CURRENCY_CHANNEL::LEVEL, false), kMost);
    EXPECT_EQ(Manager().AddGold(kMost, CURRENCY_CHANNEL::LEVEL, false), kMost);
    EXPECT_EQ(*told, 2);
    EXPECT_EQ(Manager().AddGem(30, CURRENCY_CHANNEL::NONE, false), 30);
    EXPECT_EQ(Manager().ConsumeGem(50, CONSUME_CHANNEL::NONE, false), 30);
    player.ConsumeRemainingSpin(2);
    EXPECT_EQ(player.GetRemainingSpinTime(), 1);
}

TEST_F(HangarTest, EveryRewardLineArrives)
{
    PlayerProfile& player = Start();
    const struct
    {
        ItemPackage line;
        std::function<int()> count;
        int gain; // with 15 percent more
    } cases[] = {
        {{Item::GOLD, 1000}, [&] { return player.GetGold(); }, 1150},
        {{Item::GEM, 100}, [&] { return player.GetGem(); }, 115},
        {{Item::GEM, kMost}, [&] { return player.GetGem(); }, kMost - 115},
        {{Item::BOOSTER_HP, 2}, [&] { return player.GetTotalPreBooster(PreBoosterType::MAX_HP); }, 2},
        {{Item::ALL_BOOSTER, 1}, [&] { return player.GetTotalPreBooster(PreBoosterType::MAGNET); }, 1},
        {{Item::SUPER_BOOM, 1},
         [&] { return player.GetTempSuperPreBooster(SuperPreBoosterType::SUPER_BOOM); },
         1},
        {{Item::FREE_RESELECT, 2}, [&] { return player.GetFreeReselectTime(); }, 2},
        {{Item::PERMANENT_DOUBLE_GOLD, 1}, [&] { return int{player.IsHasDoubleGoldEver()}; }, 1},
        {{Item::NORMAL_BOX, 10}, [&] { return player.GetTotalStorageNormalBox(); }, 11},
        {{Item::EPIC_BOX, 1}, [&] { return player.GetTotalStorageEpicBox(); }, 1},
        {{Item::SPIN_TICKET, 3}, [&] { return player.GetRemainingSpinTime(); }, 3},
        {ItemPackage::initPartPackage(Item::SUB_PART, 4), [&] { return int{player.IsUnlockSubShip(4)}; }, 1},
        {ItemPackage::initPartPackage(Item::MAIN_PART, 5), [&] { return int{player.IsUnlockMainShip(5)}; },
         1},
        {ItemPackage::initPartPackage(Item::CORE_PART, 3), [&] { return int{player.IsUnlockCorePower(3)}; },
         1},
        {{Item::STAR, 20}, [&] { return player.GetTotalStar(); }, 20},
        {{Item::MAIN_PIECE, 5}, [&] { return player.GetMachinePartById(1, PartType::MAIN)->piece; }, 0},
    };
    for (auto [line, count, gain] : cases) {
        const int before = count();
        Manager().ProcessItemPack(line, PACK_SOURCE::BOX, false, 15);
        EXPECT_EQ(count() - before, gain) << NameOf(line.item);
    }
}

TEST_F(HangarTest, PurchasesAreGrantedMarkedAndSaved)
{
    const struct
    {
        const char* product;
        int gems, normalBoxes, vipPoints;
    } cases[] = {
        {"pack1", 150, 0, 100},        {"pack4sale", 2000, 0, 1000}, {"normalbox2sale", 0, 50, 1300},
        {"starterpack1", 500, 2, 100}, {"starterpack1", 0, 0, 100},  {"no such thing", 0, 0, 0},
    };
    Start();
    for (const auto& [product, gems, boxes, vipPoints] : cases) {
        const PlayerProfile& before = Manager().GetMyProfile();
        const int gemsThen = before.GetGem(), boxesThen = before.GetTotalStorageNormalBox();
        const int pointsThen = before.m_VipPoint;
        const auto told = Count("BuyIAPSuccess");
        Manager().OnBuyIAPSuccess(product);
        EXPECT_EQ(*told, 1);
        const PlayerProfile& player = Start();
        EXPECT_EQ(player.GetGem() - gemsThen, gems) << product;
        EXPECT_EQ(player.GetTotalStorageNormalBox() - boxesThen, boxes) << product;
        EXPECT_EQ(player.m_VipPoint - pointsThen, vipPoints) << product;
    }
}

TEST_F(HangarTest, PiecesRanksAndLevels)
{
    PlayerProfile& player = Start();
    player.AddPiece(3, 40, PartType::SUB);
    EXPECT_FALSE(player.IsUnlockSubShip(3));
    EXPECT_EQ(player.GetSubShipMachineParts().size(), 2u);
    EXPECT_EQ(player.GetSubShips().size(), 3u);
    player.UnlockSubShip(3);
    player.UnlockSubShip(3);
    MachinePart& ship = *player.GetMachinePartById(3, PartType::SUB);
    EXPECT_EQ(player.GetSubShipIDs(), (std::vector{1, 2, 3}));
    EXPECT_TRUE(ship.IsGoodToRankUp());

    const auto told = Count("UpgradeRankSuccess");
    ship.level = 40;
    player.UpgradePart(3, PartType::SUB);
    EXPECT_EQ(ship.level, 40);
    Manager().OnBuyIAPSuccess("upgraderank.subship3");
    EXPECT_EQ(ship.rank, 2);
    player.UpgradePart(3, PartType::SUB);
    EXPECT_EQ(ship.level, 41);
    EXPECT_EQ(player.GetHighestSubShipID(), 3);
    Manager().OnBuyIAPSuccess("upgraderank.subship4");
    EXPECT_EQ(*told, 1);

    player.SetMainPart(5);
    player.SetSubPart(3);
    EXPECT_EQ(Manager().GetUsingPart(), (std::vector{5, 1, 3}));
    EXPECT_EQ(player.GetCurrentPartLevel(PartType::SUB), 41);
    EXPECT_EQ(player.GetCurrentPartLevel(PartType::MAIN), 1);
}

TEST_F(HangarTest, OffersOfPiecesAreBoughtOnceAndOutliveARestart)
{
    PlayerProfile& player = Start();
    DevicePiecePackage& offer = Manager().GetSellingDevicePiecePack()[0];
    offer = {.id = 5, .partType = PartType::MAIN, .currency = CURRENCY_UNIT::GEM, .amount = 4, .price = 20};
    Manager().BuyDevicePiecePack(offer);
    EXPECT_FALSE(offer.isBought);
    player.AddDiamond(50);
    Manager().BuyDevicePiecePack(offer);
    Manager().BuyDevicePiecePack(offer);
    PlayerProfile& returned = Start();
    EXPECT_EQ(returned.GetGem(), 30);
    EXPECT_EQ(returned.GetMachinePartById(5, PartType::MAIN)->piece, 4);
    EXPECT_TRUE(Manager().GetSellingDevicePiecePack()[0].isBought);

    Preferences::SetString("key_sub_selling", "{broken");
    Preferences::Save();
    Start();
    EXPECT_EQ(Manager().GetSellingDevicePiecePack()[1].partType, PartType::SUB);
}

TEST_F(HangarTest, VipRanksBringTheirBenefits)
{
    PlayerProfile& player = Start();
    player.AddVipPoint(99);
    EXPECT_EQ(player.GetVipRank(), 0);
    player.AddVipPoint(151);
    EXPECT_EQ(player.GetVipRank(), 2);
    EXPECT_EQ(player.m_FreeSpinRefill.m_TimeForRefill, 900);
    EXPECT_EQ(player.GetMaxLife(), 10);
    player.AddVipPoint(4750);
    EXPECT_EQ(player.GetVipRank(), 6);
    EXPECT_EQ(player.GetMaxLife(), 20);
    EXPECT_EQ(player.m_MaxReviveTime, 2);
    EXPECT_EQ(player.m_MaxDailyQuestAmount, 5);
    EXPECT_EQ(player.GetMaxCarriableSuperBoom(), 2);
    EXPECT_FALSE(Manager().IsEnoughStar(130));

    player.ClaimVip(2);
    player.ClaimVip(2);
    const int gold = player.GetGold();
    player.ClaimVip(2);
    EXPECT_EQ(player.GetGold(), gold);
    const auto card = std::ranges::find(m_Data.GetVipPackageByRank(2)->items, Item::CARD, &ItemPackage::item);
    EXPECT_EQ(player.GetCardByID(card->id2).size(), 1u);
    EXPECT_TRUE(player.HasAnyVipToClaim());

    player.AddVipPoint(95'000);
    EXPECT_EQ(player.GetVipRank(), 10);
    EXPECT_TRUE(Manager().IsEnoughStar(130));
}

TEST_F(HangarTest, BoostersAreTakenAndUsedUp)
{
    using enum SuperPreBoosterType;
    struct Listener : Observer
    {
        void OnNotify(MissionTargetID id, const std::string& info) override
        {
            heard += std::to_string(static_cast<int>(id)) + ":" + info + " ";
        }
        std::string heard;
    } listener;
    PlayerProfile& player = Start();
    Manager().DailyQuestManager().AddObserver(&listener);
    player.ActiveSuperBooster(SUPER_BOOM, 2);
    EXPECT_EQ(player.GetUsingSuperPreBooster()[1], 0);
    player.ActiveSuperBooster(SUPER_BOOM, 1);
    EXPECT_EQ(player.GetTempSuperPreBooster(SUPER_BOOM), 0);
    player.UseSuperBooster(SUPER_BOOM, 3);
    EXPECT_EQ(player.GetUsingSuperPreBooster()[1], 0);
    player.ConsumeSuperBooster(SUPER_SHIELD, 2); // one can be carried
    player.ConsumeSuperBooster(SUPER_SHIELD, 2);
    EXPECT_EQ(player.GetTotalSuperPreBooster(), (std::vector{0, 1}));
    player.ConsumePreBooster(2);
    Manager().NotifOutsideQuestKillEnemy(EnemyType::TOWER, 3);
    Manager().NotifOutsideQuestKillEnemy(EnemyType::METEORITE, 3);
    EXPECT_EQ(listener.heard, "19:0 16:2 25:3 ");
}

TEST_F(HangarTest, LevelsAreCountedAndPointsMoveTheRank)
{
    PlayerProfile& player = Start();
    EXPECT_TRUE(player.PassedLevel(1));
    EXPECT_FALSE(player.PassedLevel(1));
    EXPECT_TRUE(player.PassedLevel(2));
    EXPECT_EQ(player.m_MainQuestLevel, 2);
    EXPECT_EQ(player.GetCurrentEndlessMissionProgress(45),
              "5/" + std::to_string(player.GetCurrentEndlessTarget()));
    EXPECT_EQ(player.GetMinLevelOfEndlessMode(), 0);

    const struct
    {
        int points, result, sum, level;
        const char* progress;
        int winRate; // percent
    } matches[] = {
        {40, 1, 40, 1, "40/50", 100},
        {-60, 0, 0, 1, "0/50", 50},
        {600, 0, 600, 5, "600/1000", 33},
        {kMost, 1, kMost, 15, "2147483647/0", 50},
    };
    for (const auto& match : matches) {
        player.SavePvPInformation(match.points, match.result);
        EXPECT_EQ(player.m_pvp_point, match.sum);
        EXPECT_EQ(player.m_pvp_level, match.level);
        EXPECT_EQ(Manager().playerData.pvp_level, match.level);
        EXPECT_EQ(player.GetProgressRankString(), match.progress);
        Manager().InitialPhotonData();
        EXPECT_EQ(Manager().playerData.win_rate, match.winRate);
    }
    EXPECT_EQ(player.GetProgressRank(), 1.f);
}
} // namespace
