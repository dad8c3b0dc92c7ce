#include "screens/menu/upgrade/PopupUpgradeSkill.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "screens/menu/common/PopupTutorial.h"
#include "screens/menu/upgrade/SkillItem.h"

REGISTER_COMPONENT(PopupUpgradeSkill);

void PopupUpgradeSkill::Describe(Fields& fields)
{
    PartPages::Describe(fields);
    fields.Operation<&PopupUpgradeSkill::Setup>("Setup", this);
}

void PopupUpgradeSkill::Setup()
{
    std::vector<int> skills[3];
    for (const SkillInfo& skill : GameData::Instance->GetListSkillInfo()) {
        const PartType carrier = skill.GetRequiredType();
        skills[carrier == PartType::NONE ? 0 : static_cast<std::size_t>(carrier)].push_back(skill.id);
    }
    for (std::size_t kind = 0; kind < std::size(skills); ++kind)
        FillRows(*m_Pages[kind]->m_Content, *m_ItemPrefab, skills[kind],
                 [](Object& row, int skill) { row.Get<SkillItem>()->Setup(skill); });
    ShowTab(m_Tab);
}

void PopupUpgradeSkill::OnStartOpen()
{
    constexpr const char* kDone = "IsShowTutorialUpgradeSkill";
    PartPages::OnStartOpen();
    if (HasJustLeft())
        return;
    EventManager::TriggerEvent("IsShowTutUpgradeSkill2");
    if (Preferences::GetInt("IsShowTutButtonUpgradeSkill") == 1 && Preferences::GetInt(kDone) == 0) {
        Preferences::SetInt(kDone, 1);
        StartRoutine(Teach());
    }
}

Routine PopupUpgradeSkill::Teach()
{
    co_await Seconds(0.5f);
    auto* bubble = GUIManager::Instance->GetScreen<PopupTutorial>(UIID::Tutorial);
    GUIManager::Instance->ShowUIPopup(bubble, false);
    bubble->Show(GameText(TextId::SKILL_LESSON));
}
