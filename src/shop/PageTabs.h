// Tabs over the pages of a shop: the open one is lit, and only its page shows.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Picture;

class PageTabs : public Component
{
public:
    void Open(int page); // from 0

    void Describe(Fields& fields) override;

private:
    std::vector<Ref<Picture>> m_Tabs;
    std::vector<Ref<Object>> m_Pages;
    SpriteRef m_On, m_Off;
};
