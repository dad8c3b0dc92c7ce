// The life of the profile, and what the rest of the game tells it and asks of it.
#include "profile/ProfileManager.h"

#include "config/GameData.h"
#include "config/MissionTargetID.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/Object.h"
#include "framework/EventManager.h"
#include "platform/AnalyticsManager.h"
#include "profile/SavedText.h"
#include "profile/Surroundings.h"
#include "progress/AchievementManager.h"
#include "progress/DailyQuestManager.h"
#include "progress/MainQuestManager.h"
#include "progress/QuestManager.h"

REGISTER_COMPONENT(ProfileManager);

ProfileManager::ProfileManager() = default;
ProfileManager::~ProfileManager() = default;

void ProfileManager::OnCreate()
{
    Instance = this;
    GetObject().KeepAcrossScenes();
    UseProfile(std::make_unique<PlayerProfile>());
    questManager = std::make_unique<QuestManager>();
    m_AchievementManager = std::make_unique<class AchievementManager>();
    m_DailyQuestManager = std::make_unique<class DailyQuestManager>();
    m_MainQuestManager = std::make_unique<class MainQuestManager>();
    CreateOrLoadLocalProfile();
    Log::Info(SavedText::FromDate(Clock::Now()));
}

void ProfileManager::OnStart()
{
    Files::CreateFolder(GetCacheFolderPath());
    m_AchievementManager->Load();
    Authenticate(false);
}

void ProfileManager::OnFrame()
{
    m_LocalProfile->OnFrame();
}

void ProfileManager::OnApplicationQuit()
{
    SaveUserData(false);
    SaveUserDataToCloud();
}

// --- The profile

std::string ProfileManager::GetPlayerCacheFile()
{
    return Files::User("pi.txt");
}

std::string ProfileManager::GetCacheFolderPath()
{
    return Files::User("cache");
}

void ProfileManager::CreateOrLoadLocalProfile()
{
    const std::string copy = Preferences::GetString("SuperFetch");
    const std::string earlier = Files::User("pi.last.txt");
    if (Files::Exists(GetPlayerCacheFile())) {
        if (!TryToLoad(Files::Read(GetPlayerCacheFile()).value_or("")) && !TryToLoad(copy) &&
            !TryToLoad(Files::Read(earlier).value_or("")))
            CreateNewPlayer();
    } else {
        // Without a file the player is new, whatever the preferences remember.
        if (!copy.empty())
            Log::Error("there is no player's file; its copy is kept as " + KeepAside(copy));
        CreateNewPlayer();
    }
    InitialPhotonData();
}

bool ProfileManager::TryToLoad(const std::string& text)
{
    if (text.empty())
        return false;
    auto profile = PlayerProfile::FromJsonString(text);
    if (!profile) {
        Log::Error("the player's file can't be read; it is kept as " + KeepAside(text));
        return false;
    }
    UseProfile(std::move(profile));
    if (text != Preferences::GetString("SuperFetch"))
        m_LocalProfile->BringBackMarks();
    m_LocalProfile->LoadLocalProfile();
    if (m_LocalProfile->IsSpoilt())
        Log::Error("the player's file is spoilt; it is kept as " + KeepAside(text));
    else
        Files::WriteLater(Files::User("pi.last.txt"), text);
    return true;
}

// The next save would overwrite the only trace of this player.
std::string ProfileManager::KeepAside(const std::string& text)
{
    std::string kept;
    for (int number = 1; kept.empty() || Files::Exists(kept); ++number)
        kept = Files::User("pi.broken" + std::to_string(number) + ".txt");
    Files::Write(kept, text);
    return kept;
}

void ProfileManager::UseProfile(std::unique_ptr<PlayerProfile> profile)
{
    m_LocalProfile = std::move(profile);
    GameData::Instance->SetPlayer(m_LocalProfile.get());
}

void ProfileManager::CreateNewPlayer()
{
    UseProfile(std::make_unique<PlayerProfile>());
    m_LocalProfile->CreateNewPlayer();
    SaveUserData(true);
}

// --- Quests and achievements

void ProfileManager::NotifiAchievement(MissionTargetID id, const std::string& info)
{
    m_AchievementManager->Notify(id, info);
}

void ProfileManager::NotifOutsideQuest(MissionTargetID id, const std::string& info)
{
    m_DailyQuestManager->Notify(id, info);
    m_MainQuestManager->Notify(id, info);
}

void ProfileManager::NotifOutsideQuestKillEnemy(EnemyType type, int amount)
{
    const std::string info = std::to_string(amount);
    switch (type) {
    case EnemyType::SMALL:
        return NotifOutsideQuest(MissionTargetID::DESTROY_SMALL, info);
    case EnemyType::TOWER:
        return NotifOutsideQuest(MissionTargetID::DESTROY_TOWER, info);
    case EnemyType::MEDIUM:
        return NotifOutsideQuest(MissionTargetID::DESTROY_MEDIUM, info);
    case EnemyType::BOSS:
        return NotifOutsideQuest(MissionTargetID::DESTROY_BOSS, info);
    case EnemyType::METEORITE:
        break;
    }
}

void ProfileManager::NotifIngameQuest(MissionTargetID id, const std::string& info)
{
    questManager->Notify(id, info);
}

// --- Money and goods

int ProfileManager::AddGold(int amount, CURRENCY_CHANNEL channel, bool isUpdate)
{
    m_LocalProfile->AddGold(amount);
    if (isUpdate)
        EventManager::TriggerEvent("UpdateGold");
    if (channel != CURRENCY_CHANNEL::NONE)
        AnalyticsManager::LogGoldChannel(channel, amount);
    return m_LocalProfile->GetGold();
}

int ProfileManager::ConsumeGold(int amount, CONSUME_CHANNEL channel, bool isUpdate)
{
    m_LocalProfile->ConsumeGold(amount);
    if (isUpdate)
        EventManager::TriggerEvent("UpdateGold");
    if (channel != CONSUME_CHANNEL::NONE)
        AnalyticsManager::LogGoldConsumeChannel(channel, amount);
    return m_LocalProfile->GetGold();
}

int ProfileManager::AddGem(int amount, CURRENCY_CHANNEL channel, bool isUpdate)
{
    m_LocalProfile->AddDiamond(amount);
    if (isUpdate)
        EventManager::TriggerEvent("UpdateDiamond");
    if (channel != CURRENCY_CHANNEL::NONE)
        AnalyticsManager::LogGemChannel(channel, amount);
    return m_LocalProfile->GetGem();
}

int ProfileManager::ConsumeGem(int amount, CONSUME_CHANNEL channel, bool isUpdate)
{
    m_LocalProfile->ConsumeDiamond(amount);
    if (isUpdate)
        EventManager::TriggerEvent("UpdateDiamond");
    if (channel != CONSUME_CHANNEL::NONE)
        AnalyticsManager::LogGemConsumeChannel(channel, amount);
    return m_LocalProfile->GetGem();
}

bool ProfileManager::CanPay(int price, CURRENCY_UNIT unit) const
{
    return unit == CURRENCY_UNIT::GEM ? IsEnoughDiamond(price) : IsEnoughGold(price);
}

bool ProfileManager::CanPayOrSeesShop(int price, CURRENCY_UNIT unit) const
{
    if (CanPay(price, unit))
        return true;
    Surroundings::AskToOpenShop(unit);
    return false;
}

void ProfileManager::Pay(int price, CURRENCY_UNIT unit, CONSUME_CHANNEL channel)
{
    if (unit == CURRENCY_UNIT::GEM)
        ConsumeGem(price, channel, true);
    else
        ConsumeGold(price, channel, true);
}

void ProfileManager::AddPreBooster(PreBoosterType type, int amount)
{
    m_LocalProfile->AddPreBooster(static_cast<int>(type), amount);
    EventManager::TriggerEvent("UpdatePreBooster");
}

void ProfileManager::AddSuperPreBooster(SuperPreBoosterType type, int amount)
{
    m_LocalProfile->AddSuperPrebooster(type, amount);
    EventManager::TriggerEvent("UpdatePreBooster");
}

// --- Parts, levels, modes

std::vector<int> ProfileManager::GetUsingPart() const
{
    return {m_LocalProfile->GetUsingPartID(PartType::MAIN),
            m_LocalProfile->GetUsingPartID(PartType::COREPOWER),
            m_LocalProfile->GetUsingPartID(PartType::SUB)};
}

bool ProfileManager::IsEnoughStar(int amount) const
{
    return Surroundings::IsCheating() || m_LocalProfile->IsGoodToReleaseAllCondition() ||
           m_LocalProfile->IsEnoughStar(amount);
}

void ProfileManager::SetGodMode()
{
    Preferences::SetInt("key_open_all_level", 1);
    Preferences::SetInt("key_god_mode", 1);
}
