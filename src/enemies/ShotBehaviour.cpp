#include "enemies/ShotBehaviour.h"

#include <algorithm>

int ShotProgram::HighestGun() const
{
    int highest = -1;
    const auto look = [&highest](const ShotSteps& part) {
        for (const ShotStep& step : part.steps)
            for (int gun : step.guns)
                highest = std::max(highest, gun);
    };
    look(first);
    look(last);
    std::for_each(oneOf.begin(), oneOf.end(), look);
    return highest;
}
