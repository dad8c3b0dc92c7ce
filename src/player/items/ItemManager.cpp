#include "player/items/ItemManager.h"

#include "player/items/ItemKinds.h"

REGISTER_COMPONENT(ItemManager);

namespace {
Ref<ItemManager> s_Instance;
constexpr int kSuperBooster = 2;
} // namespace

ItemManager& ItemManager::Instance()
{
    if (s_Instance)
        return *s_Instance;
    static ItemManager empty;
    empty.m_IngameActiveItems.clear();
    empty.m_ActiveBoosterItems.clear();
    empty.m_ActivePartItems.clear();
    return empty;
}

void ItemManager::OnCreate()
{
    s_Instance = this;
}

void ItemManager::AddActiveItem(IngameItem& item)
{
    m_IngameActiveItems.emplace_back(&item);
}
void ItemManager::RemoveActiveItem(IngameItem& item)
{
    std::erase(m_IngameActiveItems, &item);
}

void ItemManager::AddActiveBooster(IngameItem& item)
{
    m_ActiveBoosterItems.emplace_back(&item);
}
void ItemManager::RemoveActiveBooster(IngameItem& item)
{
    std::erase(m_ActiveBoosterItems, &item);
}

void ItemManager::AddActivePartItem(PartItem& item)
{
    m_ActivePartItems.emplace_back(&item);
}
void ItemManager::RemoveActivePartItem(PartItem& item)
{
    std::erase(m_ActivePartItems, &item);
}

bool ItemManager::IsHasSuperBoosterItem() const
{
    return std::ranges::any_of(m_ActiveBoosterItems, [](const Ref<IngameItem>& item) {
        const auto* booster = dynamic_cast<const PowerBoosterItem*>(item.Get());
        return booster && booster->m_PowerID == kSuperBooster;
    });
}
