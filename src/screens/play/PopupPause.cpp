#include "screens/play/PopupPause.h"

#include "engine/core/Text.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "player/PanelCalls.h"

REGISTER_COMPONENT(PopupPause);

namespace {
constexpr int kLevelText = 86, kEndlessText = 163, kTrialText = 299;
constexpr int kOn = 1, kOff = -1;

GameManager& Game()
{
    return *GameManager::Instance;
}

std::string TitleOf(PlayMode mode)
{
    if (mode == PlayMode::PM_CAMPAIGN)
        return Game().GetGameTextByID(kLevelText) + " " + std::to_string(Game().GetCurrentLevel());
    if (mode == PlayMode::PM_TRIAL)
        return Game().GetGameTextByID(kTrialText);
    return mode == PlayMode::PM_ENDLESS ? Game().GetGameTextByID(kEndlessText) : "";
}
} // namespace

void PopupPause::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LabelLevel", m_LabelLevel)("ButtonSound", m_ButtonSound)("ButtonMusic", m_ButtonMusic);
    fields("ButtonVibrate", m_ButtonVibrate)("OverlayPanel", m_OverlayPanel);
    fields.Operation<&PopupPause::OnReusme>("OnReusme", this);
    fields.Operation<&PopupPause::OnReplay>("OnReplay", this);
    fields.Operation<&PopupPause::OnHome>("OnHome", this);
}

void PopupPause::OnStart()
{
    const auto tie = [this](Toggle& toggle, void (GameManager::*set)(int)) {
        toggle.m_Changed.Add(this, [set](bool on) { (Game().*set)(on ? kOn : kOff); });
    };
    tie(*m_ButtonSound, &GameManager::SetSoundState);
    tie(*m_ButtonMusic, &GameManager::SetMusicState);
    tie(*m_ButtonVibrate, &GameManager::SetVibrateState);
}

void PopupPause::Setup()
{
    IsResuming = false;
    m_OverlayPanel->SetActive(false);
    m_LabelLevel->m_Text = ToUpper(TitleOf(Game().GetCurrentPlayMode()));
    m_ButtonSound->Show(Game().GetSoundState() == kOn);
    m_ButtonMusic->Show(Game().GetMusicState() == kOn);
    m_ButtonVibrate->Show(Game().GetVibrateState() == kOn);
}

void PopupPause::OnReusme()
{
    OnClose();
}

void PopupPause::OnClose()
{
    m_OverlayPanel->SetActive(true);
    IsResuming = true;
    TellPanel(&PanelIngame::SetReadyPause, true);
    UICanvas::OnClose();
}

void PopupPause::OnClosed()
{
    UICanvas::OnClosed();
    if (!std::exchange(IsResuming, false))
        return;
    Game().SetPauseGame(false);
    TellPanel(&PanelIngame::ActiveSlowMode, true);
}

void PopupPause::OnReplay()
{
    m_OverlayPanel->SetActive(true);
    Game().Replay();
}

void PopupPause::OnHome()
{
    m_OverlayPanel->SetActive(true);
    Game().OnHome();
}
