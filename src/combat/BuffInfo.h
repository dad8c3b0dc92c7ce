// Something that makes a character stronger or weaker for a while or for good: a power core's regeneration, a bullet's
// poison. Characters keep their own copies.
#pragma once

enum class BuffTypeID
{
    NONE,
    HP,
    DAMAGE,
    SPEED,
    ATTACK_SPEED,
    REGEN,
    TAKE_DAMAGE,
    BLOCK_CHANCE,
    CRIT_CHANCE,
    SLOW_BULLET,
    EXHAUSTED,
    LIFE_STEAL,
    SLASH_CHANCE
};

struct BuffInfo
{
    int m_ID = 0;      // a new number with each Init
    int m_OwnerID = 0; // the entity that gave it
    BuffTypeID m_BuffTypeID = BuffTypeID::NONE;
    float m_Value = 0.f;        // most are percent
    float m_AffectedTime = 0.f; // seconds left, unless it is for good
    bool IsPernamentBuff = false;
    bool isLinkedBuff = false; // it belongs to its giver

    void Init(BuffTypeID type, float value, float affectedTime, bool isPernament, bool isLinked);
    void Init(BuffTypeID type, float value, bool isLinked) { Init(type, value, 0.f, true, isLinked); }
    void Init(BuffTypeID type, float value, float affectedTime, bool isLinked)
    {
        Init(type, value, affectedTime, false, isLinked);
    }
    void Update(float seconds)
    {
        if (m_AffectedTime > 0.f)
            m_AffectedTime -= seconds;
    }
    bool IsOverTime() const { return m_AffectedTime <= 0.f; }
};
