// What the main menu's Play button starts: the campaign, endless mode, an online duel or the boss event, and how difficult
// the chosen level of the campaign is. Duels and the event open when enough levels are passed.
#pragma once

#include "engine/scene/Component.h"

class Button;

class UISelectPlayModeController : public Component
{
public:
    void OnChangeToCampaignMode();
    void OnChangeToEndlessMode();
    void OnChangeToPvPMode();
    void OnChangeBossEventMode();

    // The highest difficulty that the chosen level allows: 1 normal, 2 hard, 3 crazy.
    void SetGameModeMax(int modeMax);
    // The difficulty buttons as the chosen level has them.
    void UpdateViewByGameMode();

    Ref<Button> _ButtonCampaign, _ButtonEndless, _ButtonPvP, _ButtonBossEvent;

    void Describe(Fields& fields) override;
};
