#include "screens/online/PhotonGUIManager.h"

#include "config/PVPModeConfig.h"
#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "online/OnlineMessage.h"
#include "platform/AnalyticsManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/UISelectPlayModeController.h"
#include "screens/online/DuelStanding.h"
#include "screens/online/OnlineStatus.h"
#include "screens/online/PhotonPlayerUI.h"
#include "screens/online/PvPNextMatch.h"
#include "screens/online/UIPvPSelectButton.h"

REGISTER_COMPONENT(PhotonGUIManager);

namespace {
constexpr int kNotCreatedText = 692;
constexpr std::size_t kStakes = 4; // the fifth value has the bounds between strong and weak
constexpr int kRenames = 1;
} // namespace

void PhotonGUIManager::Describe(Fields& fields)
{
    fields("ConnectingObject", ConnectingObject)("PanelPvPUI", PanelPvPUI)("Blocker", Blocker);
    fields("Standing", m_Standing)("RePvPNameButton", RePvPNameButton);
    fields("PanelRoomController", PanelRoomController)("PvPFindButton", PvPFindButton);
    fields("PanelFindRoomChoosePrediction", PanelFindRoomChoosePrediction);
    fields("PanelFindRoomChooseMode", PanelFindRoomChooseMode);
    fields("PanelCreateRoomCreate", PanelCreateRoomCreate);
    fields("PanelCreateRoomChoosePrediction", PanelCreateRoomChoosePrediction);
    fields("UIPvPSelectButtons", m_UIPvPSelectButtons);
    fields("UIPvPSelectCreateRoomButtons", m_UIPvPSelectCreateRoomButtons);
    fields("PanelCreateRoomInputField", PanelCreateRoomInputField);
    fields("PanelJoinRoomInputField", PanelJoinRoomInputField);
    fields("PanelWaiting", PanelWaiting)("PhotonRoomCreatedName", PhotonRoomCreatedName);
    fields("TextRoomUpdateState", TextRoomUpdateState)("ListPlayerUI", ListPlayerUI);
    fields("LeaveFull", m_LeaveFull)("LeftButton", LeftButton)("VersusIcon", VersusIcon)("CountDownEnter",
                                                                                         CountDownEnter);
    fields("EstimatedProfit", EstimatedProfit)("ProfitWinText", ProfitWinText);
    fields("ProfitLoseText", ProfitLoseText)("BetPriceText", BetPriceText);
    fields("IconProfitBetPrice", IconProfitBetPrice);
    fields.Operation<&PhotonGUIManager::Open>("Open", this);
    fields.Operation<&PhotonGUIManager::FindMatch>("FindMatch", this);
    fields.Operation<&PhotonGUIManager::CreateRoomWithName>("CreateRoomWithName", this);
    fields.Operation<&PhotonGUIManager::JoinRoom>("JoinRoom", this);
    fields.Operation<&PhotonGUIManager::BeginTabs>("BeginTabs", this);
    fields.Operation<&PhotonGUIManager::LeaveRoomUI>("LeaveRoomUI", this);
    fields.Operation<&PhotonGUIManager::ShowPopupRename>("ShowPopupRename", this);
    fields.Operation<&PhotonGUIManager::ShowRankingBoard>("ShowRankingBoard", this);
}

// --- The page comes and goes.

void PhotonGUIManager::OnStart()
{
    RePvPNameButton->SetActive(Preferences::GetInt("CreatePvPName") <= kRenames);
}

void PhotonGUIManager::OnEnable()
{
    constexpr float kRefresh = 0.5f;
    m_EventHandler =
        Rooms().AddEventHandler([this](int code, const std::string&, int sender) { OnEvent(code, sender); });
    CallEvery(
        kRefresh, kRefresh, [this] { SetPlayerConnectedUI(); }, "Refresh");
    Open();
}

void PhotonGUIManager::OnDisable()
{
    CancelCalls("Refresh");
    m_LaunchesNext = false;
    Rooms().RemoveEventHandler(m_EventHandler);
    if (GUIManager::Instance)
        GUIManager::Instance->HoldBackkey(this, false);
    UISelectPlayModeController::HoldOnlineModes(false);
    if (!m_HasPaid) // else he flies with the others of his room
        LeaveRoom();
}

void PhotonGUIManager::Open()
{
    ShowStakes();
    LoadPvpInfo();
    LeaveRoom();
    Rooms().LeaveLobby(); // the boss event's, where nobody looks for a duel
    UISelectPlayModeController::HoldOnlineModes(Rooms().GetState() != RoomState::CONNECTED);
    if (PhotonNetworkManager::isConnected())
        return ShowTabs();
    ConnectingObject->Show(TextId::CONNECTING, false);
    PanelPvPUI->SetActive(false);
    Blocker->SetActive(false);
    PhotonNetworkManager::ConnectUsingSettings();
}

void PhotonGUIManager::LoadPvpInfo()
{
    m_Standing->Show();
}

std::span<const PVPModeConfig> PhotonGUIManager::OfferedStakes()
{
    const std::vector<PVPModeConfig>& stakes = GameManager::Instance->GetPvPModeConfigs();
    return {stakes.data(), std::min(kStakes, stakes.size())};
}

void PhotonGUIManager::ShowStakes()
{
    const auto stakes = OfferedStakes();
    for (std::size_t i = 0; i < stakes.size(); ++i) {
        const PVPModeConfig& stake = stakes[i];
        UIPvPSelectButton& search = *m_UIPvPSelectButtons[i];
        search.Setup(stake.bettingAmount, stake.bettingMode, [this](int amount, BettingMode currency) {
            if (!SetBettingInformation(amount, currency))
                return;
            PanelFindRoomChoosePrediction->SetActive(false);
            PanelFindRoomChooseMode->SetActive(true);
        });
        UIPvPSelectButton& friends = *m_UIPvPSelectCreateRoomButtons[i];
        friends.Setup(stake.bettingAmount, stake.bettingMode,
                      [this](int amount, BettingMode) { SetBettingInformationAndCreateRoom(amount); });
        search.SetActive(stake.isActive);
        friends.SetActive(stake.isActive);
    }
}

void PhotonGUIManager::ShowTabs()
{
    PanelPvPUI->SetActive(true);
    PanelRoomController->SetActive(true);
    ConnectingObject->Hide();
    for (Object* hidden : {Blocker.Get(), PanelWaiting.Get(), CountDownEnter.Get()})
        hidden->SetActive(false);
    PvPFindButton->Set(true);
    BeginTabs();
}

// Also whenever he changes the tab: the way back to another stake.
void PhotonGUIManager::BeginTabs()
{
    PanelFindRoomChoosePrediction->SetActive(true);
    PanelFindRoomChooseMode->SetActive(false);
    PanelCreateRoomCreate->SetActive(true);
    PanelCreateRoomChoosePrediction->SetActive(false);
}

void PhotonGUIManager::ShowWaiting(const std::string& roomName)
{
    PanelRoomController->SetActive(false);
    Blocker->SetActive(true);
    PanelWaiting->SetActive(true);
    LeftButton->SetActive(true);
    VersusIcon->SetActive(false);
    EstimatedProfit->SetActive(false);
    PhotonRoomCreatedName->m_Text = roomName;
    for (std::size_t i = 0; i < ListPlayerUI.size(); ++i) {
        ListPlayerUI[i]->GetObject().SetActive(static_cast<int>(i) < maxPlayerr);
        ListPlayerUI[i]->Clear();
    }
    SetPlayerConnectedUI();
}

void PhotonGUIManager::ShowPopupRename()
{
    RePvPNameButton->SetActive(false);
    if (Preferences::GetInt("CreatePvPName") <= kRenames)
        GUIManager::Instance->ShowUIPopup(UIID::PVP_REGISTER_NAME, true);
}

void PhotonGUIManager::ShowRankingBoard()
{
    GUIManager::Instance->OpenUIPopup(UIID::RANKING_BOARD, true);
}

void PhotonGUIManager::ShowPopupError(int text)
{
    if (m_HasPaid) // he is on his way to the match, which tells him
        return;
    UISelectPlayModeController::HoldOnlineModes(false);
    ShowOnlineMessage(text, [lobby = Ref<PhotonGUIManager>(this)] {
        if (lobby && lobby->IsAtWork())
            lobby->Open();
    });
}

// --- The ways to a match.

bool PhotonGUIManager::SetBettingInformation(int amount, BettingMode currency)
{
    if (currency != BettingMode::GOLD && currency != BettingMode::DIAMOND) // an operator's slip
        return false;
    const CURRENCY_UNIT unit = currency == BettingMode::GOLD ? CURRENCY_UNIT::GOLD : CURRENCY_UNIT::GEM;
    if (!ProfileManager::Instance->CanPayOrSeesShop(amount, unit))
        return false;
    bettingAmount = amount;
    bettingMode = currency;
    return true;
}

void PhotonGUIManager::FindMatch(int maxPlayer)
{
    if (!SetBettingInformation(bettingAmount, bettingMode)) // spent since he chose the stake
        return;
    maxPlayerr = maxPlayer;
    gameMode = maxPlayer == 2 ? DuelKind::PVP_1V1 : DuelKind::PVP_1V3;
    isFindingOpponent = true;
    currentFindOpponentTimeout = kFindSeconds;
    ShowWaiting({});
    const std::string range = GetCurrentCombatPowerRange();
    Log::Info("Opponents' range : " + range);
    AnalyticsManager::LogOpponentRange(range);
    maxPlayer == 2 ? AnalyticsManager::LogPVPPlay1vs1() : AnalyticsManager::LogPVPPlay1vs3();
    PhotonNetworkManager::JoinRandomRoom(maxPlayer, range);
}

void PhotonGUIManager::OnRandomJoinFailed()
{
    PhotonNetworkManager::CreateRoomAfterJoinRandomFailed(maxPlayerr, GetCurrentCombatPowerRange());
}

// Strangers meet when they are about as strong.
std::string PhotonGUIManager::GetCurrentCombatPowerRange() const
{
    const std::vector<PVPModeConfig>& stakes = GameManager::Instance->GetPvPModeConfigs();
    if (stakes.size() > kStakes)
        for (const std::string& bound : stakes[kStakes].ranges)
            if (PVPModeConfig::NumberIn(bound) > Profile().GetCombatPower())
                return bound;
    return "OverPower";
}

void PhotonGUIManager::CreateRoomWithName()
{
    if (PanelCreateRoomInputField->Value().empty())
        return;
    PanelCreateRoomCreate->SetActive(false);
    PanelCreateRoomChoosePrediction->SetActive(true);
}

void PhotonGUIManager::SetBettingInformationAndCreateRoom(int amount)
{
    if (!SetBettingInformation(amount, CurrencyOf(amount)))
        return ShowTabs();
    gameMode = DuelKind::PVP_Friend;
    maxPlayerr = 2;
    ShowWaiting(PanelCreateRoomInputField->Value());
    AnalyticsManager::LogPVPCreateRoom();
    PhotonNetworkManager::CreateRoom(PanelCreateRoomInputField->Value(), maxPlayerr);
}

void PhotonGUIManager::JoinRoom()
{
    if (PanelJoinRoomInputField->Value().empty())
        return;
    gameMode = DuelKind::PVP_Friend;
    maxPlayerr = 2;
    ShowWaiting(PanelJoinRoomInputField->Value());
    AnalyticsManager::LogPVPJoinRoom();
    PhotonNetworkManager::JoinRoom(PanelJoinRoomInputField->Value());
}

bool PhotonGUIManager::IsWaiting() const
{
    return m_LaunchesNext || PanelWaiting->IsActiveInScene();
}

void PhotonGUIManager::Launch(const PvPNextMatch& next)
{
    m_LaunchesNext = !PhotonNetworkManager::isConnected();
    // His gold may not reach for another one; then the tabs and the way to the shop are what he sees.
    if (!m_LaunchesNext && SetBettingInformation(next.bettingAmount, next.bettingMode))
        FindMatch(next.maxPlayer);
}

void PvPNextMatch::Launch(PhotonGUIManager& gui) const
{
    gui.Launch(*this);
}

// --- What the server says.

void PhotonGUIManager::OnConnectedToMaster()
{
    UISelectPlayModeController::HoldOnlineModes(false);
    // While he left the last room he may have asked for the next one, or begun to choose it.
    if (PanelPvPUI->IsActiveInScene())
        return;
    ShowTabs();
    if (m_LaunchesNext)
        Launch(*GameManager::Instance->pvpNextMatch);
}

void PhotonGUIManager::OnCreatedRoom()
{
    Log::Info("Room Created with name : " + PanelCreateRoomInputField->Value());
}

void PhotonGUIManager::OnCreateRoomFailed()
{
    ShowPopupError(kNotCreatedText);
}

void PhotonGUIManager::OnJoinRoomFailed()
{
    ShowPopupError(TextId::ROOM_NOT_JOINED);
}

void PhotonGUIManager::OnConnectionAttemptFailed(const std::string& cause)
{
    Log::Info("Cause: " + cause);
    UISelectPlayModeController::HoldOnlineModes(false);
    ConnectingObject->Show(PhotonNetworkManager::WhyNoConnection(), true);
}

void PhotonGUIManager::OnConnectionFailed(const std::string&)
{
    ShowPopupError(TextId::CONNECTION_FAILED);
}
