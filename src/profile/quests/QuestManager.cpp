#include "profile/quests/QuestManager.h"

#include "config/GameData.h"
#include "config/PlayMode.h"
#include "framework/GameBasics.h"
#include "profile/ProfileManager.h"

void QuestManager::LoadQuestByLevel(int enemies)
{
    m_PaidGold = 0;
    switch (ProfileManager::Instance->GetCurrentPlayMode()) {
    case PlayMode::PM_CAMPAIGN:
        return LoadCampaignQuest(enemies);
    case PlayMode::PM_ENDLESS:
    case PlayMode::PM_PVP:
        return LoadEndlessQuest();
    default:
        break;
    }
}

void QuestManager::LoadEndlessQuest()
{
    ClearObserver();
    m_QuestList.clear();
}

void QuestManager::LoadCampaignQuest(int enemies)
{
    ClearObserver();
    m_QuestList = {&m_PassedQuest, &m_DestroyAllQuest, &m_UnDamageQuest};
    const PlayerProfile& player = Profile();
    const auto stars =
        player.GetStarProgressByLevelAndMode(player.GetSelectedLevel(), player.GetCurrentGameMode());
    for (int i = 0; i < std::ssize(m_QuestList); ++i) {
        AddObserver(m_QuestList[i]);
        m_QuestList[i]->isSuccessLast = stars[i] == 1;
    }
    m_PassedQuest.isSuccess = m_PassedQuest.isSuccessLast;
    m_DestroyAllQuest.Setup(enemies);
    m_UnDamageQuest.isSuccess = true;
}

void QuestManager::UpdateQuestProgress(bool isWin)
{
    ProfileManager& manager = *ProfileManager::Instance;
    PlayerProfile& player = manager.GetMyProfile();
    const int level = player.GetSelectedLevel();
    const GameMode mode = player.GetCurrentGameMode();
    for (int i = 0; isWin && i < std::ssize(m_QuestList); ++i)
        if (!m_QuestList[i]->isSuccessLast)
            player.SetStar(i, m_QuestList[i]->IsCompleted(), level, mode);
    if (GameBasics::Instance)
        GameBasics::Instance->SubmitScores(player.GetTotalStar());
    for (Quest* mission : m_QuestList)
        if (mission->IsJustFinished())
            m_PaidGold += GameData::Instance->GetMissionReward(level, mode, mission->targetID);
    if (m_PaidGold > 0)
        manager.AddGold(m_PaidGold, CURRENCY_CHANNEL::CAMPAIGN_MISSION, true);
}

const Quest* QuestManager::Find(MissionTargetID mission) const
{
    for (const Quest* quest :
         {static_cast<const Quest*>(&m_PassedQuest), static_cast<const Quest*>(&m_DestroyAllQuest),
          static_cast<const Quest*>(&m_UnDamageQuest)})
        if (quest->targetID == mission)
            return quest;
    return nullptr;
}

int QuestManager::IsJustFinished(MissionTargetID mission) const
{
    const Quest* quest = Find(mission);
    return !quest || !quest->IsCompleted() ? -1 : quest->IsJustFinished() ? 0 : 1;
}

bool QuestManager::CheckQuestComplete(MissionTargetID mission) const
{
    const Quest* quest = Find(mission);
    return quest && quest->IsCompleted();
}

bool QuestManager::AnyToClaim()
{
    return std::ranges::any_of(m_QuestList,
                               [](const Quest* quest) { return quest->IsCompleted() && !quest->isSuccess; });
}
