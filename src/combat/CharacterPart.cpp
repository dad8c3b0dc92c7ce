/*
 * Ties a part to its owner and to the table row that its id and type select, at setup and again
 * whenever the part changes.
 */
#include "combat/CharacterPart.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/PartSprite.h"

void CharacterPart::init(int id, int level, int rank, float value1, float value2, Character* owner,
                         bool /*isFixedPosition*/)
{
    m_Owner = owner;
    // Named with its class, so an override in a subclass is not run from here.
    CharacterPart::ChangePart(id, level, rank, value1, value2);
}

void CharacterPart::ChangePart(int id, int level, int rank, float value1, float value2)
{
    m_ID = id;
    m_Level = level;
    m_Rank = rank;
    m_Value1 = value1;
    m_Value2 = value2;
    m_PartInfo = Battle::Get().GetPartInfo(id, m_PartType);
}

void CharacterPart::Describe(Fields& fields)
{
    IngameObject::Describe(fields);
    fields("PartSprite", m_PartSprite);
}
