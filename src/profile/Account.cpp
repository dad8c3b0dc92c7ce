// The player among others: what online matches show of him, and the accounts and clouds that might know him.
#include "profile/ProfileManager.h"

#include "config/GameText.h"
#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "engine/draw/Image.h"
#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "platform/FlagManager.h"
#include "platform/sdk/Toast.h"
#include "profile/FirebaseDB.h"
#include "profile/quests/AchievementManager.h"

namespace {
std::string MemberText(const DataNode& node, std::string_view name)
{
    const DataNode* member = node.Find(name);
    return member ? member->AsText() : std::string();
}
} // namespace

void ProfileManager::InitialPhotonData()
{
    PlayerProfile& player = *m_LocalProfile;
    playerData = {};
    playerData.pvp_name = player.m_pvp_name;
    playerData.pvp_level = player.m_pvp_level;
    playerData.pvp_point = player.m_pvp_point;
    player.UpPvPLevelByPvPPoint(player.m_pvp_point);
    float winRate = 0.f;
    ParseFloat(player.m_win_rate_string, winRate);
    playerData.win_rate = static_cast<int>(winRate);
    playerData.rank_icon_id = player.m_rank_icon_id;
    playerData.pvp_life = 1;
    playerData.shipType = 1;
}

// --- Sign-in

void ProfileManager::Authenticate(bool /*showLoading*/)
{
    m_FacebookID = "--";
    Preferences::SetString("FacebookID", m_FacebookID);
    m_LocalProfile->m_FacebookID = m_FacebookID;
    GetMyInfo();
}

void ProfileManager::GetMyInfo()
{
    FlagManager::Instance().LoadData("");
    EventManager::TriggerEvent("FacebookStatusChanged");
}

void ProfileManager::LoginFacebook(std::function<void()> callback)
{
    constexpr int kNoService = 1306;
    m_LoginCallback = std::move(callback);
    Toast::ShowMessage(GameText(kNoService));
}

void ProfileManager::FBLoginCallback()
{
    IsLoggedIn = true;
    Authenticate(true);
    if (m_LoginCallback)
        m_LoginCallback();
    else
        EventManager::TriggerEvent("TurnOffLoading");
}

void ProfileManager::OnHideHost(bool isGameShown)
{
    GameTime::SetScale(isGameShown ? 1.f : 0.f);
}

void ProfileManager::GetInfoCallback(const std::string& json)
{
    const DataNode me = DataNode::Parse(json, "account");
    if (!me.IsObject())
        return;
    Preferences::SetString("PlayerName", MemberText(me, "first_name") + MemberText(me, "last_name"));
    Preferences::SetInt("FacebookLogined", 1);
    EventManager::TriggerEvent("FacebookStatusChanged");
    const DataNode* friends = me.Find("friends");
    if (const DataNode* list = friends ? friends->Find("data") : nullptr)
        for (const DataNode& person : list->Items())
            Log::Info("Friend: " + MemberText(person, "name") + " " + MemberText(person, "id"));
    EventManager::TriggerEvent("IngameFriendLoaded");
    SynchronizeUserData();
    StartRoutine(LoadMyAvatar());
}

// --- Cloud

void ProfileManager::SynchronizeUserData()
{
    FirebaseDB::GetUserData(
        [this](std::unique_ptr<PlayerProfile> cloud) { MergeWithCloud(std::move(cloud)); });
}

// Of two files of one account the longer played one wins.
void ProfileManager::MergeWithCloud(std::unique_ptr<PlayerProfile> cloud)
{
    const std::string& linked = m_LocalProfile->m_LinkedFacebook;
    if (cloud) {
        double cloudTime = 0.;
        const bool readable = ParseDouble(cloud->m_sTotalPlayTime, cloudTime);
        const bool isOther = linked.empty() || linked != cloud->m_LinkedFacebook;
        if (readable && (isOther || m_LocalProfile->GetTotalPlayTime() < cloudTime)) {
            UseProfile(std::move(cloud));
            m_LocalProfile->LoadLocalProfile();
            m_AchievementManager->Load();
        }
    } else if (!linked.empty() && m_LocalProfile->IsSavedDataToCloud && linked != m_FacebookID) {
        UseProfile(std::make_unique<PlayerProfile>());
        m_LocalProfile->CreateNewPlayer();
        m_AchievementManager->Load();
    }
    if (!m_LocalProfile->m_pvp_name.empty())
        Preferences::SetInt("CreatePvPName", 2);
    m_LocalProfile->m_LinkedFacebook = m_FacebookID;
    m_LocalProfile->IsSavedDataToCloud = true;
    for (const EventName event :
         std::initializer_list<EventName>{"TurnOffLoading", "Synchronize done", "UpdateGold", "UpdateDiamond",
                                          "UpdateLevel", "UpdateStar", "UpdateLife", "UpdateShopInfo"})
        EventManager::TriggerEvent(event);
    SaveUserDataToCloud();
}

void ProfileManager::SaveUserDataToCloud()
{
    FirebaseDB::SaveUserDataToCloud(*m_LocalProfile);
}

void ProfileManager::DeleteUserData(const std::string& uid)
{
    FirebaseDB::DeleteUserData(
        uid, [](bool deleted) { Log::Info(std::string("Delete result ") + (deleted ? "True" : "False")); });
}

// --- Pictures

Routine ProfileManager::LoadMyAvatar()
{
    constexpr float kMostSeconds = 10.f;
    co_await NextFrame();
    const std::string address = Preferences::GetString("PlayerAvatar");
    if (address.empty())
        co_return;
    const auto page = Http::Download(address, kMostSeconds);
    co_await page->ToEnd();
    const Image picture = Images::Decode(page->Body());
    if (!picture.IsEmpty() && Images::SavePng(picture, GetMyAvatarFilePath()))
        EventManager::TriggerEvent("MyAvatarLoaded");
}

void ProfileManager::OnSelectShip(int id)
{
    // No page of the web: the game draws its own ship for it.
    Preferences::SetString("PlayerAvatar", "http://localhost/ship?id=" + std::to_string(id));
    Preferences::Save();
}

std::string ProfileManager::GetMyAvatarFilePath()
{
    return GetCacheFolderPath() + "/myAvatar.png";
}

std::string ProfileManager::GetAvatarFilePathFromFacebookID(const std::string& id)
{
    return GetCacheFolderPath() + "/" + id + ".png";
}

std::string ProfileManager::GetFriendListCacheFile()
{
    return GetCacheFolderPath() + "/friendlist.txt";
}

std::string ProfileManager::GetRequestListCacheFile()
{
    return GetCacheFolderPath() + "/requestlist.txt";
}

std::string ProfileManager::GetInviteAbleFriendListCacheFile()
{
    return GetCacheFolderPath() + "/inviteablefriendlist.txt";
}
