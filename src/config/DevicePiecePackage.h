// Today's offer of pieces of one ship or core.
#pragma once

#include "config/GameTypes.h"

#include <optional>
#include <string>
#include <string_view>

struct DevicePiecePackage
{
    int id = 0; // of the part
    PartType partType = PartType::MAIN;
    CURRENCY_UNIT currency = CURRENCY_UNIT::GOLD;
    int amount = 0; // pieces
    int price = 0;  // for all of them
    bool isBought = false;

    // {"id":3,"partType":0,"currency":1,"amount":5,"price":40,"isBought":false}
    std::string ToJsonString() const;
    // None when the text is no offer.
    static std::optional<DevicePiecePackage> FromJsonString(std::string_view json);
};
