// Joins a match of the boss event to all others. Everybody fights a boss of his own, but all wear down the one store of hit
// points that their room holds: this counts the player's damage, takes it from the store every two seconds, and shows what is
// left. When nothing is, the boss falls for everybody.
//
// It also counts the three minutes of a match, drops a gift when the event's host draws this player, and remembers what he
// has done for the event.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"

class Boss;
class Text;
class UIProgressBar;
struct BossInfor;

class PhotonBossEventManager : public Component, public RoomNotices
{
public:
    static inline Ref<PhotonBossEventManager> Instance;

    static void CountDamage(int damage); // a hit on the boss
    static void ShowScore();             // what he has done for the event, to the others and its host
    void SendDamage();                   // all that has been counted since the last time

    bool HasBegun() const { return isConnected; }
    int EarnedPoints(); // by this match, for the event's chests

    void OnConnectionAttemptFailed(const std::string& cause) override;
    void OnConnectedToMaster() override;
    void OnJoinedLobby() override;
    void OnJoinedRoom() override;
    void OnRandomJoinFailed() override;
    void OnDisconnected() override;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void OnEventKnown(const std::shared_ptr<BossInfor>& boss);
    void ShowHitPoints();
    void ShowPanel();
    Routine CountDown();
    static void LetShipFall(); // which ends the match
    void OnRoomEvent(int code, const std::string& text);
    Routine ShowGift(std::string text);
    bool HasFallenBefore();
    void GiveUp(int text); // there is no boss to fight

    int totalDamageTakenTemp = 0; // not sent yet
    int ratio = 1;            // of damage to event points: the stronger the player, the more a point takes
    bool isConnected = false; // this match has been in the event's room
    bool isCountered = false; // the hit points are shown
    bool receceived = false;  // his gift
    bool m_HasGivenUp = false;
    float m_EarnedPoints = 0.f;
    int m_EventHandler = 0;
    Ref<Boss> m_Boss; // once it has come

    Ref<Object> panelHP;
    Ref<UIProgressBar> bossHPProgressBar;
    Ref<Text> BossName, InGameDurationText, ToastMessage;
};
