// A pause in the thick of a fight changes nothing: afterwards it is the fight that it would have been.
#include "Match.h"

#include "combat/Character.h"
#include "combat/bullets/Bullets.h"
#include "engine/scene/World.h"
#include "levels/EnemyOrder.h"
#include "levels/MapGroup.h"

namespace {
struct PauseTest : testing::TestWithParam<std::pair<int, float>>
{
    // Who and what flies where, some seconds into the fight.
    // Against this boss, or with 0 in level 3.
    static std::vector<std::string> Fight(int boss, float seconds, bool hasPause)
    {
        struct Flight : Match
        {
            void TestBody() override {}
        } flight;
        Profile().SetSelectedLevel(3);
        Random::Seed(1);
        flight.Begin(PlayMode::PM_CAMPAIGN);
        Flight::Ship().ActiveBlueShield(1000.f);
        if (boss > 0) {
            Game().m_MapGroup->GetObject().Destroy();
            EnemyOrder{.pool = "Enemy" + std::to_string(boss), .id = boss, .level = 5}
                .Place({0.f, 14.f})
                ->Battlecry();
        }
        flight.Run(seconds);
        if (hasPause) {
            Game().SetPauseGame(true);
            flight.Run(20.f);
            Game().SetPauseGame(false);
        }
        flight.Run(3.f);
        std::vector<std::string> all;
        const auto add = [&all](const IngameObject& one) {
            const Vector3 place = one.Position();
            all.push_back(one.GetObject().Name() + " " + std::to_string(place.x) + " " +
                          std::to_string(place.y));
        };
        for (const auto& root : World::Get().Roots())
            for (const Character* one : root->GetAllInChildren<Character>())
                if (one->GetObject().IsActiveInScene())
                    add(*one);
        for (const Bullet* bullet : Bullets::FindHostile())
            add(*bullet);
        return all;
    }
};
} // namespace

TEST_P(PauseTest, AfterwardsItIsTheSameFight)
{
    const auto [boss, seconds] = GetParam();
    const std::vector<std::string> with = Fight(boss, seconds, true);
    EXPECT_GT(with.size(), 15u) << testing::PrintToString(with);
    EXPECT_EQ(with, Fight(boss, seconds, false));
}
INSTANTIATE_TEST_SUITE_P(Thickest, PauseTest, testing::Values(std::pair(0, 27.6f), std::pair(312, 15.f)));
