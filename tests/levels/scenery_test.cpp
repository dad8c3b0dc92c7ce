// What a flight looks like: the ground passes by depth, and gunships leave each other room.
#include "front.h"

#include "combat/CharacterStates.h"
#include "engine/draw/PlaneRenderer.h"
#include "engine/scene/GameTime.h"
#include "levels/BackgroundController.h"

namespace {
struct SceneryTest : Front
{
};
} // namespace

TEST_F(SceneryTest, NearLayersPassAsOftenTheSpeedOfTheShipAsTheySay)
{
    auto& world = NewObject("World").Add<BackgroundController>();
    const auto addPlane = [](Vector2 size, float repeats) {
        auto& plane = NewObject("Plane").Add<PlaneRenderer>();
        plane.m_Size = size;
        plane.m_Repeats = {1.f, repeats};
        return Ref<PlaneRenderer>(&plane);
    };
    world.m_BackgroundPlane = addPlane({10.f, 20.f}, 1.f);
    world.m_Layers = {{addPlane({10.f, 30.f}, 3.f), 5.f}};
    RunFrames(1);
    world.OnBackgroundMoving(-0.05f); // one unit a second
    EXPECT_NEAR(world.m_BackgroundPlane->m_Cover.offset.y * 20.f, GameTime::Delta(), 1e-5f);
    EXPECT_NEAR(world.m_Layers[0].plane->m_Cover.offset.y * 10.f, 5.f * GameTime::Delta(), 1e-5f);
}

TEST_F(SceneryTest, GunshipsThatMeetOnPatrolMakeRoom)
{
    const EnemyOrder order{.pool = "Gunship", .id = 107};
    Enemy* ships[] = {&Send(order, {0.f, 5.f}), &Send(order, {0.2f, 5.f})};
    for (Enemy* ship : ships) {
        ship->m_Speed = ship->m_MaxSpeed = 0.f;
        ship->OnMovePathSetup(0.f, {{0.f, 5.f}, {1.f, 5.f}}, false);
        ship->GetFSM().ChangeState<CharacterMovePathState>();
    }
    RunSeconds(1.f);
    EXPECT_GE(std::abs(ships[0]->Position().x - ships[1]->Position().x), 2.f);
}
