// Offers come in a rhythm: starter packs for a new player, then sales, a day for the starter packs that are left, sales, and
// so on.
#pragma once

enum class SalePhase // as the preferences have it
{
    NeverStarted,
    FirstWait, // no sales yet
    Sales,
    Rest,
    MoreSales
};

constexpr int DaysOf(SalePhase phase)
{
    return phase == SalePhase::FirstWait ? 3 : phase == SalePhase::Rest ? 1 : 5;
}
