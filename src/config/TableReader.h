// Tables are files in assets/Data/: a list of rows, each an object whose members are the columns. A cell may
// stand in quotes or not. A row with a slip is left out as a whole and told on the log; the others load.
#pragma once

#include "engine/data/DataNode.h"

#include <algorithm>
#include <functional>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

// The content checker hears more than the log: also of rows that are there twice, and of columns that nobody reads, whose
// names may be misspelt.
namespace TableSlips {
inline std::function<void(const std::string& what)> Hear;
}

class TableRow
{
public:
    // What makes a row unusable; it never leaves ReadTable.
    struct Fault : std::runtime_error
    {
        using std::runtime_error::runtime_error;
    };

    using Columns = std::set<std::string, std::less<>>;
    // `asked` gets the name of every column that is asked for.
    TableRow(const DataNode& node, int index, Columns& asked) : m_Node(node), m_Index(index), m_Asked(asked)
    {
    }
    int Index() const { return m_Index; }
    std::string ToJson() const { return m_Node.ToJson(); }

    // Without a fallback the column must be there. An empty cell is no absent one: it is a slip in a number
    // column.
    int Int(std::string_view column) const;
    int Int(std::string_view column, int fallback) const;
    float Float(std::string_view column, float fallback) const;
    bool Bool(std::string_view column, bool fallback) const;
    std::string Text(std::string_view column, std::string_view fallback = {}) const;

    // "Level_1" to "Level_5" for the prefix "Level_" and five; 0 for each that is absent.
    std::vector<int> Ints(std::string_view prefix, int count) const;
    std::vector<int> Ints(std::string_view prefix) const; // up to the last that is there
    std::vector<float> Floats(std::string_view prefix, int count) const;
    // "101,102": what is no number is left out and handed to `slip`.
    std::vector<int> IntList(std::string_view column,
                             const std::function<void(const std::string& what)>& slip = {}) const;

    // For tables whose rows are found by a key.
    template <class T>
    void AddTo(std::unordered_map<int, T>& map, int key, T value) const
    {
        if (!map.emplace(key, std::move(value)).second)
            throw Fault(Twice(key));
    }
    template <class T>
    void AddTo(std::vector<T>& rows, std::type_identity_t<T> value) const
    {
        if (TableSlips::Hear && std::ranges::count(rows, value.id, &T::id) > 0)
            TableSlips::Hear(Twice(value.id));
        rows.push_back(std::move(value)); // the first one is found
    }

private:
    const DataNode* Find(std::string_view column) const;
    const DataNode& Get(std::string_view column) const;
    std::string Twice(int key) const;

    const DataNode& m_Node;
    int m_Index; // from 0
    Columns& m_Asked;
};

// What the log says about a row that was left out.
using FaultLine = std::function<std::string(const TableRow&, const std::string& what)>;
std::string PlainFaultLine(const TableRow&, const std::string& what);
std::string NumberedFaultLine(const TableRow& row, const std::string& what);

void ReadTable(const std::string& name, const std::function<void(const TableRow&)>& read,
               const FaultLine& line = PlainFaultLine);
