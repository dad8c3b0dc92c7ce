// A ring of tiles with a light that runs around it: something is under way. It needs no calls.
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Picture;

class UILoading : public Component
{
public:
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    std::vector<Ref<Picture>> m_LoadingTiles; // in the order of the ring
    int m_CurrentTile = 0;                    // the brightest; those behind it fade
    float m_CooldownTime = 0.1f;              // seconds until the light goes on
};
