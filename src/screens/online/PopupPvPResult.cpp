#include "screens/online/PopupPvPResult.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/online/PvPNextMatch.h"

REGISTER_COMPONENT(PopupPvPResult);

namespace {
constexpr Color kGreen{0.32f, 1.f, 0.27f}, kRed{1.f, 0.42f, 0.36f};
}

void PopupPvPResult::Describe(Fields& fields)
{
    PopupResultBase::Describe(fields);
    fields("TitleAnimation", m_TitleAnimation)("TitleWin", m_TitleWin)("TitleDefeat", m_TitleDefeat);
    fields("TextPvPPoint", m_TextPvPPoint)("TextRewards", m_TextRewards)("nxtMatch", _nxtMatch);
    fields("TextCurrencyName", m_TextCurrencyName)("ImageReward", m_ImageReward);
}

void PopupPvPResult::OnStart()
{
    PopupResultBase::OnStart();
    GUIManager::AddClickEvent(_nxtMatch, [this] { OnHomeNxtMatch(); });
}

void PopupPvPResult::Setup(bool isWin, int rewardAmount)
{
    const GameManager& game = *GameManager::Instance;
    const PhotonPlayerData& match = ProfileManager::Instance->playerData;
    m_TitleAnimation->SetAnimation(0, isWin ? "victory2" : "defeat2", true);
    m_TitleWin->SetActive(isWin);
    m_TitleDefeat->SetActive(!isWin);

    const std::string sign = isWin ? "+" : "-";
    const bool isGold = match.betting_mode == static_cast<int>(BettingMode::GOLD);
    Log::Info(std::string("Betting Mode = ") + (isGold ? "GOLD" : "DIAMOND"));
    m_TextPvPPoint->m_Text =
        sign + std::to_string(isWin ? match.estimated_point_win : match.estimated_point_lose);
    m_TextPvPPoint->m_Color = isWin ? kGreen : kRed;
    m_TextRewards->m_Text = sign + std::to_string(rewardAmount);
    m_TextRewards->m_Color = m_TextPvPPoint->m_Color;
    m_TextCurrencyName->m_Text = GameText(isGold ? TextId::GOLD : TextId::GEMS);
    m_ImageReward->m_Sprite = isGold ? game.m_GoldIcon : game.m_GemIcon;
    // Against a friend there is no search for the next one.
    _nxtMatch->GetObject().SetActive(game.pvpNextMatch &&
                                     game.pvpNextMatch->gameMode != DuelKind::PVP_Friend);

    m_Counters = {TIME, SCORE, KILLS}; // no gold falls in duels
    SetupMatch(Profile().GetLastDestroyedEnemyEndlessMode(), "");
    SetScore(match.match_point);
}

void PopupPvPResult::OnOpened()
{
    PopupResultBase::OnOpened();
    if (!std::exchange(isShowed, true))
        StartRoutine(CountUp());
}

void PopupPvPResult::OnHomeNxtMatch()
{
    if (MayLeave())
        GameManager::Instance->OnHomeNextMatch();
}
