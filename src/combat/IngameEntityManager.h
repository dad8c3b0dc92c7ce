// Everything that is in play, by id, and who of it may be a target. It also keeps what each spawner's enemies have
// promised to drop. Finding a target never looks at bullets, however many fly.
#pragma once

#include "combat/IngameObject.h"

#include <span>
#include <unordered_map>
#include <vector>

class IngameEntityManager
{
public:
    static IngameEntityManager& Instance();

    // --- Who is in play. IngameObject::RegisterInScene and UnregisterInScene are the usual way in and out.

    IngameObject* GetEntityFromID(int id) const;
    void RegisterEntity(IngameObject& entity); // under its m_ID, in place of who had it
    void RemoveEntity(IngameObject* entity);
    void UnregisterEntity(IngameObject& entity);
    // Drops too. Ids go on counting.
    void ClearCharacterMap();

    // --- Finding targets. Only those of the kind that live and are active in the scene count; none when there is none.

    IngameObject* GetNearestObject(Vector3 finder, IngameType kind) const;
    IngameObject* GetRandomObject(IngameType kind) const;
    // These two pass over what hides on the radar.
    IngameObject* GetRandomObjectInRanger(Vector3 finder, IngameType kind, float range) const;
    // The one with the least of its hit points left, among those in sight; the last of equals.
    IngameObject* GetRandomWeakestObjectInRanger(Vector3 finder, IngameType kind, float range,
                                                 std::span<IngameObject* const> excepts = {}) const;

    // --- All enemies together.

    void SendMessageToAllEnemy(const Telegram& telegram) const;
    bool HasAnyEnemyLive() const;

    // --- Drops by spawner: 0 nothing, 1 a booster, 2 a super booster.

    void RegisterDrop(int id, int itemType) { m_DropMatch.emplace(id, itemType); }
    void UnregisterDrop(int id) { m_DropMatch.erase(id); }
    // An unknown spawner stays unknown.
    void EditDropMatch(int id, int dropID);
    int GetDropID(int id) const;

    // For developers: who is registered, on the log.
    void Test() const;

private:
    friend class IngameObject;
    void GiveID(IngameObject& entity);
    template <class Visit>
    void ForEachLiving(IngameType kind, Visit visit) const;
    template <class Fits>
    IngameObject* GetRandomObjectWhere(IngameType kind, Fits fits) const;

    std::unordered_map<int, Ref<IngameObject>> m_IngameObjectMap;
    std::vector<Ref<IngameObject>> m_Targets;   // all but bullets, in the order in which they came
    mutable std::vector<IngameObject*> m_Found; // during one search
    std::unordered_map<int, int> m_DropMatch;
    int m_NextID = 0;
};
