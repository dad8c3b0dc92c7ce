#include "match/panel/IngameWidgets.h"

#include "engine/anim/SkeletonPicture.h"
#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(UIHpBar);
REGISTER_COMPONENT(UIShieldTime);
REGISTER_COMPONENT(UIDestroyedEnemy);
REGISTER_COMPONENT(PanelCountDown);
REGISTER_COMPONENT(UIButtonSuperBooster);
REGISTER_COMPONENT(UIWinText);
REGISTER_COMPONENT(UIDefeateText);

// --- Hit points.

namespace {
constexpr float kFewPercent = 30.f;
constexpr float kLostStays = 0.6f, kLostFades = 90.f; // of the hurt's way to 0; percent a second
} // namespace

void UIHpBar::SetCurrentHpBar(float percent)
{
    if (percent < m_Percent)
        m_Hurt = 1.f;
    m_Percent = percent;
    m_LostPercent = std::max(m_LostPercent, percent);
    struct Band
    {
        Color upper, lower;
        float base;
    };
    const Band band = percent > 75.f && percent <= 100.f  ? Band{m_Color1, m_Color2, 75.f}
                      : percent > 50.f && percent <= 75.f ? Band{m_Color2, m_Color3, 50.f}
                      : percent > 25.f && percent <= 50.f ? Band{m_Color3, m_Color4, 25.f}
                                                          : Band{m_Color4, m_Color5, 0.f};
    const Color color = Lerp(band.lower, band.upper, std::clamp((percent - band.base) / 25.f, 0.f, 1.f));
    if (m_Background)
        m_Background->m_Color = color;
    if (!m_ProgresBar)
        return;
    m_ProgresBar->m_Color = color;
    m_ProgresBar->m_FillAmount = percent / 100.f;
}

void UIHpBar::OnFrame()
{
    const float seconds = GameTime::RealDelta();
    m_Hurt = std::max(m_Hurt - 2.5f * seconds, 0.f);
    if (m_Hurt < kLostStays)
        m_LostPercent = std::max(m_LostPercent - kLostFades * seconds, m_Percent);
    if (m_Lost)
        m_Lost->m_FillAmount = m_LostPercent / 100.f;
    if (!m_Edges)
        return;
    const bool isInDanger = m_Percent > 0.f && m_Percent <= kFewPercent;
    const float beat =
        0.5f + 0.5f * std::sin(static_cast<float>(std::fmod(GameTime::RealNow(), 1.2)) / 1.2f * 2.f * kPi);
    const float strength = std::max(0.6f * m_Hurt, isInDanger ? 0.15f + 0.2f * beat : 0.f);
    m_Edges->GetObject().SetActive(strength > 0.f);
    m_Edges->m_Color.a = strength;
}

void UIHpBar::Describe(Fields& fields)
{
    fields("Background", m_Background)("ProgresBar", m_ProgresBar)("Lost", m_Lost)("Edges", m_Edges);
    fields("Color1", m_Color1)("Color2", m_Color2)("Color3", m_Color3)("Color4", m_Color4)("Color5",
                                                                                           m_Color5);
}

// --- Shield.

void UIShieldTime::SetShieldTimePer(int percent)
{
    if (m_ShieldTimeText)
        m_ShieldTimeText->m_Text = std::to_string(percent) + "%";
    if (m_Ring)
        m_Ring->m_FillAmount = static_cast<float>(percent) / 100.f;
}

void UIShieldTime::SetActiveShieldTime(bool isActive)
{
    GetObject().SetActive(isActive);
    if (isActive)
        OnFrame();
}

void UIShieldTime::OnFrame()
{
    if (!m_Owner)
        return;
    GetObject().SetPosition(m_Owner->Position());
    if (!m_Owner->IsActiveInScene()) // time or connection ends a match under a shield, too
        GetObject().SetActive(false);
}

void UIShieldTime::Describe(Fields& fields)
{
    fields("ShieldTimeText", m_ShieldTimeText)("Ring", m_Ring);
}

// --- Kills.

void UIDestroyedEnemy::OnFrame()
{
    if (m_LabelDestroyed)
        m_LabelDestroyed->m_Text = std::to_string(Profile().GetLastDestroyedEnemyEndlessMode());
}

void UIDestroyedEnemy::Describe(Fields& fields)
{
    fields("LabelDestroyed", m_LabelDestroyed);
}

// --- Countdown.

void PanelCountDown::Rewind()
{
    for (const Ref<Object>* text : {&text1, &text2, &text3, &textFinal})
        if (*text)
            (*text)->SetActive(text == &text1);
}

void PanelCountDown::Describe(Fields& fields)
{
    fields("Text1", text1)("Text2", text2)("Text3", text3)("TextFinal", textFinal);
}

// --- Titles.

namespace {
void Play(const Component& title, std::string_view first, std::string_view then)
{
    if (auto* figure = title.GetObject().Get<SkeletonPicture>()) {
        figure->SetAnimation(0, first, false);
        figure->AddAnimation(0, then, true);
    }
}
} // namespace

void UIWinText::OnPlayStartAnim()
{
    Play(*this, "victory1", "victory2");
}
void UIWinText::Describe(Fields& fields)
{
    fields.Operation<&UIWinText::OnPlayStartAnim>("OnPlayStartAnim", this);
}

void UIDefeateText::OnPlayStartAnim()
{
    Play(*this, "defeat1", "defeat2");
}
void UIDefeateText::Describe(Fields& fields)
{
    fields.Operation<&UIDefeateText::OnPlayStartAnim>("OnPlayStartAnim", this);
}
