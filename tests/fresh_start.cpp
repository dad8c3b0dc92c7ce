// Every test finds the engine as a new game does, whichever ran before it. What a test changes beyond that it puts back itself.
#include "engine/app/Input.h"
#include "engine/core/Random.h"
#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "framework/MatchPause.h"
#include "framework/SimplePool.h"

#include <gtest/gtest.h>

namespace {
class FreshStart : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override
    {
        GameTime::Reset();
        Input::Reset();
        Random::Seed(1);
        EventManager::Clear();
        MatchPause::Set(false);
        SimplePool::Release();
    }
};
const bool s_Listens = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return true;
}();
} // namespace
