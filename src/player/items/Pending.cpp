// Still to come: how items move, look and are collected. Until then they only know what they are.
#include "player/Fighter.h"
#include "player/items/ItemKinds.h"
#include "player/items/ItemManager.h"

void IngameItem::Init() {}
void IngameItem::Reset() {}
void IngameItem::OnRunning() {}
void IngameItem::StartCharge(Vector3) {}
void IngameItem::OnHovering() {}
void IngameItem::Destroy() {}
void IngameItem::Absorb(Object*) {}
void IngameItem::UnAbsorb() {}
void IngameItem::OnEnable() {}
void IngameItem::OnContactEnter(Collider&) {}
void IngameItem::Describe(Fields&) {}

void PowerBoosterItem::Init()
{
    m_ItemType = ItemType::POWER_BOOSTER;
}
void PowerBoosterItem::UpdateImage() {}
void PowerBoosterItem::OnRunning() {}
void PowerBoosterItem::Destroy() {}

void PartItem::Init()
{
    m_ItemType = ItemType::FIGHER_PART;
}
void PartItem::UpdateImage() {}
void PartItem::OnRunning() {}
void PartItem::Destroy() {}
void PartItem::OnCreate()
{
    Init();
}
void PartItem::OnContactEnter(Collider&) {}
void PartItem::Describe(Fields&) {}

void MiscItem::Init()
{
    m_ItemType = ItemType::MISC;
}
void MiscItem::UpdateImage() {}
void MiscItem::OnRunning() {}
void MiscItem::StartCharge(Vector3) {}

void RecoveryItem::Init()
{
    m_ItemType = ItemType::RECOVERY;
}
void BossModeReward::Init()
{
    m_ItemType = ItemType::REWARD_BOSS_MODE_2;
}
void BossModeReward::OnRunning() {}
void BossModeReward::Destroy() {}

void ItemManager::OnCreate() {}
void ItemBody::OnContactEnter(Collider&) {}
void ItemBody::Describe(Fields& fields)
{
    fields("Fighter", m_Fighter);
}
REGISTER_COMPONENT(ItemBody);
