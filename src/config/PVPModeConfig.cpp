#include "config/PVPModeConfig.h"

#include "engine/core/Text.h"

int PVPModeConfig::NumberIn(std::string_view part)
{
    part.remove_prefix(std::min(part.find_first_not_of(' '), part.size()));
    part = part.substr(0, part.find_last_not_of(' ') + 1);
    int number = 0;
    ParseInt(part, number);
    return number;
}

PVPModeConfig::PVPModeConfig(std::string_view text)
{
    while (!text.empty()) {
        const std::size_t comma = std::min(text.find(','), text.size());
        ranges.emplace_back(text.substr(0, comma));
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    if (ranges.size() < 2)
        return;
    constexpr int kSwitchedOff = 2;
    const int mode = NumberIn(ranges[0]);
    bettingAmount = NumberIn(ranges[1]);
    isActive = mode != kSwitchedOff && bettingAmount > 0;
    if (mode != kSwitchedOff)
        bettingMode = static_cast<BettingMode>(mode);
}
