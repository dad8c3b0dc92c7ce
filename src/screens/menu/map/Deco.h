// One piece that decorates the campaign's map.
#pragma once

#include "engine/draw/Renderer.h"

class Deco : public Component
{
public:
    void Setup(const SpriteRef& sprite);

    Ref<SpriteRenderer> m_SpriteRenderer;
    int m_DecoID = 0;
    float m_Width = 0.f, m_Heigh = 0.f; // of its picture, in units of the world

    void Describe(Fields& fields) override;
};
