#include "screens/online/PopupBossModeResult.h"

#include "engine/anim/SkeletonPicture.h"
#include "engine/ui/Button.h"
#include "match/GameManager.h"
#include "online/BossRoom.h"
#include "online/PhotonBossEventManager.h"

REGISTER_COMPONENT(PopupBossModeResult);

void PopupBossModeResult::Describe(Fields& fields)
{
    PopupResultBase::Describe(fields);
    fields("TitleAnimation", m_TitleAnimation)("TitleWin", m_TitleWin)("TitleDefeat", m_TitleDefeat);
    fields("Hint", m_Hint);
}

void PopupBossModeResult::Setup(bool isWin, int reward)
{
    m_TitleAnimation->SetAnimation(0, isWin ? "victory2" : "defeat2", true);
    m_TitleWin->SetActive(isWin);
    m_TitleDefeat->SetActive(!isWin);
    m_Hint->SetActive(!isWin);
    const auto& match = PhotonBossEventManager::Instance;
    m_Counters = {KILLS, SCORE, GOLD}; // the event's points, the damage, and what it pays
    SetupMatch(match ? match->EarnedPoints() : 0, "");
    SetScore(Game().m_bossEventPointPerTurn);
    SetGold(reward);
    const auto& boss = Game().m_bossInfor;
    _btReplay->GetObject().SetActive(boss && !BossRoom::IsOver(*boss));
}

void PopupBossModeResult::OnOpened()
{
    PopupResultBase::OnOpened();
    if (!std::exchange(isShowed, true))
        StartRoutine(CountUp());
}
