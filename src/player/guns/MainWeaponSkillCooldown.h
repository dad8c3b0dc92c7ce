// Counts down to the main gun's next special shot. For its last second the gun is charging.
#pragma once

#include "engine/scene/GameTime.h"

enum class SkillState
{
    COOLDOWN,
    CHARGE
};

struct MainWeaponSkillCooldown
{
    void Setup(float maxCooldown, int skillLevel)
    {
        m_MaxCooldownTime = m_CurrentCooldownTime = maxCooldown;
        level = skillLevel;
        IsHasActiveSkill = true;
    }
    void UpdateCooldown()
    {
        if (m_CurrentCooldownTime > 0.f)
            m_CurrentCooldownTime -= GameTime::Delta();
    }
    void Reload() { m_CurrentCooldownTime = m_MaxCooldownTime; }
    bool IsGoodToDoSkill() const { return IsHasActiveSkill && m_CurrentCooldownTime <= 0.f; }
    bool IsGoodToStartEffect() const
    {
        return IsHasActiveSkill && m_SkillState == SkillState::COOLDOWN && m_CurrentCooldownTime < 1.f;
    }

    float m_MaxCooldownTime = 0.f, m_CurrentCooldownTime = 0.f; // seconds
    bool IsHasActiveSkill = false;                              // not every ship has learnt one
    int level = 0;
    SkillState m_SkillState = SkillState::COOLDOWN;
};
