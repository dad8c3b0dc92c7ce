// Behemoth, who never lets his mortars fire while his beams burn: nobody could read both.
#include "bosses/OpenWeaponBoss.h"

class Behemoth : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Beams", m_Beams)("WaitForBeams", m_WaitForBeams);
    }

protected:
    bool IsGoodToAttack(const WeaponGroup& group) const override
    {
        const auto isOneOfThem = [this](const Ref<BossWeapon>& weapon) {
            return std::ranges::find(m_WaitForBeams, weapon) != m_WaitForBeams.end();
        };
        return std::ranges::none_of(group.weapons, isOneOfThem) ||
               std::ranges::all_of(m_Beams, [](const Ref<BossWeapon>& beam) {
                   return !beam || beam->IsDestroyed() || beam->IsFinishedShoot;
               });
    }

private:
    std::vector<Ref<BossWeapon>> m_Beams, m_WaitForBeams;
};
REGISTER_COMPONENT(Behemoth);
