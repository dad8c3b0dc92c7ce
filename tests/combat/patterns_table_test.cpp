// Each shot pattern's own shape: when its bullets appear and which way they fly.
#include "skirmish.h"

#include "combat/LaserTakeDamage.h"
#include "combat/bullets/Bullets.h"
#include "combat/patterns/SPLaser.h"
#include "combat/patterns/SPLightning.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/physics/Collider.h"

namespace {
struct PatternsTest : Skirmish, IWeaponInterface, Trackable
{
    PatternsTest()
    {
        Templates::Add(DataNode::Parse(R"([{ "Name": "Pellet", "Bullet": {} },
                                           { "Name": "Bullet_5", "Bullet": {} },
                                           { "Name": "BulletExplode", "BulletExplode": {}, "Children": [{}] }])",
                                       "bullets.json"));
    }

    Vector3 GetGunPos() const override { return muzzle; }
    Vector3 GetFireDirection() const override { return {0.f, -1.f}; }
    int GetBulletAmount() const override { return amount; }
    int GetDamage() const override { return damage; }

    // An object with this pattern on it, wired like a gun does it. Shots are written down: "done" and the like as they
    // come, bullets as "10: 180 190", a tenth of a second after the shot and the angles clockwise from up.
    ShootPattern& Make(const std::string& description)
    {
        const std::string name = "Gun" + std::to_string(++guns);
        Templates::Add(DataNode::Parse("{ \"Name\": \"" + name + "\", " + description + " }", description));
        ShootPattern& pattern = *Instantiate(name)->Get<ShootPattern>();
        pattern.SetBulletInfo(std::make_shared<BulletInfo>(BulletInfo{.bulletName = "Pellet"}));
        pattern.SetWeaponInterface(this);
        pattern.onStartShootCallback.Add([this] { notes += "start "; });
        pattern.onShotDoneCallback.Add([this] { notes += "done "; });
        pattern.onBulletAppearCallback.Add([this] {
            const auto now = std::lround((GameTime::Now() - begin) * 100.);
            if (now != std::exchange(lastTime, now))
                notes += std::to_string(now) + ": ";
            const auto* bullet =
                dynamic_cast<Bullet*>(IngameEntityManager::Instance().GetEntityFromID(nextID++));
            ASSERT_TRUE(bullet);
            notes +=
                std::to_string(std::lround(WrapDegrees(-bullet->Angle() - bullet->m_ImageAngle)) % 360) + " ";
        });
        pattern.Reset();
        RunFrames(1);
        return pattern;
    }
    std::string NotesOf(ShootPattern& pattern, float seconds = 1.f)
    {
        // Bullets get the ids that follow.
        Character& probe = MakeShip(IngameType::ALLIANCE, 1);
        nextID = probe.ID();
        probe.UnregisterInScene();
        begin = GameTime::Now();
        lastTime = -1;
        notes.clear();
        pattern.Shoot();
        RunSeconds(seconds);
        return notes;
    }

    Vector3 muzzle;
    int amount = 3, damage = 10, nextID = 0, guns = 0;
    std::string notes;
    double begin = 0.;
    long lastTime = -1;
};
} // namespace

TEST_F(PatternsTest, EachHasItsShape)
{
    struct Case
    {
        std::string pattern;
        int amount;
        std::string expected;
    };
    const std::string mark = R"(, "Children": [{ "Name": "Mark", "At": [5, 0] }])";
    m_PlayerPosition = {0.f, -5.f};
    for (
        const Case& c : std::initializer_list<Case>{
            {R"("SPStraight": { "AimPoints": ["Mark"] })" + mark, 2, "start 0: 90 20: 90 done "},
            {R"("SPNWayLockPattern": { "WayNum": 2 })", 4, "start 0: 175 185 10: 175 185 done "},
            {R"("SPNWayShoot": { "TotalWay": 2, "ShiftAngle": 13, "isFixDirect": true })", 3,
             "start 0: 0 13 347 30: 0 13 347 done "},
            {R"("SPSinWaveBulletNwayShot": { "FireDirect": "Mark", "WayNum": 2 })" + mark, 2,
             "start 0: 85 95 done "},
            {R"("SPConeShoot1": {})", 3, "start 0: 175 180 185 done "},
            {R"("SPConeShoot2": { "AngleRatio": 3 })", 4, "start 0: 165 175 185 195 done "},
            {R"("SPConeShoot2": {})", 1, "start 0: 180 done "},
            {R"("SPCircleShoot": { "TotalWave": 2 })", 3, "start 0: 0 120 240 20: 6 126 246 done "},
            {R"("SPSpiralShoot": { "IsReverse": true })", 3, "start 0: 180 20: 185 40: 190 done "},
            {R"("SPSpiralMultiShoot": { "SpiralWayNum": 2, "totalWay": 2 })", 3,
             "start 0: 0 180 5: 355 25: 180 30: 0 175 done "},
            {R"("SPMixSpiralMultiShoot": {})", 6,
             "start 0: 0 120 240 start 0 120 240 5: 5 125 245 355 115 235 done done "},
            {R"("SPSpiralMultiNwayShot": { "SpiralWayNum": 2, "BetweenAngle": 10, "ShiftAngle": 1, "NextLineDelay": 0.1 })",
             6, "start 0: 355 5 176 186 10: 357 7 done "},
            {R"("SPArcShoot": {})", 3, "start 0: 180 2: 180 3: 180 done "},
            {R"("SPShootMoveRotate": { "AimPoints": ["Mark"] })" + mark, 2, "start 0: 90 20: 90 done "}}) {
        amount = c.amount;
        EXPECT_EQ(NotesOf(Make(c.pattern)), c.expected) << c.pattern;
    }
}

TEST_F(PatternsTest, SomeGoOnWhereTheLastShotEnded)
{
    ShootPattern& turning = Make(R"("SPTurnCircleShoot": { "FireRate": 0.1 })");
    EXPECT_EQ(NotesOf(turning), "start 0: 0 10: 10 20: 20 done ");
    EXPECT_EQ(NotesOf(turning), "start 0: 30 10: 40 20: 50 done ");
    turning.Reset();
    amount = 1;
    EXPECT_EQ(NotesOf(turning), "start 0: 0 done ");
    ShootPattern& rotating = Make(R"("SPRotatingShoot": { "StartAngle": 5 })");
    EXPECT_EQ(NotesOf(rotating), "start 0: 60 done ");
    rotating.Reset();
    EXPECT_EQ(NotesOf(rotating), "start 0: 70 done ");

    muzzle = {1.f, 0.f};
    EXPECT_EQ(NotesOf(Make(R"("SP4WayShoot": {})")), "start 0: 90 180 270 0 done ");
}

// The lowest row comes first and its width counts; a picture is drawn to the end before the next one has its turn.
TEST_F(PatternsTest, PicturesAreDrawnRowByRow)
{
    const std::string folder = testing::TempDir() + "patterns_test/", assets = Files::Asset("");
    Files::Write(folder + "Data/Paint/a.txt", "# two rows\r\n\r\n*.*\r\n.*.\r\n");
    Files::Write(folder + "Data/Paint/b.txt", "****\n");
    Files::SetAssetFolder(folder);
    ShootPattern& paint = Make(R"("SPPaint": { "PaintData": ["a", "b"] })");
    ShootPattern& none = Make(R"("SPPaint": {})");
    Files::SetAssetFolder(assets);
    EXPECT_EQ(NotesOf(paint), "start 0: 180 8: 182 178 done ");
    EXPECT_EQ(NotesOf(paint), "start 0: 185 183 181 179 done ");
    EXPECT_EQ(NotesOf(paint), "start 0: 180 8: 182 178 done ");
    std::string warning;
    const Log::Capture capture([&](LogLevel, std::string_view text) { warning = text; });
    EXPECT_EQ(NotesOf(none), "start done ");
    EXPECT_EQ(warning, "Cannot load paint data because PaintDataText file is empty.");
}

TEST_F(PatternsTest, ShellsBurstWhereTheyStopped)
{
    amount = 1;
    ShootPattern& shells =
        Make(R"("SPExplode": { "AimPoints": ["Mark"] }, "Children": [{ "Name": "Mark", "At": [5, 0] }])");
    NotesOf(shells, 0.35f);
    EXPECT_EQ(Bullets::CountFlying(), 1);
    RunSeconds(0.5f);
    EXPECT_EQ(Bullets::CountFlying(), 4) << "the shell has gone";
    const auto* fragment = dynamic_cast<Bullet*>(IngameEntityManager::Instance().GetEntityFromID(nextID));
    ASSERT_TRUE(fragment);
    EXPECT_EQ(fragment->m_Damage, 5);
    EXPECT_EQ(fragment->m_Speed, 6.f);
}

TEST_F(PatternsTest, ABeamEndsWithItsGunInEveryLife)
{
    Object& object = NewObject("gun");
    auto& gun = object.Add<MainPart>();
    auto& laser = object.Add<SPLaser>();
    auto& beam = NewObject("beam", &object).Add<LaserTakeDamage>();
    auto& box = beam.GetObject().Add<BoxCollider>();
    beam.GetObject().SetActive(false);
    beam._BoxCollider2D = &box;
    beam._TimeAppear = 0.1f;
    laser._Laser = &beam;
    laser._TimeAppear = 0.1f;
    laser._ShootTime = 2.f;
    gun.m_ShootPattern = &laser;
    int done = 0;
    for (int life = 0; life < 2; ++life) {
        gun.init(1, 1, 1, 0.f, 0.f, nullptr, true);
        gun.onShootDoneEvent.Add([&] { ++done; });
        EXPECT_FALSE(beam.GetObject().IsActive());
        gun.Fire();
        RunSeconds(0.55f);
        EXPECT_FALSE(beam.GetObject().IsActive());
        RunSeconds(0.1f);
        EXPECT_TRUE(beam.GetObject().IsActive());
        EXPECT_FALSE(box.IsEnabled()) << "it only aims";
        RunSeconds(0.75f);
        EXPECT_TRUE(box.IsEnabled());
        gun.Destroy();
        EXPECT_FALSE(beam.GetObject().IsActive());
        RunSeconds(3.f);
        EXPECT_EQ(done, 0);
    }
    gun.init(1, 1, 1, 0.f, 0.f, nullptr, true);
    gun.onShootDoneEvent.Add([&] { ++done; });
    gun.Fire();
    RunSeconds(3.15f);
    EXPECT_EQ(done, 0);
    RunSeconds(0.1f);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(beam.GetObject().IsActive());
}

TEST_F(PatternsTest, LightningHurtsAtOnce)
{
    std::vector<Character*> ships;
    for (float x : {0.f, 3.f, 6.f})
        ships.push_back(&MakeShip(IngameType::ENEMY, 100, {x, -4.f}));
    auto& chain = static_cast<SPLightningShoot&>(Make(R"("SPLightningShoot": {})"));
    for (Character* ship : ships)
        chain.AddTarget(ship);
    EXPECT_EQ(NotesOf(chain), "start done ");
    EXPECT_EQ(ships[0]->m_HP, 90);
    EXPECT_EQ(ships[1]->m_HP, 95);
    EXPECT_EQ(ships[2]->m_HP, 98);

    auto& bolt = static_cast<SPLightningLine&>(Make(
        R"("SPLightningLine": { "Start": "A", "End": "B" }, "Children": [{ "Name": "A" }, { "Name": "B" }])"));
    muzzle = {10.f, 0.f};
    NotesOf(bolt, 0.f);
    EXPECT_EQ(bolt.m_End->Position(), Vector3(10.f, -30.f));
    muzzle = {};
    ships[0]->GetObject().Add<CircleCollider>();
    NotesOf(bolt, 0.f);
    EXPECT_EQ(ships[0]->m_HP, 80);
    EXPECT_EQ(bolt.m_End->Position(), Vector3(10.f, -30.f)) << "it stays where it was";
    bolt.SetLength(3.f);
    NotesOf(bolt, 0.f);
    EXPECT_EQ(ships[0]->m_HP, 80) << "it stands beyond the end";
}
