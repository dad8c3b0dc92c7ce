// The difficulty of a campaign level.
#include "config/TextId.h"
#include "framework/widgets/PopupMessage.h"
#include "profile/CampaignLevels.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/common/DifficultyButton.h"

void PopupMapDetails::LoadGameModeMax()
{
    const auto [normal, hard, crazy] = Profile().GetStarProgressByLevel(_IndexLevelCurrent);
    _modeMaxCurrent = CampaignLevels::HardestOpen(normal, hard);
}

void PopupMapDetails::LoadGameModeCurrent()
{
    _GameModeCurrent = Profile().GetSelectedGameModeByLevel(_IndexLevelCurrent);
    DifficultyButton::Show({_ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode}, _GameModeCurrent,
                           _modeMaxCurrent);
}

void PopupMapDetails::SelectMode(GameMode mode)
{
    if (mode > _modeMaxCurrent) {
        OnSelectLockedMode();
        return;
    }
    Profile().SetSelectedGameModeByLevel(_IndexLevelCurrent, mode);
    LoadGameModeCurrent();
    LoadMission();
}

void PopupMapDetails::OnSelectLockedMode()
{
    constexpr int kStarFirst = 300;
    PopupMessage::Refuse(TextId::NOTICE,
                         DifficultyButton::HowToOpenNext(kStarFirst, _IndexLevelCurrent, _modeMaxCurrent));
}
