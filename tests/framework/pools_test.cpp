// Pools: copies are reused, never handed out twice, and outlive neither their scene nor a release.
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "framework/SimplePool.h"
#include "framework/SpriteManager.h"

#include <gtest/gtest.h>

namespace {
struct PoolsTest : testing::Test
{
    PoolsTest()
    {
        Templates::Add(DataNode::Parse(R"([{ "Name": "Spark" }, { "Name": "Map_10" }])", "pools.json"));
    }
    static std::string All()
    {
        std::string names;
        World::Get().ForEach(
            [&](Object& object) { names += object.Name() + (object.IsActive() ? "* " : " "); });
        return names;
    }
};
} // namespace

TEST_F(PoolsTest, AStockIsToppedUpAndUsedFromTheTop)
{
    Object* spark = SpriteManager::GetPrefabByName("Spark");
    SpriteManager::CreatePool("sparks", spark, 2);
    SpriteManager::CreatePool("sparks", spark, 1);
    EXPECT_EQ(All(), "Spark (1) Spark (2) ");
    SpriteManager::CreatePool("sparks", spark, 3);
    EXPECT_EQ(All(), "Spark (1) Spark (2) Spark (3) ");

    Object* a = SimplePool::Spawn("sparks", {1.f, 2.f}, 90.f);
    EXPECT_EQ(a->Position(), Vector3(1.f, 2.f));
    EXPECT_FLOAT_EQ(a->Angle(), 90.f);
    EXPECT_TRUE(a->IsActiveInScene());
    Object* b = SpriteManager::SpawnPool("sparks");
    SimplePool::Despawn(a);
    SimplePool::Despawn(a);
    EXPECT_EQ(SimplePool::Spawn("sparks"), a) << "the last one back goes first";
    EXPECT_EQ(a->Angle(), 0.f);
    Object* c = SimplePool::Spawn("sparks");
    EXPECT_NE(c, a) << "given back twice, but there once";
    EXPECT_NE(c, b);
}

TEST_F(PoolsTest, ANameFindsItsTemplateByItself)
{
    std::string told;
    const Log::Capture capture([&](LogLevel, std::string_view line) { told += line; });
    EXPECT_EQ(SpriteManager::SpawnPool("Nothing"), nullptr);
    EXPECT_NE(told.find("\"Nothing\""), std::string::npos) << "it would be missed unseen";
    EXPECT_FALSE(SpriteManager::HasPool("Nothing"));
    EXPECT_EQ(SpriteManager::SpawnPool("Spark")->Name(), "Spark (1)");
    EXPECT_EQ(SpriteManager::SpawnPool("Spark")->Name(), "Spark (2)");
    EXPECT_TRUE(SpriteManager::GetMapPrefab(10));
    EXPECT_FALSE(SpriteManager::GetMapPrefab(0));
    EXPECT_FALSE(SpriteManager::GetMapPrefab(11));
}

TEST_F(PoolsTest, AReleaseLeavesWhatIsInUse)
{
    const Ref<Object> used = SpriteManager::SpawnPool("Spark"), waiting = SpriteManager::SpawnPool("Spark");
    SimplePool::Despawn(waiting);
    SpriteManager::ClearPools();
    EXPECT_FALSE(waiting);
    EXPECT_FALSE(SpriteManager::HasPool("Spark"));
    const Ref<Object> next = SpriteManager::SpawnPool("Spark");
    EXPECT_EQ(next->Name(), "Spark (1)");
    SimplePool::Despawn(used);
    EXPECT_TRUE(used) << "hidden, and gone with its scene";
    EXPECT_NE(SpriteManager::SpawnPool("Spark"), used);

    SimplePool::Despawn(next);
    World::Get().ClearScene();
    EXPECT_EQ(SpriteManager::SpawnPool("Spark")->Name(), "Spark (3)")
        << "a copy that went with its scene is skipped";

    const Ref<Object> stranger = &NewObject("stranger");
    SimplePool::Despawn(stranger);
    EXPECT_FALSE(stranger);
}

TEST_F(PoolsTest, WhatWaitedInVainSinceTheLastLookGoes)
{
    SpriteManager::CreatePool("Spark", SpriteManager::GetPrefabByName("Spark"), 4);
    SimplePool::ReleaseUnneeded();
    Object *a = SimplePool::Spawn("Spark"), *b = SimplePool::Spawn("Spark");
    SimplePool::Despawn(a);
    SimplePool::Despawn(b);
    SimplePool::ReleaseUnneeded();
    EXPECT_EQ(All(), "Spark (3) Spark (4) ");
    EXPECT_EQ(SimplePool::Spawn("Spark"), b);
}
