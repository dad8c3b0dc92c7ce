// What the main menu's Play button starts: the campaign, endless mode, an online duel or the boss event; and how difficult
// the chosen level of the campaign is. Duels and the boss event open when enough levels are passed.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

enum class PlayMode;
class Button;
class DifficultyButton;
class Text;
struct BossInfor;

class UISelectPlayModeController : public Component
{
public:
    // --- The mode.

    void OnChangeToCampaignMode();
    void OnChangeToEndlessMode();
    void OnChangeToPvPMode();
    void OnChangeBossEventMode();
    // While one online page looks for its server, the way to the other is closed.
    static void HoldOnlineModes(bool hold);

    // --- The difficulty: 1 normal, 2 hard, 3 crazy.

    // The highest that the chosen level allows.
    void SetGameModeMax(int modeMax) { m_ModeMaxCurrent = modeMax; }
    // Draws the buttons as the chosen level has them.
    void UpdateViewByGameMode();
    void OnModeSelect(int mode);

    // Modes and difficulties.
    void EnableTouchButton() { SetTouchable(true); }
    void DisableTouchButton() { SetTouchable(false); }

    // The boss event, if there is any: its button pulses while it runs.
    void OnGetBossDataComplete(const std::shared_ptr<BossInfor>& boss);

    Ref<Button> _ButtonCampaign, _ButtonEndless, _ButtonPvP, _ButtonBossEvent;

    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names without their _ and m_

private:
    struct Offer
    {
        PlayMode mode;
        std::string_view name; // its pieces are called after it: "ButtonEndless", "PanelEndless"
        void (UISelectPlayModeController::*choose)();
        Ref<Button> button;
        Ref<Object> panel; // above the Play button, while the mode is chosen
        int from = 0;      // so many levels passed open it
        bool isOnline = false;
    };
    std::vector<Offer> m_Offers; // every mode that the player may choose

    std::string MissingPiece(const Offer& offer) const; // its name, or none

    void ChangeMode(PlayMode mode);
    void DrawModes(Button* chosen);
    void SetTouchable(bool isTouchable);
    Routine Warn(std::string text);

    Ref<Button> m_Chosen;
    bool m_AreOnlineHeld = false;
    Ref<Object> _PanelCampaign, _PanelEndless, _PanelPvP, _PanelBossEvent;
    std::vector<SpriteRef> m_ButtonStateSprites; // a mode's frame: normal, chosen
    std::vector<Color> m_ColorTextMode;          // and its name's colour

    Ref<DifficultyButton> _ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode;
    int m_ModeMaxCurrent = 1;

    Ref<Object> _PanelWarning;
    Ref<Text> _LabelWarning;
    Ref<Object> m_BossIcon, m_BossNotification;
};
