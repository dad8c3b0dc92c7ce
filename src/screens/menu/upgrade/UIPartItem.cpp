#include "screens/menu/upgrade/UIPartItem.h"

#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(UIPartItem);

void UIPartItem::Describe(Fields& fields)
{
    fields("TextLevel", m_TextLevel)("ButtonUpgrade", m_ButtonUpgrade)("ButtonDowngrade", m_ButtonDowngrade);
    fields.Operation<&UIPartItem::Upgrade>("Upgrade", this);
}

void UIPartItem::Setup(int id, int level, int maxLevel, PartType type)
{
    m_ID = id;
    m_Level = level;
    m_MaxLevel = maxLevel;
    m_Type = type;
    ShowLevel();
}

void UIPartItem::Upgrade()
{
    if (m_Level >= m_MaxLevel)
        return;
    ++m_Level;
    ProfileManager::Instance->UpgradePart(m_ID, m_Type);
    ShowLevel();
    EventManager::TriggerEvent("UpdatePrice");
}

void UIPartItem::ShowLevel()
{
    m_TextLevel->m_Text = std::to_string(m_Level);
    m_ButtonUpgrade->m_Interactable = m_Level < m_MaxLevel;
    m_ButtonDowngrade->m_Interactable = m_Level > 1;
}
