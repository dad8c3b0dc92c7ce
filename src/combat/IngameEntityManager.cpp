#include "combat/IngameEntityManager.h"

#include "combat/Battle.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"

namespace {
constexpr float kTowerReach = 3.f; // below the player, towers may be left standing
} // namespace

IngameEntityManager& IngameEntityManager::Instance()
{
    static IngameEntityManager manager;
    return manager;
}

IngameObject* IngameEntityManager::GetEntityFromID(int id) const
{
    const auto found = m_IngameObjectMap.find(id);
    return found == m_IngameObjectMap.end() ? nullptr : found->second.Get();
}

void IngameEntityManager::GiveID(IngameObject& entity)
{
    while (GetEntityFromID(m_NextID))
        ++m_NextID;
    entity.m_ID = m_NextID;
    RegisterEntity(entity);
}

void IngameEntityManager::RegisterEntity(IngameObject& entity)
{
    RemoveEntity(&entity);
    RemoveEntity(GetEntityFromID(entity.m_ID));
    m_IngameObjectMap[entity.m_ID] = &entity;
    entity.m_RegisteredID = entity.m_ID;
    if (entity.m_IngameType != IngameType::BULLET) {
        std::erase_if(m_Targets, [](const Ref<IngameObject>& target) { return !target; });
        m_Targets.push_back(&entity);
    }
}

void IngameEntityManager::RemoveEntity(IngameObject* entity)
{
    // Its m_ID may be another number by now, and that number another's.
    if (!entity || entity->m_RegisteredID < 0)
        return;
    if (GetEntityFromID(entity->m_RegisteredID) == entity) {
        m_IngameObjectMap.erase(entity->m_RegisteredID);
        if (entity->m_IngameType != IngameType::BULLET)
            std::erase_if(m_Targets, [entity](const Ref<IngameObject>& target) { return target == entity; });
    }
    entity->m_RegisteredID = -1;
}

void IngameEntityManager::UnregisterEntity(IngameObject& entity)
{
    RemoveEntity(&entity);
    entity.m_ID = -1;
}

void IngameEntityManager::ClearCharacterMap()
{
    m_IngameObjectMap.clear();
    m_Targets.clear();
    m_DropMatch.clear();
}

template <class Visit>
void IngameEntityManager::ForEachLiving(IngameType kind, Visit visit) const
{
    for (const Ref<IngameObject>& target : m_Targets)
        if (target && target->m_IngameType == kind && target->GetObject().IsActiveInScene() &&
            !target->IsDead())
            visit(*target);
}

IngameObject* IngameEntityManager::GetNearestObject(Vector3 finder, IngameType kind) const
{
    IngameObject* nearest = nullptr;
    float best = 9999999.f;
    ForEachLiving(kind, [&](IngameObject& target) {
        const float distance = (target.Position() - finder).Length();
        if (distance < best) {
            best = distance;
            nearest = &target;
        }
    });
    return nearest;
}

IngameObject* IngameEntityManager::GetRandomObject(IngameType kind) const
{
    return GetRandomObjectWhere(kind, [](const IngameObject&) { return true; });
}

IngameObject* IngameEntityManager::GetRandomObjectInRanger(Vector3 finder, IngameType kind, float range) const
{
    return GetRandomObjectWhere(kind, [&](const IngameObject& target) {
        return !target.IsHideOnRadar && (target.Position() - finder).Length() <= range;
    });
}

template <class Fits>
IngameObject* IngameEntityManager::GetRandomObjectWhere(IngameType kind, Fits fits) const
{
    m_Found.clear();
    ForEachLiving(kind, [&](IngameObject& target) {
        if (fits(target))
            m_Found.push_back(&target);
    });
    return m_Found.empty() ? nullptr : m_Found[Random::Range(0, static_cast<int>(m_Found.size()))];
}

IngameObject*
IngameEntityManager::GetRandomWeakestObjectInRanger(Vector3 finder, IngameType kind, float range,
                                                    std::span<IngameObject* const> excepts) const
{
    IngameObject* weakest = nullptr;
    float lowest = 100.f;
    const Rect view = Camera::View();
    ForEachLiving(kind, [&](IngameObject& target) {
        if (target.IsHideOnRadar || !target.IsInSideCamera || !view.Contains(target.Position().XY()) ||
            (target.Position() - finder).Length() > range ||
            std::find(excepts.begin(), excepts.end(), &target) != excepts.end())
            return;
        if (const float percentage = target.GetCurrentHpPercentage(); percentage <= lowest) {
            lowest = percentage;
            weakest = &target;
        }
    });
    return weakest;
}

void IngameEntityManager::SendMessageToAllEnemy(const Telegram& telegram) const
{
    // Whoever is told may leave or bring others.
    std::vector<Ref<IngameObject>> enemies;
    ForEachLiving(IngameType::ENEMY, [&](IngameObject& enemy) { enemies.push_back(&enemy); });
    for (const Ref<IngameObject>& enemy : enemies)
        if (enemy && !enemy->IsDead())
            enemy->HandleMessage(telegram);
}

bool IngameEntityManager::HasAnyEnemyLive() const
{
    return std::ranges::any_of(m_Targets, [](const Ref<IngameObject>& enemy) {
        return enemy && enemy->m_IngameType == IngameType::ENEMY && enemy->GetObject().IsActiveInScene() &&
               enemy->IsInFight() &&
               (!enemy->IsTower() || enemy->Position().y >= Battle::Get().PlayerPosition().y - kTowerReach);
    });
}

void IngameEntityManager::EditDropMatch(int id, int dropID)
{
    if (const auto found = m_DropMatch.find(id); found != m_DropMatch.end())
        found->second = dropID;
}

int IngameEntityManager::GetDropID(int id) const
{
    const auto found = m_DropMatch.find(id);
    return found == m_DropMatch.end() ? 0 : found->second;
}

void IngameEntityManager::Test() const
{
    Log::Info("Count " + std::to_string(m_IngameObjectMap.size()));
    std::string names = "Ingame ";
    for (const auto& [id, entity] : m_IngameObjectMap) {
        if (!entity)
            Log::Info("NULL");
        else if (entity->GetIngameType() == IngameType::ENEMY)
            names += entity->GetObject().Name();
    }
    Log::Info(names);
}
