// The colliders at work and who touches whom. Only for the files of this folder; others use Physics.h.
#pragma once

#include "engine/physics/Physics.h"

class ContactWorld
{
public:
    static ContactWorld& Get();

    void Enter(Collider& collider);
    void Leave(Collider& collider);
    // Its memory goes: those that still touch it hear the exit now.
    void Forget(Collider& collider);
    void AddBody(const CompoundBody& body) { m_Bodies.push_back(&body); }
    void RemoveBody(const CompoundBody& body) { std::erase(m_Bodies, &body); }

    void RunContacts();
    const std::vector<Physics::PlacedCollider>& Placed() const { return m_Placed; }
    // Those at work, in the order in which they came to it.
    template <class Visit>
    void ForEach(int layers, Visit visit) const
    {
        for (Collider* collider : m_Colliders)
            if (collider && !collider->IsForgotten() && (layers & 1 << collider->GetObject().Layer()))
                visit(*collider);
    }

private:
    // One that was switched off and on since is another guest: its turn tells.
    struct Side
    {
        Collider* collider;
        std::uint64_t turn;
        bool told = false; // of the enter, so it will hear of the exit
        bool IsThere() const
        {
            return collider->m_Turn == turn && collider->IsAtWork() && !collider->IsForgotten();
        }
    };
    struct Contact
    {
        Side older, newer;
        bool isNew = true, hasStay = false;
        auto Order() const { return std::pair(older.turn, newer.turn); }
    };
    struct Ears
    {
        const Object* body;
        bool contacts, stay;
    };
    struct Swept
    {
        Bounds bounds;
        int index; // in m_Placed
    };
    using Callback = void (Component::*)(Collider&);

    void Place();
    std::vector<Contact> FindContacts();
    const Object& BodyOf(const Collider& collider) const;
    void Tell(const Collider& to, Collider& other, Callback callback) const;
    void TellExit(const Contact& contact) const;

    std::vector<Collider*> m_Colliders; // by turn; gaps where one left
    std::uint64_t m_LastTurn = 0;
    std::vector<const CompoundBody*> m_Bodies;
    std::vector<Physics::PlacedCollider> m_Placed;
    std::vector<Ears> m_Ears; // of each placed one
    std::vector<Swept> m_Sweep;
    std::vector<std::pair<int, int>> m_Pairs; // of m_Placed, the older one first
    std::vector<Contact> m_Contacts;          // in order
};
