// The match's stock of hit-point bars. Ships and guns take one when they come into play and give it back when they die.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

#include <deque>

class HpBarManager : public Component
{
public:
    static inline Ref<HpBarManager> Instance; // of the running match

    void Init(int amount); // so many bars from the template "HpBar"
    // Sized for a small, medium or large owner, and shown. Never one in use: there is always another.
    Object* PullHpBar(int size);
    Object* PullHpBar(CharacterSize size) { return PullHpBar(static_cast<int>(size)); }
    // False for bars from elsewhere, such as a gun's own: they are left alone.
    bool PushHpBar(Object* bar);
    void HideAll(); // that are in use

    void OnCreate() override;
    void Describe(Fields& fields) override; // "MinX", "MinY"

private:
    Object* MakeBar();
    float m_MinX = 2.5f, m_MinY = 0.25f; // base scale
    std::deque<Ref<Object>> m_FreeHpBarList;
    std::vector<Ref<Object>> m_CurrentHpBarList;
};
