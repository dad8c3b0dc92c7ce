// Who wins a duel, judged from what its players publish: match points, who still flies, and who has fallen in the lead and
// waits for the others.
//
// He wins when all others have fallen, and when half a minute is over. Whoever overtakes him wins at once. If nobody waits, the
// last one who flies wins. Nobody wins with as many points as another.
#pragma once

#include <vector>

struct DuelPlayer
{
    int number = 0, points = 0;
    bool isFlying = false, isWaiting = false;
};

struct DuelVerdict
{
    bool isOver = false;
    int winner = 0; // his number; 0: nobody

    static DuelVerdict Judge(const std::vector<DuelPlayer>& players, bool isTimeUp);
};
