// What a character carries and a row of the tables describes: a gun, a wing part, a power core.
#pragma once

#include "combat/IngameObject.h"
#include "config/PartInfo.h"

class Character;
class PartSprite;

class CharacterPart : public IngameObject
{
public:
    // With its row's id; `isFixedPosition` keeps the place that the template gave it.
    virtual void init(int id, int level, int rank, float value1, float value2, Character* owner,
                      bool isFixedPosition);
    virtual void ChangePart(int id, int level, int rank, float value1, float value2);
    // What a power core heals: percent of the owner's hit points a second.
    virtual float GetRegeneration() const { return 0.f; }

    int Level() const { return m_Level; }
    Character* Owner() const { return m_Owner; }
    PartType GetPartType() const { return m_PartType; }
    const PartInfo* GetPartInfo() const { return m_PartInfo; }

    void Describe(Fields& fields) override; // "PartSprite"

    int m_Level = 0, m_Rank = 0;
    float m_Value1 = 0.f, m_Value2 = 0.f;
    Ref<Character> m_Owner;
    PartType m_PartType = PartType::MAIN; // set before init
    const PartInfo* m_PartInfo = nullptr; // a row of the tables, which stay
    Ref<PartSprite> m_PartSprite;
};
