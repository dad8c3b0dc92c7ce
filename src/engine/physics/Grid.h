// Finds quickly what is near: a uniform grid over boxes. It has no borders: cells repeat every 32 units, so a
// match may scroll as far as it likes, and things of far away cost a test at worst. Fill it anew each frame:
//
//     grid.Clear();
//     for (const auto& target : targets)
//         grid.Add(target.bounds.Grown(largestBulletRadius)); // numbered 0, 1, 2...
//     grid.Build();
//     for (int target : grid.At(bullet.position))
//         if (targets[target].shape.TouchesCircle(bullet.position, bullet.radius))
//             ...
#pragma once

#include "engine/physics/Shape.h"

#include <cstdint>
#include <span>
#include <vector>

class Grid
{
public:
    void Clear();
    void Add(const Bounds& box);
    // After the last Add.
    void Build();

    // The numbers of the boxes that may hold this point, in no special order.
    std::span<const int> At(Vector2 point) const
    {
        const int cell = CellOf(CellAt(point.x), CellAt(point.y));
        return {m_Entries.data() + m_Starts[cell], m_Entries.data() + m_Starts[cell + 1]};
    }
    // Calls `visit` once for each box that overlaps this one, in no special order.
    template <class Visit>
    void ForEachIn(const Bounds& area, Visit visit) const
    {
        const Range x = Cells(area.min.x, area.max.x), y = Cells(area.min.y, area.max.y);
        for (int row = y.first; row <= y.last; ++row) {
            for (int column = x.first; column <= x.last; ++column) {
                const int cell = CellOf(column, row);
                for (int i = m_Starts[cell]; i < m_Starts[cell + 1]; ++i) {
                    // A pair that shares several cells counts in the first of them.
                    const Bounds& box = m_Boxes[m_Entries[i]];
                    if (box.Overlaps(area) && CellOf(CellAt(std::max(box.min.x, area.min.x)),
                                                     CellAt(std::max(box.min.y, area.min.y))) == cell)
                        visit(m_Entries[i]);
                }
            }
        }
    }

private:
    static constexpr int kSide = 32; // cells of 1 unit, a power of two
    struct Range
    {
        int first, last;
    };
    static int CellAt(float at) { return static_cast<int>(std::floor(std::clamp(at, -1e9f, 1e9f))); }
    static int CellOf(int column, int row) { return (row & (kSide - 1)) * kSide + (column & (kSide - 1)); }
    // What is longer than the grid fills each of its cells once.
    static Range Cells(float from, float to)
    {
        const int first = CellAt(from);
        return {first, std::min(CellAt(to), first + kSide - 1)};
    }

    std::vector<Bounds> m_Boxes;
    std::vector<int> m_Entries;                                         // box numbers, cell after cell
    std::vector<int> m_Starts = std::vector<int>(kSide * kSide + 1, 0); // of each cell in m_Entries
};
