#include "bosses/BossBurst.h"

#include "combat/Battle.h"
#include "engine/data/Fields.h"

REGISTER_COMPONENT(BossBurst);

void BossBurst::Setup(float /*lifeTime*/)
{
    Effect::Setup(m_Seconds);
    Battle::Get().ShakeCamera(m_Shake);
}

void BossBurst::Describe(Fields& fields)
{
    fields("Seconds", m_Seconds)("Shake", m_Shake);
}
