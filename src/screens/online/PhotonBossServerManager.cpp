#include "screens/online/PhotonBossServerManager.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "online/BossRoom.h"
#include "platform/FirebaseServerManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/PhotonPlayerExtension.h"

#include <charconv>

REGISTER_COMPONENT(PhotonBossServerManager);

namespace {
enum OwnText
{
    FILL_IN_NAMES = 1450,
    HIT_POINTS_ARE_A_NUMBER = 1451,
    DATES_ARE_WRONG = 1452,
    NOT_WRITTEN = 1453,
    COMING_BACK = 1454,
    SERVER_IS_FULL = 1455
};
constexpr const char* kMoment = "yyyy-MM-dd HH:mm";
// The number of the last event opened here. "bossEventId" goes back with a player whose save was cut off, and players would take a
// new event with an old number for the old one.
constexpr const char* kLastOpened = "lastOpenedEvent";
constexpr std::size_t kDamageRows = 8;

int ScoreOf(const RoomPlayer& player)
{
    return Get<std::int32_t>(player.table, "score");
}

std::int64_t WholeBoss(const BossInfor& boss)
{
    return BossRoom::HitPoints(BossRoom::Table(boss), BossRoom::BossHP);
}

std::int64_t HitPointsLeft()
{
    return std::max<std::int64_t>(BossRoom::HitPoints(Rooms().RoomTable(), BossRoom::BossHP), 0);
}
} // namespace

void PhotonBossServerManager::Describe(Fields& fields)
{
    fields("GiftTimeRate", giftTimeRate)("PanelStart", PanelStart)("PanelSettingUp", PanelSettingUp);
    fields("PanelMonitoring", PanelMonitoring)("TextConnectStatus", TextConnectStatus);
    fields("MonitorPlayerConnected", MonitorPlayerConnected)("MonitorCurrentHP", MonitorCurrentHP);
    fields("MonitorDamage", MonitorDamage)("InputEventName", InputEventName)("InputBossName", InputBossName);
    fields("InputBossLevel", InputBossLevel)("InputBossMaxHP", InputBossMaxHP);
    fields("InputStartDate", InputStartDate)("InputEndDate", InputEndDate);
    fields.Operation<&PhotonBossServerManager::Connect>("Connect", this);
    fields.Operation<&PhotonBossServerManager::Create>("Create", this);
    fields.Operation<&PhotonBossServerManager::Leave>("Leave", this);
}

void PhotonBossServerManager::OnStart()
{
    constexpr double kDays = 7.;
    InputStartDate->Set(Clock::Now().Format(kMoment));
    InputEndDate->Set(Clock::Now().AddDays(kDays).Format(kMoment));
    CallEvery(1.f, 1.f, [this] { UpdateRoomInfor(); });
    // Whoever flies is told: when components hear that the game quits, the line is closed already.
    EventManager::StartListening("OnQuit", this, &PhotonBossServerManager::EndEvent);
    ShowPanel(*PanelStart, {});
}

void PhotonBossServerManager::ShowPanel(Object& shown, const std::string& status)
{
    for (Object* panel : {PanelStart.Get(), PanelSettingUp.Get(), PanelMonitoring.Get()})
        panel->SetActive(panel == &shown);
    TextConnectStatus->m_Text = status;
}

// --- To the room server.

void PhotonBossServerManager::Connect()
{
    TextConnectStatus->m_Text = GameText(TextId::CONNECTING);
    PhotonNetworkManager::ReconnectToPhotonServer();
}

void PhotonBossServerManager::OnConnectedToMaster()
{
    PhotonNetworkManager::JoinLobby();
}

void PhotonBossServerManager::OnJoinedLobby()
{
    if (bossInformation)
        BossRoom::Approach(*bossInformation);
    else
        ShowPanel(*PanelSettingUp, {});
}

void PhotonBossServerManager::OnConnectionAttemptFailed(const std::string& cause)
{
    Log::Info("OnFailedToConnectToPhoton: " + cause);
    ShowProblem(PhotonNetworkManager::WhyNoConnection(), cause);
}

void PhotonBossServerManager::OnConnectionFailed(const std::string& cause)
{
    Log::Info("OnConnectionFail");
    ShowProblem(TextId::CONNECTION_FAILED, cause);
}

void PhotonBossServerManager::ShowProblem(int text, const std::string& cause)
{
    MonitorPlayerConnected->m_Text = "-";
    if (bossInformation)
        ShowPanel(*PanelMonitoring, GameText(COMING_BACK) + "\n" + cause);
    else
        ShowPanel(*PanelStart, GameText(text) + "\n" + cause);
}

// --- An event begins.

std::shared_ptr<BossInfor> PhotonBossServerManager::ReadInputs()
{
    const auto refuse = [this](int text) {
        TextConnectStatus->m_Text = GameText(text);
        return nullptr;
    };
    auto boss = std::make_shared<BossInfor>();
    boss->mEventName = InputEventName->Value();
    boss->mBossName = InputBossName->Value();
    boss->mBossLevel = InputBossLevel->Value();
    boss->mBossMaxHP = InputBossMaxHP->Value();
    if (boss->mEventName.empty() || boss->mBossName.empty() || boss->mBossLevel.empty())
        return refuse(FILL_IN_NAMES);
    std::int64_t points = 0;
    if (!ReadWholeNumber({{"points", boss->mBossMaxHP}}, "points", points) || points <= 0)
        return refuse(HIT_POINTS_ARE_A_NUMBER);
    const auto start = BossInfor::ReadDate(InputStartDate->Value());
    const auto end = BossInfor::ReadDate(InputEndDate->Value());
    if (!start || !end || *end <= *start)
        return refuse(DATES_ARE_WRONG);
    boss->mStartDate = *start;
    boss->mEndDate = *end;
    boss->isRoomAvailable = true;
    boss->mHost = FingerprintOf(m_Secret);
    return boss;
}

void PhotonBossServerManager::Create()
{
    for (const auto& [key, input] :
         {std::pair("mEventName", InputEventName), std::pair("mBossName", InputBossName),
          std::pair("mBossLevel", InputBossLevel), std::pair("mBossMaxHP", InputBossMaxHP),
          std::pair("mStartDate", InputStartDate), std::pair("mEndDate", InputEndDate)})
        Preferences::SetString(key, input->Value());
    const std::shared_ptr<BossInfor> boss = ReadInputs();
    if (!boss)
        return;
    boss->id = std::max(Preferences::GetInt("bossEventId"), Preferences::GetInt(kLastOpened)) + 1;
    Preferences::SetInt(kLastOpened, boss->id);
    Preferences::Save(); // before anybody hears of it
    FirebaseServerManager::CreateBossInformation(*boss, [this, boss](bool isWritten) {
        if (!isWritten) {
            TextConnectStatus->m_Text = GameText(NOT_WRITTEN);
            return;
        }
        Preferences::SetInt("bossEventId", boss->id);
        bossInformation = boss;
        m_MostLeft = WholeBoss(*boss);
        m_Rooms.clear();
        BossRoom::Approach(*boss);
    });
}

void PhotonBossServerManager::OnRandomJoinFailed()
{
    Properties table = BossRoom::Table(*bossInformation);
    table[BossRoom::BossHP] = WholeBoss(*bossInformation);
    Rooms().CreateRoom({.table = table, .shown = BossRoom::ShownKeys(), .meetsOthers = true});
}

void PhotonBossServerManager::OnJoinedRoom()
{
    ShowPanel(*PanelMonitoring, bossInformation->mEventName);
    KeepWounds();
    UpdateRoomInfor();
}

// In a new room the boss is whole, whoever opened it: players may have come first after a restart, and have hit him there. What
// he had suffered before is taken from him once, also when the host comes back there from another server's room. The line may
// be lost again before the server has heard of it.
void PhotonBossServerManager::KeepWounds()
{
    const std::int64_t left = HitPointsLeft();
    if (m_Room != Rooms().RoomName()) {
        m_Room = Rooms().RoomName();
        m_Wounds = m_Rooms.insert(m_Room).second ? WholeBoss(*bossInformation) - m_MostLeft : 0;
        m_MostLeft = left - m_Wounds;
    }
    if (left > m_MostLeft)
        Rooms().AddToRoomNumber(BossRoom::BossHP, -m_Wounds);
}

void PhotonBossServerManager::OnLosingRoom()
{
    m_MostLeft = std::min(m_MostLeft, HitPointsLeft());
}

void PhotonBossServerManager::OnCreateRoomFailed()
{
    Log::Info("Fail callback OnPhotonCreateRoomFailed");
    ShowPanel(*PanelMonitoring, GameText(SERVER_IS_FULL));
}

// --- It runs.

void PhotonBossServerManager::OnFrame()
{
    if (Input::WentDown(Key::Space) && !InputField::Focused())
        Tell(PhotonNetworkManager::BOSS_DEAD, "dead");
}

void PhotonBossServerManager::Tell(int code, const std::string& text)
{
    PhotonNetworkManager::RaiseEvent(code, text, Receivers::ALL, m_Secret);
}

void PhotonBossServerManager::UpdateRoomInfor()
{
    if (!bossInformation || !BossRoom::Approach(*bossInformation))
        return;
    const std::int64_t left = HitPointsLeft();
    MonitorPlayerConnected->m_Text = std::to_string(Rooms().PlayerCount() - 1); // without the host
    MonitorCurrentHP->m_Text = std::to_string(left) + " / " + bossInformation->mBossMaxHP;
    ShowDamage();
    GiveGift();
    if (left == 0)
        EndEvent();
}

void PhotonBossServerManager::GiveGift()
{
    std::vector<RoomPlayerRef> others(Rooms().Players().begin(), Rooms().Players().end());
    std::erase(others, Rooms().Local());
    const int period = static_cast<int>((Clock::Now() - bossInformation->mStartDate) / giftTimeRate);
    if (std::exchange(m_GiftPeriod, period) == period || period < 1)
        return;
    if (others.empty())
        return LookElsewhere();
    const auto lucky = static_cast<std::size_t>(Random::Range(0, static_cast<int>(others.size())));
    Log::Info("Gift " + others[lucky]->userId);
    Tell(PhotonNetworkManager::GIFT, others[lucky]->userId);
}

// Nobody is with him. When he has lost his first room, they may have met in another one before the servers knew of each other
// again. The way back leads there.
void PhotonBossServerManager::LookElsewhere()
{
    if (m_Rooms.size() < 2)
        return;
    OnLosingRoom();
    PhotonNetworkManager::Disconnect();
}

void PhotonBossServerManager::ShowDamage()
{
    std::vector<RoomPlayerRef> players(Rooms().Players().begin(), Rooms().Players().end());
    std::erase(players, Rooms().Local());
    std::ranges::stable_sort(players, std::greater{}, [](const auto& player) { return ScoreOf(*player); });
    players.resize(std::min(players.size(), kDamageRows));
    MonitorDamage->m_Text.clear();
    for (const RoomPlayerRef& player : players)
        MonitorDamage->m_Text +=
            PhotonPlayerExtension::ShownName(PhotonPlayerExtension::DataOf(*player).pvp_name) + " dealed " +
            std::to_string(ScoreOf(*player)) + " damage\n";
}

// --- It ends.

void PhotonBossServerManager::Leave()
{
    EndEvent();
}

void PhotonBossServerManager::EndEvent()
{
    const auto boss = std::exchange(bossInformation, nullptr);
    if (!boss)
        return;
    boss->isRoomAvailable = false;
    boss->isDead = true;
    FirebaseServerManager::CreateBossInformation(*boss, [this](bool) {
        Tell(PhotonNetworkManager::BOSS_DEAD, "dead");
        PhotonNetworkManager::Disconnect();
    });
    ShowPanel(PhotonNetworkManager::IsInLobby() ? *PanelSettingUp : *PanelStart, {});
}
