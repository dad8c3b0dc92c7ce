/*
 * Fills one row from an AdsItem that it only points to, so an icon that is downloaded later turns
 * up by itself in a following frame.
 */
#include "platform/CrossAdsItem.h"

#include "engine/app/Device.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(CrossAdsItem);

void CrossAdsItem::Describe(Fields& fields)
{
    fields("icon", icon)("title", title)("description", description);
    fields.Operation<&CrossAdsItem::OnButtonClick>("OnButtonClick", this);
}

void CrossAdsItem::SetAdapter(const AdsItem& adsItem)
{
    m_Item = &adsItem;
    title->m_Text = adsItem.adsTitle;
    description->m_Text = adsItem.adsDescription;
    OnFrame();
}

void CrossAdsItem::OnFrame()
{
    if (m_Item && m_Item->icon)
        icon->m_Sprite = m_Item->icon;
    // Without a sprite the picture's object stays off.
    icon->GetObject().SetActive(icon->m_Sprite);
}

void CrossAdsItem::OnButtonClick()
{
    if (m_Item)
        Device::OpenAddress(m_Item->adsUrl);
}
