// Chances by weight: with "gold" at 3 and "gem" at 1, three of four picks are gold. A pick from an empty
// table gives T's own nothing: 0, false, an enumeration's first value, a missing object.
#pragma once

#include "engine/core/Random.h"

#include <vector>

template <class T>
struct ChanceValue
{
    T id;
    int chance;
};

template <class T>
class ChanceTable
{
public:
    // A weight below 1 never enters the table. An item may stand in it several times.
    void AddItem(T item, int weight)
    {
        if (weight < 1)
            return;
        m_Table.push_back({std::move(item), weight});
        m_Total += weight;
    }
    void ClearTable()
    {
        m_Table.clear();
        m_Total = 0;
    }

    T GetRandomItem() const { return GetItem(Random::Range(0, m_Total)); }
    // The item that a number from 0 up to the total of all weights falls on.
    T GetItem(int number) const
    {
        for (const ChanceValue<T>& entry : m_Table) {
            if (number < entry.chance)
                return entry.id;
            number -= entry.chance;
        }
        return T{};
    }

    int Total() const { return m_Total; }
    const std::vector<ChanceValue<T>>& Entries() const { return m_Table; }

private:
    std::vector<ChanceValue<T>> m_Table;
    int m_Total = 0;
};
