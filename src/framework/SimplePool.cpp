/*
 * Keeps a record for each pool name, with a template and a stack of inactive copies. Spawn takes
 * from the end of the stack or makes a copy, and Despawn puts it back at the end. Each copy
 * carries a PoolMember that leads to its record, so giving back needs no name.
 */
#include "framework/SimplePool.h"

#include <algorithm>
#include <map>
#include <memory>

namespace {
struct Pool
{
    Ref<Object> prefab;
    int nextId = 1;
    std::vector<Ref<Object>> inactive; // the last one is the next to go
    std::size_t unneeded = 0;          // of them, since the last look: the first ones
};

// Where a copy came from. It keeps its pool's record alive after a release.
struct PoolMember : Component
{
    explicit PoolMember(std::shared_ptr<Pool> pool) : myPool(std::move(pool)) {}
    std::shared_ptr<Pool> myPool;
    bool isWaiting = false; // in the pool
};

std::map<std::string, std::shared_ptr<Pool>, std::less<>>& ThePools()
{
    static std::map<std::string, std::shared_ptr<Pool>, std::less<>> pools;
    return pools;
}

// By its exact class: this runs for every object that goes home.
PoolMember* MemberOf(const Object& object)
{
    for (const auto& component : object.Components())
        if (&component->GetType() == &ComponentTypeOf<PoolMember>())
            return static_cast<PoolMember*>(component.get());
    return nullptr;
}

void DestroyWaiting(Pool& pool)
{
    // The list is emptied before the first copy is destroyed, so whatever that sets off finds none
    // of them waiting.
    for (const Ref<Object>& copy : std::exchange(pool.inactive, {}))
        if (copy)
            copy->Destroy();
}
} // namespace

void SimplePool::Preload(Object* prefab, int count, std::string_view poolName)
{
    // A pool that exists keeps its first template, even if another is given here.
    if (prefab && !IsHasPool(poolName))
        ThePools().emplace(poolName, std::make_shared<Pool>(Pool{prefab}));
    // All copies are taken before any goes back; otherwise Spawn would hand out the same one each
    // time.
    std::vector<Ref<Object>> copies;
    for (int i = 0; i < count; ++i)
        copies.emplace_back(Spawn(poolName));
    for (const Ref<Object>& copy : copies)
        Despawn(copy);
}

Object* SimplePool::Spawn(std::string_view poolName, Vector3 position, float angle)
{
    const auto found = ThePools().find(poolName);
    if (found == ThePools().end())
        return nullptr;
    // Holding the record here keeps it alive even if waking the copy releases the pool.
    const std::shared_ptr<Pool> pool = found->second;

    Object* copy = nullptr;
    while (!copy && !pool->inactive.empty()) {
        copy = pool->inactive.back(); // none when its scene has gone
        pool->inactive.pop_back();
    }
    // Copies leave from the end, so the lowest size since the last look tells how many at the
    // front were never touched. With 5 waiting, 3 taken and given back, it stays 2.
    pool->unneeded = std::min(pool->unneeded, pool->inactive.size());
    if (copy) {
        // Cleared before the copy wakes, or a Despawn during its waking would be ignored.
        MemberOf(*copy)->isWaiting = false;
    } else if (pool->prefab) {
        // Complete before it comes to life: its own creation may already send it home.
        copy = &Instantiate(
            *pool->prefab,
            {.name = pool->prefab->Name() + " (" + std::to_string(pool->nextId++) + ")", .active = false});
        copy->Add<PoolMember>(pool);
    } else {
        return nullptr;
    }
    copy->SetPosition(position);
    copy->SetAngle(angle);
    copy->SetActive(true);
    return copy;
}

void SimplePool::Despawn(Object* object)
{
    if (!object || object->IsForgotten())
        return;
    PoolMember* member = MemberOf(*object);
    if (!member) {
        object->Destroy();
        return;
    }
    if (member->isWaiting)
        return;
    // Set before switching off, so a Despawn that this sets off returns early and the copy isn't
    // listed twice.
    member->isWaiting = true;
    object->SetActive(false);
    member->myPool->inactive.emplace_back(object);
}

bool SimplePool::IsHasPool(std::string_view poolName)
{
    return ThePools().contains(poolName);
}

void SimplePool::ReleaseUnneeded()
{
    for (const auto& [name, pool] : ThePools()) {
        const auto end = pool->inactive.begin() + static_cast<std::ptrdiff_t>(pool->unneeded);
        for (auto copy = pool->inactive.begin(); copy != end; ++copy)
            if (*copy)
                (*copy)->Destroy();
        pool->inactive.erase(pool->inactive.begin(), end);
        // All that wait now are candidates for the next look. A new pool starts at 0, so its first
        // look destroys nothing.
        pool->unneeded = pool->inactive.size();
    }
}

void SimplePool::Release()
{
    for (const auto& [name, pool] : std::exchange(ThePools(), {}))
        DestroyWaiting(*pool);
}

void SimplePool::Release(std::string_view poolName)
{
    const auto found = ThePools().find(poolName);
    if (found == ThePools().end())
        return;
    // The map may hold the last reference, so this one keeps the record until its copies are
    // destroyed.
    const std::shared_ptr<Pool> pool = found->second;
    ThePools().erase(found);
    DestroyWaiting(*pool);
}
