// A hit-point bar that floats over a ship or a gun. Its fill shrinks towards the left end.
#pragma once

#include "engine/scene/Component.h"

class HPBar : public Component
{
public:
    void SetCurrentPercentHP(float percent);
    float GetCurrentPercent() const { return m_CurrentPercent; }

    void Describe(Fields& fields) override; // "CurrentHpBar"

private:
    Ref<Object> m_CurrentHpBar; // the fill
    float m_CurrentPercent = 100.f;
};
