#include "profile/quests/DailyQuestManager.h"

#include "config/Worlds.h"
#include "engine/core/Random.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

namespace {
constexpr int kPremiumBonus = 50; // percent more gold

// Where the player's wins count: easy levels, or for a crazy quest the world that he gets to next.
std::vector<int> WinningLevels(int rank)
{
    if (rank == 1)
        return {2, 9};
    if (rank == 2)
        return {6, 15};
    const int world = std::clamp(WorldOf(Profile().GetLevelPass()) + 1, 2, 6);
    return {(world - 1) * kLevelsOfWorld + 1, world * kLevelsOfWorld};
}
} // namespace

DailyQuestManager::DailyQuestManager()
{
    EventManager::StartListening("UpdateQuest", this, &DailyQuestManager::UpdateQuest);
    EventManager::StartListening("UpdateQuestReward", this, &DailyQuestManager::UpdateDailyQuestReward);
}

void DailyQuestManager::JudgeDailyQuest()
{
    if (Profile().IsGoodToResetDailyQuest())
        CreateNewQuestList();
    else
        LoadDailyQuest();
}

void DailyQuestManager::CreateNewQuestList()
{
    std::vector<std::unique_ptr<BaseQuest>> quests;
    quests.push_back(GetRandomNormalQuest());
    do {
        quests.resize(1);
        quests.push_back(GetRandomNormalQuest());
    } while (quests[1]->id == quests[0]->id);
    quests.push_back(GetRandomHardQuest());
    quests.push_back(GetRandomCrazyQuest());
    if (Profile().IsGoodToUnlockLastDailyQuest())
        quests.push_back(GetRandomCrazyQuest());

    ClearObserver();
    m_CurrentDailyQuests.clear();
    std::vector<QuestRecord> records;
    for (auto& quest : quests)
        records.push_back(Add(std::move(quest), static_cast<int>(records.size())));
    Profile().AcceptDailyQuest(std::move(records));
    UpdateDailyQuestReward();
}

void DailyQuestManager::LoadDailyQuest()
{
    ClearObserver();
    m_CurrentDailyQuests.clear();
    int position = 0;
    for (const QuestRecord& stored : Profile().GetDailyQuests())
        Add(std::make_unique<BaseQuest>(stored), position++);
    for (const auto& quest : m_CurrentDailyQuests)
        quest->StoreInProfile();
    UpdateQuest();
}

BaseQuest& DailyQuestManager::Add(std::unique_ptr<BaseQuest> quest, int position)
{
    quest->inUserID = quest->subID = position;
    if (quest->GetRewardAmount() == 0)
        quest->Accept(GetRewardsByDifficulty(quest->rank));
    AddObserver(quest.get());
    return *m_CurrentDailyQuests.emplace_back(std::move(quest));
}

void DailyQuestManager::UpdateQuest()
{
    constexpr int kMostQuests = 5;
    const int stored = static_cast<int>(Profile().GetDailyQuests().size());
    if (Profile().IsGoodToUnlockLastDailyQuest() && stored < kMostQuests)
        Profile().AddDailyQuest(Add(GetRandomCrazyQuest(), stored));
    UpdateDailyQuestReward();
}

void DailyQuestManager::UpdateDailyQuestReward()
{
    for (const auto& quest : m_CurrentDailyQuests) {
        quest->rewards.kAmount = Profile().IsGoodToDoubleDailyTaskReward() ? 2 : 1;
        const bool hasBonus = Profile().IsActivedPremiumSub1() && quest->rewards.item == Item::GOLD;
        quest->SetBonusPercent(hasBonus ? kPremiumBonus : 0);
    }
}

void DailyQuestManager::ClaimDailyQuest(int subID)
{
    for (const auto& quest : m_CurrentDailyQuests) {
        if (quest->subID != subID || quest->GetStatus() != 1)
            continue;
        const int before = GetTotalCompletedQuest(), step = GetCompletedStep(before + 1);
        if (step > GetCompletedStep(before))
            GetRewardFromStreak(step);
        quest->Claim(); // saves all of it
    }
}

int DailyQuestManager::GetCompletedStep(int claims)
{
    return claims >= 5 ? 3 : claims == 4 ? 2 : claims >= 2 ? 1 : 0;
}

void DailyQuestManager::GetRewardFromStreak(int step)
{
    if (step == 3)
        Profile().AddStorageEpicBox(1);
    else
        Profile().AddStorageNormalBox(step);
}

bool DailyQuestManager::HasAnyQuestToClaim() const
{
    return std::ranges::any_of(m_CurrentDailyQuests,
                               [](const auto& quest) { return quest->GetStatus() == 1; });
}

int DailyQuestManager::GetTotalCompletedQuest() const
{
    return static_cast<int>(std::ranges::count_if(m_CurrentDailyQuests,
                                                  [](const auto& quest) { return quest->GetStatus() == 2; }));
}

std::unique_ptr<BaseQuest> DailyQuestManager::GetRandomQuest(int rank)
{
    const std::vector<int>& kinds = BaseQuest::DailyKinds();
    const int kind = kinds[Random::Range(0, static_cast<int>(kinds.size()))];
    auto quest = std::make_unique<BaseQuest>(kind, rank);
    quest->targetNumber = BaseQuest::GetDailyTarget(kind, rank);
    if (kind == BaseQuest::WinLevel)
        quest->subParameters = WinningLevels(rank);
    return quest;
}

ItemPackage DailyQuestManager::GetRewardsByDifficulty(int rank)
{
    const bool isBox = rank > 1 && Random::Range(0, 2) == 1;
    if (isBox)
        return {.item = Item::NORMAL_BOX, .amount = 1};
    return {.item = Item::GOLD, .amount = rank == 3 ? 15'000 : rank == 2 ? 10'000 : 5'000};
}
