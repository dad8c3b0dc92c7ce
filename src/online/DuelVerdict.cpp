#include "online/DuelVerdict.h"

#include <algorithm>

namespace {
// Of those who fulfil the condition, the one who is ahead of all others of them; none when two are equal.
template <class Condition>
const DuelPlayer* Leader(const std::vector<DuelPlayer>& players, const Condition& condition)
{
    const DuelPlayer* leader = nullptr;
    bool isAlone = false;
    for (const DuelPlayer& player : players) {
        if (!condition(player) || (leader && player.points < leader->points))
            continue;
        isAlone = !leader || player.points > leader->points;
        leader = &player;
    }
    return isAlone ? leader : nullptr;
}

DuelVerdict Over(const DuelPlayer* winner)
{
    return {true, winner ? winner->number : 0};
}
} // namespace

DuelVerdict DuelVerdict::Judge(const std::vector<DuelPlayer>& players, bool isTimeUp)
{
    const auto flies = [](const DuelPlayer& player) { return player.isFlying; };
    const auto waits = [](const DuelPlayer& player) { return player.isWaiting && !player.isFlying; };
    const auto flying = std::ranges::count_if(players, flies);
    if (std::ranges::none_of(players, waits))
        return flying > 1 ? DuelVerdict{} : Over(Leader(players, flies));
    if (flying == 0)
        return Over(Leader(players, waits));
    int toBeat = 0;
    for (const DuelPlayer& player : players)
        if (waits(player))
            toBeat = std::max(toBeat, player.points);
    const auto hasOvertaken = [&](const DuelPlayer& player) {
        return player.isFlying && player.points > toBeat;
    };
    if (const DuelPlayer* winner = Leader(players, hasOvertaken))
        return Over(winner);
    return isTimeUp ? Over(Leader(players, [](const DuelPlayer&) { return true; })) : DuelVerdict{};
}
