// Finding rows.
#pragma once

#include <algorithm>
#include <ranges>
#include <unordered_map>

// The first row of a list whose `member` is this, or none.
template <class Rows, class Value, class Member>
auto FindRow(Rows& rows, const Value& value, Member member) -> decltype(&*std::ranges::begin(rows))
{
    const auto found = std::ranges::find(rows, value, member);
    return found == std::ranges::end(rows) ? nullptr : &*found;
}

template <class T>
const T* FindRow(const std::unordered_map<int, T>& rows, int key)
{
    const auto found = rows.find(key);
    return found == rows.end() ? nullptr : &found->second;
}
