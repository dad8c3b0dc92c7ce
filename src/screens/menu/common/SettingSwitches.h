// The buttons for sound, music, vibration and the way of steering, as the settings and the pause of a match have them. It
// stands on the element that holds them, and they call its operations.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Button;

class SettingSwitches : public Component
{
public:
    void OnSound();
    void OnMusic();
    void OnVibrate();
    void OnChangeMode(); // from steering by touch to dragging, and back

    void OnEnable() override { UpdateButtons(); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    void UpdateButtons();
    void UpdateControlModeButton();

    Ref<Button> m_ButtonSound, m_ButtonMusic, m_ButtonVibrate, m_ButtonTouchMode, m_ButtonDragMode;
    // Two pictures each: on, off.
    std::vector<SpriteRef> m_ButtonSoundSprites; // of all three switches
    std::vector<SpriteRef> m_ButtonTouchModeSprites, m_ButtonDragModeSprites;
};
