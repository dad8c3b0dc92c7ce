/*
 * Keeps the colliders at work, finds the pairs that touch and tells both sides. RunContacts places
 * the colliders, sweeps them for pairs and compares these with the pairs of its last run, which
 * yields exits, enters and stays. It all rests on one order: turns only grow, so colliders, placed
 * ones and contacts are sorted by who came to work first. Answers may switch things off in the
 * middle of a round, hence the checks before each call.
 */
#include "engine/physics/ContactWorld.h"

#include <algorithm>

ContactWorld& ContactWorld::Get()
{
    static ContactWorld world;
    return world;
}

void ContactWorld::Enter(Collider& collider)
{
    collider.m_Turn = ++m_LastTurn;
    collider.m_Index = static_cast<int>(m_Colliders.size());
    m_Colliders.push_back(&collider);
}

void ContactWorld::Leave(Collider& collider)
{
    // A gap instead of an erase keeps the indices of the others right; Place closes the gaps.
    m_Colliders[collider.m_Index] = nullptr;
    collider.m_Index = -1;
}

void ContactWorld::Forget(Collider& collider)
{
    // The placed list holds bare pointers, so it is emptied until the next Place.
    m_Placed.clear();
    std::vector<Contact> ended;
    // The contacts leave the list before anybody is told, so an answer finds m_Contacts already
    // without them.
    std::erase_if(m_Contacts, [&](const Contact& contact) {
        const bool mine = contact.older.collider == &collider || contact.newer.collider == &collider;
        if (mine)
            ended.push_back(contact);
        return mine;
    });
    for (const Contact& contact : ended)
        TellExit(contact);
}

const Object& ContactWorld::BodyOf(const Collider& collider) const
{
    if (!m_Bodies.empty())
        for (const Object* object = &collider.GetObject(); object; object = object->Parent())
            for (const CompoundBody* body : m_Bodies)
                if (&body->GetObject() == object)
                    return *object;
    return collider.GetObject();
}

void ContactWorld::Place()
{
    std::erase(m_Colliders, nullptr);
    m_Placed.clear();
    m_Ears.clear();
    for (std::size_t i = 0; i < m_Colliders.size(); ++i) {
        Collider& collider = *m_Colliders[i];
        collider.m_Index = static_cast<int>(i);
        if (collider.IsForgotten())
            continue;
        const Object& body = BodyOf(collider);
        // Notes whether anything on the object or its body listens at all; a pair without a
        // listener is spared the exact test.
        Ears ears{&body, false, false};
        const auto listen = [&ears](const Object& object) {
            for (const auto& component : object.Components()) {
                ears.contacts |= component->GetType().hasContacts;
                ears.stay |= component->GetType().hasStay;
            }
        };
        listen(collider.GetObject());
        if (&body != &collider.GetObject())
            listen(body);
        const Shape shape = collider.GetShape();
        m_Ears.push_back(ears);
        m_Placed.push_back({&collider, shape, shape.GetBounds()});
    }
}

// A sweep from the lowest collider to the highest: only those whose heights overlap are compared.
std::vector<ContactWorld::Contact> ContactWorld::FindContacts()
{
    m_Sweep.clear();
    for (int i = 0; i < static_cast<int>(m_Placed.size()); ++i)
        m_Sweep.push_back({m_Placed[i].bounds, i});
    std::sort(m_Sweep.begin(), m_Sweep.end(),
              [](const Swept& a, const Swept& b) { return a.bounds.min.y < b.bounds.min.y; });

    m_Pairs.clear();
    for (auto low = m_Sweep.begin(); low != m_Sweep.end(); ++low) {
        // The list is sorted by lower edge, so the first one that starts above low's top ends the
        // search: for heights 0 to 2, one starting at 2 is still compared, one at 2.5 is not, nor
        // are those after it.
        for (auto high = low + 1; high != m_Sweep.end() && high->bounds.min.y <= low->bounds.max.y; ++high) {
            if ((low->bounds.max.x < high->bounds.min.x) |
                (high->bounds.max.x < low->bounds.min.x)) // one jump
                continue;
            const Ears &one = m_Ears[low->index], &other = m_Ears[high->index];
            if ((one.contacts || other.contacts) && one.body != other.body &&
                m_Placed[low->index].shape.Touches(m_Placed[high->index].shape))
                m_Pairs.push_back(std::minmax({low->index, high->index}));
        }
    }
    // Indices follow age, so this is also the order by turns that RunContacts needs.
    std::sort(m_Pairs.begin(), m_Pairs.end());

    std::vector<Contact> found;
    found.reserve(m_Pairs.size());
    for (const auto& [older, newer] : m_Pairs) {
        Collider &a = *m_Placed[older].collider, &b = *m_Placed[newer].collider;
        found.push_back({{&a, a.m_Turn}, {&b, b.m_Turn}, true, m_Ears[older].stay || m_Ears[newer].stay});
    }
    return found;
}

void ContactWorld::Tell(const Collider& to, Collider& other, Callback callback) const
{
    // By index: answers may add and remove components.
    const auto tell = [&other, callback](const Object& object) {
        for (std::size_t i = 0; i < object.Components().size(); ++i) {
            Component& component = *object.Components()[i];
            if (component.GetType().hasContacts && component.IsAtWork() && !component.IsForgotten())
                (component.*callback)(other);
        }
    };
    const Object &object = to.GetObject(), &body = BodyOf(to);
    tell(object);
    if (&body != &object)
        tell(body);
}

void ContactWorld::TellExit(const Contact& contact) const
{
    const auto& [older, newer, isNew, hasStay] = contact;
    // Whoever was not told of the enter hears no exit, nor does one that was switched off and on
    // since, as its turn is another.
    if (older.told && older.IsThere())
        Tell(*older.collider, *newer.collider, &Component::OnContactExit);
    if (newer.told && newer.IsThere())
        Tell(*newer.collider, *older.collider, &Component::OnContactExit);
}

void ContactWorld::RunContacts()
{
    Place();
    std::vector<Contact> before = std::exchange(m_Contacts, FindContacts()), ended;
    // Both lists are in order, so one pass matches them. Before (1,2), (1,4), (3,5) and now (1,2),
    // (3,5), (3,6): (1,4) has ended, (3,6) is new, the others go on and keep who was told.
    auto old = before.begin();
    for (Contact& contact : m_Contacts) {
        for (; old != before.end() && old->Order() < contact.Order(); ++old)
            ended.push_back(*old);
        if (old != before.end() && old->Order() == contact.Order()) {
            contact.older.told = old->older.told;
            contact.newer.told = old->newer.told;
            contact.isNew = false;
            ++old;
        }
    }
    ended.insert(ended.end(), old, before.end());

    for (const Contact& contact : ended)
        TellExit(contact);
    const auto tellBoth = [this](Contact& contact, Callback callback) {
        auto& [older, newer, isNew, hasStay] = contact;
        if (!older.IsThere() || !newer.IsThere())
            return;
        older.told = true;
        Tell(*older.collider, *newer.collider, callback);
        // Only the newer side is tested again. If the older one switched itself off in its answer,
        // the newer still hears of it; a newer one that was switched off hears nothing and isn't
        // marked as told.
        if (newer.IsThere()) {
            newer.told = true;
            Tell(*newer.collider, *older.collider, callback);
        }
    };
    for (Contact& contact : m_Contacts)
        if (contact.isNew)
            tellBoth(contact, &Component::OnContactEnter);
    // A contact that began in this frame gets no stay yet. A long frame may owe several rounds, a
    // short one none.
    for (int step = Physics::StepsThisFrame(); step > 0; --step)
        for (Contact& contact : m_Contacts)
            if (contact.hasStay && !contact.isNew)
                tellBoth(contact, &Component::OnContactStay);
}
