// The lobby of online duels, a page of the main menu: the player's name and standing, and three ways to a match. He looks for
// strangers of his strength, opens a room for a friend, or enters a friend's room by its name. Then he waits in the room until
// it is full; the master gives the sign, and after a countdown the stake is taken and all fly off.
//
// Its operations stand in one source file for each section below.
#pragma once

#include "engine/scene/Component.h"
#include "online/DuelKind.h"
#include "platform/rooms/RoomClient.h"

#include <span>
#include <vector>

class DuelStanding;
class InputField;
class OnlineStatus;
class PhotonPlayerUI;
class Picture;
class Text;
class Toggle;
class UIPvPSelectButton;
struct PVPModeConfig;
struct PvPNextMatch;

class PhotonGUIManager : public Component, public RoomNotices
{
public:
    // --- The lobby (PhotonGUIManager.cpp)

    void LoadPvpInfo(); // name and standing
    void ShowPopupRename();
    void ShowRankingBoard();

    // Whether he can pay it; otherwise the way to the shop opens.
    bool SetBettingInformation(int amount, BettingMode currency);
    void FindMatch(int maxPlayer); // 2 or 4
    void CreateRoomWithName();     // then he chooses what to play for
    void SetBettingInformationAndCreateRoom(int amount);
    void JoinRoom();
    void LeaveRoomUI();
    void Launch(const PvPNextMatch& next);
    bool IsWaiting() const; // for a match

    void OnConnectedToMaster() override;
    void OnRandomJoinFailed() override;
    void OnCreatedRoom() override;
    void OnCreateRoomFailed() override;
    void OnJoinRoomFailed() override;
    void OnConnectionAttemptFailed(const std::string& cause) override;
    void OnConnectionFailed(const std::string& cause) override;

    // --- In a room (DuelRoom.cpp)

    void OnJoinedRoom() override;
    void OnLeftRoom() override;
    void OnFrame() override;

    // --- From a full room into the match (DuelStart.cpp)

    void OnPlayerEntered(const RoomPlayer& player) override;
    void OnPlayerLeft(const RoomPlayer& player) override;
    void OnApplicationPause(bool paused) override;

    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    // The longest search, and the longest wait for the sign in a full room. Lines that are silent for ten seconds are cut:
    // no honest master takes so long.
    static constexpr float kFindSeconds = 30.f;

    void Open();
    void ShowTabs();
    void BeginTabs();
    static std::span<const PVPModeConfig> OfferedStakes();
    void ShowStakes();
    void ShowWaiting(const std::string& roomName);
    std::string GetCurrentCombatPowerRange() const;
    void SetPlayerData();
    void SetPlayerConnectedUI();
    bool TakeStakeOfFriend();
    void LeaveRoom();
    void ShowPopupError(int text);

    bool IsFull() const;
    void OnRoomFull(bool givesSign);
    void OnEvent(int code, int sender);
    Routine PreStartPvP();
    Routine StartPvP();
    void CancelStart();

    DuelKind gameMode = DuelKind::PVP_1V1;
    int maxPlayerr = 0, bettingAmount = 0;
    BettingMode bettingMode = BettingMode::DIAMOND;
    bool isFindingOpponent = false; // the time for it runs, or for the sign
    float currentFindOpponentTimeout = 0.f;
    RoutineHandle m_Start;             // from the sign to the scene change
    bool isGameRequestStarted = false; // the countdown is seen
    bool m_HasPaid = false;            // in this room
    bool m_LaunchesNext = false;       // once there is a connection
    int m_EventHandler = 0;

    Ref<OnlineStatus> ConnectingObject;
    Ref<Object> PanelPvPUI, Blocker;

    Ref<DuelStanding> m_Standing;
    Ref<Object> RePvPNameButton;

    Ref<Object> PanelRoomController; // the tabs and their pages
    Ref<Toggle> PvPFindButton;
    Ref<Object> PanelFindRoomChoosePrediction, PanelFindRoomChooseMode;
    Ref<Object> PanelCreateRoomCreate, PanelCreateRoomChoosePrediction;
    std::vector<Ref<UIPvPSelectButton>> m_UIPvPSelectButtons, m_UIPvPSelectCreateRoomButtons;
    Ref<InputField> PanelCreateRoomInputField, PanelJoinRoomInputField;

    Ref<Object> PanelWaiting; // the room
    Ref<Text> PhotonRoomCreatedName, TextRoomUpdateState;
    std::vector<Ref<PhotonPlayerUI>> ListPlayerUI; // himself first
    Ref<Object> LeftButton;                        // the way out while others are awaited
    Ref<Object> m_LeaveFull; // and while he sees for the first time what a friend plays for
    Ref<Object> VersusIcon, EstimatedProfit, CountDownEnter;
    Ref<Text> ProfitWinText, ProfitLoseText, BetPriceText;
    Ref<Picture> IconProfitBetPrice;
};
