// In a room: who is there, what he is shown as to the others, and how long he waits for them.
#include "config/GameText.h"
#include "config/PVPModeConfig.h"
#include "config/TextId.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "platform/FlagManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"
#include "screens/online/PhotonGUIManager.h"
#include "screens/online/PhotonPlayerUI.h"

namespace {
enum OwnText
{
    NO_OPPONENT = 363,
    PILOTS = 674
};
} // namespace

void PhotonGUIManager::OnJoinedRoom()
{
    m_HasPaid = false;
    if (gameMode == DuelKind::PVP_Friend && !PhotonNetworkManager::IsMaster() && !TakeStakeOfFriend())
        return;
    SetPlayerData();
    SetPlayerConnectedUI();
    if (IsFull())
        OnRoomFull(false);
}

// Whoever opened the room has settled what it is played for: one of the stakes that the game offers, or it is no room to
// play in.
bool PhotonGUIManager::TakeStakeOfFriend()
{
    const int stake = PhotonPlayerExtension::DataOf(*Rooms().Players().front()).betting_amount;
    const bool isOffered = std::ranges::any_of(OfferedStakes(), [stake](const PVPModeConfig& offered) {
        return offered.isActive && offered.bettingAmount == stake;
    });
    if (isOffered && SetBettingInformation(stake, CurrencyOf(stake)))
        return true;
    LeaveRoom();
    ShowTabs();
    if (!isOffered)
        ShowPopupError(TextId::ROOM_NOT_JOINED);
    return false;
}

void PhotonGUIManager::SetPlayerData()
{
    PhotonPlayerData& shown = ProfileManager::Instance->playerData;
    shown.pvp_mode = static_cast<int>(gameMode);
    shown.betting_mode = static_cast<int>(bettingMode);
    shown.betting_amount = bettingAmount;
    Profile().SetBettingMode(bettingMode);
    for (int ship = 1; ship <= std::ssize(kShipLooks); ++ship) {
        const int level = Profile().GetPartLevelByID(ship, PartType::MAIN);
        shown.*kShipLooks[ship - 1] = std::clamp(level / 10 + 1, 1, 5);
        shown.*kShipRanks[ship - 1] = Profile().GetMachineRankByID(ship, PartType::MAIN);
    }
    for (int ship = 1; ship <= std::ssize(kWingShipRanks); ++ship)
        shown.*kWingShipRanks[ship - 1] = Profile().GetMachineRankByID(ship, PartType::SUB);
    shown.shipHP = 100;
    shown.shipLevel = 0;
    shown.shipType = shown.tinyShipType = 1;
    shown.countryCode = FlagManager::Instance().GetMyContryCode();
    PhotonPlayerExtension::UpdatePlayerData(shown);
}

void PhotonGUIManager::SetPlayerConnectedUI()
{
    TextRoomUpdateState->m_Text = GameText(PILOTS) + " : " + std::to_string(Rooms().Players().size());
    if (!Rooms().IsInRoom())
        return;
    std::size_t seat = 0;
    ListPlayerUI[seat++]->Fill(PhotonPlayerExtension::DataOf(*Rooms().Local()));
    for (const auto& player : Rooms().Players())
        if (player != Rooms().Local() && seat < ListPlayerUI.size())
            ListPlayerUI[seat++]->Fill(PhotonPlayerExtension::DataOf(*player));
    for (; seat < ListPlayerUI.size(); ++seat)
        ListPlayerUI[seat]->Clear();
}

void PhotonGUIManager::OnFrame()
{
    // Once a stake is accepted, only the page's own buttons lead back. What lies over the page has the key for itself.
    GUIManager& screens = *GUIManager::Instance;
    const bool hasStake = PanelFindRoomChooseMode->IsActiveInScene() || PanelWaiting->IsActiveInScene();
    screens.HoldBackkey(this, hasStake && !screens.GetCurrentPopup());

    // The time stands still while the start counts down, and ends with the stake.
    if (!isFindingOpponent || m_Start || m_HasPaid || !Rooms().IsInRoom())
        return;
    currentFindOpponentTimeout -= GameTime::Delta();
    if (currentFindOpponentTimeout > 0.f)
        return;
    LeaveRoom();
    ShowPopupError(NO_OPPONENT);
}

// --- And out again.

void PhotonGUIManager::LeaveRoomUI()
{
    CancelStart();
    Open();
}

void PhotonGUIManager::LeaveRoom()
{
    isFindingOpponent = false;
    PhotonNetworkManager::Disconnect();
}

void PhotonGUIManager::OnLeftRoom()
{
    if (m_HasPaid) // the match finds him alone, and needs to know what it gives back
        return;
    CancelStart();
    ProfileManager::Instance->InitialPhotonData();
    PhotonPlayerExtension::UpdatePlayerData(ProfileManager::Instance->playerData);
}
