#include "profile/quests/BaseQuest.h"

#include "config/GameText.h"
#include "config/MissionTargetID.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

#include <array>

namespace {
using enum MissionTargetID;

// What a main quest asks for: `start`, and `step` more for every so many main-quest levels from `from` on. The
// second of the two difficulties asks for half as much again. A start of 0: it is never a main quest.
struct Growth
{
    int start = 0, step = 0, from = 10, every = 5;
};

struct QuestKind
{
    MissionTargetID notice;
    int text;
    std::array<int, 3> daily; // targets: normal, hard, crazy
    Growth main;
};

// By BaseQuest::Kind, from 1. Without daily targets it is never a daily quest.
constexpr QuestKind kKinds[] = {
    {DESTROY_ENEMY, 191, {100, 200, 500}, {100, 100}},
    {DESTROY_BOSS, 197, {1, 3, 5}, {4, 2}},
    {PASSED_LEVEL, 192, {5, 5, 5}, {}},
    {USE_BOOSTER, 193, {1, 2, 3}, {5, 1, 0, 10}},
    {USE_SUPERBOOSTER, 194, {1, 2, 3}, {5, 1, 0, 10}},
    {PLAY_ENDLESS, 195, {2, 5, 10}, {}},
    {DESTROY_ENDLESSMODE_ENEMY, 196, {100, 200, 500}, {100, 100}},
    {UPGRADE_MAINSHIP, 227, {3, 7, 10}, {}},
    {UPGRADE_SUBSHIP, 228, {3, 7, 10}, {}},
    {UPGRADE_COREPOWER, 229, {3, 7, 10}, {}},
    {DESTROY_MEDIUM, 288, {}, {10, 10}},
    {DESTROY_SMALL, 287, {}, {100, 100, 100}},
    {PASSED_ONE_LEVEL, 289, {}, {1}},
    {PLAY_PVP, 290, {}, {3}},
    {DESTROY_TOWER, 890, {}, {10, 10}},
};
static_assert(std::size(kKinds) == BaseQuest::End - 1, "each kind has its line");

template <class Offered>
std::vector<int> KindsThat(const Offered& areOffered)
{
    std::vector<int> kinds;
    for (int kind = 1; kind < BaseQuest::End; ++kind)
        if (areOffered(kKinds[kind - 1]))
            kinds.push_back(kind);
    return kinds;
}
} // namespace

const std::vector<int>& BaseQuest::DailyKinds()
{
    static const auto kinds = KindsThat([](const QuestKind& kind) { return kind.daily[0] > 0; });
    return kinds;
}

const std::vector<int>& BaseQuest::MainKinds()
{
    static const auto kinds = KindsThat([](const QuestKind& kind) { return kind.main.start > 0; });
    return kinds;
}

BaseQuest::BaseQuest(int kind, int rank)
{
    const QuestKind& row = kKinds[kind - 1];
    SetTarget(row.notice, 0);
    id = kind;
    this->rank = rank;
    descriptionID = row.text;
    if (kind == UseBooster || kind == UseSuperBooster) {
        const int boosters = kind == UseBooster ? 4 : 2;
        subParameters = {Random::Range(0, boosters)};
    }
}

BaseQuest::BaseQuest(const QuestRecord& stored) : Quest(stored)
{
    if (IsKind(id))
        descriptionID = kKinds[id - 1].text; // older files name texts that are gone
}

int BaseQuest::GetDailyTarget(int kind, int rank)
{
    return kKinds[kind - 1].daily[rank - 1];
}

int BaseQuest::GetTargetByLevel(int mainQuestLevel) const
{
    if (id == PassOneLevel)
        return Profile().GetLevelPass() + 1;
    if (id == PvPPlayTime)
        return rank == 3 ? 10 : rank == 2 ? 5 : 3;
    const Growth& growth = kKinds[id - 1].main;
    const int target = growth.start + std::max(0, mainQuestLevel - growth.from) / growth.every * growth.step;
    const float factor = id == ReachDestroyedEnemyEndlessMode ? 1.f
                         : rank == 3                          ? 2.f
                         : rank == 2                          ? 1.5f
                                                              : 1.f;
    return static_cast<int>(static_cast<float>(target) * factor);
}

void BaseQuest::GenerateMainQuestByLevel(int mainQuestLevel)
{
    level = mainQuestLevel;
    targetNumber = GetTargetByLevel(mainQuestLevel);
}

void BaseQuest::OnNotify(MissionTargetID notice, const std::string& info)
{
    if (isSuccess || notice != targetID)
        return;
    int number = 1; // upgrades are told without one
    ParseInt(info, number);
    switch (id) {
    case WinLevel:
        if (number >= SubParameter(0, 1) && number <= SubParameter(1, PlayerProfile::kLevels))
            OnCollect(1);
        break;
    case UseBooster:
    case UseSuperBooster:
        if (number == SubParameter(0, 0))
            OnCollect(1);
        break;
    case ReachDestroyedEnemyEndlessMode:
        // Told at every kill of a run. The next save is soon enough.
        if (number > collected) {
            const bool wasCompleted = IsCompleted();
            collected = number;
            StoreInProfile();
            if (!wasCompleted)
                AnnounceIfFinished();
        }
        break;
    case PassOneLevel: // the profile has counted it already
        AnnounceIfFinished();
        break;
    default:
        OnCollect(number);
    }
}

void BaseQuest::OnCollect(int amount)
{
    if (IsCompleted())
        return;
    Quest::OnCollect(amount);
    StoreInProfile();
    AnnounceIfFinished();
    Profile().SaveSoon();
}

void BaseQuest::AnnounceIfFinished() const
{
    if (isMainQuest && IsJustFinished())
        EventManager::TriggerEvent("QuestJustFinished");
}

void BaseQuest::Claim()
{
    Quest::Claim();
    if (isMainQuest)
        Profile().OnClaimMainQuest(*this);
    StoreInProfile();
    ProfileManager::Instance->SaveUserData(false);
}

void BaseQuest::StoreInProfile() const
{
    std::vector<QuestRecord>& list = isMainQuest ? Profile().GetMainQuests() : Profile().GetDailyQuests();
    if (inUserID >= 0 && inUserID < std::ssize(list))
        list[inUserID] = *this;
}

std::string BaseQuest::GetDescription() const
{
    if (!IsKind(id))
        return Quest::GetDescription();
    return FillIn(GameText(descriptionID), {std::to_string(targetNumber), std::to_string(SubParameter(0, 1)),
                                            std::to_string(SubParameter(1, PlayerProfile::kLevels))});
}

int BaseQuest::GetRewardAmount()
{
    const int amount = Quest::GetRewardAmount();
    return amount + amount * bonusPercent / 100;
}

std::string BaseQuest::GetProgressString() const
{
    return id != PassOneLevel ? Quest::GetProgressString() : IsCompleted() ? "1/1" : "0/1";
}

float BaseQuest::GetProgress() const
{
    return id != PassOneLevel ? Quest::GetProgress() : IsCompleted() ? 1.f : 0.f;
}

bool BaseQuest::IsCompleted() const
{
    return id != PassOneLevel ? Quest::IsCompleted() : Profile().GetLevelPass() >= targetNumber;
}

int BaseQuest::GetStatus() const
{
    return !IsCompleted() ? 0 : isClaimed ? 2 : 1;
}

std::optional<Item> BaseQuest::GetRequiredItem() const
{
    const int booster = SubParameter(0, 0);
    if (id == UseSuperBooster)
        return booster == static_cast<int>(SuperPreBoosterType::SUPER_BOOM) ? Item::SUPER_BOOM
                                                                            : Item::SUPER_SHIELD;
    if (id != UseBooster)
        return {};
    switch (static_cast<PreBoosterType>(booster)) {
    case PreBoosterType::B_BOOSTER:
        return Item::BOOSTER_B;
    case PreBoosterType::DOUBLE_COIN:
        return Item::BOOSTER_DOUBLEGOLD;
    case PreBoosterType::MAGNET:
        return Item::BOOSTER_MAGNET;
    case PreBoosterType::MAX_HP:
        return Item::BOOSTER_HP;
    default:
        return Item::SUPER_SHIELD;
    }
}

int BaseQuest::SubParameter(std::size_t index, int otherwise) const
{
    return index < subParameters.size() ? subParameters[index] : otherwise;
}
