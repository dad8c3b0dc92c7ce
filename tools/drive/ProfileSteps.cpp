// The player: what he owns and how far he is.
#include "Steps.h"
#include "engine/core/Preferences.h"
#include "platform/local/LocalPlatform.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/Purchaser.h"
#include "profile/quests/DailyQuestManager.h"
#include "profile/quests/MainQuestManager.h"

namespace {
ProfileManager& Manager()
{
    if (!ProfileManager::Instance)
        throw StepFailed{"there is no player yet; let the game start first"};
    return *ProfileManager::Instance;
}
PlayerProfile& Player()
{
    return Manager().GetMyProfile();
}
std::optional<std::string> Is(int value, const std::string& expected)
{
    return Unless(value == ToInt(expected), "it is " + std::to_string(value));
}

const AddStep s_Gold("profile gold AMOUNT", "the player has this much gold",
                     [](Drive&, const Arguments& given) {
                         Player().m_Gold = ToInt(given[0]);
                         Manager().AddGold(0, CURRENCY_CHANNEL::NONE, true); // the counters follow
                     });
const AddStep s_Gems("profile gems AMOUNT", "and this many gems", [](Drive&, const Arguments& given) {
    Player().m_Diamond = ToInt(given[0]);
    Manager().AddGem(0, CURRENCY_CHANNEL::NONE, true);
});
const AddStep s_Lives("profile lives NUMBER", "and this many lives", [](Drive&, const Arguments& given) {
    Player().ConsumeLife(Player().GetCurrentLife());
    Player().AddLife(ToInt(given[0]));
});
const AddStep s_Level("profile level NUMBER", "all campaign levels up to this one are passed",
                      [](Drive&, const Arguments& given) {
                          Player().SetSelectedLevel(ToInt(given[0]));
                          Player().m_IndexLevelPass = ToInt(given[0]);
                          Player().m_MainQuestLevel = std::max(Player().m_MainQuestLevel, ToInt(given[0]));
                      });
const AddStep s_Stars("profile stars LEVEL MODE NUMBER",
                      "so many stars earned there: mode 0 normal, 1 hard, 2 crazy",
                      [](Drive&, const Arguments& given) {
                          for (int star = 0; star < 3; ++star)
                              Player().SetStar(star, star < ToInt(given[2]), ToInt(given[0]),
                                               static_cast<GameMode>(ToInt(given[1])));
                      });
const AddStep s_Taught("profile taught", "he knows all lessons, and the title leads him to the map",
                       [](Drive&, const Arguments&) {
                           for (const char* lesson :
                                {"key_first_time", "IsShowTutButtonPlay", "IsShowTutButtonStart",
                                 "IsShowTutButtonUpgrade", "IsShowTutButtonUpgradeSkill",
                                 "IsShowTutButtonShop", "IsShowTutButtonSpin", "IsShowTutButtonPvp",
                                 "IsShowTutorialUpgradeShip", "IsShowTutorialUpgradeSkill"})
                               Preferences::SetInt(lesson, 1);
                       });
const AddStep s_Welcomed("profile welcomed", "he has had his welcome gift",
                         [](Drive&, const Arguments&) { Player().SetGetFreeOffer1(); });
const AddStep s_Vip("profile vip POINTS", "so many VIP points more",
                    [](Drive&, const Arguments& given) { Player().AddVipPoint(ToInt(given[0])); });
const AddStep s_Ship("profile ship ID", "this main ship is owned and in use",
                     [](Drive&, const Arguments& given) {
                         Player().UnlockMainShip(ToInt(given[0]));
                         Player().SetMainPart(ToInt(given[0]));
                     });
const AddStep s_Skill("profile skill ID LEVEL", "this skill is unlocked, at this level",
                      [](Drive&, const Arguments& given) {
                          const int id = ToInt(given[0]);
                          if (!Player().GetSkillByID(id))
                              Player().UnlockSkill(id);
                          while (Player().GetSkillByID(id)->level < ToInt(given[1]))
                              Player().LevelUpSkill(id);
                      });
const AddStep s_Buy("profile buy PRODUCT", "the store has sold this product",
                    [](Drive&, const Arguments& given) { Manager().OnBuyIAPSuccess(given[0]); });
const AddStep s_Paid("profile paid PRODUCT", "he has paid for it, and the game hasn't heard of it yet",
                     [](Drive&, const Arguments& given) {
                         const auto product = SdkProxyController::GetPayPoint(given[0]);
                         if (!product)
                             throw StepFailed{"the store doesn't sell it"};
                         Purchaser::Begin(*product);
                         LocalPlatform::WriteDownPaid(*product);
                     });
const AddStep s_Quest("profile quest SLOT KIND MISSING",
                      "main quest 0, 1 or 2 is of this kind (BaseQuest.h), with so much still to do",
                      [](Drive&, const Arguments& given) {
                          std::vector<QuestRecord>& quests = Player().GetMainQuests();
                          const int slot = ToInt(given[0]), kind = ToInt(given[1]);
                          if (slot < 0 || slot >= std::ssize(quests) ||
                              !std::ranges::count(BaseQuest::MainKinds(), kind))
                              throw StepFailed{"there is no such quest"};
                          quests[slot] = *MainQuestManager::CreateNewMainQuestByID(kind, slot);
                          quests[slot].collected = std::max(quests[slot].targetNumber - ToInt(given[2]), 0);
                          Manager().MainQuestManager().LoadMainQuest(quests);
                      });
const AddStep s_Daily("profile daily SLOT KIND MISSING", "the same for one of today's quests, from 0",
                      [](Drive&, const Arguments& given) {
                          std::vector<QuestRecord>& quests = Player().GetDailyQuests();
                          const int slot = ToInt(given[0]), kind = ToInt(given[1]);
                          if (slot < 0 || slot >= std::ssize(quests) ||
                              !std::ranges::count(BaseQuest::DailyKinds(), kind))
                              throw StepFailed{"there is no such quest"};
                          BaseQuest quest(kind, quests[slot].rank);
                          quest.targetNumber = BaseQuest::GetDailyTarget(kind, quest.rank);
                          quest.collected = std::max(quest.targetNumber - ToInt(given[2]), 0);
                          quests[slot] = quest;
                          Manager().DailyQuestManager().LoadDailyQuest();
                      });

const AddCondition s_HasGold("gold AMOUNT", "the player has exactly this much gold",
                             [](Drive&, const Arguments& given) { return Is(Player().GetGold(), given[0]); });
const AddCondition s_HasGems("gems AMOUNT", "and this many gems",
                             [](Drive&, const Arguments& given) { return Is(Player().GetGem(), given[0]); });
const AddCondition s_HasLives("lives NUMBER", "and this many lives", [](Drive&, const Arguments& given) {
    return Is(Player().GetCurrentLife(), given[0]);
});
const AddCondition s_HasLevel("level NUMBER", "so many campaign levels are passed",
                              [](Drive&, const Arguments& given) {
                                  return Is(Player().GetLevelPass(), given[0]);
                              });
const AddCondition s_HasStars("stars NUMBER", "and so many stars earned", [](Drive&, const Arguments& given) {
    return Is(Player().GetTotalStar(), given[0]);
});
} // namespace
