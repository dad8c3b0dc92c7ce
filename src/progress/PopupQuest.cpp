#include "progress/PopupQuest.h"

#include "combat/Effect.h"
#include "config/GameText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/widgets/UIProgressBar.h"
#include "profile/ProfileManager.h"
#include "profile/quests/AchievementManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "progress/UIDailyQuest.h"

REGISTER_COMPONENT(PopupQuest);

namespace {
constexpr float kProgressSteps[] = {0.f, 0.125f, 0.25f, 0.4f, 0.575f, 1.f}; // of the bar, by claims
constexpr int kDailyQuestsText = 1100, kAchievementsText = 1101;

DailyQuestManager& Quests()
{
    return ProfileManager::Instance->DailyQuestManager();
}
} // namespace

void PopupQuest::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("PanelDailyQuest", m_PanelDailyQuest)("PanelAchievement", m_PanelAchievement);
    fields("NotifyAchievement", m_NotifyAchievement);
    fields("ButtonDailyQuest", m_ButtonDailyQuest)("ButtonAchievement", m_ButtonAchievement);
    fields("ButtonSprites", m_ButtonSprites)("CompletedMarks", m_CompletedMarks);
    fields("QuestProgress", m_QuestProgress)("LabelTitle", m_LabelTitle);
    fields("UIDailyQuests", m_UIDailyQuests);
    fields.Operation<&PopupQuest::Setup>("Setup", this);
    fields.Operation<&PopupQuest::OnOpenDailyQuest>("OnOpenDailyQuest", this);
    fields.Operation<&PopupQuest::OnOpenAchievement>("OnOpenAchievement", this);
}

void PopupQuest::OnCreate()
{
    Init(false);
    EventManager::StartListening("OnCheckDailyQuestProgress", this, &PopupQuest::OnCheckProgressStep);
}

void PopupQuest::Setup(int tab)
{
    EventManager::TriggerEvent("HideCrossAds");
    if (tab == 1)
        OnOpenDailyQuest();
    else
        OnOpenAchievement();
}

void PopupQuest::OnFrame()
{
    ShowNotifyAchievement(ProfileManager::Instance->AchievementManager().AnyToClaim());
    if (Profile().IsGoodToResetDailyQuest()) {
        Quests().JudgeDailyQuest();
        OnOpenDailyQuest();
    }
}

void PopupQuest::OnClose()
{
    EventManager::TriggerEvent("OnUpdateAchievementHelper");
    UICanvas::OnClose();
    GUIManager::Instance->OnMainPopupClosed();
}

// --- Tabs.

void PopupQuest::OnOpenDailyQuest()
{
    ShowTab(true);
    const auto& quests = Quests().GetDailyQuests();
    for (std::size_t i = 0; i < m_UIDailyQuests.size(); ++i) {
        if (i < quests.size())
            m_UIDailyQuests[i]->Setup(*quests[i]);
        else
            m_UIDailyQuests[i]->SetLock();
    }
    UpdateQuestProgress();
}

void PopupQuest::OnOpenAchievement()
{
    ShowTab(false);
}

void PopupQuest::ShowTab(bool isDaily)
{
    m_PanelDailyQuest->SetActive(isDaily);
    m_PanelAchievement->SetActive(!isDaily);
    m_ButtonDailyQuest->m_Interactable = !isDaily;
    m_ButtonAchievement->m_Interactable = isDaily;
    m_ButtonDailyQuest->GetObject().Get<Picture>()->m_Sprite = m_ButtonSprites[!isDaily];
    m_ButtonAchievement->GetObject().Get<Picture>()->m_Sprite = m_ButtonSprites[isDaily];
    m_LabelTitle->m_Text = GameText(isDaily ? kDailyQuestsText : kAchievementsText);
}

// --- The day's claims and their chests.

void PopupQuest::UpdateQuestProgress()
{
    m_CurrentProgressStep = Quests().GetTotalCompletedQuest();
    m_QuestProgress->SetProgress(kProgressSteps[m_CurrentProgressStep]);
    ShowChests(m_CurrentProgressStep);
}

void PopupQuest::ShowChests(int claims)
{
    for (int i = 0; i < std::ssize(m_CompletedMarks); ++i)
        m_CompletedMarks[i]->SetActive(i < DailyQuestManager::GetCompletedStep(claims));
}

void PopupQuest::OnCheckProgressStep()
{
    constexpr float kSeconds = 0.5f;
    const int before = std::exchange(m_CurrentProgressStep, Quests().GetTotalCompletedQuest());
    const int now = m_CurrentProgressStep;
    const auto isSameDay = [this, now] { return now <= m_CurrentProgressStep; };
    const auto show = [this, isSameDay](float share) {
        if (isSameDay())
            m_QuestProgress->SetProgress(share);
    };
    const auto showChest = [this, before, now, isSameDay] {
        const int chest = DailyQuestManager::GetCompletedStep(now);
        if (chest == DailyQuestManager::GetCompletedStep(before) || !isSameDay())
            return;
        ShowChests(now);
        SoundManager::PlayFx({"box_open"});
        Object& mark = *m_CompletedMarks[chest - 1];
        Tween::PunchScale(*mark.Parent(), {0.5f, 0.5f, 0.f}, 0.6f, 4);
        Effect::Put("FxPrize", mark.Parent()->Position());
    };
    Tween::Value(*this, m_QuestProgress->GetProgress(), kProgressSteps[now], kSeconds, show)
        .Then(*this, showChest);
}
