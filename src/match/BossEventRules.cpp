#include "match/BossEventRules.h"

#include "combat/Percent.h"
#include "config/GameText.h"
#include "levels/MapGroup.h"
#include "match/GameManager.h"
#include "online/PhotonBossEventManager.h"
#include "online/PopupBossModeResult.h"
#include "platform/FirebaseDB.h"
#include "profile/ProfileManager.h"

std::string BossEventRules::Title() const
{
    constexpr int kBossEventText = 675;
    return GameText(kBossEventText);
}

void BossEventRules::Prepare()
{
    Profile().UsePreBooster(PreBoosterType::DOUBLE_COIN, false); // no gold falls
}

void BossEventRules::Begin()
{
    Game().SetupEndlessMode();
}

bool BossEventRules::IsHasBoss() const
{
    return Game().m_MapGroup && Game().m_MapGroup->IsHasBoss;
}

void BossEventRules::OnShipDead()
{
    Game().WaitForWinner();
}

int BossEventRules::Reward()
{
    constexpr int kDamageForGold = 200;
    return Truncated(Game().m_bossEventPointPerTurn) / kDamageForGold;
}

void BossEventRules::PayWin()
{
    SendDamage(); // into the save that follows
    Player().AddGold(Reward(), CURRENCY_CHANNEL::ONLINE, true);
    FirebaseDB::UpdateBossRank();
}

void BossEventRules::PayLoss()
{
    PayWin();
}

bool BossEventRules::ShowResult(bool isWin)
{
    return OpenResult<PopupBossModeResult>(UIID::BOSS_MODE_RESULT, isWin, Reward());
}

void BossEventRules::OnLeave()
{
    SendDamage();
    if (const auto& match = PhotonBossEventManager::Instance; match && !match->HasBegun())
        Game().GiveBackPrice(); // he didn't wait for it
    Game().isPlayingBossEvent = false;
}

void BossEventRules::SendDamage()
{
    if (PhotonBossEventManager::Instance)
        PhotonBossEventManager::Instance->SendDamage();
}
