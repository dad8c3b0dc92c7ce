// The list of what the player's file holds, in its order.
#include "profile/PlayerProfile.h"
#include "profile/SavedText.h"

template <class Visit, SavedAs<ItemPackage> Record>
void Members(Visit& visit, Record& line)
{
    visit("item", line.item);
    visit("amount", line.amount);
    visit("kAmount", line.kAmount);
    visit("id2", line.id2);
    visit("id3", line.id3);
    visit("isDice", line.isDice);
    visit("isRandomAmount", line.isRandomAmount);
    visit("isEffectByK", line.isEffectByK);
    // Some files have the bounds too. Stored rewards have drawn their amount, so they aren't written.
    if constexpr (std::same_as<Visit, SavedReader>) {
        visit("amount1", line.amount1);
        visit("amount2", line.amount2);
    }
}

template <class Visit, SavedAs<QuestRecord> Record>
void Members(Visit& visit, Record& quest)
{
    visit("targetID", quest.targetID);
    visit("targetNumber", quest.targetNumber);
    visit("collected", quest.collected);
    visit("descriptionID", quest.descriptionID);
    visit("isSuccess", quest.isSuccess);
    visit("isSuccessLast", quest.isSuccessLast);
    visit("isClaimed", quest.isClaimed);
    visit("rewards", quest.rewards);
    visit("subID", quest.subID);
    visit("level", quest.level);
    visit("isMainQuest", quest.isMainQuest);
    visit("inUserID", quest.inUserID);
    visit("id", quest.id);
    visit("rank", quest.rank);
    visit("subParameters", quest.subParameters);
    visit("title", quest.title);
}

template <class Visit, SavedAs<TimeRefillUnit> Record>
void Members(Visit& visit, Record& unit)
{
    visit("m_TimeForRefill", unit.m_TimeForRefill);
    visit("m_MaxVlue", unit.m_MaxVlue);
    visit("m_CurrentValue", unit.m_CurrentValue);
    visit("m_DefaultValue", unit.m_DefaultValue);
    visit("m_LastTimeChange", unit.m_LastTimeChange);
    visit("m_TimeToNextAdd", unit.m_TimeToNextAdd);
    visit("m_KeyValue", unit.m_KeyValue);
    visit("m_KeyTime", unit.m_KeyTime);
}

template <class Visit, SavedAs<MachinePart> Record>
void Members(Visit& visit, Record& part)
{
    visit("id", part.id);
    visit("level", part.level);
    visit("maxLevel", part.maxLevel);
    visit("piece", part.piece);
    visit("rank", part.rank);
    visit("partType", part.partType);
}

template <class Visit, SavedAs<MachineEngagement> Record>
void Members(Visit& visit, Record& engagement)
{
    visit("id", engagement.id);
    visit("partType", engagement.partType);
    visit("points", engagement.points);
}

template <class Visit, SavedAs<Skill> Record>
void Members(Visit& visit, Record& skill)
{
    visit("id", skill.id);
    visit("level", skill.level);
}

template <class Visit, SavedAs<Card> Record>
void Members(Visit& visit, Record& card)
{
    visit("id", card.id);
    visit("level", card.level);
}

template <class Visit, SavedAs<SavedProfile> Record>
void Members(Visit& visit, Record& saved)
{
    visit("IsNewPlayer", saved.IsNewPlayer);
    visit("PLAYER_INFO_PATH", saved.PLAYER_INFO_PATH);
    visit("m_FacebookID", saved.m_FacebookID);
    visit("m_FacebookName", saved.m_FacebookName);
    visit("m_AvatarUrl", saved.m_AvatarUrl);
    visit("m_Gold", saved.m_Gold);
    visit("m_Diamond", saved.m_Diamond);
    visit("m_SelectedLevel", saved.m_SelectedLevel);
    visit("m_OnceMainWeaponLevel", saved.m_OnceMainWeaponLevel);
    visit("m_OnceSubShipLevel", saved.m_OnceSubShipLevel);
    visit("m_OnceShieldLevel", saved.m_OnceShieldLevel);
    visit("m_SelectedControlMode", saved.m_SelectedControlMode);
    visit("m_IndexLevelPass", saved.m_IndexLevelPass);
    visit("m_DoubleGoldState", saved.m_DoubleGoldState);
    visit("m_UsingThisReplaceTime", saved.m_UsingThisReplaceTime);
    visit("m_HasRemoveAds", saved.m_HasRemoveAds);
    visit("m_ReselectFreeTime", saved.m_ReselectFreeTime);
    visit("m_ReviveFreeTime", saved.m_ReviveFreeTime);
    visit("m_CurrentDailyGift", saved.m_CurrentDailyGift);
    visit("m_PermanentReselect", saved.m_PermanentReselect);
    visit("m_DailyGiftIndex", saved.m_DailyGiftIndex);
    visit("m_EndlessLevel", saved.m_EndlessLevel);
    visit("m_MaxCarriableSuperShield", saved.m_MaxCarriableSuperShield);
    visit("m_MaxCarriableSuperBoom", saved.m_MaxCarriableSuperBoom);
    visit("m_MaxDailyQuestAmount", saved.m_MaxDailyQuestAmount);
    visit("m_MaxReviveTime", saved.m_MaxReviveTime);
    visit("m_PvPRank", saved.m_PvPRank);
    visit("m_VipPoint", saved.m_VipPoint);
    visit("m_VipRank", saved.m_VipRank);
    visit("m_RemainingSpinTime", saved.m_RemainingSpinTime);
    visit("m_OwnerSpinTime", saved.m_OwnerSpinTime);
    visit("m_FreeSpinReloadTime", saved.m_FreeSpinReloadTime);
    visit("m_TotalBoughtGem", saved.m_TotalBoughtGem);
    visit("m_TotalStorageNormalBox", saved.m_TotalStorageNormalBox);
    visit("m_TotalStorageEpicBox", saved.m_TotalStorageEpicBox);
    visit("m_OffsetStar", saved.m_OffsetStar);
    visit("m_CheckCoolDownDoubleFirstGem", saved.m_CheckCoolDownDoubleFirstGem);
    visit("m_TotalDefaultGame", saved.m_TotalDefaultGame);
    visit("m_TotalGotPremiumGift", saved.m_TotalGotPremiumGift);
    visit("m_pvp_level", saved.m_pvp_level);
    visit("m_pvp_point", saved.m_pvp_point);
    visit("m_rank_icon_id", saved.m_rank_icon_id);
    visit("m_UpgradeDiscountPer", saved.m_UpgradeDiscountPer);
    visit("m_MainQuestLevel", saved.m_MainQuestLevel);
    visit("m_MainQuestExperience", saved.m_MainQuestExperience);
    visit("m_pvp_name", saved.m_pvp_name);
    visit("m_win_rate_string", saved.m_win_rate_string);
    visit("m_pvp_lose_string", saved.m_pvp_lose_string);
    visit("m_pvp_win_string", saved.m_pvp_win_string);
    visit("m_LinkedFacebook", saved.m_LinkedFacebook);
    visit("m_sDailyGiftTime", saved.m_sDailyGiftTime);
    visit("m_sCurrentCountingOnlineDate", saved.m_sCurrentCountingOnlineDate);
    visit("m_sCurrentOnlineTime", saved.m_sCurrentOnlineTime);
    visit("m_sLastTimeAcceptDailyQuest", saved.m_sLastTimeAcceptDailyQuest);
    visit("m_sPremiumSub1ExpiryDateTime", saved.m_sPremiumSub1ExpiryDateTime);
    visit("m_sDoubleFirstGemBegin", saved.m_sDoubleFirstGemBegin);
    visit("m_sTotalPlayTime", saved.m_sTotalPlayTime);
    visit("m_IsDoubleFirstGem", saved.m_IsDoubleFirstGem);
    visit("m_IsActivePremiumSub1", saved.m_IsActivePremiumSub1);
    visit("m_LifeRefill", saved.m_LifeRefill);
    visit("m_FreeSpinRefill", saved.m_FreeSpinRefill);
    visit("m_AdsSpinRefill", saved.m_AdsSpinRefill);
    visit("m_FreeNormalBoxRefill", saved.m_FreeNormalBoxRefill);
    visit("m_AdsNormalBoxRefill", saved.m_AdsNormalBoxRefill);
    visit("m_MainShips", saved.m_MainShips);
    visit("m_CorePowers", saved.m_CorePowers);
    visit("m_SubShips", saved.m_SubShips);
    visit("m_CurrentUsingParts", saved.m_CurrentUsingParts);
    visit("m_DefaultUsingParts", saved.m_DefaultUsingParts);
    visit("m_Achievements", saved.m_Achievements);
    visit("m_CompletedAchievements", saved.m_CompletedAchievements);
    visit("m_PreBoosters", saved.m_PreBoosters);
    visit("m_SuperPreBooster", saved.m_SuperPreBooster);
    visit("m_SelectedGameModeList", saved.m_SelectedGameModeList);
    visit("m_BoughtPack", saved.m_BoughtPack);
    visit("m_ExecutedPack", saved.m_ExecutedPack);
    visit("m_ClaimedOnlineReward", saved.m_ClaimedOnlineReward);
    visit("m_ClaimedVip", saved.m_ClaimedVip);
    visit("m_ScoresByLevelStrings", saved.m_ScoresByLevelStrings);
    visit("m_StarByLevelStrings", saved.m_StarByLevelStrings);
    visit("m_MachineEngagements", saved.m_MachineEngagements);
    visit("m_Skills", saved.m_Skills);
    visit("m_Cards", saved.m_Cards);
    visit("m_DailyQuests", saved.m_DailyQuests);
    visit("m_MainQuests", saved.m_MainQuests);
    visit("_SaleIDCurrent", saved._SaleIDCurrent);
    visit("_SpecialOfferTimeBegin", saved._SpecialOfferTimeBegin);
    visit("m_TotalDestroyedEnemy", saved.m_TotalDestroyedEnemy);
    visit("m_TotalKilledBoss", saved.m_TotalKilledBoss);
    visit("m_TotalPlayedGame", saved.m_TotalPlayedGame);
    visit("m_TotalWonPvPGame", saved.m_TotalWonPvPGame);
    visit("m_TotalDestroyedEnemyEndlessMode", saved.m_TotalDestroyedEnemyEndlessMode);
    visit("m_EndlessHighestScores", saved.m_EndlessHighestScores);
    visit("IsCheckFixBoughtLastUpdate", saved.IsCheckFixBoughtLastUpdate);
    visit("IsSavedDataToCloud", saved.IsSavedDataToCloud);
    visit("m_GetFreeOffer1", saved.m_GetFreeOffer1);
    visit("m_GrantedPayments", saved.m_GrantedPayments);
    // Older files name only the last one.
    if constexpr (std::same_as<Visit, SavedReader>) {
        std::string last;
        visit("m_LastPayment", last);
        if (!last.empty())
            saved.m_GrantedPayments.push_back(last);
    }
    visit("m_Marks", saved.m_Marks);
}

std::string PlayerProfile::ToJsonString() const
{
    SavedWriter writer;
    writer.Write<SavedProfile>(*this);
    return writer.Take();
}

std::unique_ptr<PlayerProfile> PlayerProfile::FromJsonString(std::string_view json)
{
    const DataNode saved = DataNode::Parse(json, "the player's file");
    if (!saved.IsObject())
        return nullptr;
    auto profile = std::make_unique<PlayerProfile>();
    profile->m_IsSpoilt = !SavedReader::Read<SavedProfile>(saved, *profile);
    return profile;
}
