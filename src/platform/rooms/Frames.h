// How messages stand on a line that carries bytes: four bytes with the length, the lowest first, then the text.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string_view>

namespace Frames {

constexpr std::size_t kHeader = 4, kLongest = 64 * 1024;
constexpr int kProtocol = 2; // grows when game and server of before can't understand what they say

inline std::array<char, kHeader> HeaderOf(std::string_view text)
{
    std::array<char, kHeader> header{};
    for (std::size_t i = 0; i < kHeader; ++i)
        header[i] = static_cast<char>(text.size() >> (8 * i));
    return header;
}

// The first whole message, which is taken away from the bytes; none before all of it is there.
// One that is too long makes `isBroken` true: nothing more can be read on such a line.
inline std::optional<std::string_view> Take(std::string_view& bytes, bool& isBroken)
{
    if (bytes.size() < kHeader)
        return {};
    std::uint32_t length = 0;
    for (int i = 0; i < 4; ++i)
        length |= static_cast<std::uint32_t>(static_cast<unsigned char>(bytes[i])) << (8 * i);
    isBroken = length > kLongest;
    if (isBroken || bytes.size() < kHeader + length)
        return {};
    const std::string_view text = bytes.substr(kHeader, length);
    bytes.remove_prefix(kHeader + length);
    return text;
}

} // namespace Frames
