#include "match/panel/PopupPauseBase.h"

#include "engine/core/Text.h"
#include "engine/ui/Text.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PanelCalls.h"
#include "match/panel/PopupPauseEndless.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"

REGISTER_COMPONENT(PopupPauseEndless);

void PopupPauseBase::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LabelLevel", m_LabelLevel)("OverlayPanel", m_OverlayPanel);
    fields.Operation<&PopupPauseBase::OnReusme>("OnReusme", this);
    fields.Operation<&PopupPauseBase::OnHome>("OnHome", this);
}

void PopupPauseBase::Setup()
{
    m_ClosedCallback = {};
    m_OverlayPanel->SetActive(false);
    const MatchRules& rules = GameManager::Instance->Rules();
    m_LabelLevel->m_Text = rules.IsBossShared() ? "" : ToUpper(rules.Title());    // the event has none
    m_LabelLevel->GetObject().Parent()->SetActive(!m_LabelLevel->m_Text.empty()); // with its plate
}

void PopupPauseBase::OnEnable()
{
    AdsController::ShowFloatAd(AdPosition::TopLeft);
    AdsManager::ShowInterstitial({}, true);
}

void PopupPauseBase::OnReusme()
{
    OnClose();
}

void PopupPauseBase::OnClose()
{
    if (IsClosing || GameManager::Instance->IsChangingScene())
        return;
    m_OverlayPanel->SetActive(true);
    SoundManager::Instance->PlayButtonClick();
    m_ClosedCallback = [this] { GoOn(); };
    TellPanel(&PanelIngame::SetReadyPause, true);
    UICanvas::OnClose();
}

void PopupPauseBase::OnClosed()
{
    UICanvas::OnClosed();
    if (const auto callback = std::exchange(m_ClosedCallback, {}))
        callback();
}

void PopupPauseBase::GoOn()
{
    GameManager::Instance->SetPauseGame(false);
    if (!GameManager::Instance->IsGoodToPause()) // others have ended it: no finger would end slow time
        return;
    TellPanel(&PanelIngame::ActiveSlowMode, true);
    TellPanel(&PanelIngame::LetTouchesThrough);
}

void PopupPauseBase::OnHome()
{
    if (IsClosing) // he goes on
        return;
    GameManager::Instance->OnHome();
    m_OverlayPanel->SetActive(true);
}
