#include "online/PhotonBossEventManager.h"

#include "bosses/Boss.h"
#include "combat/HpBarManager.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "framework/Utilss.h"
#include "framework/widgets/UIProgressBar.h"
#include "levels/Spawner.h"
#include "match/GameManager.h"
#include "online/BossRoom.h"
#include "online/OnlineMessage.h"
#include "platform/AnalyticsManager.h"
#include "platform/PhotonNetworkManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/FirebaseDB.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PhotonBossEventManager);

namespace {
enum OwnText
{
    HAS_WON_A_GIFT = 686,
    BOSS_HAS_FALLEN = 1436
};
constexpr int kMatchSeconds = 180, kPowerPerRatio = 20;
constexpr float kReadEvery = 1.f, kSendEvery = 2.f, kGiftSeconds = 3.f;

// What breaks off before the boss was hit was no match.
bool HasHitBoss()
{
    return Game().m_bossEventPointPerTurn > 0.f;
}
} // namespace

void PhotonBossEventManager::Describe(Fields& fields)
{
    fields("PanelHP", panelHP)("BossHPProgressBar", bossHPProgressBar);
    fields("BossName", BossName)("InGameDurationText", InGameDurationText)("ToastMessage", ToastMessage);
}

void PhotonBossEventManager::CountDamage(int damage)
{
    if (!Game().IsWon && !Game().IsLoss) // the match is paid; the event still counts what hits
        Game().m_bossEventPointPerTurn += static_cast<float>(damage);
    if (Instance)
        Instance->totalDamageTakenTemp += damage;
}

// --- The match begins.

void PhotonBossEventManager::OnCreate()
{
    Instance = this;
    m_EventHandler =
        Rooms().AddEventHandler([this](int code, const std::string& text, int) { OnRoomEvent(code, text); });
}

void PhotonBossEventManager::OnStart()
{
    Game().m_bossEventPointPerTurn = 0.f;
    ratio = std::max(Profile().GetCombatPower() / kPowerPerRatio, 1);
    CallEvery(kReadEvery, kReadEvery, [this] { ShowHitPoints(); });
    CallEvery(kSendEvery, kSendEvery, [this] { SendDamage(); });
    StartRoutine(CountDown());
    FirebaseDB::GetBossEventData(
        [self = Ref<PhotonBossEventManager>(this)](const std::shared_ptr<BossInfor>& boss) {
            if (self)
                self->OnEventKnown(boss);
        });
}

void PhotonBossEventManager::OnEventKnown(const std::shared_ptr<BossInfor>& boss)
{
    BossRoom::Know(boss);
    if (!boss)
        GiveUp(TextId::EVENT_NOT_JOINED);
    else if (!boss->IsOpen() && boss->isDead)
        GiveUp(BOSS_HAS_FALLEN);
    else if (!boss->IsOpen())
        GiveUp(TextId::TIME_IS_UP);
    else if (BossRoom::Approach(*boss)) // most come from the lobby, and are there
        OnJoinedRoom();
}

void PhotonBossEventManager::OnConnectionAttemptFailed(const std::string&)
{
    GiveUp(PhotonNetworkManager::WhyNoConnection());
}

// From the room of an event that is over, on the way to the new one's, or once the line is back.
void PhotonBossEventManager::OnConnectedToMaster()
{
    if (const auto& boss = Game().m_bossInfor; boss && !isConnected && !m_HasGivenUp)
        BossRoom::Approach(*boss);
}

void PhotonBossEventManager::OnJoinedLobby()
{
    OnConnectedToMaster();
}

void PhotonBossEventManager::OnJoinedRoom()
{
    isConnected = true;
    if (HasFallenBefore())
        return;
    if (auto* boss = FindComponent<OnceSpawner>())
        boss->StartSpawn();
    ShowScore();
    PhotonPlayerExtension::UpdatePlayerData(ProfileManager::Instance->playerData);
}

void PhotonBossEventManager::OnRandomJoinFailed()
{
    Log::Info("Find game failed, start create room!");
    GiveUp(TextId::EVENT_NOT_JOINED);
}

bool PhotonBossEventManager::HasFallenBefore()
{
    const bool hasFallen = !HasHitBoss() && BossRoom::HasFallen(*Game().m_bossInfor);
    if (hasFallen)
        GiveUp(BOSS_HAS_FALLEN);
    return hasFallen;
}

// There was no match: what it cost comes back.
void PhotonBossEventManager::GiveUp(int text)
{
    if (Game().IsWon || Game().IsLoss || std::exchange(m_HasGivenUp, true))
        return;
    StopAllRoutines();
    OnFrame(); // now: the ship may fall in this frame
    Game().GiveBackPrice();
    ProfileManager::Instance->SaveUserData(false); // before he reads why: the game may end meanwhile
    ShowOnlineMessage(text, [] { Game().OnHome(); });
}

// The fight stands still behind the message, whatever was on its way, such as the end of a pause. Slow time would hold up the message.
void PhotonBossEventManager::OnFrame()
{
    if (!m_HasGivenUp)
        return;
    Game().SetPauseGame(true);
    Game().NormalUp();
}

// --- Damage.

void PhotonBossEventManager::SendDamage()
{
    if (!isConnected || !Rooms().IsInRoom())
        return;
    const int damage = std::exchange(totalDamageTakenTemp, 0);
    if (damage == 0)
        return;
    Rooms().AddToRoomNumber(BossRoom::BossHP, -damage);
    Game().m_bossEventPointPerEvent += damage;
    ShowScore();
    const float points = static_cast<float>(damage) / static_cast<float>(ratio);
    m_EarnedPoints += points;
    Game().m_bossEventPoint += points;
    // The next save takes them along, whatever ends the game.
    Preferences::SetFloat("BossEventPoint", Game().m_bossEventPoint);
    Preferences::SetString("m_bossEventPointPerEvent", std::to_string(Game().m_bossEventPointPerEvent));
}

void PhotonBossEventManager::ShowScore()
{
    const std::int64_t damage = std::min<std::int64_t>(Game().m_bossEventPointPerEvent, INT32_MAX);
    Rooms().SetPlayer({{"score", static_cast<std::int32_t>(damage)}});
}

int PhotonBossEventManager::EarnedPoints()
{
    SendDamage(); // of the last two seconds
    return static_cast<int>(m_EarnedPoints);
}

void PhotonBossEventManager::ShowHitPoints()
{
    if (!isConnected || !Rooms().IsInRoom() || HasFallenBefore())
        return;
    if (!m_Boss && !isCountered)
        m_Boss = FindComponent<Boss>();
    if (!m_Boss)
        return;
    const Properties& room = Rooms().RoomTable();
    const std::int64_t left = BossRoom::HitPoints(room, BossRoom::BossHP);
    const std::int64_t all = std::max<std::int64_t>(BossRoom::HitPoints(room, BossRoom::BossHPDefault), 1);
    if (!std::exchange(isCountered, true))
        ShowPanel();
    bossHPProgressBar->SetProgress(static_cast<float>(std::max<std::int64_t>(left, 0)) /
                                   static_cast<float>(all));
    bossHPProgressBar->SetTextProgress(std::to_string(std::max<std::int64_t>(left, 0)) + " / " +
                                       std::to_string(all));
    if (!BossRoom::HasFallen(*Game().m_bossInfor))
        return;
    // Its own death ends the match as a win.
    std::exchange(m_Boss, {})->Dead();
    if (HpBarManager* bars = HpBarManager::Instance)
        bars->HideAll();
}

void PhotonBossEventManager::ShowPanel()
{
    panelHP->SetActive(true);
    BossName->m_Text = Get<std::string>(Rooms().RoomTable(), BossRoom::EventBossName);
}

// --- Time.

Routine PhotonBossEventManager::CountDown()
{
    for (int left = kMatchSeconds;;) {
        if (isCountered && left < 1)
            break;
        InGameDurationText->m_Text = Utilss::GetMinutesText(left);
        co_await Seconds(1.f);
        if (Game().IsWon || Game().IsLoss)
            co_return;
        if (!Game().IsPauseGame() && left > 0)
            --left;
    }
    InGameDurationText->m_Text = GameText(TextId::TIME_IS_UP);
    LetShipFall();
}

void PhotonBossEventManager::LetShipFall()
{
    if (const Player* player = Game().GetPlayer(); player && player->m_Fighter)
        player->m_Fighter->OnStartDead();
}

// --- From the event's host: the server hears nobody else.

void PhotonBossEventManager::OnRoomEvent(int code, const std::string& text)
{
    Log::Info("Received an event");
    if (code == PhotonNetworkManager::BOSS_DEAD) {
        if (Game().m_bossInfor)
            Game().m_bossInfor->isDead = true; // nobody is offered another flight
        if (!HasHitBoss()) {
            GiveUp(BOSS_HAS_FALLEN);
            return;
        }
        StopAllRoutines();
        Game().Win();
    } else if (code == PhotonNetworkManager::GIFT) {
        StartRoutine(ShowGift(text));
    }
}

Routine PhotonBossEventManager::ShowGift(std::string winner)
{
    std::string name;
    for (const auto& player : Rooms().Players())
        if (player->userId == winner)
            name = PhotonPlayerExtension::DataOf(*player).pvp_name;
    ToastMessage->m_Text = PhotonPlayerExtension::ShownName(name) + " " + GameText(HAS_WON_A_GIFT);
    ToastMessage->GetObject().Parent()->SetActive(true);
    if (winner == Rooms().Local()->userId && m_Boss && !std::exchange(receceived, true)) {
        AnalyticsManager::LogClaimEpicBoxLucky();
        Game().DropBossModeReward(m_Boss->Position(), ItemType::REWARD_BOSS_MODE_2);
    }
    co_await Seconds(kGiftSeconds);
    ToastMessage->GetObject().Parent()->SetActive(false);
}

// --- The end.

// What was done until now counts, and is paid like any lost match.
void PhotonBossEventManager::OnDisconnected()
{
    Log::Warning("Boss event : OnDisconnectedFromPhoton");
    const bool isOnWayHome = Game().IsChangingScene();
    if (Game().IsWon || Game().IsLoss || m_HasGivenUp || isOnWayHome)
        return;
    if (!HasHitBoss()) { // he was still on his way to the others, or the boss to him
        GiveUp(TextId::EVENT_NOT_JOINED);
        return;
    }
    LetShipFall();
    ShowOnlineMessage(TextId::CONNECTION_LOST, {});
}

void PhotonBossEventManager::OnDestroy()
{
    Rooms().RemoveEventHandler(m_EventHandler);
}
