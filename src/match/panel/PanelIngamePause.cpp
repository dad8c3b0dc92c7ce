// Pausing a match, and quitting one against others.
#include "match/panel/PanelIngame.h"

#include "engine/ui/Button.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PopupPauseBase.h"

void PanelIngame::ShowPauseButton(bool isShow)
{
    if (!m_ButtonPause)
        return;
    const bool isThere = isShow && !IsAgainstOthers();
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
    if (Game().IsPauseGame() || IsAgainstOthers())
        return;
    SetReadyPause(false);
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->PlayButtonClick(GetObject().Position());
    Game().NormalUp();
    Game().SetPauseGame(true);
    auto* popup = GUIManager::Instance->GetScreen<PopupPauseBase>(Game().Rules().PauseScreen());
    popup->Setup();
    GUIManager::Instance->ShowUIPopup(popup, true);
}

void PanelIngame::OnApplicationPause(bool paused)
{
    if (!paused || IsAgainstOthers() || !Game().IsGoodToPause() || Game().IsPauseGame())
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
