/*
 * Lets a popup grow when it opens and shrink when it closes, both in real time. The base class
 * closes only at the end of the shrinking, and OnStartOpen resets the flag and the fade for the
 * next use.
 */
#include "screens/menu/common/ScalingPopup.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace {
constexpr float kIn = 0.3f, kOut = 0.25f; // seconds
}

void ScalingPopup::OnStartOpen()
{
    UICanvas::OnStartOpen();
    m_IsLeaving = false;
    // A fade that still runs would go on lowering the alpha set below.
    m_Fade.Kill();
    if (m_CanvasGroup)
        m_CanvasGroup->m_Alpha = 1.f;
    if (HasJustLeft())
        return;
    m_Content->SetLocalScale(0.f);
    Tween::Scale(*m_Content, Vector3{m_FullScale, m_FullScale, 1.f}, kIn).With(Ease::OutBack).RealTime();
}

void ScalingPopup::OnClose()
{
    // Further calls during the shrinking are ignored, or each would start a close of its own.
    if (std::exchange(m_IsLeaving, true))
        return;
    if (m_CanvasGroup)
        m_Fade = Tween::Value(*this, 1.f, 0.f, kOut, [this](float alpha) { m_CanvasGroup->m_Alpha = alpha; });
    m_Fade.RealTime();
    Tween::Scale(*m_Content, Vector3{0.f, 0.f, 1.f}, kOut).With(Ease::Linear).RealTime().Then(*this, [this] {
        UICanvas::OnClose();
    });
}
