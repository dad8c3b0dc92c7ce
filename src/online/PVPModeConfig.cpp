#include "online/PVPModeConfig.h"

#include "engine/core/Text.h"

PVPModeConfig::PVPModeConfig(std::string_view text)
{
    while (!text.empty()) {
        const std::size_t comma = std::min(text.find(','), text.size());
        std::string_view word = text.substr(0, comma);
        word.remove_prefix(std::min(word.find_first_not_of(' '), word.size()));
        int number = 0;
        ParseInt(word, number);
        ranges.push_back(number);
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    if (ranges.size() < 2)
        return;
    constexpr int kSwitchedOff = 2;
    isActive = ranges[0] != kSwitchedOff && ranges[1] > 0;
    bettingMode = ranges[0] == 1 ? BettingMode::GOLD : BettingMode::DIAMOND;
    bettingAmount = ranges[1];
}
