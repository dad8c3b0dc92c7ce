// Small parts of the in-game panel.
#pragma once

#include "engine/scene/Object.h"

class Picture;
class Text;

// The ship's hit points. The colour tells how bad it is before the length does. What a hit has taken stays white for a
// moment, and the screen's edges redden: with each hit, and softly for as long as few points are left.
class UIHpBar : public Component
{
public:
    void SetCurrentHpBar(float percent);

    void OnCreate() override { SetCurrentHpBar(100.f); }
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<Picture> m_Background, m_ProgresBar, m_Lost, m_Edges;
    Color m_Color1, m_Color2, m_Color3, m_Color4, m_Color5; // at 100, 75, 50, 25 and 0 percent

private:
    float m_Percent = 0.f, m_LostPercent = 0.f;
    float m_Hurt = 0.f; // from 1 to 0 after a hit
};

// How much of a shield's time is left, at the ship itself.
class UIShieldTime : public Component
{
public:
    void SetOwner(Object* owner) { m_Owner = owner; }
    void SetShieldTimePer(int percent);
    void SetActiveShieldTime(bool isActive);

    void OnFrame() override;
    void Describe(Fields& fields) override; // "ShieldTimeText", "Ring"

private:
    Ref<Object> m_Owner;
    Ref<Text> m_ShieldTimeText;
    Ref<Picture> m_Ring;
};

// Kills of an endless flight.
class UIDestroyedEnemy : public Component
{
public:
    void OnFrame() override;
    void Describe(Fields& fields) override; // "LabelDestroyed"

private:
    Ref<Text> m_LabelDestroyed;
};

// A countdown of four words. It begins with the first; its template does the rest.
class PanelCountDown : public Component
{
public:
    void OnEnable() override { Rewind(); }
    void OnDisable() override { Rewind(); }
    void Describe(Fields& fields) override;

    Ref<Object> text1, text2, text3, textFinal;

private:
    void Rewind();
};

// Marks the buttons of the boosters that were bought for this match.
class UIButtonSuperBooster : public Component
{
public:
    void Describe(Fields&) override {}
};

// The titles at a match's end. Their entry calls OnPlayStartAnim when the figure shall begin to move.
class UIWinText : public Component
{
public:
    void OnPlayStartAnim();
    void Describe(Fields& fields) override;
};
class UIDefeateText : public Component
{
public:
    void OnPlayStartAnim();
    void Describe(Fields& fields) override;
};
