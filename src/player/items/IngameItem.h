// What falls in a match and is picked up. An item flies to a point near where it appeared, then drifts down the screen; the
// magnet pulls it to the ship, and at the border it is gone. It comes from a pool named after its class.
//
// Dropping one: take it from the pool, place it, RegisterInScene, its own Setup, StartCharge, ItemManager::AddActiveItem.
#pragma once

#include "combat/Callback.h"
#include "combat/IngameObject.h"

class Collider;
class Fighter;
class ParticleSystem;
class SpriteRenderer;

class IngameItem : public IngameObject
{
public:
    ItemType GetItemType() const { return m_ItemType; }
    int GetAmount() const { return m_Amount; }

    void Init() override;
    void Reset() override;
    virtual void UpdateImage() {}
    virtual void OnRunning();
    virtual void StartCharge(Vector3 chargeDirection); // zero: anywhere near
    virtual void OnHovering();
    virtual void Destroy(); // back to the pool
    void Vanish();          // the same, before the player's eyes; nobody catches it any more

    void Absorb(Object* target); // flies to it
    void UnAbsorb();
    // The nearest place at which the borders left and right don't take an item.
    static Vector3 ClearOfSides(Vector3 place);
    // This frame's step.
    Vector3 moveToTarget(Vector3 target);
    Vector3 moveToTarget(Vector3 target, float speed) const;

    void OnEnable() override;
    void OnFrame() override { OnRunning(); }
    void OnContactEnter(Collider& other) override;
    void Describe(Fields& fields) override; // "SpriteRenderer", "Collider"

    ItemType m_ItemType = ItemType::MISC;
    int m_Amount = 1;
    Ref<SpriteRenderer> m_SpriteRenderer;
    Ref<Collider> m_Collider;
    Vector3 m_HoveringPosition, m_Direction, m_ChargeDirection;
    float m_Speed = 1.f, m_MaxSpeed = 1.f, m_Acceleration = 10.f;
    float m_HoverOffset = 2.f;
    Callback<> m_OnHoverDone;
    Ref<Object> m_AbsorbTarget;
    bool IsAbsorbing = false;

protected:
    // Down the screen while nothing pulls it and no pause holds it; `reach` is the longest step.
    void Fall(float speed, float reach = 1.f);

private:
    Routine WakeCollider();
    void FindNewHoveringPosition();
};

// On a child of the ship: collects what touches it.
class ItemBody : public Component
{
public:
    void OnContactEnter(Collider& other) override;
    void Describe(Fields& fields) override; // "Fighter"

    Ref<Fighter> m_Fighter;
};
