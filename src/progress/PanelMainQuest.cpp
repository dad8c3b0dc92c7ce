#include "progress/PanelMainQuest.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/PlayMode.h"
#include "engine/anim/Tween.h"
#include "engine/core/Preferences.h"
#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/MainQuestManager.h"
#include "progress/UIMainQuest.h"

REGISTER_COMPONENT(PanelMainQuest);

namespace {
constexpr float kOutside = 1100.f, kSlide = 0.3f; // beside the screen; seconds

// The main menu teaches its buttons one after the other.
bool IsLessonDue()
{
    const int passed = ProfileManager::Instance->GetLevelPass();
    const auto isNew = [](const char* key) { return Preferences::GetInt(key) == 0; };
    return (isNew("IsShowTutButtonPlay") && passed <= 1) || (isNew("IsShowTutButtonUpgrade") && passed > 1) ||
           (isNew("IsShowTutButtonSpin") && passed > 3) || (isNew("IsShowTutButtonPvp") && passed >= 5);
}

// What else greets him comes first, such as the daily gift. A lobby would hide the panel.
bool IsInSight()
{
    return !GUIManager::Instance->GetCurrentPopup() &&
           !HasLobby(ProfileManager::Instance->GetCurrentPlayMode());
}
} // namespace

void PanelMainQuest::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("UIMainQuests", m_UIMainQuests)("Notification", m_Notification)("PanelBlack", m_PanelBlack);
    fields("Panel", m_Panel)("LabelLevel", m_LabelLevel);
    fields.Operation<&PanelMainQuest::OnClickOpenMainQuest>("OnClickOpenMainQuest", this);
    fields.Operation<&PanelMainQuest::OnCloseMainQuest>("OnCloseMainQuest", this);
}

void PanelMainQuest::OnCreate()
{
    Init(false);
    SetOpen(false);
    EventManager::StartListening("UpdateMainQuestContent", this, [this] { Setup(true); });
    EventManager::StartListening("LockMainQuest", this, [this] { IsLockedPanel = true; });
    EventManager::StartListening("UnlockMainQuest", this, [this] {
        IsLockedPanel = false;
        ShowLevel();
    });
    CallEvery(0.f, 1.f, [this] { ShowNotification(); });
}

void PanelMainQuest::Setup(bool isAutoOpen)
{
    IsLockedPanel = false;
    const int finishPrice = GameData::GetSkipQuestPrice(Profile().m_MainQuestLevel);
    for (int slot = 0; slot < std::ssize(m_UIMainQuests); ++slot)
        m_UIMainQuests[slot]->Setup(slot, finishPrice);
    ShowLevel();
    ShowNotification();
    StopRoutine(m_Opening);
    if (isAutoOpen && !m_IsOpen && CountToClaim() > 0)
        m_Opening = StartRoutine(OpenSoon());
}

void PanelMainQuest::ShowLevel()
{
    constexpr int kLevelText = 1110;
    m_LabelLevel->m_Text = GameText(kLevelText) + " " + std::to_string(Profile().m_MainQuestLevel);
}

Routine PanelMainQuest::OpenSoon()
{
    do {
        co_await Until(&IsInSight);
        co_await Seconds(0.2f);
    } while (!IsInSight());
    if (CountToClaim() > 0)
        OnOpenMainQuest();
}

int PanelMainQuest::CountToClaim() const
{
    return static_cast<int>(
        std::ranges::count_if(ProfileManager::Instance->MainQuestManager().GetMainQuests(),
                              [](const auto& quest) { return quest->IsCompleted(); }));
}

void PanelMainQuest::ShowNotification()
{
    m_Notification->SetActive(CountToClaim() > 0 && !m_IsOpen);
}

void PanelMainQuest::OnClickOpenMainQuest()
{
    constexpr double kHurry = 0.5; // seconds: who taps twice wants to see it
    if (m_IsOpen) {
        if (GameTime::RealNow() >= m_OpenedAt + kHurry)
            OnCloseMainQuest();
        return;
    }
    SdkProxyController::LogEvent("Battlemission");
    Setup(false);
    OnOpenMainQuest();
}

void PanelMainQuest::OnOpenMainQuest()
{
    if (m_IsOpen || IsLessonDue())
        return;
    SetOpen(true);
    m_OpenedAt = GameTime::RealNow();
    GUIManager::Instance->AddOpenedCanvas(this); // for the back key
    EventManager::TriggerEvent("FloatHUD");      // rewards fly there
    Tween::MoveAnchoredX(*m_Panel, 0.f, kSlide).With(Ease::OutCubic);
}

void PanelMainQuest::OnCloseMainQuest()
{
    if (!m_IsOpen || IsLockedPanel)
        return;
    GUIManager::Instance->RemoveOpenedCanvas(this);
    m_IsOpen = false;
    m_PanelBlack->SetActive(false);
    EventManager::TriggerEvent("HideHUD");
    EventManager::TriggerEvent("PopupClose"); // a message over the panel has hidden the map
    Tween::MoveAnchoredX(*m_Panel, kOutside, kSlide).With(Ease::InCubic).Then(*this, [this] {
        SetOpen(m_IsOpen);
    });
}

void PanelMainQuest::SetOpen(bool isOpen)
{
    m_IsOpen = isOpen;
    m_PanelBlack->SetActive(isOpen);
    m_Panel->SetActive(isOpen);
    Layout& panel = m_Panel->MakeLayout();
    panel.SetAnchoredPosition({kOutside, panel.AnchoredPosition().y});
    ShowNotification();
}
