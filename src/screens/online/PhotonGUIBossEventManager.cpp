#include "screens/online/PhotonGUIBossEventManager.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/Utilss.h"
#include "framework/widgets/UIProgressBar.h"
#include "match/GameManager.h"
#include "online/BossRoom.h"
#include "online/PhotonBossEventManager.h"
#include "platform/FlagManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/FirebaseDB.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"
#include "screens/menu/UISelectPlayModeController.h"
#include "screens/online/OnlineStatus.h"

REGISTER_COMPONENT(PhotonGUIBossEventManager);

namespace {
enum OwnText
{
    LOOKING = 677,
    WHAT_POINTS_DO = 1433,
    NO_BOSS = 1435
};
constexpr float kRecordSeconds = 15.f;

struct Chest
{
    int points, boxes;
};
constexpr Chest kChests[BossRoom::kChests] = {{2770, 1}, {5806, 3}, {10000, 5}};
} // namespace

void PhotonGUIBossEventManager::Describe(Fields& fields)
{
    fields("MainPanel", MainPanel)("Indicator", Indicator);
    fields("EventTime", EventTime)("EventBossName", EventBossName)("EventBossLevel", EventBossLevel);
    fields("TotalPlayerConnected", TotalPlayerConnected)("BossHPSliderBar", BossHPSliderBar);
    fields("CurrentPointProgress", CurrentPointProgress)("EventButtonStart", EventButtonStart);
    fields("ShowRankButton", ShowRankButton)("Rewards", Rewards)("RewardsLight", RewardsLight);
    fields("ClaimAlert", ClaimAlert)("PointWords", PointWords);
    fields.Operation<&PhotonGUIBossEventManager::Open>("Open", this);
    fields.Operation<&PhotonGUIBossEventManager::OnPlay>("OnPlay", this);
    fields.Operation<&PhotonGUIBossEventManager::ShowRank>("ShowRank", this);
    fields.Operation<&PhotonGUIBossEventManager::ClaimChest>("ClaimChest", this);
}

// --- The page comes and goes. The player stays in the room, which his match will find.

void PhotonGUIBossEventManager::OnEnable()
{
    m_EventHandler = Rooms().AddEventHandler([this](int code, const std::string& text, int) {
        if (code == PhotonNetworkManager::BOSS_DEAD)
            m_IsOver = true;
        else if (code == PhotonNetworkManager::GIFT)
            Log::Info("Gift to " + text);
    });
    CallEvery(
        1.f, 1.f, [this] { UpdateLobby(); }, "Refresh");
    CallEvery(
        kRecordSeconds, kRecordSeconds, [this] { ReadRecord(); }, "Record");
    Open();
}

void PhotonGUIBossEventManager::Open()
{
    ShowStatus(LOOKING, false);
    ShowRankButton->GetObject().SetActive(false);
    FirebaseDB::GetBossEventData(
        [self = Ref<PhotonGUIBossEventManager>(this)](const std::shared_ptr<BossInfor>& boss) {
            if (self && self->IsAtWork())
                self->OnEventKnown(boss);
        });
}

// The next event may begin while he looks at the last one.
void PhotonGUIBossEventManager::ReadRecord()
{
    FirebaseDB::GetBossEventData(
        [self = Ref<PhotonGUIBossEventManager>(this)](const std::shared_ptr<BossInfor>& boss) {
            if (!self || !self->IsAtWork() || !boss)
                return;
            if (boss->id != self->m_EventId)
                self->OnEventKnown(boss);
            else
                Game().m_bossInfor = boss; // it may have been ended
        });
}

void PhotonGUIBossEventManager::OnDisable()
{
    CancelCalls("Refresh");
    CancelCalls("Record");
    Rooms().RemoveEventHandler(m_EventHandler);
    UISelectPlayModeController::HoldOnlineModes(false);
}

void PhotonGUIBossEventManager::ShowStatus(int text, bool isProblem)
{
    UISelectPlayModeController::HoldOnlineModes(!isProblem);
    MainPanel->SetActive(false);
    Indicator->Show(text, isProblem);
}

void PhotonGUIBossEventManager::ShowEnded()
{
    UISelectPlayModeController::HoldOnlineModes(false);
    Indicator->Hide();
    MainPanel->SetActive(true);
    EventButtonStart->m_Interactable = false;
    for (Text* text : {EventBossName.Get(), EventBossLevel.Get(), TotalPlayerConnected.Get()})
        text->m_Text = "-";
    BossHPSliderBar->SetProgress(0.f);
    BossHPSliderBar->SetTextProgress("-");
    ShowCountdown();
    PointWords->m_Text = GameText(NO_BOSS);
    UpdateCurrentPointProgress();
}

// --- To the event's room.

void PhotonGUIBossEventManager::OnEventKnown(const std::shared_ptr<BossInfor>& boss)
{
    BossRoom::Know(boss);
    m_EventId = boss ? boss->id : -1;
    m_IsOver = false;
    GoOn();
}

void PhotonGUIBossEventManager::GoOn()
{
    const auto& boss = Game().m_bossInfor;
    if (!boss || !boss->IsOpen()) {
        PhotonNetworkManager::Disconnect();
        ShowEnded();
    } else if (BossRoom::Approach(*boss)) {
        OnJoinedRoom();
    }
}

void PhotonGUIBossEventManager::OnConnectedToMaster()
{
    GoOn();
}

void PhotonGUIBossEventManager::OnJoinedLobby()
{
    GoOn();
}

// Without a host the players open a room themselves, where the next ones find them.
void PhotonGUIBossEventManager::OnRandomJoinFailed()
{
    const auto& boss = Game().m_bossInfor;
    if (boss && BossRoom::HasSeenFall(*boss))
        ShowEnded();
    else if (boss)
        Rooms().CreateRoom(
            {.table = BossRoom::Table(*boss), .shown = BossRoom::ShownKeys(), .meetsOthers = true});
}

void PhotonGUIBossEventManager::OnJoinedRoom()
{
    UISelectPlayModeController::HoldOnlineModes(false);
    PhotonPlayerData& shown = ProfileManager::Instance->playerData;
    shown.pvp_name = Preferences::GetString("PlayerName", shown.pvp_name);
    shown.countryCode = FlagManager::Instance().GetMyContryCode();
    PhotonPlayerExtension::UpdatePlayerData(shown);
    PhotonBossEventManager::ShowScore();
    ShowRankButton->GetObject().SetActive(true);
    FirebaseDB::UpdateBossRank();
    UpdateLobby();
}

// --- What the page shows.

void PhotonGUIBossEventManager::UpdateLobby()
{
    ShowCountdown();
    if (!Rooms().IsInRoom())
        return;
    const Properties& room = Rooms().RoomTable();
    const std::int64_t all = BossRoom::HitPoints(room, BossRoom::BossHPDefault);
    const std::int64_t left = std::max<std::int64_t>(BossRoom::HitPoints(room, BossRoom::BossHP), 0);
    // The event's host shows nothing of himself.
    const auto hosts =
        std::ranges::count_if(Rooms().Players(), [](const auto& player) { return player->table.empty(); });
    TotalPlayerConnected->m_Text = std::to_string(Rooms().PlayerCount() - hosts);
    EventBossName->m_Text = Get<std::string>(room, BossRoom::EventBossName);
    EventBossLevel->m_Text = Get<std::string>(room, BossRoom::EventBossType);
    BossHPSliderBar->SetProgress(
        all > 0 ? static_cast<float>(static_cast<double>(left) / static_cast<double>(all)) : 0.f);
    BossHPSliderBar->SetTextProgress(std::to_string(left) + "/" + std::to_string(all));
    PointWords->m_Text = GameText(WHAT_POINTS_DO);
    EventButtonStart->m_Interactable = !IsOver();
    UpdateCurrentPointProgress();
    MainPanel->SetActive(true);
    Indicator->Hide();
}

bool PhotonGUIBossEventManager::IsOver() const
{
    const auto& boss = Game().m_bossInfor;
    return m_IsOver || !boss || BossRoom::IsOver(*boss);
}

// To its end, also before it has begun.
void PhotonGUIBossEventManager::ShowCountdown()
{
    const auto& boss = Game().m_bossInfor;
    const bool hasEnded = m_IsOver || !boss || BossRoom::HasEnded(*boss) ||
                          (!Rooms().IsInRoom() && BossRoom::HasSeenFall(*boss)); // else he sees it himself
    const double seconds = hasEnded ? 0. : boss->mEndDate - Clock::Now();
    const int left = static_cast<int>(std::clamp(seconds, 0., 3599999.)); // 999:59:59
    EventTime->m_Text = left == 0 ? GameText(TextId::TIME_IS_UP) : Utilss::GetHoursText(left);
}

// --- Points and chests.

void PhotonGUIBossEventManager::UpdateCurrentPointProgress()
{
    const float most = static_cast<float>(std::end(kChests)[-1].points);
    const float points = std::clamp(Game().m_bossEventPoint, 0.f, most);
    CurrentPointProgress->SetProgress(points / most);
    CurrentPointProgress->SetTextProgress(std::to_string(static_cast<int>(points)));
    for (int i = 0; i < std::ssize(kChests); ++i) {
        const auto chest = static_cast<std::size_t>(i);
        const bool isReached = points >= static_cast<float>(kChests[i].points);
        const bool isClaimed = Preferences::GetInt(BossRoom::ChestKey(i)) != 0;
        RewardsLight[chest]->SetActive(isReached);
        ClaimAlert[chest]->SetActive(isReached && !isClaimed);
        Rewards[chest]->m_Interactable = isReached && !isClaimed;
    }
}

void PhotonGUIBossEventManager::ClaimChest(int index)
{
    if (index < 0 || index >= std::ssize(kChests) || Preferences::GetInt(BossRoom::ChestKey(index)) != 0 ||
        Game().m_bossEventPoint < static_cast<float>(kChests[index].points))
        return;
    Log::Info("Reward " + std::to_string(index));
    const int boxes = kChests[index].boxes;
    ClaimEffect::Pay(Item::EPIC_BOX, boxes, [index, boxes] {
        Preferences::SetInt(BossRoom::ChestKey(index), 1);
        Profile().AddStorageEpicBox(boxes);
    }).Fly(Rewards[static_cast<std::size_t>(index)]->GetObject().Position());
    UpdateCurrentPointProgress();
}

// --- Where its buttons lead.

void PhotonGUIBossEventManager::OnPlay()
{
    GUIManager::Instance->OpenUIPopup(UIID::MAP_DETAILS, true);
}

void PhotonGUIBossEventManager::ShowRank()
{
    if (Rooms().IsInRoom())
        GUIManager::Instance->OpenUIPopup(UIID::BOSS_RANK, true);
}

// --- What went wrong.

void PhotonGUIBossEventManager::OnConnectionAttemptFailed(const std::string& cause)
{
    Log::Info("Cause: " + cause);
    ShowStatus(PhotonNetworkManager::WhyNoConnection(), true);
}

void PhotonGUIBossEventManager::OnConnectionFailed(const std::string&)
{
    ShowStatus(PhotonNetworkManager::WhyNoConnection(), true);
}

void PhotonGUIBossEventManager::OnCreateRoomFailed()
{
    Log::Info("Fail callback OnPhotonCreateRoomFailed");
    ShowStatus(TextId::EVENT_NOT_JOINED, true);
}

void PhotonGUIBossEventManager::OnJoinRoomFailed()
{
    Log::Info("Fail callback OnPhotonJoinRoomFailed");
    ShowStatus(TextId::EVENT_NOT_JOINED, true);
}
