#include "screens/menu/upgrade/PopupUpgrade.h"

#include "config/GameData.h"
#include "config/TextId.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/UIMainControlButton.h"
#include "screens/menu/common/Lessons.h"
#include "screens/menu/upgrade/PriceButtons.h"
#include "screens/menu/upgrade/SkillItem.h"
#include "screens/menu/upgrade/UIUpgradeItem.h"

REGISTER_COMPONENT(PopupUpgrade);

namespace {
constexpr int kUpgradeLesson = 127;
} // namespace

void PopupUpgrade::Describe(Fields& fields)
{
    PartPages::Describe(fields);
    fields("Notifications", m_Notifications)("Blocker", _Blocker);
    fields.Operation<&PopupUpgrade::Setup>("Setup", this);
}

void PopupUpgrade::OnCreate()
{
    PartPages::OnCreate();
    m_RowPause = 0.15f;
}

void PopupUpgrade::Setup(int openTab)
{
    FillLists();
    ShowTab(std::clamp(openTab, 1, 3));
}

void PopupUpgrade::FillLists()
{
    if (std::exchange(_IsCreatContent, true)) {
        EventManager::TriggerEvent("UpdateShopInfo");
        return;
    }
    for (int kind = 0; kind < 3; ++kind) {
        const auto type = static_cast<PartType>(kind);
        const std::vector<int> ids = GameData::Instance->GetPartIDs(type);
        FillRows(*m_Pages[kind]->m_Content, *m_ItemPrefab, ids, [kind, type](Object& item, int id) {
            constexpr const char* kNames[] = {"Ship", "SubShip", "Core"};
            item.SetName(kNames[kind] + std::to_string(id));
            item.Get<UIUpgradeItem>()->Setup(type, id);
        });
    }
}

void PopupUpgrade::OnStartOpen()
{
    PartPages::OnStartOpen();
    if (HasJustLeft())
        return;
    EventManager::TriggerEvent("IsShowTutUpgradeSkill2");
    if (auto* bar = UIMainControlButton::Find(); bar && !GameManager::Instance->IsInScene("MainMenu"))
        bar->OnSetCurrentButtonState(3);
    if (Preferences::GetInt("IsShowTutButtonUpgrade") == 1 &&
        Preferences::GetInt("IsShowTutorialUpgradeShip") == 0) {
        Preferences::SetInt("IsShowTutorialUpgradeShip", 1);
        EventManager::TriggerEvent("OnDisableInteractableButton");
        StartRoutine(Teach());
    }
}

void PopupUpgrade::OnFrame()
{
    const PlayerProfile& player = Profile();
    m_Notifications[0]->SetActive(player.IsGoodToUpgradeMainShip());
    m_Notifications[1]->SetActive(player.IsGoodToUpgradeSubShip());
    m_Notifications[2]->SetActive(player.IsGoodToUpgradePowerCore());
}

void PopupUpgrade::OnDisable()
{
    PartPages::OnDisable();
    if (_Blocker) // the whole popup may be going
        _Blocker->SetActive(false);
}

// --- The first visit.

UIUpgradeItem& PopupUpgrade::FirstShip() const
{
    return *m_Pages[0]->m_Content->Child(0)->Get<UIUpgradeItem>();
}

// Only what is free is taught: he shall not spend by being told to.
Routine PopupUpgrade::Teach()
{
    ShowTab(1);
    if (!FirstShip().Price().IsFree()) {
        StartRoutine(TeachSkill());
        co_return;
    }
    co_await ComeToWords();
    Lessons::Teach(*this, kUpgradeLesson, FirstShip().Price().GoldButton(), [this] {
        FirstShip().Price().OnGold();
        StartRoutine(TeachSkill());
    });
}

Routine PopupUpgrade::TeachSkill()
{
    EventManager::TriggerEvent("OnEnableInteractableButton");
    const SkillItem& skill = FirstShip().Skill();
    if (skill.IsUnlocked() || !skill.Price().IsFree())
        co_return;
    co_await ComeToWords();
    Lessons::Teach(*this, TextId::SKILL_LESSON, skill.Price().GoldButton(), [this] {
        FirstShip().Skill().Price().OnGold();
        EventManager::TriggerEvent("OnEnableInteractableButton");
    });
}

// He may look for a moment, but not tap: the words would come over something else. With the page a lesson ends, also when
// another one is pushing it off the screen.
Routine PopupUpgrade::ComeToWords()
{
    constexpr float kLooks = 0.5f; // seconds
    HoldTouches(true);
    co_await Seconds(kLooks);
    HoldTouches(false);
    co_await Until([this] { return GUIManager::Instance->GetCurrentPopup() == this; });
}

void PopupUpgrade::HoldTouches(bool hold)
{
    _Blocker->SetActive(hold);
    GUIManager::Instance->HoldBackkey(this, hold);
}
