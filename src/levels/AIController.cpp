#include "levels/AIController.h"

#include "combat/Battle.h"
#include "combat/Character.h"

REGISTER_COMPONENT(AIController);
REGISTER_COMPONENT(DummyTarget);

void AIController::OnCreate()
{
    m_Instance = this;
    IsOn = true;
}

Object* AIController::FindingPlayer() const
{
    const IngameObject* ship = Battle::Get().Player();
    return ship ? &ship->GetObject() : nullptr;
}

Vector3 AIController::GetPlayerPosition() const
{
    return Battle::Get().PlayerPosition();
}

Vector3 AIController::PredictPlayerPosition(Character& aiming) const
{
    auto* ship = dynamic_cast<Character*>(Battle::Get().Player());
    if (!ship || ship->IsDead())
        return {};
    const Vector3 from = aiming.Position(), way = from - GetObject().Position(),
                  flight = ship->GetDirection();
    if (way.Dot(flight) < -0.95f)
        return ship->moveToTarget(ship->Position());
    const Vector3 speed = flight * ship->GetSpeed();
    const float time = way.Length() / std::max(aiming.GetSpeed() + speed.Length(), 0.0001f);
    const Vector3 lead = speed.Normalized() * time;
    return {from.x + lead.x, from.y + lead.y, 2.f * from.z};
}

void DummyTarget::OnCreate()
{
    IngameObject::OnCreate();
    RegisterInScene();
}
