// Pausing a match, and quitting one against others.
#include "screens/play/PanelIngame.h"

#include "engine/ui/Button.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "screens/play/PopupPauseBase.h"

void PanelIngame::ShowPauseButton(bool isShow)
{
    if (!m_ButtonPause)
        return;
    const bool isThere = isShow && !IsPvP();
    Show(m_ButtonPause, isThere);
    SetReadyPause(isThere);
}

void PanelIngame::SetReadyPause(bool isReady)
{
    constexpr float kPause = 0.2f;
    CancelCalls("ReadyPause");
    if (isReady)
        CallLater(
            kPause, [this] { IsReadyPause = true; }, "ReadyPause");
    else
        IsReadyPause = false;
}

void PanelIngame::OnPause()
{
    if (Game().IsPauseGame() || IsPvP())
        return;
    SetReadyPause(false);
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->PlayButtonClick(GetObject().Position());
    Game().NormalUp();
    Game().SetPauseGame(true);
    const PlayMode mode = Game().GetCurrentPlayMode();
    const bool hasMissions = mode == PlayMode::PM_CAMPAIGN || mode == PlayMode::PM_BOSS_EVENT;
    auto* popup =
        GUIManager::Instance->GetScreen<PopupPauseBase>(hasMissions ? UIID::PAUSE : UIID::PAUSE_ENDLESS);
    popup->Setup();
    GUIManager::Instance->ShowUIPopup(popup, true);
}

void PanelIngame::OnApplicationPause(bool paused)
{
    if (!paused || IsPvP() || !Game().IsGoodToPause() || Game().IsPauseGame())
        return;
    ActiveSlowMode(true);
    OnPause();
}

void PanelIngame::ShowPvPQuitButton(bool isShow)
{
    Show(m_ButtonConfirmQuit, isShow && !IsDecided());
}

void PanelIngame::OnConfirmQuit()
{
    GUIManager::Instance->ShowUIPopup(UIID::PVP_CONFIRM_QUIT, true);
}
