// Goliath. One round of shots goes through all his chapters: it doesn't begin anew when he gets angry, and stands still while he
// transforms. Then the fists strike first; when both are done, a red line shows where the heavy shells will go.
#include "bosses/PhaseBoss.h"

#include "combat/CharacterStates.h"
#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

class Boss1 : public PhaseBoss
{
protected:
    void OnPhaseBegun() override
    {
        if (m_EnragePoint == 0)
            StartRoutine(Strike());
    }

private:
    Routine Strike()
    {
        constexpr int kBrow = 0, kJab = 1, kBeam = 3;
        co_await Rest(2.f);
        while (!HasTransformed()) {
            co_await Do("fire 1, wait shot 1, fire 2, wait shot 2");
            co_await Rest(Reload(kJab));
            if (HasTransformed())
                break;
            co_await Do("fire 0");
            co_await Rest(Reload(kBrow));
        }
        for (;;) {
            co_await Do("fire 4+5, wait shot 4+5");
            if (Gun(kBeam)->IsDestroyed())
                co_await Do("wait gun 3");
            else
                co_await Do("pre 3, wait gun 4, fire 3, wait 3");
        }
    }
    Routine Rest(float seconds)
    {
        while (seconds > 0.f) {
            co_await NextFrame();
            if (!GetFSM().IsInState<CharacterWaitState>()) // he transforms
                seconds -= GameTime::Delta();
        }
    }
    bool HasTransformed() const { return m_EnragePoint == 2; }
    // Half as long once he is angry.
    float Reload(int gun) const { return Gun(gun)->GetAttackSpeed() / (m_EnragePoint == 0 ? 1.f : 2.f); }
};
REGISTER_COMPONENT(Boss1);
