// Home, between the matches. So far it offers the next level, the sound and the language.
#pragma once

#include "framework/UICanvas.h"

class Button;
class Picture;
class Text;
class Toggle;
struct PvPNextMatch;

class PanelMainMenu : public UICanvas
{
public:
    // Straight on to an online match with the settings of the last one.
    void LaunchNextMatch(const PvPNextMatch& /*next*/) {}

    void OnCreate() override { Init(false); }
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    void ShowTexts();
    void Play();
    void ChangeLanguage();

    Ref<Button> m_ButtonPlay, m_ButtonLanguage;
    Ref<Text> m_LabelLevel;
    Ref<Picture> m_Flag, m_Ship;
    Ref<Toggle> m_Sound, m_Music;
};
