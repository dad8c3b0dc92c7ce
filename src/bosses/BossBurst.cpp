#include "bosses/BossBurst.h"

#include "combat/Battle.h"

REGISTER_COMPONENT(BossBurst);

void BossBurst::Setup(float /*lifeTime*/)
{
    constexpr float kSeconds = 3.f, kShake = 0.3f; // units of the world
    Effect::Setup(kSeconds);
    Battle::Get().ShakeCamera(kShake);
}
