// How a player begins, comes back and is kept.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "engine/app/Device.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "profile/ProfileManager.h"
#include "profile/SavedText.h"
#include "progress/DailyQuestManager.h"
#include "progress/MainQuestManager.h"

namespace {
constexpr float kSaveLimit = 5.f; // seconds
constexpr int kAchievements = 9;
constexpr int kFastSpinRefill = 900; // seconds

template <class List, class T>
void FillUp(List& list, std::size_t size, const T& value)
{
    if (list.size() < size)
        list.resize(size, value);
}

// An empty text leaves the date alone.
bool ReadDate(const std::string& text, DateTime& date)
{
    if (text.empty())
        return true;
    const auto read = SavedText::ToDate(text);
    date = read.value_or(date);
    return read.has_value();
}

// A broken number is nothing to lose a player over.
void ReadOrReset(std::string& text, float& value)
{
    if (!ParseFloat(text, value)) {
        value = 0.f;
        text = ToText(value);
    }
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

    m_Achievements.assign(kAchievements, 0);
    FillUpLists();
    for (int id : {1, 2}) {
        UnlockMainShip(id);
        UnlockCorePower(id);
        UnlockSubShip(id);
    }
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

bool PlayerProfile::LoadLocalProfile()
{
    if (!ReadTexts())
        return false;
    for (TimeRefillUnit* unit : RefillUnits())
        unit->Load();
    m_FacebookName = Preferences::GetString("PlayerName");
    m_AvatarUrl = Preferences::GetString("PlayerAvatar");
    if (m_MainQuestLevel == 0)
        m_MainQuestLevel = m_IndexLevelPass;

    FillUpLists();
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
    if (m_IsDoubleFirstGem)
        EnableDoubleGem();
    ProfileManager::Instance->LoadDeviePieceToSell();
    GameData::Instance->UpdateDailyGiftContent();
    return true;
}

bool PlayerProfile::ReadTexts()
{
    const DateTime now = Clock::Now();
    m_CurrentCountingOnlineDate = now;
    for (std::string* text : {&m_sDailyGiftTime, &_SpecialOfferTimeBegin})
        if (text->empty())
            *text = SavedText::FromDate(now);
    ReadOrReset(m_pvp_lose_string, m_pvp_lose);
    ReadOrReset(m_pvp_win_string, m_pvp_win);
    ReadOrReset(m_win_rate_string, m_win_rate);
    return LoadTotalPlayTime() && ParseDouble(m_sCurrentOnlineTime, m_CurrentOnlineTime) &&
           ReadDate(m_sCurrentCountingOnlineDate, m_CurrentCountingOnlineDate) &&
           (m_sLastTimeAcceptDailyQuest == "-1" ||
            ReadDate(m_sLastTimeAcceptDailyQuest, m_LastTimeAcceptDailyQuest)) &&
           ReadDate(m_sPremiumSub1ExpiryDateTime, m_PremiumSub1ExpiryDateTime) &&
           ReadDate(m_sDailyGiftTime, m_DailyGiftTime) && LoadStars() && UpdateScores();
}

bool PlayerProfile::LoadTotalPlayTime()
{
    return ParseDouble(m_sTotalPlayTime, m_TotalPlayTime);
}

// Older files lack what was added since.
void PlayerProfile::FillUpLists()
{
    FillUp(m_StarByLevelStrings, kLevels, "000000000");
    FillUp(m_ScoresByLevelStrings, kLevels, "0,0,0");
    FillUp(m_SelectedGameModeList, kLevels, 0);
    FillUp(m_Achievements, kAchievements, 1);
    FillUp(m_CompletedAchievements, kAchievements, 0);
    FillUp(m_MachineEngagements, 3, std::vector<MachineEngagement>());
    FillUp(m_CurrentUsingParts, 3, 1);
    FillUp(m_PreBoosters, 4, 1);
    FillUp(m_SuperPreBooster, 2, 1);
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
    if (checkCooldown && m_SaveCooldownTime > 0.f)
        return;
    m_SaveCooldownTime = kSaveLimit;
    m_IsSaveDue = false;
    m_sCurrentOnlineTime = ToText(m_CurrentOnlineTime);
    m_sTotalPlayTime = ToText(m_TotalPlayTime);
    std::string text = ToJsonString();
    // Lives and offers live in the preferences, what was paid for them in the file: both go to the disk together.
    Preferences::SetString("SuperFetch", text);
    Preferences::SaveLater();
    Files::WriteLater(ProfileManager::GetPlayerCacheFile(), std::move(text));
}

void PlayerProfile::ReportFailedSave()
{
    if (const auto reason = Files::TakeWriteProblem()) {
        Log::Error("Error fail saving " + *reason);
        ++m_SaveTimeFail;
    }
}

std::string PlayerProfile::GetUniqueID() const
{
    return m_FacebookID != "-1" ? m_FacebookID : Device::UniqueId();
}
