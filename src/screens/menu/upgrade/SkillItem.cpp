#include "screens/menu/upgrade/SkillItem.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/anim/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/upgrade/PopupUnlockSkill_ShipSucess.h"
#include "screens/menu/upgrade/PriceButtons.h"

REGISTER_COMPONENT(SkillItem);

void SkillItem::Describe(Fields& fields)
{
    fields("Icon", _Icon)("txtTitle", _txtTitle)("txtDescription", _txtDescription);
    fields("txtRequired", _txtRequired)("Lock", m_Lock)("LevelUpgradeLayout", _LevelUpgradeLayout);
    fields("Levels", m_Levels)("Price", m_Price);
}

void SkillItem::Setup(int id)
{
    constexpr Color kLearnt{1.f, 1.f, 1.f, 1.f}, kLocked{0.45f, 0.5f, 0.62f, 1.f};
    _skillInfo = GameData::Instance->GetSkillInfo(_ID = id);
    const Skill* skill = Profile().GetSkillByID(id);
    _level = skill ? skill->level : 0;
    if (!_skillInfo)
        return;

    _Icon->m_Sprite = Sprites::Find("skill_" + std::to_string(id));
    _Icon->m_Color = IsUnlocked() ? kLearnt : kLocked;
    _txtTitle->m_Text = _skillInfo->GetTitle();
    _txtDescription->m_Text = _skillInfo->GetDescription();
    m_Lock->SetActive(!IsUnlocked());
    _LevelUpgradeLayout->SetActive(IsUnlocked());
    for (int i = 0; i < static_cast<int>(m_Levels.size()); ++i)
        m_Levels[i]->SetActive(i < _level);

    const bool hasPart = IsUnlocked() || _skillInfo->IsGoodToUnlockSkill();
    const bool isForSale = hasPart && _level < Skill::kMaxLevel;
    _txtRequired->GetObject().SetActive(!hasPart);
    _txtRequired->m_Text = _skillInfo->GetSubRequire();
    m_Price->GetObject().SetActive(isForSale);
    if (isForSale)
        m_Price->Show({_skillInfo->GetPrice(_level + 1), _skillInfo->GetDiamondPrice(_level + 1),
                       _skillInfo->requiredStars[_level], _skillInfo->GetCurrencyUnity(), IsUnlocked()},
                      CONSUME_CHANNEL::UPGRADE_SKILL, [this] { Buy(); });
}

void SkillItem::Buy()
{
    PlayerProfile& player = Profile();
    const bool isNew = !IsUnlocked();
    if (isNew)
        player.UnlockSkill(_ID);
    else
        player.LevelUpSkill(_ID);
    Setup(_ID);
    Tween::PunchScale(_Icon->GetObject(), {0.25f, 0.25f, 0.f}, 0.4f, 6);
    SoundManager::PlayFx({"power_up"});
    if (isNew)
        PopupUnlockSkill_ShipSucess::Celebrate(GameText(TextId::UNLOCKED) + " " + _skillInfo->GetTitle(),
                                               _Icon->m_Sprite);
}
