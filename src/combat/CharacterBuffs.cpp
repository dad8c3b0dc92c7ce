// Buffs: who has which, and what they make of the statistics.
#include "combat/Character.h"

#include "combat/Percent.h"
#include "engine/scene/GameTime.h"

namespace {
// Shared by all characters, so an id names one buff across the whole battle and not just within
// its owner.
int s_NextBuffID = 0;

// Item 0 stands for the chance coming true and item 1 for the miss: 30 percent gives them weights
// of 30 and 70.
void FillChance(ChanceTable<int>& table, float percent)
{
    table.ClearTable();
    table.AddItem(0, Truncated(percent));
    table.AddItem(1, 100 - Truncated(percent));
}
} // namespace

void BuffInfo::Init(BuffTypeID type, float value, float affectedTime, bool isPernament, bool isLinked)
{
    m_ID = s_NextBuffID++;
    m_BuffTypeID = type;
    m_Value = value;
    m_AffectedTime = affectedTime;
    IsPernamentBuff = isPernament;
    isLinkedBuff = isLinked;
}

// One owner can have only one buff of a type here. A second one renews the time of the first but
// keeps its value, and the id of the first is returned.
int Character::AddBuff(const BuffInfo& buff)
{
    for (BuffInfo& added : m_AddedBuffes) {
        if (added.m_OwnerID == buff.m_OwnerID && added.m_BuffTypeID == buff.m_BuffTypeID) {
            if (!added.IsPernamentBuff)
                added.m_AffectedTime = buff.m_AffectedTime;
            return added.m_ID;
        }
    }
    // The copy keeps m_OwnerID, which Init leaves alone, while Init gives it a fresh id. Callers
    // must therefore remove it by the returned id, not by that of the buff they passed in.
    BuffInfo own = buff;
    own.Init(buff.m_BuffTypeID, buff.m_Value, buff.m_AffectedTime, buff.IsPernamentBuff, buff.isLinkedBuff);
    m_AddedBuffes.push_back(own);
    ReExecuteAllBuff();
    return own.m_ID;
}

void Character::RemoveBuff(int buffID)
{
    std::erase_if(m_AddedBuffes, [buffID](const BuffInfo& buff) { return buff.m_ID == buffID; });
}

void Character::CountDownBuffs()
{
    const auto ended = std::erase_if(m_AddedBuffes, [](BuffInfo& buff) {
        if (buff.IsPernamentBuff)
            return false;
        buff.Update(GameTime::Delta());
        return buff.IsOverTime();
    });
    // The statistics are rebuilt only when something ran out, since a rebuild touches hit points
    // and speed too.
    if (ended > 0)
        ReExecuteAllBuff();
}

// Starts again from the base values and applies each buff anew, so nothing has to be undone one by
// one.
void Character::ReExecuteAllBuff()
{
    // 64 bits keep the product below from overflowing. With 50 of 100 hit points and a new maximum
    // of 150, 50 * 150 / 100 gives 75.
    const std::int64_t oldHp = m_HP, oldMaxHp = m_MaxHp;
    m_MaxHp = m_BaseMaxHp;
    m_Damage = m_BaseDamage;
    m_Speed = m_BaseSpeed;
    m_Regeneration = m_BaseRegeneration;
    m_TakenDamage = m_SlowRate = m_SlashChance = 0.f;
    // These sums can hold more than buffs, so only the buffs' share is taken out: 50 with 20 from
    // buffs goes back to 30, and ExecuteBuff counts the share afresh.
    m_IncreaseDamage -= static_cast<float>(std::exchange(m_BuffedIncrease, 0));
    m_DecreaseDamage -= static_cast<float>(std::exchange(m_BuffedDecrease, 0));
    RemoveBlockChance();
    for (const BuffInfo& buff : m_AddedBuffes)
        ExecuteBuff(buff);

    // The same share of the new maximum; a living ship never dies of it.
    if (oldMaxHp > 0 && oldMaxHp != m_MaxHp)
        m_HP = std::max(static_cast<int>(oldHp * m_MaxHp / oldMaxHp), oldHp > 0 ? 1 : 0);
    else if (oldMaxHp <= 0)
        m_HP = 0;
}

// Only adds to what is there, so ReExecuteAllBuff has to reset the statistics first.
void Character::ExecuteBuff(const BuffInfo& buff)
{
    const int value = Truncated(buff.m_Value);
    switch (buff.m_BuffTypeID) {
    case BuffTypeID::HP:
        // Measured from the base and not from the current maximum, so several of these add up
        // without compounding.
        m_MaxHp += PercentOf(buff.m_Value, m_BaseMaxHp);
        break;
    case BuffTypeID::DAMAGE:
        AddIncreaseDamage(value);
        m_BuffedIncrease += value;
        break;
    case BuffTypeID::EXHAUSTED:
        AddDecreaseDamage(value);
        m_BuffedDecrease += value;
        break;
    case BuffTypeID::REGEN:
        AddRegen(value);
        break;
    case BuffTypeID::TAKE_DAMAGE:
        AddTakenDamage(value);
        break;
    case BuffTypeID::BLOCK_CHANCE:
        AddBlockChance(value);
        break;
    case BuffTypeID::SLASH_CHANCE:
        AddSlashChance(value);
        break;
    case BuffTypeID::SLOW_BULLET:
        AddSlowRate(value);
        break;
    default: // kinds that only their giver cares for
        break;
    }
}

float Character::GetAllHpBuff() const
{
    float sum = 0.f;
    for (const BuffInfo& buff : m_AddedBuffes)
        if (buff.m_BuffTypeID == BuffTypeID::HP)
            sum += buff.m_Value;
    return sum;
}

void Character::AddBlockChance(int amount)
{
    // Amounts add up, and the table is refilled from the sum so that the two agree.
    m_BlockChance += static_cast<float>(amount);
    FillChance(m_BlockChanceTable, m_BlockChance);
}

void Character::RemoveBlockChance()
{
    m_BlockChance = 0.f;
    FillChance(m_BlockChanceTable, m_BlockChance);
}

void Character::AddSlashChance(int amount)
{
    m_SlashChance += static_cast<float>(amount);
    FillChance(m_SlashChanceTable, m_SlashChance);
}

void Character::RemoveSlashChance()
{
    m_SlashChance = 0.f;
    FillChance(m_SlashChanceTable, m_SlashChance);
}
