// The five main guns: their shots by power level, and their special ones.
#include "Volley.h"

namespace {
// Degrees from straight up, to the right, in tenths; and the damage of each in percent.
std::string Describe(const std::vector<Bullet*>& bullets, const std::function<long(const Bullet&)>& damageOf)
{
    std::map<long, std::vector<long>> byDamage;
    for (const Bullet* bullet : bullets) {
        const float angle = std::remainder(-bullet->Angle() - bullet->m_ImageAngle, 360.f);
        byDamage[damageOf(*bullet)].push_back(std::lround(angle * 10.f));
    }
    std::string text;
    for (auto& [damage, angles] : byDamage) {
        std::sort(angles.begin(), angles.end());
        text += (text.empty() ? "" : "; ") + std::to_string(damage) + "%:";
        for (const long angle : angles)
            text += " " + std::to_string(angle);
    }
    return text;
}
} // namespace

TEST_F(Volley, MainGunsGrowWithThePowerLevel)
{
    struct Case
    {
        int ship, booster;
        bool special;
        const char* shot;
    };
    const Case cases[] = {
        {1, 0, false, "50%: 0 0"},
        {1, 3, false, "25%: 0 0 0 0"},
        {1, 7, false, "16%: 0 0 0 0 0 0"},
        {1, 3, true, "64%: 0 0 0 0 0 0"},
        {2, 0, false, "33%: -38 0 38"},
        {2, 6, false, "16%: -75 -45 -15 15 45 75"},
        {2, 7, false, "14%: -75 -50 -25 0 25 50 75"},
        {2, 3, true, "64%: -150 -123 -95 -68 -41 -14 14 41 68 95 123 150"},
        {4, 0, false, "50%: -25 25"},
        {4, 4, false, "25%: -75 -25 25 75"},
        {4, 7, false, "20%: -100 -50 0 50 100"},
        {4, 0, true, "500%: -25 0 0 25"},
        {5, 0, false, "100%: 0"},
        {5, 3, false, "33%: 0 0 0"},
        {5, 7, false, "16%: 0 0 0 0 0 0"},
        {5, 7, true, "18%: -125 -97 -69 -42 -14 0 0 0 0 0 0 14 42 69 97 125"},
    };
    for (const auto& [id, booster, special, shot] : cases) {
        SCOPED_TRACE("ship " + std::to_string(id) + ", level " + std::to_string(booster));
        const int skill = std::map<int, int>{{1, 1}, {2, 2}, {4, 13}, {5, 15}}[id];
        Learn(skill, 2);
        Fighter& ship = TakeOffWith(PartType::MAIN, id);
        ship.SetCurrentBooster(booster);
        ship.m_BaseDamage = 100000;
        WeaponMainPlayer& gun = *ship.m_WeaponMainPlayer;
        gun.m_MainWeaponSkillCooldown.m_CurrentCooldownTime = special ? 0.f : 1.f;
        const auto bullets = BulletsOf(gun, 15);
        EXPECT_EQ(Describe(bullets, [&gun](const Bullet& bullet) { return DamageOf(bullet, gun); }), shot);
        ship.GetObject().Parent()->Destroy();
        RunFrames(1);
    }
}

TEST_F(Volley, TheRowIsBowedForward)
{
    Fighter& ship = TakeOffWith(PartType::MAIN, 1);
    ship.SetCurrentBooster(7);
    WeaponMainPlayer& gun = *ship.m_WeaponMainPlayer;
    std::string places;
    for (const Bullet* bullet : BulletsOf(gun)) {
        const Vector3 place = (bullet->Position() - gun.GetGunPos()) * 1000.f;
        places += std::to_string(std::lround(place.x)) + "," + std::to_string(std::lround(place.y)) + " ";
    }
    EXPECT_EQ(places, "-750,0 -450,294 -150,476 150,476 450,294 750,0 ");
}

TEST_F(Volley, SuperModeHalvesTheReloadOfSomeGuns)
{
    std::string halved;
    for (const int id : {1, 2, 3, 4, 5}) {
        Fighter& ship = TakeOffWith(PartType::MAIN, id);
        const WeaponMainPlayer& gun = *ship.m_WeaponMainPlayer;
        ship.TransformToSuper();
        halved += gun.GetReloadTime() == gun.m_ReloadTime / 2.f ? '1' : '0';
        EXPECT_EQ(gun.GetAttackSpeed(), gun.m_ReloadTime);
        ship.OnHit(1, {});
        EXPECT_EQ(gun.GetReloadTime(), gun.m_ReloadTime);
        ship.GetObject().Parent()->Destroy();
        RunFrames(1);
    }
    EXPECT_EQ(halved, "11010");
}

TEST_F(Volley, TheSpecialShotComesWhenItsTimeIsOver)
{
    Learn(1, 1);
    Fighter& ship = TakeOffWith(PartType::MAIN, 1);
    LetFire(ship);
    MainWeaponSkillCooldown& skill = ship.m_WeaponMainPlayer->m_MainWeaponSkillCooldown;
    const float cooldown = Profile().GetSkillValueByID(1), reload = ship.m_WeaponMainPlayer->GetReloadTime();
    ASSERT_GT(cooldown, 1.f);
    RunSeconds(cooldown - 1.1f);
    EXPECT_EQ(skill.m_SkillState, SkillState::COOLDOWN);
    MatchPause::Set(true);
    RunSeconds(1.f);
    MatchPause::Set(false);
    EXPECT_EQ(skill.m_SkillState, SkillState::COOLDOWN) << "nothing charges in a pause";
    RunSeconds(0.2f);
    EXPECT_EQ(skill.m_SkillState, SkillState::CHARGE);
    RunSeconds(0.8f);
    EXPECT_EQ(skill.m_SkillState, SkillState::CHARGE);
    RunSeconds(0.1f + reload);
    EXPECT_EQ(skill.m_SkillState, SkillState::COOLDOWN);
    EXPECT_GT(skill.m_CurrentCooldownTime, cooldown - reload - 0.1f) << "it begins anew";
}

TEST_F(Volley, TheLaserBurnsTheFirstInItsWayAndTheSpecialOneAll)
{
    Learn(3, 4);
    Fighter& ship = TakeOffWith(PartType::MAIN, 3);
    ship.m_BaseDamage = 1000;
    WeaponMainPlayer& gun = *ship.m_WeaponMainPlayer;
    const Character &near = MakeEnemy(ship.Position() + Vector3{0.f, 5.f}),
                    &far = MakeEnemy(ship.Position() + Vector3{0.3f, 8.f}),
                    &beside = MakeEnemy(ship.Position() + Vector3{2.f, 5.f});
    const int damage = gun.GetDamage(), whole = near.GetHP();
    const auto hits = [&](const Character& enemy) { return (whole - enemy.GetHP()) * 100 / damage; };
    LetFire(ship);
    gun.SetCurrentReloadTime(gun.m_ReloadTime);
    RunSeconds(2.01f);
    EXPECT_EQ(hits(near), 2000) << "ten times a second";
    EXPECT_EQ(hits(far), 0);

    ship.StopFire();
    gun.m_MainWeaponSkillCooldown.m_CurrentCooldownTime = 0.f;
    const int before = hits(near);
    gun.Fire();
    EXPECT_EQ(hits(near) - before, 209);
    RunSeconds(0.4f);
    MatchPause::Set(true);
    RunSeconds(1.f);
    MatchPause::Set(false);
    gun.Fire();
    EXPECT_EQ(hits(far), 418);
    RunSeconds(0.15f);
    gun.Fire();
    EXPECT_EQ(hits(far), 418) << "it lasts half a second";
    EXPECT_EQ(hits(beside), 0);
}

TEST_F(Volley, AGunThatIsChangedFiresNothingOfTheOldOne)
{
    Own(PartType::MAIN, 1, 1);
    Own(PartType::SUB, 2, 1);
    Fighter& ship = TakeOffWith(PartType::MAIN, 2);
    ship.SetCurrentBooster(7);
    EXPECT_EQ(BulletsOf(*ship.m_WeaponMainPlayer, 2).size(), 3u);
    const int flying = Bullets::CountFlying();
    ship.OnChangeMainPart(1);
    ship.StopFire();
    RunFrames(10);
    EXPECT_EQ(Bullets::CountFlying(), flying);
    EXPECT_EQ(BulletsOf(*ship.m_WeaponMainPlayer).size(), 6u);

    // Nor do wing ships, whenever in their volley they are replaced.
    for (int frames = 1; frames <= 12; ++frames) {
        ship.OnChangeSubPart(2);
        ship.Wings()->GetSubFighter()[0]->m_MainParts[0]->Fire();
        RunFrames(frames);
        const int before = Bullets::CountFlying();
        ship.OnChangeSubPart(1);
        RunFrames(1);
        EXPECT_LE(Bullets::CountFlying(), before) << frames;
    }
}
