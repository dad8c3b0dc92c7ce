// A match as its conductor sees it: what drops, who wins, who may try again, what is paid, and that nobody gets stuck.
#include "Match.h"

#include "combat/IngameEntityManager.h"
#include "config/CardId.h"
#include "engine/scene/World.h"
#include "engine/ui/Picture.h"
#include "levels/Enemy.h"
#include "levels/MapGroup.h"
#include "levels/Spawner.h"
#include "match/panel/PanelIngame.h"
#include "match/panel/PopupAskRevive.h"
#include "player/items/ItemKinds.h"
#include "player/items/ItemManager.h"
#include "screens/menu/upgrade/UIUpgradeItem.h"

namespace {
struct MatchTest : Match
{
    // No spawner is left, and whoever flies is gone.
    static void ClearLevel()
    {
        for (const Ref<Spawner>& spawner : Game().m_MapGroup->m_Spawners)
            if (spawner)
                spawner->GetObject().Destroy();
    }
    static Enemy& NewEnemy(int gold = 100)
    {
        Enemy& enemy = NewObject("Enemy").Add<Enemy>();
        enemy.InitSpecification(100, 1, 0.f, 0.f, 0.f, 1);
        enemy.m_BaseGoldEarn = gold;
        enemy.RegisterInScene();
        return enemy;
    }
    template <class Kind>
    static std::vector<Kind*> Falling()
    {
        std::vector<Kind*> found;
        for (IngameItem* item : ItemManager::Instance().GetActiveItems())
            if (auto* match = dynamic_cast<Kind*>(item))
                found.push_back(match);
        return found;
    }
    // One of each kind that he may have.
    static std::vector<PartItem*> DropParts(Vector3 place = {})
    {
        Game().SetDropMainWeaponCooldown(0.f);
        Game().SetDropSubShipCooldown(0.f);
        Game().SetDropCorePowerCooldown(0.f);
        for (int i = 0; i < 50; ++i)
            Game().DropPartItem(place);
        return Falling<PartItem>();
    }
};

TEST_F(MatchTest, TheDeadDropTheirGoldInEqualPieces)
{
    const auto drop = [](int gold, int pieces) {
        for (IngameItem* item : std::vector<Ref<IngameItem>>(ItemManager::Instance().GetActiveItems()))
            item->Destroy();
        Game().DeadDropItem(NewEnemy(gold), {}, pieces, false);
        const auto falling = Falling<MiscItem>();
        EXPECT_EQ(std::ssize(falling), pieces);
        for (const MiscItem* piece : falling)
            EXPECT_EQ(piece->GetAmount(), falling.front()->GetAmount());
        return falling.empty() ? 0 : falling.front()->GetAmount();
    };
    EXPECT_EQ(drop(1, 5), 1);
    EXPECT_NEAR(drop(10000, 10), 1000, 100);
    for (int level = 1; level <= 3; ++level) // 5, 10 and 15 percent more
        Profile().UnlockCard(CardId::MORE_GOLD, level, false);
    EXPECT_NEAR(drop(10000, 10), 1300, 130);

    Enemy& generous = NewEnemy();
    generous.InitDrop(100.f, 0.f, 1);
    for (int i = 0; i < 20; ++i)
        Game().DeadDropItem(generous, {}, 1, true);
    EXPECT_FALSE(Falling<PowerBoosterItem>().empty()) << "twenty have left no booster";
}

TEST_F(MatchTest, TheMagnetDrawsInWhatFallsFarAway)
{
    const auto isCaught = [this](Vector3 wayFromShip) {
        const int before = Profile().GetInStageGoldEarn();
        // Straight down: thrown by chance, it might come to him, or get away.
        Game().DropGold(10, Ship().Position() + wayFromShip, {0.f, -1.f});
        Run(1.f);
        return Profile().GetInStageGoldEarn() > before;
    };
    const Vector3 beside{2.5f, 2.f}, far{4.f, 9.f};
    EXPECT_FALSE(isCaught(beside));
    for (int level = 1; level <= 3; ++level) // two units more
        Profile().UnlockCard(CardId::MAGNET, level, false);
    Begin(PlayMode::PM_CAMPAIGN);
    EXPECT_TRUE(isCaught(beside));
    EXPECT_FALSE(isCaught(far));
    Profile().AddPreBooster(static_cast<int>(PreBoosterType::MAGNET), 1);
    Profile().UsePreBooster(PreBoosterType::MAGNET, true);
    Begin(PlayMode::PM_CAMPAIGN);
    EXPECT_EQ(Profile().GetInStageGoldEarn(), 0) << "each flight's gold is counted anew";
    EXPECT_TRUE(isCaught(far));
}

TEST_F(MatchTest, BoostersDoWhatTheyAreBoughtFor)
{
    const int hitPoints = Ship().GetMaxHp();
    for (const auto type : {PreBoosterType::B_BOOSTER, PreBoosterType::DOUBLE_COIN, PreBoosterType::MAX_HP})
        Profile().UsePreBooster(type, true);
    Begin(PlayMode::PM_CAMPAIGN);
    EXPECT_EQ(Ship().GetCurrentBooster(), 3) << "the power level that he begins with";
    EXPECT_EQ(Ship().GetMaxHp(), 2 * hitPoints);
    Game().DropGold(10, Ship().Position(), {});
    Run(1.f);
    EXPECT_EQ(Profile().GetInStageGoldEarn(), 20);
}

TEST_F(MatchTest, TheGoldOfAFlightIsHisThoughHeGivesItUp)
{
    const int gold = Profile().GetGold();
    Player().SaveUserData(false); // for some seconds only what matters is saved again
    Game().DropGold(10, Ship().Position(), {});
    Run(1.f);
    Game().OnHome();
    RunFrames(1);
    EXPECT_EQ(Saved()->GetGold(), gold + 10);
}

TEST_F(MatchTest, PartsFallOnlyForThoseWhoOwnAnotherOne)
{
    PlayerProfile& profile = Profile();
    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER})
        std::erase_if(*profile.GetAllMachinePart(type), [](const MachinePart& part) { return part.id != 1; });
    profile.UpdateMainShipIDs();
    profile.UpdateSubShipIDs();
    profile.UpdateCorePowerIDs();
    EXPECT_EQ(DropParts().size(), 0u);

    profile.UnlockMainShip(3);
    profile.UnlockCorePower(2);
    const auto parts = DropParts();
    EXPECT_EQ(parts.size(), 2u); // one of a kind at a time
    for (const PartItem* part : parts)
        EXPECT_EQ(part->GetMachineID(), part->GetPartType() == PartType::MAIN ? 3 : 2);
}

TEST_F(MatchTest, BoostersFallWhileTheyAreOfUse)
{
    ClearLevel();
    Game().DropPowerBoosterItem({0.f, 5.f}, 2);
    Game().DropPowerBoosterItem({0.f, 5.f}, 2);
    EXPECT_EQ(Falling<PowerBoosterItem>().size(), 1u) << "one super booster at a time";
    for (int i = 0; i < 10; ++i)
        Game().DropPowerBoosterItem({i % 2 ? 5.3f : -5.3f, 5.f}, 1);
    Run(1.f);
    EXPECT_EQ(Falling<PowerBoosterItem>().size(), 11u) << "none is lost over the side";
    Ship().SetBooster(6);
    Game().DropPowerBoosterItem({}, 1);
    EXPECT_EQ(Falling<PowerBoosterItem>().size(), 11u) << "nothing is above power level 6";
    Run(10.f);
    EXPECT_TRUE(Falling<PowerBoosterItem>().empty()) << "they fall past who doesn't catch them";

    const auto dropsOf1000 = [](int powerLevel) {
        Game().UpdateMediumDropChance(powerLevel);
        int drops = 0;
        for (int i = 0; i < 1000; ++i)
            drops += Game().IsGoodToDropFromMediumEnemy();
        return drops;
    };
    EXPECT_NEAR(dropsOf1000(0), 900, 40);
    EXPECT_NEAR(dropsOf1000(6), 600, 60);
}

TEST_F(MatchTest, WhatTheShipMeetsIsUsedAndMayFallAgain)
{
    PlayerProfile& profile = Profile();
    profile.UnlockMainShip(3);
    profile.UnlockSubShip(3);
    profile.UnlockCorePower(3);
    Begin(PlayMode::PM_CAMPAIGN);
    ClearLevel();
    for (int time = 1; time <= 2; ++time) { // the second ones have been used before
        SCOPED_TRACE("time " + std::to_string(time));
        const Vector3 here = Ship().Position();
        Game().DropPowerBoosterItem(here, 1);
        Game().DropBossModeReward(here, ItemType::REWARD_BOSS_MODE_2);
        Run(0.5f);
        EXPECT_EQ(Ship().GetCurrentBooster(), time) << "a level for each booster";
        EXPECT_EQ(profile.GetTotalStorageEpicBox(), time) << "a box for each of the event's gifts";
        Game().DropPowerBoosterItem(here, 2);
        Run(0.5f);
        EXPECT_EQ(Ship().GetCurrentBooster(), Character::kSuperPower);
        Ship().OnHit(1, {}); // ends it

        std::map<PartType, int> parts;
        for (const PartItem* part : DropParts(here))
            parts[part->GetPartType()] = part->GetMachineID();
        EXPECT_EQ(parts.size(), 3u) << "a main ship, a pair of wings and a core";
        Run(0.5f);
        for (const auto& [type, id] : parts)
            EXPECT_EQ(profile.GetUsingPartID(type), id) << "not put on: kind " << static_cast<int>(type);
        EXPECT_EQ(GetPanelIngame()->m_SkillButtonImage->m_Sprite->name,
                  "hud_skill_" + std::to_string(parts[PartType::COREPOWER]));
    }
    Game().DropGold(10, Ship().Position() + Vector3{4.f, 9.f}, {});
    Game().Win();
    Run(2.f);
    EXPECT_EQ(profile.GetInStageGoldEarn(), 10) << "what still falls is his";
}

TEST_F(MatchTest, ALevelIsWonWhenNobodyIsLeft)
{
    Game().StartWin();
    Run(1.5f);
    EXPECT_FALSE(Game().IsWon) << "there are spawners";
    ClearLevel();
    Enemy& last = NewEnemy();
    Run(2.f);
    EXPECT_FALSE(Game().IsWon) << "there is an enemy";
    Profile().ConsumeLife(5); // there is room for the one that he wins
    Profile().SetScoresByLevel(1, GameMode::NORMAL, 1e6);
    const int lives = Profile().GetCurrentLife();
    last.UnregisterInScene();
    Run(1.1f);
    EXPECT_TRUE(Game().IsWon);
    EXPECT_EQ(Profile().GetScoresByLevel(1, GameMode::NORMAL), 1e6) << "his best stays";
    EXPECT_EQ(Saved()->m_IndexLevelPass, 1);
    EXPECT_EQ(Saved()->m_StarByLevelStrings[0][0], '1') << "the star for a passed level isn't saved";

    Game().Win(); // a boss may report his death twice
    Game().Lose(0.f);
    EXPECT_FALSE(Game().IsLoss);
    EXPECT_EQ(Profile().GetCurrentLife(), lives + 1);
    Game().DeadDropItem(last, {}, 30, true);
    EXPECT_TRUE(Falling<MiscItem>().empty())
        << "a boss who dies after the match leaves no gold over the title";
    Game().SetDropSubShipCooldown(0.f);
    while (Falling<PartItem>().empty())
        Game().DropPartItem(Ship().Position() + Vector3{-4.f, 12.f});
    RunUntil([] { return IsShown(UIID::RESULT); });
    EXPECT_EQ(Profile().GetLevelPass(), 1);
    EXPECT_TRUE(Falling<PartItem>().empty()) << "what nobody caught lies over the title";
    PressBack();
    RunUntil([] { return Game().GetScenename() == "MainMenu"; });
}

TEST_F(MatchTest, ADeadShipWinsNothingAndMayComeBack)
{
    PlayerProfile& profile = Profile();
    profile.m_Gold = 2500;
    profile.m_MaxReviveTime = 1;
    Game().StartWin();
    Ship().Dead();
    ClearLevel(); // by its last shots
    RunUntil([] { return IsShown(UIID::ASK_REVIVE); });
    EXPECT_FALSE(Game().IsWon);
    EXPECT_TRUE(Game().IsPauseGame()) << "the fight waits for his answer";
    EXPECT_FALSE(Game().IsGoodToPause());

    auto* offer = Screens().GetScreen<PopupAskRevive>(UIID::ASK_REVIVE);
    offer->OnBuy();
    offer->OnBuy(); // an impatient finger
    EXPECT_EQ(profile.GetGold(), 500);
    EXPECT_FALSE(Ship().IsDead());
    EXPECT_TRUE(Game().IsGoodToPause());
    EXPECT_TRUE(GetPanelIngame()->m_ButtonSkill->IsActive()) << "his buttons are back";

    NewEnemy();
    const Object& camera = *FindObject("Rig");
    const float height = camera.Position().y;
    Run(0.5f);
    EXPECT_GT(camera.Position().y, height) << "the level goes on";
    Ship().Dead(); // the shield is for bullets
    EXPECT_TRUE(Game().IsLoss) << "there is no second try";
    RunUntil([] { return IsShown(UIID::RESULT); });
}

TEST_F(MatchTest, GivingUpEndsTheMatchAndATrialLeadsHome)
{
    Ship().Dead();
    RunUntil([] { return IsShown(UIID::ASK_REVIVE); });
    PressBack(); // to pause; he hasn't seen the question yet
    EXPECT_FALSE(Game().IsLoss);
    Run(0.5f);
    PressBack();
    EXPECT_TRUE(Game().IsLoss);
    RunUntil([] { return IsShown(UIID::RESULT); });

    Profile().m_IndexLevelPass = 9;
    Profile().SetSelectedLevel(7);
    auto& offer = *Instantiate("UpgradeItem", {.parent = Screens().GetMainCanvas()})->Get<UIUpgradeItem>();
    offer.Setup(PartType::MAIN, 5);
    offer.OnTrialTest();
    RunUntil([] { return !Game().IsChangingScene(); });
    Run(0.1f);
    EXPECT_EQ(Game().GetCurrentLevel(), 1);
    EXPECT_EQ(Ship().GetUsingPartID(PartType::MAIN), 5) << "the ship that he wants to try";
    Game().Lose(0.f);
    RunUntil([] { return Game().GetScenename() == "MainMenu"; });
    EXPECT_EQ(Profile().GetSelectedLevel(), 7);
    EXPECT_EQ(Game().GetCurrentPlayMode(), PlayMode::PM_CAMPAIGN) << "the next match would be a trial";
}

TEST_F(MatchTest, OnlineMatchesPayByKindAndBet)
{
    struct Row
    {
        int kind, bet, gold, gems;
    };
    for (const Row& row :
         {Row{0, 100, 0, 190}, Row{1, 5000, 18500, 0}, Row{2, 2000, 3800, 0}, Row{3, 2000, 0, 0}}) {
        Begin(PlayMode::PM_PVP);
        Player().playerData.pvp_mode = row.kind;
        Player().playerData.betting_amount = row.bet;
        const int gold = Profile().GetGold(), gems = Profile().GetGem();
        Game().Win();
        EXPECT_EQ(Profile().GetGold() - gold, row.gold) << "kind " << row.kind;
        EXPECT_EQ(Profile().GetGem() - gems, row.gems) << "kind " << row.kind;
        RunUntil([this] { return IsShown(UIID::PVP_RESULT); });
        Game().OnHome();
        RunUntil([] { return Game().GetScenename() == "MainMenu"; });
    }
    Begin(PlayMode::PM_BOSS_EVENT);
    Game().m_bossEventPointPerTurn = 20'000.f;
    const int gold = Profile().GetGold();
    Game().Lose(0.f);
    EXPECT_EQ(Profile().GetGold() - gold, 100) << "for the hit points that he took from the boss";
}

TEST_F(MatchTest, WhatWasTakenForAFlightIsUsedByHisNextOneAndOnlyOnce)
{
    const auto stock = [] { return std::pair(Profile().m_PreBoosters, Profile().GetTotalSuperPreBooster()); };
    const auto comeBack = [] {
        Player().SaveUserData(false);
        Files::FinishWrites();
        Player().CreateOrLoadLocalProfile();
    };
    const auto fly = [this](PlayMode mode, int ship = 2) {
        Player().SelectMainPart(ship);
        for (int booster = 0; booster < 4; ++booster)
            Profile().UsePreBooster(booster, true);
        for (const auto type : {SuperPreBoosterType::SUPER_SHIELD, SuperPreBoosterType::SUPER_BOOM})
            Profile().ActiveSuperBooster(type, 1);
        Player().SetCurrentPlayMode(mode);
        Game().PayLives();
        Begin(mode);
    };
    Profile().SetSelecting(true); // he has paid for other ships
    Profile().m_UsingThisReplaceTime = 1;
    const auto before = stock();
    const int lives = Profile().GetCurrentLife(), gems = Profile().GetGem();
    Player().playerData.betting_amount = 100;
    // Nobody is there to play a duel, and the event is over.
    for (const PlayMode mode : {PlayMode::PM_PVP, PlayMode::PM_BOSS_EVENT, PlayMode::PM_TRIAL}) {
        fly(mode);
        EXPECT_EQ(stock(), before) << static_cast<int>(mode);
        EXPECT_EQ(Profile().GetCurrentLife(), mode == PlayMode::PM_TRIAL ? lives - 1 : lives);
        EXPECT_FALSE(Game().IsUsingPreBooster(PreBoosterType::DOUBLE_COIN)) << "no gold falls for him";
        comeBack();
        EXPECT_TRUE(Profile().IsSelecting()) << static_cast<int>(mode);
    }
    EXPECT_EQ(Profile().GetGem(), gems + 100) << "nobody has played, and his stake is gone";
    fly(PlayMode::PM_CAMPAIGN, 1);
    comeBack();
    EXPECT_EQ(stock(), std::pair(std::vector<int>(4), std::vector<int>(2)));
    EXPECT_TRUE(Profile().IsSelecting()) << "the first ship is free";
    fly(PlayMode::PM_CAMPAIGN);
    EXPECT_FALSE(Profile().IsSelecting()) << "he has flown the ships that he paid for";
    comeBack();
    EXPECT_FALSE(Profile().IsSelecting());
}

TEST_F(MatchTest, ThePauseHoldsTheMatchAndEndsInSlowTime)
{
    PressBack();
    EXPECT_TRUE(IsShown(UIID::PAUSE));
    const Vector3 place = Ship().Position();
    auto& part = NewObject("Part").Add<PartItem>();
    const Vector3 partsPlace = part.Position();
    host->Pause(true); // the phone rings meanwhile
    host->Pause(false);
    const int hitPoints = Ship().GetHP();
    Ship().OnHit(1000, place); // a beam goes on
    Game().StartWin();
    ClearLevel(); // by a bomb that goes on too
    Run(2.f);
    EXPECT_EQ(Ship().GetHP(), hitPoints);
    EXPECT_FALSE(Game().IsWon);
    EXPECT_TRUE(Game().IsPauseGame());
    EXPECT_EQ(Ship().Position(), place);
    EXPECT_EQ(part.Position(), partsPlace);

    PressBack();
    EXPECT_FALSE(IsShown(UIID::PAUSE)) << "the same key must not open it again";
    Run(0.5f);
    EXPECT_FALSE(Game().IsPauseGame());
    EXPECT_FLOAT_EQ(GameTime::Scale(), 0.1f);

    host->Pause(true); // into the background, in flight
    host->Pause(false);
    EXPECT_TRUE(Game().IsPauseGame());
    EXPECT_TRUE(IsShown(UIID::PAUSE));

    Game().Win(); // by others, as in the boss event
    PressBack();
    Run(0.5f);
    EXPECT_FLOAT_EQ(GameTime::Scale(), 1.f) << "his result takes a minute";
}

TEST(SeedTest, TheSameSeedGivesTheSameMatch)
{
    struct NewMatch : MatchTest
    {
        void TestBody() override {}
    };
    const auto fly = [] {
        NewMatch match;
        Input::PressPointer();
        for (int i = 0; i < 40; ++i) {
            Input::MovePointer({0.5f + 0.4f * std::sin(static_cast<float>(i)), 0.2f});
            match.Run(0.5f);
        }
        Input::ReleasePointer();
        match.Run(0.1f);
        return std::tuple(Game().GetCurrentScores(), Profile().GetInStageGoldEarn(), match.Ship().GetHP(),
                          match.Ship().Position().x, Random::Range(0, 1 << 30));
    };
    const auto first = fly();
    EXPECT_GT(std::get<0>(first), 0.);
    EXPECT_EQ(first, fly());
}
} // namespace
