// The difficulty of a campaign level.
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/common/DifficultyButton.h"
#include "screens/menu/common/PopupMessage.h"

void PopupMapDetails::LoadGameModeMax()
{
    const auto stars = ProfileManager::Instance->GetMyProfile().GetStarProgressByLevel(_IndexLevelCurrent);
    const auto has = [&stars](GameMode mode) { return stars[static_cast<std::size_t>(mode)] > 0; };
    _modeMaxCurrent = has(GameMode::HARD)     ? GameMode::CRAZY
                      : has(GameMode::NORMAL) ? GameMode::HARD
                                              : GameMode::NORMAL;
}

void PopupMapDetails::LoadGameModeCurrent()
{
    _GameModeCurrent =
        ProfileManager::Instance->GetMyProfile().GetSelectedGameModeByLevel(_IndexLevelCurrent);
    DifficultyButton::Show({_ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode}, _GameModeCurrent,
                           _modeMaxCurrent);
}

void PopupMapDetails::SelectMode(GameMode mode)
{
    if (mode > _modeMaxCurrent) {
        OnSelectLockedMode();
        return;
    }
    ProfileManager::Instance->GetMyProfile().SetSelectedGameModeByLevel(_IndexLevelCurrent, mode);
    LoadGameModeCurrent();
    LoadMission();
}

void PopupMapDetails::OnSelectLockedMode()
{
    constexpr int kTitle = 83, kText = 300;
    const GameManager& game = *GameManager::Instance;
    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetupOKState(game.GetGameTextByID(kTitle), game.GetGameTextByID(kText), {});
    message->SetImage(game.m_ErrorIcon);
    GUIManager::Instance->ShowUIPopup(message, false);
}
