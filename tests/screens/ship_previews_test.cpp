// The ships that fly and fire for show, and their bullets.
#include "../frames.h"
#include "../profile/Player.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/data/Templates.h"
#include "engine/ui/Canvas.h"
#include "screens/loadout/ShipPreviews.h"
#include "screens/loadout/UIBullet.h"
#include "screens/loadout/UIShip.h"

struct ShipPreviewsTest : PlayerTest, Frames
{
    ShipPreviewsTest()
    {
        Templates::AddFolder(Files::Asset("templates"));
        Start();
    }

    static std::vector<UIBullet*> Flying()
    {
        std::vector<UIBullet*> flying;
        World::Get().ForEach(
            [&flying](Object& object) {
                if (auto* bullet = object.Get<UIBullet>())
                    flying.push_back(bullet);
            },
            false);
        return flying;
    }
    static void Use(PartType type, int id, int level, int rank)
    {
        PlayerProfile& profile = Manager().GetMyProfile();
        if (!profile.GetMachinePartById(id, type))
            profile.AddMachinePart(GameData::GetFreshMachinePart(id, type), type);
        profile.GetMachinePartById(id, type)->level = level;
        profile.GetMachinePartById(id, type)->rank = rank;
        type == PartType::MAIN ? profile.SetMainPart(id) : profile.SetSubPart(id);
    }
    // In a window of its usual size.
    static ShipPreviews& Show()
    {
        Object& canvas = NewObject("Canvas");
        canvas.Add<Canvas>();
        Object& area = NewObject("Area", &canvas);
        area.MakeLayout().sizeDelta = {900.f, 520.f};
        auto& previews = *Instantiate("ShipPreviews", {.parent = &area})->Get<ShipPreviews>();
        previews.LoadMainShipCurrent();
        previews.LoadSubShipCurrent();
        previews.LoadCorePowerCurrent();
        return previews;
    }
};

TEST_F(ShipPreviewsTest, VolleysHaveTheirShape)
{
    struct Case
    {
        const char* ship;
        int bullets;
        float gap;    // between neighbours of a row
        float lead;   // of its middle
        float spread; // degrees from the first to the last
    };
    constexpr Case kCases[] = {
        {"UIMainShip1", 1, 0.f, 0.f, 0.f},         {"UIMainShip1", 3, 0.25f, 0.5f, 0.f},
        {"UIMainShip1", 9, 1.5f / 9.f, 0.5f, 0.f}, {"UIMainShip2", 1, 0.f, 0.f, 0.f},
        {"UIMainShip2", 4, 0.f, 0.f, 10.f},        {"UIMainShip2", 8, 0.f, 0.f, 15.f},
        {"UIMainShip4", 3, 0.f, 0.f, 45.f},        {"UISubShip4", 4, 0.f, 0.f, 6.f},
        {"UISubShip4", 9, 0.f, 0.f, 10.f},
    };
    for (const Case& given : kCases) {
        SCOPED_TRACE(given.ship + std::string(" with ") + std::to_string(given.bullets));
        Object& object = *Instantiate(given.ship);
        auto* ship = object.Get<UIShip>();
        Fields fields;
        ship->Describe(fields);
        *fields.Find<int>("BulletAmount") = given.bullets;
        *fields.Find<float>("FireRate") = 100.f;
        RunFrames(1);
        ship->Shoot();
        std::vector<float> xs, ys, angles;
        const auto look = [&] {
            xs.clear(), ys.clear(), angles.clear();
            for (const UIBullet* bullet : Flying()) {
                xs.push_back(bullet->GetObject().Position().x);
                ys.push_back(bullet->GetObject().Position().y);
                const float angle = bullet->GetObject().Angle();
                angles.push_back(angle > 180.f ? angle - 360.f : angle);
            }
            std::sort(xs.begin(), xs.end());
            std::sort(angles.begin(), angles.end());
        };
        if (given.spread == 0.f) {
            look();
            EXPECT_NEAR(xs.back() - xs.front(), given.gap * static_cast<float>(given.bullets - 1), 1e-4f);
            EXPECT_NEAR(*std::max_element(ys.begin(), ys.end()) - ys.front(), given.lead, 1e-4f);
        }
        RunFrames(given.bullets);
        look();
        ASSERT_EQ(angles.size(), given.bullets);
        EXPECT_NEAR(angles.back() - angles.front(), given.spread, 1e-3f);
        EXPECT_NEAR((angles.back() + angles.front()) / 2.f, 0.f, 1e-3f);
        for (std::size_t i = 1; i < angles.size(); ++i)
            EXPECT_NEAR(angles[i] - angles[i - 1], given.spread / static_cast<float>(given.bullets - 1),
                        1e-3f);
        for (UIBullet* bullet : Flying())
            bullet->Destroy();
        object.Destroy();
    }
}

TEST_F(ShipPreviewsTest, BulletsFlyStraightOrTurnAndEnd)
{
    Object &straight = NewObject("straight"), &turning = NewObject("turning");
    straight.Add<UIBullet>().Fire(0.f);
    turning.Add<UIBullet>().FireMainShip4(22.5f);
    const Ref<Object> flying = &straight;
    RunSeconds(0.2f);
    EXPECT_NEAR(turning.Angle(), 22.5f, 1e-3f);
    RunSeconds(0.8f);
    EXPECT_NEAR(straight.Position().y, 10.f, 1e-3f);
    EXPECT_NEAR(turning.Position().x, 0.f, 0.3f) << "they meet above the middle";
    RunSeconds(1.9f);
    EXPECT_TRUE(flying);
    RunSeconds(0.2f);
    EXPECT_FALSE(flying);
}

TEST_F(ShipPreviewsTest, TheyLookAsThePlayerHasMadeThem)
{
    struct Case
    {
        int id, level, rank;
        const char *hull, *skin, *bullet;
    };
    constexpr Case kCases[] = {{1, 10, 1, "level1", "a", "bullet_1_1_1"},
                               {2, 15, 2, "level2", "b", "bullet_2_2_1"},
                               {4, 60, 2, "level5", "b", "bullet_4_5_0"},
                               {5, 55, 1, "level5", "a", "bullet_5"}};
    for (const Case& given : kCases) {
        SCOPED_TRACE(given.id);
        Use(PartType::MAIN, given.id, given.level, given.rank);
        Use(PartType::SUB, 3, 1, 1); // fires no bullets
        ShipPreviews& previews = Show();
        RunSeconds(0.4f);
        const auto* skeleton =
            previews.GetObject().GetInChildren<UIShip>()->GetObject().GetInChildren<SkeletonAnimation>();
        EXPECT_EQ(skeleton->AnimationOn(1), given.hull);
        EXPECT_EQ(skeleton->m_Skin, given.skin);
        ASSERT_FALSE(Flying().empty());
        EXPECT_EQ(Flying().front()->m_Image->m_Sprite->name, given.bullet);
        previews.GetObject().Parent()->Parent()->Destroy();
        RunFrames(1);
    }
    EXPECT_TRUE(m_Errors.empty());
}

TEST_F(ShipPreviewsTest, ClosingLeavesNoBulletAndOpeningFiresAgain)
{
    Use(PartType::MAIN, 1, 1, 1);
    ShipPreviews& previews = Show();
    RunSeconds(10.f);
    EXPECT_GT(Flying().size(), 3);
    EXPECT_LT(Flying().size(), 30) << "they end with the window";

    previews.ClearBullet();
    EXPECT_TRUE(Flying().empty());
    RunSeconds(2.f);
    EXPECT_TRUE(Flying().empty()) << "they hold their fire";
    EventManager::TriggerEvent("ResumeFire");
    RunSeconds(1.f);
    EXPECT_FALSE(Flying().empty());

    previews.ClearBullet();
    previews.GetObject().SetActive(false);
    previews.GetObject().SetActive(true);
    RunSeconds(1.f);
    EXPECT_FALSE(Flying().empty());

    EventManager::TriggerEvent("StopFire");
    RunSeconds(3.f);
    EXPECT_TRUE(Flying().empty());
}
