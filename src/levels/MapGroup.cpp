#include "levels/MapGroup.h"

#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "config/GameData.h"
#include "engine/scene/Object.h"
#include "levels/Spawner.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(MapGroup);

namespace {
struct Bonus
{
    int level, amount;
};
constexpr Bonus kBonuses[] = {{0, 0}, {12, 2}, {20, 4}}; // by GameMode

// Gates and meteorites needn't be destroyed.
bool IsCounted(int enemyID)
{
    return enemyID != kLightningGate && (enemyID < 162 || enemyID > 164);
}
} // namespace

void MapGroup::OnCreate()
{
    if (Stage* stage = Stage::Instance)
        stage->m_MapGroup = this;
    m_TotalEnemy = 0;
    m_Spawners.clear();
    const Bonus bonus = kBonuses[static_cast<int>(Battle::Get().GetDifficulty())];
    Spawner* last = nullptr;
    float highest = 0.f;
    std::vector<Object*> aside;
    int number = 1;
    for (Object* child : GetObject().Children()) {
        auto* spawner = child->Get<Spawner>();
        if (!spawner)
            continue;
        if (!child->IsActive()) {
            aside.push_back(child);
            continue;
        }
        const int amount = spawner->GetTotalAmount();
        spawner->m_Level += bonus.level;
        spawner->SetSpawnerID(number++);
        if (IsCounted(spawner->m_ID))
            m_TotalEnemy += amount;

        const EnemyType type =
            GameData::Instance ? GameData::Instance->GetEnemyType(spawner->m_ID) : EnemyType::SMALL;
        IsHasBoss |= type == EnemyType::BOSS;
        if (type == EnemyType::MEDIUM && child->Position().y > highest) {
            last = spawner;
            highest = child->Position().y;
        }
        m_Spawners.emplace_back(spawner);
        if (type == EnemyType::SMALL && spawner->m_SpawnerType == SpawnerType::ORBIT)
            spawner->m_Amount += bonus.amount;
        IngameEntityManager::Instance().RegisterDrop(spawner->GetSpawnerID(), spawner->HasSuper     ? 2
                                                                              : spawner->HasBooster ? 1
                                                                                                    : 0);
    }
    if (last)
        last->IsLastEnemySpawner = true;
    CountintEnemy();
    for (Object* child : aside)
        child->Destroy();
}

void MapGroup::CountintEnemy()
{
    m_TotalEnemyDic.clear();
    for (Object* child : GetObject().Children()) {
        const auto* spawner = child->Get<Spawner>();
        if (!spawner)
            continue;
        m_TotalEnemyDic[spawner->m_ID] += spawner->GetTotalAmount();
        m_PrefabNameDic.try_emplace(spawner->m_ID,
                                    spawner->m_SpawnerObject ? spawner->m_SpawnerObject->Name() : "");
    }
}

bool MapGroup::IsHasAnySpawner() const
{
    return std::any_of(m_Spawners.begin(), m_Spawners.end(),
                       [](const Ref<Spawner>& spawner) { return spawner; });
}

void MapGroup::RemoveSpawner(const Spawner& spawner)
{
    std::erase_if(m_Spawners, [&](const Ref<Spawner>& one) { return one.Get() == &spawner; });
}
