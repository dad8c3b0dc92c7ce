// The exact tests, compared with points strewn over the shapes, and the grid, compared with looking at
// everything.
#include "engine/core/Random.h"
#include "engine/physics/Grid.h"

#include <gtest/gtest.h>

#include <set>

namespace {
Shape AnyShape()
{
    const Vector2 center{Random::Range(-3.f, 3.f), Random::Range(-3.f, 3.f)};
    if (Random::Range(0, 2) == 0)
        return Shape::Circle(center, Random::Range(0.1f, 1.5f));
    return Shape::Box(center, {Random::Range(0.1f, 4.f), Random::Range(0.1f, 4.f)},
                      Random::Range(0.f, 360.f));
}

// How near a dense net of points on `shape` comes to `other`: negative inside.
float Gap(const Shape& shape, const Shape& other)
{
    float gap = INFINITY;
    constexpr int kSteps = 60;
    for (int i = 0; i <= kSteps; ++i) {
        for (int j = 0; j <= kSteps; ++j) {
            const Vector2 at{2.f * i / kSteps - 1.f, 2.f * j / kSteps - 1.f};
            Vector2 point;
            if (shape.IsCircle())
                point = shape.center + Vector2{std::cos(at.x * kPi), std::sin(at.x * kPi)} *
                                           (shape.radius * (at.y + 1.f) / 2.f);
            else
                point = shape.center + shape.axis * (at.x * shape.half.x) +
                        Vector2{-shape.axis.y, shape.axis.x} * (at.y * shape.half.y);
            const Vector2 away = point - other.center;
            if (other.IsCircle()) {
                gap = std::min(gap, away.Length() - other.radius);
            } else {
                const float x = std::abs(away.Dot(other.axis)) - other.half.x;
                const float y = std::abs(away.Dot({-other.axis.y, other.axis.x})) - other.half.y;
                gap = std::min(gap, std::max(x, y));
            }
        }
    }
    return gap;
}
} // namespace

TEST(ShapesTest, TouchIsWhatPointsSay)
{
    Random::Seed(7);
    int touching = 0;
    for (int i = 0; i < 2000; ++i) {
        const Shape a = AnyShape(), b = AnyShape();
        const float gap = Gap(a, b);
        if (std::abs(gap) < 0.1f)
            continue; // too near to tell by points
        ASSERT_EQ(a.Touches(b), gap < 0.f) << i;
        ASSERT_EQ(b.Touches(a), gap < 0.f) << i;
        touching += gap < 0.f;
        ASSERT_TRUE(gap > 0.f || a.GetBounds().Overlaps(b.GetBounds())) << i;
    }
    EXPECT_GT(touching, 300);
}

TEST(ShapesTest, ARayStopsAtTheEdge)
{
    Random::Seed(8);
    int hits = 0;
    for (int i = 0; i < 2000; ++i) {
        const Shape shape = AnyShape();
        const float angle = Random::Range(0.f, 2.f * kPi);
        const Vector2 from{Random::Range(-5.f, 5.f), 6.f}, way{std::cos(angle), std::sin(angle)};
        const auto distance = shape.MeetsRay(from, way);
        // Walked in small steps, the ray enters the shape there and not before.
        float walked = 0.f;
        while (walked < 20.f && !shape.TouchesCircle(from + way * walked, 0.f))
            walked += 0.01f;
        if (walked < 20.f) {
            ASSERT_TRUE(distance) << i;
            ASSERT_NEAR(*distance, walked, 0.011f) << i;
            ++hits;
        } else if (distance) {
            ASSERT_TRUE(shape.TouchesCircle(from + way * *distance, 0.001f)) << i; // a mere scratch
        }
    }
    EXPECT_GT(hits, 100);
}

TEST(GridTest, FindsWhatLookingAtEverythingFinds)
{
    Random::Seed(9);
    Grid grid;
    std::vector<Bounds> boxes;
    const auto anyBox = [] {
        const Vector2 min{Random::Range(-40.f, 40.f), Random::Range(650.f, 720.f)};
        const float size = Random::Range(0, 10) == 0 ? 80.f : 3.f; // some longer than the grid
        return Bounds{min, min + Vector2{Random::Range(0.f, size), Random::Range(0.f, size)}};
    };
    for (int round = 0; round < 2; ++round) {
        grid.Clear();
        boxes.clear();
        for (int i = 0; i < 300; ++i)
            grid.Add(boxes.emplace_back(anyBox()));
        grid.Build();
        for (int i = 0; i < 300; ++i) {
            const Bounds area = anyBox();
            std::multiset<int> found, expected;
            grid.ForEachIn(area, [&found](int box) { found.insert(box); });
            for (int box = 0; box < 300; ++box)
                if (boxes[box].Overlaps(area))
                    expected.insert(box);
            ASSERT_EQ(found, expected);
            const auto here = grid.At(area.min);
            for (int box = 0; box < 300; ++box) {
                if (boxes[box].Overlaps({area.min, area.min})) {
                    ASSERT_EQ(std::count(here.begin(), here.end(), box), 1);
                }
            }
        }
    }
}
