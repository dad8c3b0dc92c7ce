/*
 * Keeps the buttons for sound, music, vibration and steering in line with the settings. A handler
 * changes the setting first, and the buttons are then drawn from what the game and the profile
 * report, so they hold no state of their own. Drawing again at each enabling picks up changes made
 * elsewhere.
 */
#include "screens/menu/common/SettingSwitches.h"

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "player/Loadout.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(SettingSwitches);

namespace {
// The handlers flip a switch with a minus sign, so a state must not be 0: it would stay 0.
constexpr int kOn = 1; // off is -1

Picture* Show(Button* button, const std::vector<SpriteRef>& faces, bool isOn)
{
    // A button that isn't set gives null and is passed over, so a screen may leave some out. The
    // picture stays as it is unless there are exactly two faces.
    auto* picture = button ? button->GetObject().Get<Picture>() : nullptr;
    if (picture && faces.size() == 2)
        picture->m_Sprite = faces[isOn ? 0 : 1];
    return picture;
}

// The chosen one can't be chosen again.
void ShowMode(Button* button, const std::vector<SpriteRef>& faces, bool isChosen)
{
    if (Picture* picture = Show(button, faces, isChosen)) {
        // The two faces may differ in size, so the element takes on that of the new one.
        picture->TakeNativeSize();
        // Both modes share OnChangeMode, which flips whatever is set. A tap on the chosen button
        // would therefore switch away from it.
        button->m_Interactable = !isChosen;
    }
}
} // namespace

void SettingSwitches::Describe(Fields& fields)
{
    fields("ButtonSound", m_ButtonSound)("ButtonMusic", m_ButtonMusic)("ButtonVibrate", m_ButtonVibrate);
    fields("ButtonTouchMode", m_ButtonTouchMode)("ButtonDragMode", m_ButtonDragMode);
    fields("ButtonSoundSprites", m_ButtonSoundSprites);
    fields("ButtonTouchModeSprites", m_ButtonTouchModeSprites);
    fields("ButtonDragModeSprites", m_ButtonDragModeSprites);
    fields.Operation<&SettingSwitches::OnSound>("OnSound", this);
    fields.Operation<&SettingSwitches::OnMusic>("OnMusic", this);
    fields.Operation<&SettingSwitches::OnVibrate>("OnVibrate", this);
    fields.Operation<&SettingSwitches::OnChangeMode>("OnChangeMode", this);
}

void SettingSwitches::UpdateButtons()
{
    Show(m_ButtonSound, m_ButtonSoundSprites, Game().GetSoundState() == kOn);
    Show(m_ButtonMusic, m_ButtonSoundSprites, Game().GetMusicState() == kOn);
    Show(m_ButtonVibrate, m_ButtonSoundSprites, Game().GetVibrateState() == kOn);
    UpdateControlModeButton();
}

void SettingSwitches::UpdateControlModeButton()
{
    const int mode = Profile().GetSelectedControlMode();
    // Whatever isn't TOUCH is drawn as dragging, so exactly one of the two counts as chosen.
    const bool isTouch = mode == static_cast<int>(ControlMode::TOUCH);
    ShowMode(m_ButtonTouchMode, m_ButtonTouchModeSprites, isTouch);
    ShowMode(m_ButtonDragMode, m_ButtonDragModeSprites, !isTouch);
}

void SettingSwitches::OnSound()
{
    Game().SetSoundState(-Game().GetSoundState());
    // Reads the new state: from -1 to 1 it clicks, from 1 to -1 it stays silent.
    if (Game().GetSoundState() == kOn) // the touch itself was silent
        SoundManager::Instance->PlayButtonClick();
    UpdateButtons();
}

void SettingSwitches::OnMusic()
{
    Game().SetMusicState(-Game().GetMusicState());
    UpdateButtons();
}

void SettingSwitches::OnVibrate()
{
    Game().SetVibrateState(-Game().GetVibrateState());
    UpdateButtons();
}

void SettingSwitches::OnChangeMode()
{
    PlayerProfile& player = Profile();
    const ControlMode mode = player.GetSelectedControlMode() == static_cast<int>(ControlMode::DRAG)
                                 ? ControlMode::TOUCH
                                 : ControlMode::DRAG;
    // The profile must have the mode before the buttons are drawn, for UpdateControlModeButton
    // reads it from there.
    player.SetControlMode(static_cast<int>(mode));
    Game().ChangeControlMode(static_cast<int>(mode)); // of a ship in flight
    UpdateControlModeButton();
}
