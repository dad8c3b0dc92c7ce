// The two shapes of most shots: when their bullets appear, from where, and which way they fly.
#include "skirmish.h"

#include "combat/FanPattern.h"
#include "combat/StreamPattern.h"
#include "engine/data/Templates.h"

namespace {
struct TestGun : Trackable, IWeaponInterface
{
    Vector3 GetGunPos() const override { return {1.f, 5.f}; }
    Vector3 GetFireDirection() const override { return {0.f, -1.f}; }
    int GetBulletAmount() const override { return amount; }
    int GetDamage() const override { return 7; }
    int amount = 5;
};

// Writes a shot down: "0.10: 180 190" are bullets at a tenth of a second and the angles at which they leave.
template <class Pattern>
struct Noted : Pattern
{
    void ConfigBullet(Bullet& bullet) override
    {
        Pattern::ConfigBullet(bullet);
        last = &bullet;
    }
    Bullet* last = nullptr;
};

struct ShotsTest : Skirmish
{
    ShotsTest() { Templates::Add(DataNode::Parse(R"({ "Name": "Pellet", "Bullet": {} })", "shots.json")); }

    template <class Pattern>
    Noted<Pattern>& Make()
    {
        auto& pattern = NewObject("pattern").Add<Noted<Pattern>>();
        pattern.SetWeaponInterface(&gun);
        pattern.SetBulletInfo(info);
        pattern.onStartShootCallback.Add([this] { notes += "start"; });
        pattern.onShotDoneCallback.Add([this] { notes += " done"; });
        pattern.onBulletAppearCallback.Add([this, &pattern] {
            const auto now = static_cast<int>(std::lround((GameTime::Now() - begin) * 100.));
            if (now != std::exchange(lastTime, now))
                notes += " " + std::to_string(now) + ":";
            const Vector3 way = pattern.last->m_Direction;
            notes += " " + std::to_string(std::lround(std::atan2(way.x, way.y) * kRadToDeg + 360.f) % 360);
        });
        return pattern;
    }
    std::string NotesOf(ShootPattern& pattern, float seconds = 1.f)
    {
        begin = GameTime::Now();
        lastTime = -1;
        notes.clear();
        pattern.Shoot();
        RunSeconds(seconds);
        return notes;
    }

    TestGun gun;
    std::shared_ptr<BulletInfo> info = std::make_shared<BulletInfo>(BulletInfo{.bulletName = "Pellet"});
    std::string notes;
    double begin = 0.;
    int lastTime = -1;
};
} // namespace

TEST_F(ShotsTest, AFanFiresLineAfterLine)
{
    auto& fan = Make<FanPattern>();
    gun.amount = 7;
    EXPECT_EQ(NotesOf(fan), "start 0: 180 190 170 200 160 10: 180 190 done");
    fan._WayNum = 4;
    fan._NextLineDelay = 0.f;
    EXPECT_EQ(NotesOf(fan), "start 0: 175 185 165 195 175 185 165 done");
    fan.m_Center = FanPattern::Center::Player;
    fan._WayNum = 1;
    gun.amount = 1;
    m_PlayerPosition = {6.f, 5.f};
    EXPECT_EQ(NotesOf(fan), "start 0: 90 done");
    gun.amount = 0;
    EXPECT_EQ(NotesOf(fan), "start done");
}

TEST_F(ShotsTest, ShotsWaitForTheEndOfAPause)
{
    auto& fan = Make<FanPattern>();
    fan._WayNum = 1;
    gun.amount = 2;
    MatchPause::Set(true);
    EXPECT_EQ(NotesOf(fan), "start 0: 180");
    MatchPause::Set(false);
    RunSeconds(0.08f);
    EXPECT_EQ(notes, "start 0: 180");
    RunSeconds(0.02f);
    EXPECT_EQ(notes, "start 0: 180 110: 180 done");
}

TEST_F(ShotsTest, AStreamFiresFromItsMuzzlesAtItsAim)
{
    auto& stream = Make<StreamPattern>();
    gun.amount = 3;
    stream.m_FireRate = 0.25f;
    EXPECT_EQ(NotesOf(stream), "start 0: 180 25: 180 50: 180 done");

    Object &left = NewObject("left"), &right = NewObject("right");
    left.SetPosition({-3.f, 0.f});
    right.SetPosition({3.f, 0.f});
    stream.m_Muzzles = {&left, &right};
    stream.m_Muzzle = StreamPattern::Muzzle::InTurn;
    stream.m_Aim = StreamPattern::Aim::Player;
    m_PlayerPosition = {0.f, -3.f};
    EXPECT_EQ(NotesOf(stream), "start 0: 135 25: 225 50: 135 done");
    gun.amount = 1;
    EXPECT_EQ(NotesOf(stream), "start 0: 135 done") << "every shot begins with the first";

    stream.m_Muzzle = StreamPattern::Muzzle::Together;
    stream.m_Aim = StreamPattern::Aim::Point;
    stream.m_AimPoints = {&right, &left};
    const int before = Bullets::CountFlying();
    EXPECT_EQ(NotesOf(stream, 0.5f), "start 0: 270 done") << "a volley reports once";
    EXPECT_EQ(Bullets::CountFlying(), before + 2);

    stream.m_BulletTemplate = "Nothing";
    EXPECT_EQ(NotesOf(stream), "start done") << "a missing template ends the shot";
}

TEST_F(ShotsTest, BulletsTakeTheGunsDamageAndShareIt)
{
    auto& fan = Make<FanPattern>();
    gun.amount = 1;
    info->SetDivideDamage(50);
    NotesOf(fan, 0.1f);
    EXPECT_EQ(fan.last->m_Damage, 3);
}
