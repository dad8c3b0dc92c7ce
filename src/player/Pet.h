// A small companion that flies with the player's ship. None is in the game.
#pragma once

#include "combat/CharacterStates.h"

class Pet : public Character
{
public:
    void Init() override;
    void OnStartHover() override; // below the middle of the view

    // --- What its states call.

    virtual void OnStartThinking() {}
    virtual void OnThinking() {}
    virtual void OnExitThinking() {}
    virtual void OnStartLooting() {}
    virtual void OnLooting() {}
    virtual void OnExitLooting() {}
    virtual void OnStartAttacking() {}
    virtual void OnAttacking() {}
    virtual void OnExitAttacking() {}
    virtual void OnStartPetChasing();
    virtual void OnPetChasing();
    virtual void OnExitPetChasing() {}
    virtual void OnPetStartFollowing() { OnStartPetChasing(); }
    virtual void OnPetFollowingCamera() { OnPetChasing(); }
    virtual void OnExitPetFollowing() {}

    Vector3 m_PetChasingTarget; // where it heads for
};

// Keeps left of the ship.
class Pet1 : public Pet
{
public:
    void Battlecry() override;
};
class Pet6 : public Pet
{
};

struct PetThinkingState : CharacterState<&Pet::OnStartThinking, &Pet::OnThinking, &Pet::OnExitThinking>
{
};
struct PetLootingState : CharacterState<&Pet::OnStartLooting, &Pet::OnLooting, &Pet::OnExitLooting>
{
};
struct PetAttackingState : CharacterState<&Pet::OnStartAttacking, &Pet::OnAttacking, &Pet::OnExitAttacking>
{
};
struct PetChasingState : CharacterState<&Pet::OnStartPetChasing, &Pet::OnPetChasing, &Pet::OnExitPetChasing>
{
};
