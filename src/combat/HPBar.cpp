#include "combat/HPBar.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(HPBar);

namespace {
constexpr float kHalfWidth = 0.16f; // of the fill, in the bar's frame
} // namespace

void HPBar::SetCurrentPercentHP(float percent)
{
    m_CurrentPercent = percent;
    if (!m_CurrentHpBar)
        return;
    const float part = std::clamp(percent / 100.f, 0.f, 1.f);
    m_CurrentHpBar->SetLocalPosition({(part - 1.f) * kHalfWidth, 0.f});
    m_CurrentHpBar->SetLocalScale({part, 1.f, 1.f});
}

void HPBar::Describe(Fields& fields)
{
    fields("CurrentHpBar", m_CurrentHpBar);
}
