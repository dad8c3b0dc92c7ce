// How many members a plain struct has. With it a list of members that is written by hand can be held against the struct:
//
//     static_assert(kListed == MemberCount<PhotonPlayerData>(), "...");
#pragma once

#include <cstddef>

// Makes any value, on paper.
struct AnyMember
{
    template <class T>
    operator T() const;
};

template <class Record, class... Members>
constexpr std::size_t MemberCount()
{
    if constexpr (requires { Record{Members()..., AnyMember()}; })
        return MemberCount<Record, Members..., AnyMember>();
    else
        return sizeof...(Members);
}
