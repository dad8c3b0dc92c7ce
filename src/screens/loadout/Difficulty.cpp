// The difficulty of a campaign level.
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/common/PopupMessage.h"

namespace {
enum State // as the buttons' pictures are listed
{
    CHOSEN,
    FREE,
    LOCKED
};
} // namespace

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
    ShowMode();
}

void PopupMapDetails::ShowMode()
{
    for (std::size_t i = 0; i < m_Difficulties.size(); ++i) {
        const Difficulty& difficulty = m_Difficulties[i];
        const auto mode = static_cast<GameMode>(i);
        const State state = mode == _GameModeCurrent ? CHOSEN : mode <= _modeMaxCurrent ? FREE : LOCKED;
        difficulty.button->m_Interactable = state == FREE;
        difficulty.button->GetObject().Get<Picture>()->m_Sprite = difficulty.sprites[state];
        if (difficulty.lock)
            difficulty.lock->GetObject().SetActive(state == LOCKED);
    }
}

void PopupMapDetails::SelectMode(GameMode mode)
{
    if (mode > _modeMaxCurrent || !IsGoodToStart())
        return;
    ProfileManager::Instance->GetMyProfile().SetSelectedGameModeByLevel(_IndexLevelCurrent, mode);
    LoadMission();
    ShowMode();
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
