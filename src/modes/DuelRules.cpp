#include "modes/DuelRules.h"

#include "config/GameText.h"
#include "config/MissionTargetID.h"
#include "config/TextId.h"
#include "match/GameManager.h"
#include "online/DuelKind.h"
#include "online/PhotonEndlessPvPManager.h"
#include "platform/AnalyticsManager.h"
#include "profile/FirebaseDB.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"
#include "screens/menu/PanelMainMenu.h"
#include "screens/online/PopupPvPResult.h"

namespace {
// What a won match pays, the player's own bet included.
int PayoutOf(const PhotonPlayerData& match)
{
    const std::int64_t bet = match.betting_amount;
    switch (static_cast<DuelKind>(match.pvp_mode)) {
    case DuelKind::PVP_1V1:
    case DuelKind::PVP_Friend:
        return static_cast<int>(bet + bet * 90 / 100);
    case DuelKind::PVP_1V3:
        return static_cast<int>(bet + bet * 270 / 100);
    }
    return 0;
}
} // namespace

std::string DuelRules::Title() const
{
    return GameText(TextId::DUEL);
}

void DuelRules::Prepare()
{
    m_IsOpen = true;
    PhotonEndlessPvPManager::isGameOver = PhotonEndlessPvPManager::isConnectionLoss = false;
    const int bet = Player().playerData.betting_amount;
    if (Profile().GetBettingMode() == BettingMode::GOLD)
        AnalyticsManager::LogPlayPvPModeGold(bet);
    else
        AnalyticsManager::LogPlayPvPModeGem(bet);
    Player().ClearSelection(); // all fly the same
    Profile().ClearActiveSuperBooster();
    Profile().ClearUsingPreBooster();
}

void DuelRules::Begin()
{
    Game().SetupEndlessMode();
}

// --- Its referee knows how it stands.

void DuelRules::UpdatePvpMatchPoint(int points)
{
    PhotonEndlessPvPManager::UpdatePvpMatchPoint(points);
}

void DuelRules::EndPvpMatch()
{
    PhotonEndlessPvPManager::EndPvpMatch();
}

bool DuelRules::IsHighestMatchPoint() const
{
    return PhotonEndlessPvPManager::IsHighestMatchPoint();
}

void DuelRules::WaitForResult()
{
    PhotonEndlessPvPManager::WaitForResult();
}

std::string DuelRules::GetCooldownTime() const
{
    return PhotonEndlessPvPManager::GetCooldownTime();
}

// --- The end.

void DuelRules::OnShipDead()
{
    Game().WaitForWinner();
}

void DuelRules::PayWin()
{
    m_IsOpen = false;
    const PhotonPlayerData& match = Player().playerData;
    Profile().SavePvPInformation(match.estimated_point_win, 1);
    Profile().IncreaseWonPvPGame();
    Player().NotifiAchievement(MissionTargetID::WON_PVP, "");
    AnalyticsManager::LogWinPvP();
    const int payout = PayoutOf(match);
    if (CurrencyOf(match.betting_amount) == BettingMode::DIAMOND)
        Player().AddGem(payout, CURRENCY_CHANNEL::PVP, true);
    else
        Player().AddGold(payout, CURRENCY_CHANNEL::PVP, true);
    FirebaseDB::UpdateRanking(false);
    m_Reward = payout - match.betting_amount;
}

void DuelRules::PayLoss()
{
    m_IsOpen = false;
    PhotonPlayerData& match = Player().playerData;
    m_Reward = match.betting_amount;
    Profile().SavePvPInformation(-match.estimated_point_lose, 0);
    match.isDead = true;
    PhotonPlayerExtension::UpdatePlayerData(match);
    AnalyticsManager::LogLosePvP();
    FirebaseDB::UpdateRanking(false);
}

bool DuelRules::ShowResult(bool isWin)
{
    return OpenResult<PopupPvPResult>(UIID::PVP_RESULT, isWin, m_Reward);
}

void DuelRules::OnLeave()
{
    if (std::exchange(m_IsOpen, false) && !PhotonEndlessPvPManager::isGameOver)
        Profile().SavePvPInformation(-Player().playerData.estimated_point_lose, 0);
    // The match goes on until the menu stands. Its referee would miss the room, and he would lose again.
    PhotonEndlessPvPManager::isConnectionLoss = PhotonEndlessPvPManager::isGameOver = true;
}

// Straight to the lobby, which looks for the next opponents.
void DuelRules::OnArriveForNext()
{
    OnArrive();
    auto* menu = GUIManager::Instance->GetScreen<PanelMainMenu>(UIID::MAIN_MENU);
    if (menu && Game().pvpNextMatch)
        menu->LaunchNextMatch(*Game().pvpNextMatch);
}
