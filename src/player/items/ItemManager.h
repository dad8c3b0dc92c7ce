// Which items are falling right now, so that drops don't repeat themselves. Every match scene has one.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class IngameItem;
class PartItem;

class ItemManager : public Component
{
public:
    // Without one in the scene, an empty one answers, and keeps nothing.
    static ItemManager& Instance();

    void AddActiveItem(IngameItem& item);
    void RemoveActiveItem(IngameItem& item);
    void AddActiveBooster(IngameItem& item);
    void RemoveActiveBooster(IngameItem& item);
    void AddActivePartItem(PartItem& item);
    void RemoveActivePartItem(PartItem& item);

    // Each in the order of dropping.
    const std::vector<Ref<IngameItem>>& GetActiveItems() const { return m_IngameActiveItems; }
    const std::vector<Ref<PartItem>>& GetActivePartItems() const { return m_ActivePartItems; }
    bool IsHasSuperBoosterItem() const;

    void OnCreate() override;

private:
    std::vector<Ref<IngameItem>> m_IngameActiveItems, m_ActiveBoosterItems;
    std::vector<Ref<PartItem>> m_ActivePartItems;
};
