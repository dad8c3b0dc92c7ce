// A mini boss that sleeps while it comes in: nothing can hurt it until its eye has opened, and then it fires from ten guns.
#include "bosses/BossWeapon.h"
#include "bosses/PathMiniBoss.h"

#include "combat/CharacterStates.h"

class Monolith : public PathMiniBoss
{
protected:
    void Arrive() override
    {
        if (m_IsWaking)
            return;
        m_IsWaking = true;
        GetFSM().ChangeState<CharacterMovePathState>();
        auto* eye = dynamic_cast<BossWeapon*>(m_MainParts.front().Get());
        eye->_OpenWeaponDone.Clear();
        eye->_OpenWeaponDone.Add(this, [this] { PathMiniBoss::Arrive(); });
        eye->Open();
    }
    void ResetFight() override
    {
        PathMiniBoss::ResetFight();
        m_IsWaking = false;
    }

private:
    bool m_IsWaking = false;
};
REGISTER_COMPONENT(Monolith);
