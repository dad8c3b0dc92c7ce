// Skills and cards.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "config/MissionTargetID.h"
#include "framework/EventManager.h"
#include "platform/AnalyticsManager.h"
#include "profile/ProfileManager.h"

void Skill::InitSkillInfo()
{
    skillInfo = GameData::Instance->GetSkillInfo(id);
}

void Skill::UpdateValue()
{
    currentValue = skillInfo ? skillInfo->GetValueByLevel(level) : 0.f;
}

void Skill::LevelUp()
{
    level = std::min(level + 1, kMaxLevel);
    UpdateValue();
}

int Skill::OfMainShip(int mainShipID)
{
    const std::vector<SkillInfo>& skills = GameData::Instance->GetListSkillInfo();
    const auto found = std::ranges::find(skills, mainShipID, &SkillInfo::requiredMainShipID);
    return found == skills.end() ? -1 : found->id;
}

void Card::InitCardInfo()
{
    cardInfo = GameData::Instance->GetCardInfo(id);
}

void Card::UpdateValue()
{
    currentValue = cardInfo ? cardInfo->GetValueByLevel(level) : 0.f;
}

void PlayerProfile::UnlockSkill(int skillID)
{
    Skill& skill = m_Skills.emplace_back(Skill{.id = skillID});
    skill.InitSkillInfo();
    skill.UpdateValue();
    ProfileManager::Instance->NotifiAchievement(MissionTargetID::UNLOCKED_SKILL, "");
    SaveDataToLocal(true);
}

void PlayerProfile::LevelUpSkill(int skillID)
{
    if (Skill* skill = GetSkillByID(skillID)) {
        skill->LevelUp();
        AnalyticsManager::UpgradeSkill(skillID, skill->level);
    }
    SaveDataToLocal(true);
}

Skill* PlayerProfile::GetSkillByID(int skillID)
{
    const auto found = std::ranges::find(m_Skills, skillID, &Skill::id);
    return found == m_Skills.end() ? nullptr : &*found;
}

float PlayerProfile::GetSkillValueByID(int skillID) const
{
    const auto found = std::ranges::find(m_Skills, skillID, &Skill::id);
    return found == m_Skills.end() ? 0.f : found->GetValue();
}

Skill* PlayerProfile::GetSpecialSkillByMainShipID(int gunID)
{
    return GetSkillByID(Skill::OfMainShip(gunID));
}

void PlayerProfile::UnlockCard(int cardID, int level, bool isSaveToCloud)
{
    if (IsUnlockCard(cardID, level))
        return;
    Card& card = m_Cards.emplace_back(Card{.id = cardID, .level = level});
    card.InitCardInfo();
    card.UpdateValue();
    ProfileManager::Instance->NotifiAchievement(MissionTargetID::UNLOCKED_CARD, "");
    EventManager::TriggerEvent("UpdateCardInfo");
    AnalyticsManager::UnlockCard(cardID, level);
    if (isSaveToCloud)
        ProfileManager::Instance->SaveUserDataToCloud();
}

std::vector<Card> PlayerProfile::GetCardByID(int cardID) const
{
    std::vector<Card> cards;
    std::ranges::copy_if(m_Cards, std::back_inserter(cards),
                         [cardID](const Card& card) { return card.id == cardID; });
    return cards;
}

bool PlayerProfile::IsUnlockCard(int cardID, int level) const
{
    return std::ranges::any_of(m_Cards,
                               [&](const Card& card) { return card.id == cardID && card.level == level; });
}

float PlayerProfile::GetTotalValueByCardID(int cardID) const
{
    float sum = 0.f;
    for (const Card& card : m_Cards)
        if (card.id == cardID)
            sum += card.GetValue();
    return sum;
}
