#include "combat/IngameObject.h"

#include "combat/IngameEntityManager.h"
#include "engine/physics/Collider.h"

void IngameObject::RegisterInScene()
{
    IngameEntityManager::Instance().GiveID(*this);
}

void IngameObject::UnregisterInScene()
{
    IngameEntityManager::Instance().UnregisterEntity(*this);
}

IngameObject* IngameObject::Behind(const Collider& collider)
{
    return collider.GetObject().GetInParents<IngameObject>();
}

ITakenDamage* ITakenDamage::Behind(const Collider& collider)
{
    return collider.GetObject().GetInParents<ITakenDamage>();
}

void IngameObject::Describe(Fields& fields)
{
    fields("IngameType", m_IngameType)("IsHideOnRadar", IsHideOnRadar);
}
