// Play without a plan.
#include "Drive.h"
#include "GameLog.h"
#include "Monkey.h"
#include "engine/core/Random.h"

#include <climits>
#include <cstdio>

namespace {
const AddStep s_Monkey("monkey SECONDS",
                       "taps, drags, goes back, leaves and returns at random; `seed` before it chooses how",
                       [](Drive& drive, const Arguments& given) {
                           drive.Game();
                           // The seed is drawn from Random, which is how a `seed` step before this
                           // one settles every choice.
                           Monkey monkey(drive, static_cast<unsigned>(Random::Range(0, INT_MAX)));
                           try {
                               monkey.Play(ToNumber(given[0]));
                           } catch (const StepFailed& failure) {
                               // The monkey and its memory end with this step, so the last deeds
                               // have to go into the message now.
                               throw StepFailed{failure.why + "\n    " + monkey.Tell()};
                           }
                           // Reached only if nothing failed.
                           std::printf("monkey: %s\n", monkey.GetReferee().Tell().c_str());
                       });
} // namespace
