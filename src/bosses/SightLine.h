// A thin line that shows where a shot will go, shortly before it does. It narrows by one unit a second and is gone.
#pragma once

#include "engine/scene/Component.h"
#include "framework/MatchPause.h"

class LineRenderer;

class SightLine : public Component
{
public:
    void Show(); // at its full width
    void Hide();

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Width"

    float m_Width = 1.f;

private:
    void SetWidth(float width);
    float m_CurrentWidth = 0.f;
    Ref<LineRenderer> m_Line; // its object's
};
