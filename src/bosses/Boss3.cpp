// Argus.
#include "bosses/PhaseBoss.h"
#include "combat/MainPart.h"

namespace {
// Without the great eye, the gun that is fired first, the crescents hurry.
class Boss3 : public PhaseBoss
{
public:
    float SecondsOf(const ShotStep& wait) override
    {
        const float seconds = PhaseBoss::SecondsOf(wait);
        const MainPart* eye = Gun(0);
        return wait.reloadOf > 0 && eye && eye->IsDestroyed() ? seconds / 2.f : seconds;
    }
};
REGISTER_COMPONENT(Boss3);
} // namespace
