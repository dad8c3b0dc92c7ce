#include "screens/menu/map/ScrolledSky.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"

REGISTER_COMPONENT(ScrolledSky);

void ScrolledSky::Describe(Fields& fields)
{
    fields("Content", m_Content)("Share", m_Share);
}

void ScrolledSky::OnFrame()
{
    auto* stars = GetObject().Get<PartPicture>();
    if (!stars || !stars->m_Sprite || !m_Content)
        return;
    const Vector2 size = GetObject().GetLayout()->Size(), tile = stars->m_Sprite->size;
    const float way = -m_Content->GetLayout()->AnchoredPosition().x * m_Share / tile.x;
    stars->m_PartFrom = {way - std::floor(way), 0.f};
    stars->m_PartSize = {size.x / tile.x, size.y / tile.y};
}
