// The console of a boss event's host, a scene of its own: `game console`. He connects, describes the boss, and opens the room
// in which all players meet. While it is open, it shows how many are there and what is left of the boss, and every minute a
// player gets a gift. The event ends with the boss, or when the host ends it or leaves.
//
// When the line is lost or the server restarts, the console goes back to its event by itself, the same way as its players, and
// the boss keeps his wounds. If it is alone then, it looks every minute whether the players are in another room.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"
#include "platform/rooms/Secret.h"

#include <set>

class InputField;
class Text;
struct BossInfor;

class PhotonBossServerManager : public Component, public RoomNotices
{
public:
    void Connect();
    void Create();
    void Leave();

    void OnConnectedToMaster() override;
    void OnJoinedLobby() override;
    void OnRandomJoinFailed() override;
    void OnJoinedRoom() override;
    void OnLosingRoom() override;
    void OnCreateRoomFailed() override;
    void OnConnectionAttemptFailed(const std::string& cause) override;
    void OnConnectionFailed(const std::string& cause) override;

    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void ShowPanel(Object& shown, const std::string& status);
    void ShowProblem(int text, const std::string& cause); // of the line
    std::shared_ptr<BossInfor> ReadInputs(); // none, with the reason shown, when one makes no sense
    void KeepWounds();
    void UpdateRoomInfor();
    void Tell(int code, const std::string& text); // all in the room
    void GiveGift();
    void LookElsewhere();
    void ShowDamage();
    void EndEvent();

    std::shared_ptr<BossInfor> bossInformation; // of the open event
    std::string m_Secret = RandomName();        // by which the server knows its host
    std::string m_Room;                         // the last one
    std::set<std::string> m_Rooms;              // of this event, where he has been
    std::int64_t m_Wounds = 0;                  // that the boss had before it
    std::int64_t m_MostLeft = 0; // of his hit points; a room that has more hasn't heard of the wounds
    int giftTimeRate = 60;       // seconds
    int m_GiftPeriod = 0;        // that has been served
    Ref<Object> PanelStart, PanelSettingUp, PanelMonitoring;
    Ref<Text> TextConnectStatus, MonitorPlayerConnected, MonitorCurrentHP, MonitorDamage;
    Ref<InputField> InputEventName, InputBossName, InputBossLevel, InputBossMaxHP, InputStartDate,
        InputEndDate;
};
