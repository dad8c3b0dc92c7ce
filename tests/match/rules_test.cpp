// What a fight brings in each kind of match: hits, gold, missions, quests and rank.
#include "Match.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/bullets/Bullets.h"
#include "config/MissionTargetID.h"
#include "levels/EnemyOrder.h"
#include "online/PhotonEndlessPvPManager.h"
#include "player/items/IngameItem.h"
#include "player/items/ItemManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "profile/quests/QuestManager.h"

namespace {
constexpr int kGnat = 101, kHalberd = 107, kBoss = 310;

struct RulesTest : Match
{
    static Character& Send(int id, Vector3 place = {0.f, 5.f})
    {
        Character& enemy = *EnemyOrder{.pool = "Enemy" + std::to_string(id), .id = id}.Place(place);
        enemy.Battlecry();
        return enemy;
    }
    static auto CountFalling(ItemType type)
    {
        return std::ranges::count(ItemManager::Instance().GetActiveItems(), type,
                                  [](const IngameItem* item) { return item->GetItemType(); });
    }
    // Nobody else is there, which would end it at once.
    void BeginDuel()
    {
        Begin(PlayMode::PM_PVP);
        PhotonEndlessPvPManager::isGameOver = false;
    }
};

TEST_F(RulesTest, OnlyTheFirstLevelSparesHimButAHitIsAHit)
{
    const auto ram = [this] {
        const int before = Ship().GetHP();
        Send(kGnat, Ship().Position());
        RunFrames(3);
        return before - Ship().GetHP();
    };
    const QuestManager& missions = *Player().questManager;
    EXPECT_TRUE(missions.CheckQuestComplete(MissionTargetID::UNDAMAGED));
    EXPECT_EQ(ram(), 1);
    EXPECT_FALSE(missions.CheckQuestComplete(MissionTargetID::UNDAMAGED)) << "however little it hurt";
    Begin(PlayMode::PM_ENDLESS);
    EXPECT_GT(ram(), 1);
}

TEST_F(RulesTest, EndlessPlayPaysForEachKillAndBringsBoosters)
{
    Begin(PlayMode::PM_ENDLESS);
    for (int i = 0; i < 50; ++i)
        Send(kHalberd).Dead();
    EXPECT_GE(CountFalling(ItemType::MISC), 50) << "a piece of gold each";
    EXPECT_GT(CountFalling(ItemType::POWER_BOOSTER), 0) << "one in three brings one";
}

TEST_F(RulesTest, ABossHasTheSkyForHimselfAndPays)
{
    Character &other = Send(kHalberd), &boss = Send(kBoss);
    RunFrames(2);
    EXPECT_TRUE(other.GetFSM().IsInState<CharacterMoveOutState>()) << "the others make room";
    boss.Dead();
    EXPECT_EQ(Player().questManager->GetDestroyAllQuest().collected, 1) << "he counts among all enemies";
    Run(4.5f);
    EXPECT_GE(CountFalling(ItemType::MISC), 30);
}

TEST_F(RulesTest, EachKindOfMatchCountsForItsQuests)
{
    std::vector<QuestRecord> quests;
    for (const BaseQuest::Kind kind :
         {BaseQuest::WinLevel, BaseQuest::DestroyBoss, BaseQuest::PlayEndlessMode})
        quests.emplace_back(BaseQuest(kind, 0)).targetNumber = 2;
    Profile().AcceptDailyQuest(quests);
    Player().DailyQuestManager().LoadDailyQuest();
    Game().Win();
    Begin(PlayMode::PM_ENDLESS);
    Send(kBoss).Dead();
    Begin(PlayMode::PM_PVP);
    for (const auto& quest : Player().DailyQuestManager().GetDailyQuests())
        EXPECT_EQ(quest->collected, 1) << quest->GetDescription();
    EXPECT_EQ(Profile().GetTotalPlayedGame(), 3);
}

TEST_F(RulesTest, InADuelTheStrongMeetTougherEnemiesForTheSamePoints)
{
    const auto points = [] {
        Player().playerData.match_point = 0;
        Send(kHalberd).Dead();
        return Player().playerData.match_point;
    };
    // Hit points of an enemy, and what its bullet does.
    const auto strength = [] {
        Bullet& bullet = *Bullets::Spawn("Bullet_1", {});
        bullet.InitBullet(10, 0.f, 0.f, 0.f, 0.f, BulletType::STRAIGHT, IngameType::MAIN_FIGHTER, "", 0, 0);
        return std::pair(Send(kHalberd).GetMaxHp(), bullet.m_Damage);
    };
    BeginDuel();
    const auto [hitPoints, damage] = strength();
    const int worth = points();
    EXPECT_GT(worth, 0);
    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER})
        Profile().GetMachinePartById(1, type)->level = 40;
    BeginDuel();
    EXPECT_GT(strength().first, hitPoints);
    EXPECT_GT(strength().second, damage) << "their bullets hurt no more than before";
    EXPECT_EQ(points(), worth) << "who is strong wins by it";
}

TEST_F(RulesTest, DuelsAreForRankAndNobodyFleesForNothing)
{
    const struct
    {
        const char* what;
        void (*end)();
        int rankPoints;
    } cases[] = {{"won", [] { Game().Win(); }, 120},
                 {"lost", [] { Game().Lose(0.f); }, 85},
                 {"fled", [] { Game().OnHome(); }, 85}};
    for (const auto& [what, end, rankPoints] : cases) {
        BeginDuel();
        Profile().m_pvp_point = 100;
        Player().playerData.estimated_point_win = 20;
        Player().playerData.estimated_point_lose = 15;
        end();
        EXPECT_EQ(Profile().m_pvp_point, rankPoints) << "a duel that he has " << what;
    }
}
} // namespace
