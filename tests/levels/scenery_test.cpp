// What a flight looks like: the ground passes by depth.
#include "front.h"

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
