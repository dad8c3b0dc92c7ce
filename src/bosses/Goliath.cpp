// Goliath. In his last chapter the fists strike first; when both are done, a red line shows where the heavy shells will go.
#include "bosses/PhaseBoss.h"

#include "combat/MainPart.h"

class Boss1 : public PhaseBoss
{
protected:
    void OnPhaseBegun() override
    {
        if (m_EnragePoint == 2)
            StartRoutine(Strike());
    }

private:
    Routine Strike()
    {
        constexpr int kBeam = 3;
        for (;;) {
            co_await Do("fire 4+5, wait shot 4+5");
            if (Gun(kBeam)->IsDestroyed())
                co_await Do("wait gun 3");
            else
                co_await Do("pre 3, wait gun 4, fire 3, wait 3");
        }
    }
};
REGISTER_COMPONENT(Boss1);
