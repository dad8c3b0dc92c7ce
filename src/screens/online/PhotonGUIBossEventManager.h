// The lobby of the boss event, a page of the main menu. It finds out whether there is an event, joins its room, and shows
// every second how the boss stands. Below, the player's points open three chests, each once an event.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"

#include <vector>

class Button;
class OnlineStatus;
class Text;
class UIProgressBar;
struct BossInfor;

class PhotonGUIBossEventManager : public Component, public RoomNotices
{
public:
    void OnPlay(); // on to the loadout
    void ShowRank();
    void ClaimChest(int index);

    void OnConnectedToMaster() override;
    void OnJoinedLobby() override;
    void OnJoinedRoom() override;
    void OnRandomJoinFailed() override;
    void OnCreateRoomFailed() override;
    void OnJoinRoomFailed() override;
    void OnConnectionAttemptFailed(const std::string& cause) override;
    void OnConnectionFailed(const std::string& cause) override;

    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void OnEventKnown(const std::shared_ptr<BossInfor>& boss);
    void GoOn(); // towards the event's room
    void Open();
    void ReadRecord();
    void ShowStatus(int text, bool isProblem);
    void ShowEnded();
    void ShowCountdown();
    void UpdateLobby();
    bool IsOver() const;
    void UpdateCurrentPointProgress();

    int m_EventId = -1;    // that the page shows; the menu may have heard of the next one
    bool m_IsOver = false; // the host has ended it
    int m_EventHandler = 0;
    Ref<Object> MainPanel;
    Ref<OnlineStatus> Indicator;
    Ref<Text> EventTime, EventBossName, EventBossLevel, TotalPlayerConnected, PointWords;
    Ref<UIProgressBar> BossHPSliderBar, CurrentPointProgress;
    Ref<Button> EventButtonStart, ShowRankButton;
    std::vector<Ref<Button>> Rewards; // the chests
    std::vector<Ref<Object>> RewardsLight, ClaimAlert;
};
