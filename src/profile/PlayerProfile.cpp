// How a player begins, comes back and is kept.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "config/ItemInfo.h"
#include "engine/app/Device.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "platform/sdk/SdkProxy.h"
#include "profile/ProfileManager.h"
#include "profile/SavedText.h"
#include "profile/Surroundings.h"
#include "progress/AchievementKinds.h"
#include "progress/BaseQuest.h"
#include "progress/DailyQuestManager.h"
#include "progress/MainQuestManager.h"

namespace {
constexpr float kSaveLimit = 5.f;    // seconds
constexpr int kFastSpinRefill = 900; // seconds

template <class List, class T>
void FillUp(List& list, std::size_t size, const T& value)
{
    if (list.size() < size)
        list.resize(size, value);
}

// The beginnings of their keys: lives, free spins and boxes; today's offers of pieces; gems and gold for videos; gift codes;
// the boss event with its points and chests.
constexpr std::array<std::string_view, 15> kMarks{
    "LifeTime",    "SpinTime",         "AdsSpinTime",     "NormalBoxTime",    "AdsNormalBoxTime",
    "LastTimeAdd", "key_main_selling", "key_sub_selling", "key_core_selling", "TimeWatchVideoLast",
    "giftCode",    "reward",           "bossEventId",     "BossEventPoint",   "m_bossEventPointPerEvent"};

std::string OpenPayments()
{
    return Preferences::Copy({&SdkProxy::kPaymentKeys, 1});
}

// Owned things can't be fewer than none, whatever a file says.
void NeverBelowNone(std::vector<int>& amounts)
{
    for (int& amount : amounts)
        amount = std::max(amount, 0);
}

bool IsUnknown(const QuestRecord& quest)
{
    const ItemPackage& reward = quest.rewards;
    return !BaseQuest::IsKind(quest.id) || quest.rank < 0 || quest.rank > 3 || NameOf(reward.item).empty() ||
           reward.amount < 0;
}
} // namespace

void PlayerProfile::CreateNewPlayer()
{
    // Whoever played here before may have left his preferences.
    for (TimeRefillUnit* unit : RefillUnits())
        unit->Reset();

    const DateTime now = Clock::Now();
    IsNewPlayer = true;
    m_Gold = 500;
    m_MainQuestLevel = 1;
    m_DailyGiftTime = now.AddDays(-1); // the first gift is due at once
    m_sDailyGiftTime = SavedText::FromDate(m_DailyGiftTime);
    m_CurrentCountingOnlineDate = now;
    m_sCurrentCountingOnlineDate = m_sDoubleFirstGemBegin.emplace(SavedText::FromDate(now));
    _SpecialOfferTimeBegin = SavedText::FromDate(now);
    IsCheckFixBoughtLastUpdate = true;

    m_Achievements.assign(AchievementKinds(), 0);
    FillUpLists();
    GiveFirstParts();
    LoadStars();
    UpdateScores();
    m_TempSuperPreBooster = m_SuperPreBooster;

    GameData::Instance->UpdateIAPPackageState();
    UpdateMaxCarriableSuperBooster();
    LoadOnlineGoals();
    CheckPackSale();
    ProfileManager::Instance->DailyQuestManager().CreateNewQuestList();
    ProfileManager::Instance->MainQuestManager().LoadMainQuest(m_MainQuests);
    ProfileManager::Instance->LoadDeviePieceToSell();
}

void PlayerProfile::BringBackMarks() const
{
    if (m_Marks.empty()) // older files have none
        return;
    // The store is asked for every payment that either of the files knows.
    Preferences::BringBack(kMarks, m_Marks + OpenPayments());
}

void PlayerProfile::LoadLocalProfile()
{
    FillUpLists();
    KeepInBounds();
    ReadTexts();
    for (TimeRefillUnit* unit : RefillUnits())
        unit->Load();
    m_FacebookName = Preferences::GetString("PlayerName");
    m_AvatarUrl = Preferences::GetString("PlayerAvatar");
    if (m_MainQuestLevel == 0)
        m_MainQuestLevel = m_IndexLevelPass;

    for (Skill& skill : m_Skills) {
        skill.InitSkillInfo();
        skill.UpdateValue();
    }
    for (Card& card : m_Cards) {
        card.InitCardInfo();
        card.UpdateValue();
    }
    TurnSkillsToCards();
    if (Preferences::GetInt("key_open_all_level") == 1)
        UnlockEverything();
    for (PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER}) {
        for (MachinePart& part : *GetAllMachinePart(type))
            part.Init();
        UpdateIDs(type);
    }
    if (m_IsSpoilt)
        GiveFirstParts();
    UpdateTotalStar();
    UpdateVipPoint();
    UpdateMaxCarriableSuperBooster();
    GameData::Instance->UpdateIAPPackageState();
    m_TempSuperPreBooster = m_SuperPreBooster;
    LoadOnlineGoals();
    if (IsGoodToReduceCooldownSpin())
        m_FreeSpinRefill.SetupRefillTime(kFastSpinRefill);

    DailyQuestManager& dailyQuests = ProfileManager::Instance->DailyQuestManager();
    if (m_sLastTimeAcceptDailyQuest == "-1")
        dailyQuests.CreateNewQuestList();
    else
        dailyQuests.JudgeDailyQuest();
    ProfileManager::Instance->MainQuestManager().LoadMainQuest(m_MainQuests);
    CheckPackSale();
    ClearSelects();
    SetSelecting(m_UsingThisReplaceTime != 0); // paid for, and not flown yet
    if (m_IsDoubleFirstGem)
        EnableDoubleGem();
    ProfileManager::Instance->LoadDeviePieceToSell();
    GameData::Instance->UpdateDailyGiftContent();
}

// What no game has ever written would lead to crashes far from here.
void PlayerProfile::KeepInBounds()
{
    m_IndexLevelPass = std::clamp(m_IndexLevelPass, 0, kLevels);
    for (int* amount : {&m_Gold, &m_Diamond, &m_RemainingSpinTime, &m_TotalStorageNormalBox,
                        &m_TotalStorageEpicBox, &m_VipPoint, &m_MainQuestLevel})
        *amount = std::max(*amount, 0);
    for (std::vector<QuestRecord>* quests : {&m_MainQuests, &m_DailyQuests})
        std::erase_if(*quests, &IsUnknown); // others come in their place
    if (m_DailyGiftIndex < 0 || m_DailyGiftIndex >= kDailyGifts)
        m_DailyGiftIndex = 0;
    for (Skill& skill : m_Skills)
        skill.level = std::clamp(skill.level, 1, Skill::kMaxLevel);
    NeverBelowNone(m_PreBoosters);
    NeverBelowNone(m_SuperPreBooster);
    for (PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER}) {
        auto& parts = *GetAllMachinePart(type);
        std::erase_if(parts, [](const MachinePart& part) { return part.id <= 0; });
        for (MachinePart& part : parts)
            part.KeepInBounds();
    }
}

// A text that can't be read costs what it says and nothing else.
void PlayerProfile::ReadTexts()
{
    const DateTime now = Clock::Now();
    const auto tell = [this](std::string_view name) {
        m_IsSpoilt = true;
        Log::Error("the player's file: " + std::string(name) + " can't be read and begins anew");
    };
    const auto readNumber = [&](std::string_view name, std::string& text, auto& value) {
        double number = 0.;
        if (!ParseDouble(text, number) || number < 0.) {
            tell(name);
            text = ToText(number = 0.);
        }
        value = static_cast<std::remove_reference_t<decltype(value)>>(number);
    };
    const auto readDate = [&](std::string_view name, std::string& text, DateTime& date, DateTime otherwise) {
        if (text.empty())
            return;
        const auto read = SavedText::ToDate(text);
        date = read.value_or(otherwise);
        if (!read) {
            tell(name);
            text = SavedText::FromDate(date);
        }
    };
    for (std::string* text : {&m_sDailyGiftTime, &_SpecialOfferTimeBegin})
        if (text->empty())
            *text = SavedText::FromDate(now);
    readNumber("m_pvp_lose_string", m_pvp_lose_string, m_pvp_lose);
    readNumber("m_pvp_win_string", m_pvp_win_string, m_pvp_win);
    readNumber("m_win_rate_string", m_win_rate_string, m_win_rate);
    readNumber("m_sTotalPlayTime", m_sTotalPlayTime, m_TotalPlayTime);
    readNumber("m_sCurrentOnlineTime", m_sCurrentOnlineTime, m_CurrentOnlineTime);
    m_CurrentCountingOnlineDate = now;
    readDate("m_sCurrentCountingOnlineDate", m_sCurrentCountingOnlineDate, m_CurrentCountingOnlineDate, now);
    readDate("m_sDailyGiftTime", m_sDailyGiftTime, m_DailyGiftTime, now);
    readDate("m_sPremiumSub1ExpiryDateTime", m_sPremiumSub1ExpiryDateTime, m_PremiumSub1ExpiryDateTime, now);
    constexpr std::string_view kNever = "-1";
    if (m_sLastTimeAcceptDailyQuest != kNever) {
        if (const auto date = SavedText::ToDate(m_sLastTimeAcceptDailyQuest)) {
            m_LastTimeAcceptDailyQuest = *date;
        } else {
            tell("m_sLastTimeAcceptDailyQuest");
            m_sLastTimeAcceptDailyQuest = kNever;
        }
    }
    if (!LoadStars())
        tell("the stars of a level");
    if (!UpdateScores())
        tell("the scores of a level");
}

// Older files lack what was added since.
void PlayerProfile::FillUpLists()
{
    FillUp(m_StarByLevelStrings, kLevels, "000000000");
    FillUp(m_ScoresByLevelStrings, kLevels, "0,0,0");
    FillUp(m_SelectedGameModeList, kLevels, 0);
    FillUp(m_Achievements, AchievementKinds(), 1);
    FillUp(m_CompletedAchievements, AchievementKinds(), 0);
    FillUp(m_MachineEngagements, 3, std::vector<MachineEngagement>());
    FillUp(m_CurrentUsingParts, 3, 1);
    FillUp(m_PreBoosters, 4, 1);
    FillUp(m_SuperPreBooster, 2, 1);
}

// What everybody flies with; also whoever has lost all parts of a kind to a spoilt file.
void PlayerProfile::GiveFirstParts()
{
    for (int id : {1, 2}) {
        UnlockMainShip(id);
        UnlockCorePower(id);
        UnlockSubShip(id);
    }
}

// Six passive skills became cards, each of their levels a card level.
void PlayerProfile::TurnSkillsToCards()
{
    constexpr int kFirst = 7, kLast = 12, kCardLevels = 3;
    const auto isCard = [](const Skill& skill) { return skill.id >= kFirst && skill.id <= kLast; };
    const std::deque<Skill> skills = m_Skills;
    std::erase_if(m_Skills, isCard);
    for (const Skill& skill : skills)
        for (int level = 1; isCard(skill) && level <= std::min(skill.level, kCardLevels); ++level)
            UnlockCard(skill.id - kFirst + 1, level, false);
}

// For developers.
void PlayerProfile::UnlockEverything()
{
    m_Gold = m_Diamond = 10'000'000;
    m_IndexLevelPass = kLevels;
}

std::array<TimeRefillUnit*, 5> PlayerProfile::RefillUnits()
{
    return {&m_LifeRefill, &m_FreeSpinRefill, &m_AdsSpinRefill, &m_FreeNormalBoxRefill,
            &m_AdsNormalBoxRefill};
}

void PlayerProfile::OnFrame()
{
    UpdateOnlineTime();
    UpdateSaveCooldownTime();
    ReportFailedSave();
    for (TimeRefillUnit* unit : RefillUnits())
        unit->OnFrame();
    ActivePremiumSub1(IsGoodToGetDailyPremiumSub1());
    if (m_IsSaveDue)
        SaveDataToLocal(false);
}

void PlayerProfile::UpdateSaveCooldownTime()
{
    if (m_SaveCooldownTime > 0.f)
        m_SaveCooldownTime -= GameTime::Delta();
}

void PlayerProfile::SaveDataToLocal(bool checkCooldown)
{
    if (m_AreSavesHeld || (checkCooldown && m_SaveCooldownTime > 0.f))
        return;
    m_SaveCooldownTime = kSaveLimit;
    m_IsSaveDue = false;
    m_IsSaveUnderWay = true;
    m_sCurrentOnlineTime = ToText(m_CurrentOnlineTime);
    m_sTotalPlayTime = ToText(m_TotalPlayTime);
    m_Marks = Preferences::Copy(kMarks) + OpenPayments();
    std::string text = ToJsonString();
    // The copy also tells which save the preferences belong to.
    Preferences::SetString("SuperFetch", text);
    Preferences::SaveLater();
    Files::WriteLater(ProfileManager::GetPlayerCacheFile(), std::move(text));
}

bool PlayerProfile::IsSaved()
{
    ReportFailedSave();
    return !m_IsSaveUnderWay && m_SaveTimeFail == 0;
}

void PlayerProfile::ReportFailedSave()
{
    constexpr int kAgain = 10; // failures until the player is told once more
    const bool isWritten = m_IsSaveUnderWay && !Files::IsWriting();
    if (isWritten)
        m_IsSaveUnderWay = false;
    if (const auto reason = Files::TakeWriteProblem()) {
        Log::Error("Error fail saving " + *reason);
        if (m_SaveTimeFail++ % kAgain == 0)
            Surroundings::TellUnsavedProgress();
    } else if (isWritten) {
        m_SaveTimeFail = 0;
    }
}

std::string PlayerProfile::GetUniqueID() const
{
    return m_FacebookID != "-1" ? m_FacebookID : Device::UniqueId();
}
