#include "profile/FirebaseDB.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/app/Http.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "framework/GameBasics.h"
#include "platform/BossInfor.h"
#include "platform/FlagManager.h"
#include "platform/OnlineSettings.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

#include <random>

namespace {
constexpr const char* kIdKey = "pvp_player_id";
constexpr const char* kOldEvent =
    R"({"id":1,"isRoomAvailable":true,"mEventName":"GAAEEF","mEventName_cn":"团战副本",)"
    R"("mBossName":"DEF FEAF","mBossName_cn":"死亡之星","mBossLevel":"999",)"
    R"("mBossMaxHP":"999999999","mStartDate":"2020-07-01","mEndDate":"2020-07-31","isDead":false})";

Routine LoadBossEvent(std::function<void(std::shared_ptr<BossInfor>)> callback)
{
    constexpr float kMostSeconds = 10.f;
    co_await NextFrame();
    const std::string source = OnlineSettings::Read().BossEvent;
    std::string record = kOldEvent;
    if (source.starts_with("http")) {
        const auto page = Http::Download(source, kMostSeconds);
        co_await page->ToEnd();
        record = page->Body();
    } else if (Files::Exists(source)) {
        record = Files::Read(source).value_or("");
    }
    const std::shared_ptr<BossInfor> boss = BossInfor::FromJsonString(record);
    if (!boss)
        Log::Warning("no boss event can be read from " + source);
    callback(boss);
}
} // namespace

void FirebaseDB::GetUserData(const std::function<void(std::unique_ptr<PlayerProfile>)>& callback)
{
    Log::Info("ID " + Profile().GetUniqueID());
    callback(nullptr);
}

void FirebaseDB::SaveUserDataToCloud(const PlayerProfile& /*profile*/)
{
    Log::Info("Start Sync");
}

void FirebaseDB::DeleteUserData(const std::string& /*uid*/, const std::function<void(bool)>& /*callback*/) {}

void FirebaseDB::GetBossEventData(std::function<void(std::shared_ptr<BossInfor>)> callback)
{
    GameBasics::Instance->StartRoutine(LoadBossEvent(std::move(callback)));
}

// --- Rankings.

std::string FirebaseDB::League()
{
    constexpr int kLevels = 3, kLeagues = 5;
    return "PVP_RANKING_" +
           std::to_string(std::clamp((Profile().m_pvp_level - 1) / kLevels + 1, 1, kLeagues));
}

std::string FirebaseDB::GetOrRandomUserId()
{
    constexpr std::string_view kLetters = "0123456789ABCDEFGHIJKLMNOPQRSTabcdefghijklmnopqrst";
    constexpr int kLength = 10;
    std::string id = Preferences::GetString(kIdKey);
    if (!id.empty())
        return id;
    std::random_device source;
    for (int i = 0; i < kLength; ++i)
        id += kLetters[source() % kLetters.size()];
    Preferences::SetString(kIdKey, id);
    Preferences::Save();
    return id;
}

RankingEntry FirebaseDB::OwnDuelEntry()
{
    const PhotonPlayerData& player = ProfileManager::Instance->playerData;
    return {.id = GetOrRandomUserId(),
            .name = player.pvp_name,
            .value = Profile().m_pvp_point,
            .detail = GameText(TextId::WIN_RATE) + " " + std::to_string(player.win_rate) + "%",
            .rank = Profile().m_pvp_level};
}

RankingEntry FirebaseDB::OwnGameEntry()
{
    constexpr int kBestRun = 361;
    return {.id = GetOrRandomUserId(),
            .name = ProfileManager::Instance->playerData.pvp_name,
            .value = Profile().GetTotalStar(),
            .next = Profile().m_EndlessHighestScores,
            .detail = GameText(kBestRun) + " " + std::to_string(Profile().m_EndlessHighestScores),
            .flag = FlagManager::Instance().GetMyContryFlag(),
            .unit = GameBasics::Instance->m_StarIcon,
            .countryCode = FlagManager::Instance().GetMyContryCode()};
}

RankingEntry FirebaseDB::OwnBossEntry(std::int64_t damage)
{
    return {.id = Rooms().Local()->userId,
            .name = ProfileManager::Instance->playerData.pvp_name,
            .value = damage,
            .flag = FlagManager::Instance().GetMyContryFlag()};
}

void FirebaseDB::GetRankingData(const std::string& /*league*/, const Ranking& callback)
{
    callback({});
}

void FirebaseDB::GetGameRankingData(const std::string& /*country*/, const Ranking& callback)
{
    callback({});
}

void FirebaseDB::GetBossDamageRankData(const Ranking& callback)
{
    std::vector<RankingEntry> players;
    for (const auto& player : Rooms().Players()) {
        const PhotonPlayerData data = PhotonPlayerExtension::DataOf(*player);
        if (const int damage = Get<std::int32_t>(player->table, "score"); damage > 0)
            players.push_back({.id = player->userId,
                               .name = data.pvp_name,
                               .value = damage,
                               .flag = FlagManager::Instance().GetCountryFlag(data.countryCode)});
    }
    callback(std::move(players));
}

void FirebaseDB::UpdateRanking(bool isLogin)
{
    if (!isLogin)
        Profile().UpPvPLevelByPvPPoint(ProfileManager::Instance->playerData.pvp_point);
    Log::Info("End Authen");
    GetOrRandomUserId();
}
