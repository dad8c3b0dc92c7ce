#include "framework/widgets/ScalingPopup.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace {
constexpr float kIn = 0.3f, kDarken = 0.15f, kOut = 0.25f; // seconds
}

void ScalingPopup::OnStartOpen()
{
    UICanvas::OnStartOpen();
    m_IsLeaving = false;
    m_Fade.Kill();
    ShowAt(0.f);
    m_Fade = Tween::Value(*this, 0.f, 1.f, kDarken, [this](float alpha) { ShowAt(alpha); });
    m_Fade.RealTime();
    m_Content->SetLocalScale(0.f);
    Tween::Scale(*m_Content, Vector3{m_FullScale, m_FullScale, 1.f}, kIn).With(Ease::OutBack).RealTime();
}

void ScalingPopup::OnClose()
{
    if (std::exchange(m_IsLeaving, true))
        return;
    SetInteractable(false);
    m_Fade.Kill();
    m_Fade = Tween::Value(*this, 1.f, 0.f, kOut, [this](float alpha) { ShowAt(alpha); });
    m_Fade.RealTime();
    Tween::Scale(*m_Content, Vector3{0.f, 0.f, 1.f}, kOut).With(Ease::Linear).RealTime().Then(*this, [this] {
        UICanvas::OnClose();
    });
}

void ScalingPopup::ShowAt(float alpha)
{
    if (m_CanvasGroup)
        m_CanvasGroup->m_Alpha = alpha;
}
