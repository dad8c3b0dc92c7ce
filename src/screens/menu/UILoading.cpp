#include "screens/menu/UILoading.h"

#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Picture.h"

REGISTER_COMPONENT(UILoading);

void UILoading::Describe(Fields& fields)
{
    fields("LoadingTiles", m_LoadingTiles);
}

void UILoading::OnFrame()
{
    constexpr float kFade = 0.2f, kSecondsPerTile = 0.1f;
    const int count = static_cast<int>(m_LoadingTiles.size());
    for (int behind = 0; behind < count; ++behind)
        m_LoadingTiles[(m_CurrentTile - behind + count) % count]->m_Color.a =
            std::max(1.f - kFade * static_cast<float>(behind), 0.f);
    m_CooldownTime -= GameTime::Delta();
    if (m_CooldownTime <= 0.f && count > 0) {
        m_CurrentTile = (m_CurrentTile + 1) % count;
        m_CooldownTime = kSecondsPerTile;
    }
}
