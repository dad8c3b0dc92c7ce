// Far stars behind a scrolled strip: they go along, but slower, which makes the strip deep.
#pragma once

#include "engine/scene/Component.h"

class ScrolledSky : public Component
{
public:
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Ref<Object> m_Content;
    float m_Share = 0.2f; // of the content's way
};
