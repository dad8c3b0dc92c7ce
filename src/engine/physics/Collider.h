// The touchable parts of an object. A collider is a circle or a box that moves, turns, grows and mirrors with
// its object, and that others feel but never bump into. Who it is, its object's tag and layer tell.
//
//     void Mine::OnContactEnter(Collider& other)
//     {
//         if (other.HasTag("Player"))
//             Explode();
//     }
//
// The rules of contacts:
// - They reach the components at work on the collider's own object, on both sides. With a CompoundBody
//   above, its object hears them too.
// - Enter comes once, when two colliders begin to touch or when one comes to work inside the other; exit
//   once, when they part. Both are looked for every frame, whatever the time scale and the pause. Stay
//   comes 50 times a second of game time while they touch.
// - When one is switched off, deactivated or destroyed, the other one hears the exit: in the next frame, or
//   at the end of this one if it was destroyed. The one that went hears nothing. Off and on is an exit and
//   a new enter.
// - A contact's answer may move, switch off, make and destroy anything, both sides included. Whoever was
//   switched off gets no more contacts in that frame and touches nobody else; only the other side of the
//   same contact still hears of it.
// - In a frame exits come first, then enters, then stays, each in the order in which the colliders came to
//   work.
// - Colliders of one object, or below one CompoundBody, never touch each other.
#pragma once

#include "engine/physics/Shape.h"
#include "engine/scene/Object.h"

#include <cstdint>

class Collider : public Component
{
public:
    Vector2 m_Offset; // in the object's own frame

    // Where it stands now.
    virtual Shape GetShape() const = 0;
    bool HasTag(std::string_view tag) const { return GetObject().HasTag(tag); }
    // A component of its own object, or none.
    template <class T>
    T* Get() const
    {
        return GetObject().template Get<T>();
    }
    // A new number each time it comes to work; never 0. Whoever remembers what he touched remembers this.
    std::uint64_t Turn() const { return m_Turn; }

    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void Describe(Fields& fields) override;

private:
    friend class ContactWorld;
    std::uint64_t m_Turn = 0;
    int m_Index = -1; // among those at work
};

class CircleCollider : public Collider
{
public:
    float m_Radius = 0.5f; // grows with the larger side of the object's scale

    Shape GetShape() const override;
    void Describe(Fields& fields) override;
};

class BoxCollider : public Collider
{
public:
    Vector2 m_Size{1.f, 1.f};

    Shape GetShape() const override;
    void Describe(Fields& fields) override;
};

// Makes one body of all colliders of this object and below it: its object hears the contacts of each of them,
// and they never touch each other. For ships whose shield or head is what touches the world.
class CompoundBody : public Component
{
public:
    void OnEnable() override;
    void OnDisable() override;
};
