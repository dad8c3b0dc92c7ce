#include "progress/RewardRows.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIRewardRate);
REGISTER_COMPONENT(UIRewardItem);

void UIRewardRate::Describe(Fields& fields)
{
    fields("RewardImage", m_RewardImage)("LabelTitle", m_LabelTitle)("LabelRate", m_LabelRate);
}

void UIRewardRate::Setup(SpriteRef sprite, const std::string& title, const std::string& rate)
{
    m_RewardImage->m_Sprite = sprite;
    m_LabelTitle->m_Text = title;
    m_LabelRate->m_Text = rate;
}

void UIRewardItem::Describe(Fields& fields)
{
    fields("RewardImage", m_RewardImage)("LabelCount", m_LabelCount);
}

void UIRewardItem::Setup(SpriteRef sprite, const std::string& count)
{
    m_RewardImage->m_Sprite = sprite;
    m_LabelCount->m_Text = count;
}
