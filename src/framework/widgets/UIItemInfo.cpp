#include "framework/widgets/UIItemInfo.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIItemInfo);

void UIItemInfo::Describe(Fields& fields)
{
    fields("ItemImage", m_ItemImage)("LabelTitle", m_LabelTitle)("LabelDesc", m_LabelDesc);
    fields("LabelRate", m_LabelRate);
}

void UIItemInfo::Setup(SpriteRef sprite, const std::string& title, const std::string& rate,
                       const std::string& desc)
{
    m_ItemImage->m_Sprite = sprite;
    m_LabelTitle->m_Text = title;
    m_LabelRate->m_Text = rate;
    if (m_LabelDesc)
        m_LabelDesc->m_Text = desc;
}
