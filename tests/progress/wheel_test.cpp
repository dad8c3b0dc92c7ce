// The lucky wheel keeps its promise: it stops where chance said, wherever it stood before.
#include "progress/SpinWheel.h"

#include <gtest/gtest.h>

TEST(SpinWheel, StopsOnTheDrawnSlot)
{
    SpinWheel wheel;
    for (int turn = 0; turn < 2000; ++turn) {
        const int slot = turn * 7 % SpinWheel::kSlots;
        wheel.Start(slot);
        int steps = 0;
        while (wheel.Step())
            ++steps;
        ASSERT_EQ(wheel.Slot(), slot) << "turn " << turn;
        EXPECT_GT(steps, 6 * 60);
        EXPECT_LT(steps, 12 * 60);
    }
}
