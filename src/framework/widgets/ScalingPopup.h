// A small popup whose window grows out of its middle and shrinks back into it. It is closed, and its close callback
// called, when it is gone. While it shrinks, its buttons shall do nothing: they test IsLeaving.
#pragma once

#include "engine/anim/Tween.h"
#include "framework/UICanvas.h"

class ScalingPopup : public UICanvas
{
public:
    bool IsLeaving() const { return m_IsLeaving; }

    void OnCreate() override { Init(false); }
    void OnStartOpen() override; // also in the midst of leaving
    void OnClose() override;

protected:
    float m_FullScale = 1.f;

private:
    void ShowAt(float alpha);

    Tween m_Fade;
    bool m_IsLeaving = false;
};
