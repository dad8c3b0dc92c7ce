// The cards by their ID in CardInfo.json: what each does for a flight.
#pragma once

namespace CardId {
enum : int
{
    MAGNET = 1,
    BETTER_PARTS,
    MORE_GOLD,
    SUPER_TIME,
    MAIN_DAMAGE,
    WING_DAMAGE,
    HIT_POINTS
};
} // namespace CardId
