#include "player/Pet.h"

#include "combat/Battle.h"
#include "engine/core/Random.h"

REGISTER_COMPONENT(Pet);
REGISTER_COMPONENT(Pet1);
REGISTER_COMPONENT(Pet6);

void Pet::Init()
{
    Character::Init();
    SetEnemyType(IngameType::ENEMY);
}

void Pet::OnStartHover()
{
    m_HoverMinOffsetCameraY = -8.f;
    m_HoverMaxOffsetCameraY = 0.f;
    Character::OnStartHover();
}

void Pet::OnStartPetChasing()
{
    const float x = Random::Range(-5.f, 5.f);
    m_PetChasingTarget = {x, Battle::Get().CameraPosition().y + Random::Range(-1.f, 1.f)};
}

void Pet::OnPetChasing()
{
    GetObject().SetPosition(Position() + moveToTarget(m_PetChasingTarget));
}

void Pet1::Battlecry()
{
    Pet::Battlecry();
    if (IngameObject* ship = Battle::Get().Player())
        FollowTarget(&ship->GetObject(), {-3.f, 0.f});
}
