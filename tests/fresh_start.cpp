// Every test finds the engine as a new game does, with an empty world and without templates, whichever ran before it. What a test
// changes beyond that it puts back itself; and when things in its world know the test, it clears the world before it goes.
#include "engine/anim/Tween.h"
#include "engine/app/Input.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Touch.h"
#include "framework/EventManager.h"
#include "framework/MatchPause.h"
#include "framework/SimplePool.h"

#include <gtest/gtest.h>

namespace {
class FreshStart : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override
    {
        SimplePool::Release();
        World::Get().Clear();
        Templates::Clear();
        Tweens::Clear();
        EventManager::Clear();
        GameTime::Reset();
        Input::Reset();
        Touches::Reset();
        Random::Seed(1);
        Camera::SetShape(Camera::kLowest / Camera::kWidth);
        MatchPause::Set(false);
    }
};
const bool s_Listens = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return true;
}();
} // namespace
