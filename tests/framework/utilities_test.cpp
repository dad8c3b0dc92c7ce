// Chance tables, directions, texts, splines, the one of its kind, unique numbers.
#include "engine/draw/Camera.h"
#include "framework/BezierSpline.h"
#include "framework/ChanceTable.h"
#include "framework/Singleton.h"
#include "framework/Snowflake.h"
#include "framework/Utilss.h"

#include <gtest/gtest.h>

#include <map>
#include <numeric>

TEST(ChanceTableTest, PicksByWeight)
{
    ChanceTable<char> table;
    EXPECT_EQ(table.GetRandomItem(), '\0');
    for (const auto& [item, weight] :
         std::vector<std::pair<char, int>>{{'W', 10}, {'-', 0}, {'X', 25}, {'-', -5}, {'Y', 50}, {'Z', 15}})
        table.AddItem(item, weight);
    const std::map<int, char> picks{{0, 'W'},  {9, 'W'},  {10, 'X'}, {34, 'X'},  {35, 'Y'},
                                    {84, 'Y'}, {85, 'Z'}, {99, 'Z'}, {100, '\0'}};
    for (const auto& [number, item] : picks)
        EXPECT_EQ(table.GetItem(number), item) << number;

    Random::Seed(1);
    std::map<char, int> counts;
    for (int i = 0; i < 10000; ++i)
        ++counts[table.GetRandomItem()];
    EXPECT_EQ(counts.size(), 4u);
    EXPECT_NEAR(counts['Y'], 5000, 200);
    table.ClearTable();
    table.AddItem('A', 1);
    EXPECT_EQ(table.GetRandomItem(), 'A');
}

TEST(UtilssTest, AnglesRunClockwise)
{
    const Vector2 up{0.f, 1.f}, right{1.f, 0.f};
    EXPECT_FLOAT_EQ(Utilss::AngleBetweenVectors(up, right), 90.f);
    EXPECT_FLOAT_EQ(Utilss::AngleBetweenVectors(right, up), 270.f);
    EXPECT_FLOAT_EQ(Utilss::AngleBetweenVectors(up, -up), 180.f);
    EXPECT_EQ(Utilss::AngleBetweenVectors(up, up), 0.f);
    EXPECT_EQ(Utilss::AngleBetweenVectors(up, {-1e-9f, 1.f}), 0.f);
    for (float angle = 0.f; angle < 360.f; angle += 7.f)
        EXPECT_NEAR(Utilss::AngleBetweenVectors(up, Utilss::RotateVector(up, angle).XY()), angle, 1e-3f);
    EXPECT_TRUE(Utilss::IsLeft({}, up, {-1.f, 0.f}));
    EXPECT_FALSE(Utilss::IsLeft({}, up, {0.f, 2.f}));
}

TEST(UtilssTest, PlacesAreBroughtIntoTheCamerasReach)
{
    Object& eye = NewObject("eye");
    eye.SetPosition({1.f, 100.f, -10.f});
    eye.Add<Camera>();
    EXPECT_EQ(Utilss::ClampCamera({9.f, 120.f, 3.f}), Vector3(6.f, 109.f, 3.f));
    EXPECT_EQ(Utilss::ClampCamera({-9.f, 5.f, 3.f}), Vector3(-4.f, 5.f, 3.f));
}

TEST(UtilssTest, TextsAndNumbers)
{
    EXPECT_EQ(Utilss::GetTextCoolDown(3725.), "01H:02M:05S");
    EXPECT_EQ(Utilss::GetTextCoolDown(59.9), "00H:00M:59S");
    EXPECT_EQ(Utilss::GetTextCoolDown(86400.), "1D:00H:00M:00S");
    EXPECT_EQ(Utilss::GetTextCoolDown2(3725.), "01:02:05");
    EXPECT_EQ(Utilss::GetTextCoolDown2(90061.), "1:01:01:01");
    for (const auto& [number, zeros] :
         std::map<int, int>{{-20, 0}, {9, 0}, {10, 1}, {99, 1}, {100, 2}, {12345, 4}})
        EXPECT_EQ(Utilss::GetTotalZero(number), zeros) << number;

    EXPECT_EQ(Utilss::AutoWrapString("abc", 3), "abc");
    EXPECT_EQ(Utilss::AutoWrapString("abcdefg", 3), "abc\ndef\ng");
    EXPECT_EQ(Utilss::AutoWrapString("消灭敌人！！然后回家", 4), "消灭敌人！！\n然后回家");
    EXPECT_EQ(Utilss::AutoWrapString("击毁100架敌机", 4), "击毁100\n架敌机");
    EXPECT_EQ(Utilss::AutoWrapString("abc", 0), "abc");

    std::vector<int> list(20);
    std::iota(list.begin(), list.end(), 0);
    std::vector<int> shuffled = list;
    Random::Seed(3);
    Utilss::Shuffle(shuffled);
    EXPECT_NE(shuffled, list);
    std::sort(shuffled.begin(), shuffled.end());
    EXPECT_EQ(shuffled, list);
}

TEST(BezierSplineTest, ShipsFlyItEvenly)
{
    Object& object = NewObject("way");
    object.SetPosition({10.f, 0.f});
    auto& spline = object.Add<BezierSpline>();
    // A short straight piece and one three times as long, around a corner.
    spline.SetPoints({{0, 0}, {0, 1}, {0, 2}, {0, 3}, {3, 3}, {6, 3}, {9, 3}});
    EXPECT_NEAR(spline.Length(), 12.f, 1e-3f);
    EXPECT_EQ(spline.GetPointRuntime(0.f), Vector3(10.f, 0.f));
    EXPECT_LT((spline.GetPointRuntime(0.25f) - Vector3(10.f, 3.f)).Length(), 1e-3f);
    EXPECT_LT((spline.GetPointRuntime(0.625f) - Vector3(14.5f, 3.f)).Length(), 1e-3f);
    EXPECT_EQ(spline.GetPointRuntime(1.f), Vector3(19.f, 3.f));
    EXPECT_EQ(spline.GetPointRuntime(1.5f), Vector3(19.f, 3.f));
    spline.SetLength(24.f);
    EXPECT_EQ(spline.Length(), 24.f);
}

namespace {
struct Flags : Singleton<Flags>
{
};
} // namespace

TEST(SingletonTest, IsFoundOrMade)
{
    auto& placed = NewObject("placed").Add<Flags>();
    EXPECT_EQ(&Flags::Instance(), &placed);
    World::Get().ClearScene();
    const Ref<Flags> made = &Flags::Instance();
    EXPECT_EQ(made->GetObject().Name(), "[Singleton]");
    World::Get().ClearScene();
    EXPECT_EQ(&Flags::Instance(), made) << "it survives scene changes";
}

TEST(SnowflakeTest, NumbersAreUniqueAndRise)
{
    std::int64_t now = 687888001020 + 5;
    int asked = 0;
    Snowflake numbers([&] { return ++asked % 5000 == 0 ? ++now : now; });
    numbers.Snowflakes(3, 2);
    std::int64_t last = numbers.NextId();
    EXPECT_EQ(last, 5ll << 22 | 2 << 17 | 3 << 12);
    for (int i = 0; i < 10000; ++i) {
        const std::int64_t next = numbers.NextId();
        ASSERT_GT(next, last);
        last = next;
    }
    EXPECT_THROW(numbers.Snowflakes(32, 0), std::invalid_argument);
    now -= 100;
    EXPECT_THROW(numbers.NextId(), std::runtime_error);
}
