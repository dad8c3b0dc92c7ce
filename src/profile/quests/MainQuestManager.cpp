#include "profile/quests/MainQuestManager.h"

#include "framework/ChanceTable.h"
#include "framework/EventManager.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"

namespace {
constexpr int kSlots = 3;
// What a new player begins with.
constexpr int kFirstKinds[kSlots] = {BaseQuest::PassOneLevel, BaseQuest::DestroySmallEnemy,
                                     BaseQuest::DestroyMediumEnemy};

// Not a duel while they are locked, nor a new level for one who has passed them all.
bool CanBeDone(int kind)
{
    const int passed = Profile().GetLevelPass();
    return kind == BaseQuest::PvPPlayTime    ? passed >= CampaignLevels::kDuelsFrom
           : kind == BaseQuest::PassOneLevel ? passed < CampaignLevels::Last()
                                             : true;
}
} // namespace

void MainQuestManager::LoadMainQuest(std::vector<QuestRecord>& stored)
{
    std::vector<int> kinds;
    for (const QuestRecord& quest : stored)
        kinds.push_back(quest.id);

    ClearObserver();
    m_MainQuests.clear();
    for (const QuestRecord& quest : stored) {
        const bool isBeyondLastLevel =
            quest.id == BaseQuest::PassOneLevel && quest.targetNumber > Profile().GetMaxLevel();
        const bool isLocked = quest.id == BaseQuest::PvPPlayTime && !CanBeDone(quest.id);
        Put(isBeyondLastLevel || isLocked ? GetRandomMainQuest(quest.rank, kinds)
                                          : std::make_unique<BaseQuest>(quest),
            m_MainQuests.size());
        // It is still here, so the game died before its reward and its successor were saved.
        m_MainQuests.back()->isClaimed = false;
    }
    for (const int kind : kFirstKinds) {
        const int slot = static_cast<int>(m_MainQuests.size());
        if (slot == kSlots)
            break;
        const BaseQuest& quest =
            Put(Profile().IsNewPlayer ? CreateNewMainQuestByID(kind, slot) : GetRandomMainQuest(slot, kinds),
                slot);
        kinds.push_back(quest.id);
    }

    stored.clear();
    for (const auto& quest : m_MainQuests)
        stored.push_back(*quest);
}

BaseQuest& MainQuestManager::ClaimMainQuest(BaseQuest& finished)
{
    std::vector<int> kinds;
    for (const auto& quest : m_MainQuests)
        kinds.push_back(quest->id);
    Profile().OnClaimMainQuest(finished); // may raise the level that the next one is made for
    const int slot = finished.inUserID;
    BaseQuest& next = Put(GetRandomMainQuest(finished.rank, kinds), slot);
    next.StoreInProfile();
    return next;
}

BaseQuest& MainQuestManager::Put(std::unique_ptr<BaseQuest> quest, std::size_t slot)
{
    quest->inUserID = static_cast<int>(slot);
    if (quest->GetRewardAmount() == 0)
        quest->Accept(GetRewards(quest->level, quest->rank));
    AddObserver(quest.get());
    if (slot == m_MainQuests.size())
        return *m_MainQuests.emplace_back(std::move(quest));
    RemoveObserver(m_MainQuests[slot].get());
    return *(m_MainQuests[slot] = std::move(quest));
}

void MainQuestManager::Notify(MissionTargetID id, const std::string& info)
{
    Subject::Notify(id, info);
    EventManager::TriggerEvent("UpdateMainQuestContent");
}

std::unique_ptr<BaseQuest> MainQuestManager::GetRandomMainQuest(int rank, const std::vector<int>& exceptKinds)
{
    ChanceTable<int> kinds;
    for (int kind : BaseQuest::MainKinds())
        if (std::ranges::count(exceptKinds, kind) == 0 && CanBeDone(kind))
            kinds.AddItem(kind, 1);
    return CreateNewMainQuestByID(kinds.GetRandomItem(), rank);
}

std::unique_ptr<BaseQuest> MainQuestManager::CreateNewMainQuestByID(int kind, int rank)
{
    auto quest = std::make_unique<BaseQuest>(kind, rank);
    quest->isMainQuest = true;
    quest->GenerateMainQuestByLevel(Profile().m_MainQuestLevel);
    return quest;
}

ItemPackage MainQuestManager::GetRewards(int mainQuestLevel, int rank)
{
    const bool isHard = rank >= 2;
    const float factor = isHard ? 1.2f : 1.f;
    const int steps = std::max(0, mainQuestLevel - 11) / 5;
    const bool isExperienced = mainQuestLevel >= 11;

    ChanceTable<Item> items;
    items.AddItem(Item::GOLD, isHard ? 65 : 90);
    items.AddItem(Item::GEM, 5);
    items.AddItem(Item::NORMAL_BOX, isHard ? 10 : 5);
    items.AddItem(Item::STAR, isHard ? 20 : 0);
    ItemPackage reward{.item = items.GetRandomItem(), .amount = 1};
    if (reward.item == Item::GOLD)
        reward.amount =
            static_cast<int>(factor * static_cast<float>(isExperienced ? 2000 + steps * 1000 : 1000));
    else if (reward.item == Item::GEM)
        reward.amount = static_cast<int>(factor * static_cast<float>(isExperienced ? 6 + steps : 5));
    return reward;
}
