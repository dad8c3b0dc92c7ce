#include "engine/physics/Grid.h"

void Grid::Clear()
{
    m_Boxes.clear();
}

void Grid::Add(const Bounds& box)
{
    m_Boxes.push_back(box);
}

void Grid::Build()
{
    const auto forEachCell = [this](auto visit) {
        for (std::size_t i = 0; i < m_Boxes.size(); ++i) {
            const Range x = Cells(m_Boxes[i].min.x, m_Boxes[i].max.x),
                        y = Cells(m_Boxes[i].min.y, m_Boxes[i].max.y);
            for (int row = y.first; row <= y.last; ++row)
                for (int column = x.first; column <= x.last; ++column)
                    visit(CellOf(column, row), static_cast<int>(i));
        }
    };
    // Count, add up, fill from the back: each start comes to stand at the first entry of its cell.
    std::fill(m_Starts.begin(), m_Starts.end(), 0);
    forEachCell([this](int cell, int) { ++m_Starts[cell]; });
    int sum = 0;
    for (int& start : m_Starts)
        start = sum += start;
    m_Entries.resize(sum);
    forEachCell([this](int cell, int box) { m_Entries[--m_Starts[cell]] = box; });
}
