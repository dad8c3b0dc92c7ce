#include "screens/menu/map/Deco.h"

REGISTER_COMPONENT(Deco);

void Deco::Describe(Fields& fields)
{
    fields("SpriteRenderer", m_SpriteRenderer)("DecoID", m_DecoID);
}

void Deco::Setup(const SpriteRef& sprite)
{
    m_SpriteRenderer->m_Sprite = sprite;
    if (!sprite)
        return;
    m_Width = sprite->size.x / 100.f;
    m_Heigh = sprite->size.y / 100.f;
}
