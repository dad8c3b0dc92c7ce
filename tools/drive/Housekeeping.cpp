#include "Housekeeping.h"

#include "Drive.h"
#include "config/CardId.h"
#include "config/GameData.h"
#include "engine/core/Clock.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "profile/quests/MainQuestManager.h"
#include "progress/PopupBox.h"
#include "progress/PopupSpin.h"

#include <algorithm>
#include <limits>

namespace {
constexpr int kForAnotherLife = 2000; // gold that he never spends on the ground

ProfileManager& Manager()
{
    return *ProfileManager::Instance;
}

void Pay(ItemPackage reward, PACK_SOURCE source)
{
    Manager().ProcessItemPack(reward, source, true, 0);
}

void ClaimQuests()
{
    DailyQuestManager& daily = Manager().DailyQuestManager();
    for (const auto& quest : daily.GetDailyQuests()) {
        if (quest->GetStatus() == 1) {
            Pay(quest->rewards, PACK_SOURCE::DAILY_MISSION);
            daily.ClaimDailyQuest(quest->subID);
        }
    }
    MainQuestManager& main = Manager().MainQuestManager();
    for (std::size_t slot = 0; slot < main.GetMainQuests().size(); ++slot) {
        if (BaseQuest& quest = *main.GetMainQuests()[slot]; quest.IsCompleted()) {
            Pay(quest.rewards, PACK_SOURCE::MAIN_QUEST);
            quest.Claim();
            main.ClaimMainQuest(quest);
        }
    }
    int id = 0;
    for (const OnlinePackage& goal : GameData::Instance->GetOnlinePackages()) {
        ++id;
        if (Profile().GetCurrentOnlineTime() >= goal.requiredTime && !Profile().IsClaimedOnlineRewards(id)) {
            Profile().ClaimOnlineReward(id);
            Pay(goal.item, PACK_SOURCE::ONLINE);
        }
    }
}

void OpenBoxes(Drive& drive)
{
    constexpr float kLid = 5.f; // seconds at most until it is off, and the prizes are his
    const auto epic = [] { return Profile().GetTotalStorageEpicBox(); };
    const auto all = [epic] {
        return epic() + Profile().GetFreeNormalBox() + Profile().GetTotalStorageNormalBox();
    };
    int misses = 0; // something else came up before the lid was off
    while (const int before = all()) {
        GUIManager::Instance->OpenUIPopup(UIID::BOX, true);
        PopupBox& boxes = *GUIManager::Instance->GetScreen<PopupBox>(UIID::BOX);
        epic() > 0 ? boxes.OnOpenEpicBox() : boxes.OnOpenNormalBox();
        drive.RunUntil([&] { return all() != before; }, kLid);
        misses = all() == before ? misses + 1 : 0;
        if (misses > 3)
            throw StepFailed{"a box doesn't open"};
        GUIManager::Instance->HideAllUIPopup();
        drive.Run(1.f);
    }
}

void TurnTheWheel(Drive& drive)
{
    constexpr float kTurn = 20.f; // seconds, with the prize
    while (Profile().IsGoodToFreeSpin() || Profile().GetRemainingSpinTime() > 0) {
        GUIManager::Instance->OpenUIPopup(UIID::SPIN, true);
        PopupSpin& wheel = *GUIManager::Instance->GetScreen<PopupSpin>(UIID::SPIN);
        Profile().IsGoodToFreeSpin() ? wheel.OnSpinFree() : wheel.OnSpin();
        drive.Run(kTurn);
        GUIManager::Instance->HideAllUIPopup();
        drive.Run(1.f);
    }
}

// --- Spending.

struct Purchase
{
    int price = std::numeric_limits<int>::max(), stars = 0;
    CONSUME_CHANNEL channel = CONSUME_CHANNEL::NONE;
    std::function<void()> take;
};

Purchase NextLevel()
{
    const PartType weakest = *std::ranges::min_element(Housekeeping::kKinds, {}, Housekeeping::LevelOf);
    const int id = Profile().GetUsingPartID(weakest);
    const MachinePart& part = *Profile().GetMachinePartById(id, weakest);
    if (part.level >= part.maxLevel)
        return {};
    const auto* condition = GameData::Instance->GetUnlockCondition(id, weakest);
    return {.price = GameManager::Instance->GetUpgradePrice(id, part.level, weakest),
            .stars = part.level % 10 == 0 && condition ? condition->starUpgrade[part.level / 10 - 1] : 0,
            .channel = GameData::GetConsumeChannelFromShopItem(weakest),
            .take = [id, weakest] { Manager().UpgradePart(id, weakest); }};
}

// Skills of the parts that he flies with.
Purchase NextSkill(int id)
{
    const SkillInfo& info = *GameData::Instance->GetSkillInfo(id);
    const Skill* skill = Profile().GetSkillByID(id);
    const int level = skill ? skill->level : 0;
    if (level >= Skill::kMaxLevel)
        return {};
    return {.price = info.GetPrice(level + 1),
            .stars = info.requiredStars[level],
            .channel = CONSUME_CHANNEL::UPGRADE_SKILL,
            .take = [id, level] { level ? Profile().LevelUpSkill(id) : Profile().UnlockSkill(id); }};
}

Purchase NextCard(int id)
{
    const CardInfo& info = *GameData::Instance->GetCardInfo(id);
    for (int level = 1; level <= 3; ++level)
        if (!Profile().IsUnlockCard(id, level))
            return {.price = info.GetPrice(level),
                    .stars = info.GetRequireStar(level),
                    .channel = CONSUME_CHANNEL::UNLOCK_CARD,
                    .take = [id, level] { Profile().UnlockCard(id, level, false); }};
    return {};
}

bool IsWithinReach(const Purchase& step)
{
    return Manager().IsEnoughStar(step.stars) && step.take;
}

// In gold, or in gems, which the shop takes as well.
bool Buy(const Purchase& step)
{
    const int gems = GameData::ConvertGoldToDiamond(step.price);
    if (Profile().GetGold() >= step.price + (step.price > 0 ? kForAnotherLife : 0))
        Manager().ConsumeGold(step.price, step.channel, true);
    else if (Profile().IsEnoughDiamond(gems))
        Manager().ConsumeGem(gems, step.channel, true);
    else
        return false;
    step.take();
    return true;
}
} // namespace

int Housekeeping::LevelOf(PartType type)
{
    return Profile().GetCurrentPartLevel(type);
}

void Housekeeping::TakeTheDaysGift()
{
    const auto& gifts = GameData::Instance->GetDailyGift();
    for (const ItemPackage& line : gifts[Profile().GetDailyGiftIndex() % gifts.size()].items)
        Pay(line, PACK_SOURCE::ONLINE);
    Profile().OnClaimDailyGift(Clock::Now());
    Manager().DailyQuestManager().JudgeDailyQuest();
}

void Housekeeping::Collect(Drive& drive)
{
    ClaimQuests();
    TurnTheWheel(drive);
    OpenBoxes(drive);
}

int Housekeeping::Spend()
{
    constexpr int kFalconsComets = 1, kBumblebeesBlast = 4, kPhoenixsCure = 16;
    for (const PartType type : kKinds)
        if (MachinePart& part = *Profile().GetMachinePartById(Profile().GetUsingPartID(type), type);
            part.rank == 1 && part.IsGoodToRankUp())
            part.RankUp();
    int spent = 0;
    for (;;) {
        std::vector<Purchase> steps{NextLevel()};
        for (const int skill : {kFalconsComets, kBumblebeesBlast, kPhoenixsCure})
            steps.push_back(NextSkill(skill));
        for (const int card :
             {CardId::MORE_GOLD, CardId::MAIN_DAMAGE, CardId::WING_DAMAGE, CardId::HIT_POINTS})
            steps.push_back(NextCard(card));
        std::erase_if(steps, [](const Purchase& step) { return !IsWithinReach(step); });
        const auto cheapest = std::ranges::min_element(steps, {}, &Purchase::price);
        if (cheapest == steps.end() || !Buy(*cheapest))
            return spent;
        spent += cheapest->price;
    }
}

void Housekeeping::PackFor(bool hardLevel)
{
    Profile().ClearUsingPreBooster();
    Profile().ClearActiveSuperBooster();
    const auto take = [](PreBoosterType type) {
        Profile().UsePreBooster(type, Profile().GetTotalPreBooster(type) > 0);
    };
    take(PreBoosterType::DOUBLE_COIN);
    take(PreBoosterType::MAGNET);
    if (!hardLevel)
        return;
    const auto& armour = *GameData::Instance->GetPreBoosterPackagedInfo(PreBoosterType::MAX_HP);
    if (Profile().GetTotalPreBooster(PreBoosterType::MAX_HP) == 0 &&
        Profile().GetGold() >= armour.GetPrice() + kForAnotherLife &&
        armour.GetPrice() * 2 < NextLevel().price) {
        Manager().ConsumeGold(armour.GetPrice(), CONSUME_CHANNEL::BOOSTER, true);
        Manager().AddPreBooster(PreBoosterType::MAX_HP, armour.amount);
    }
    take(PreBoosterType::MAX_HP);
    take(PreBoosterType::B_BOOSTER);
    for (const SuperPreBoosterType type :
         {SuperPreBoosterType::SUPER_SHIELD, SuperPreBoosterType::SUPER_BOOM})
        Profile().ActiveSuperBooster(type, 1);
}
