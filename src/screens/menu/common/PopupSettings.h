// Sound, music, vibration and steering, which SettingSwitches works, the language, and the doors to what the platform
// offers: exchange codes, privacy, help and more games.
//
//     auto* settings = GUIManager::Instance->GetScreen<PopupSettings>(UIID::SETTING);
//     settings->Setup();
//     GUIManager::Instance->ShowUIPopup(settings, true);
#pragma once

#include "framework/UICanvas.h"

class Button;
class DataNode;
class UIGameText;

class PopupSettings : public UICanvas
{
public:
    void Setup(); // before each showing

    // --- What its buttons do.

    void OnLoginFB();
    void OnLogOutFB();
    void OnShowGiftCode();                        // the platform asks for the code itself
    static void TakeAward(const DataNode& award); // of a code: { "GOLD": 500, "GEM": 20 }
    void OnShowPrivacy();
    void OnShowHelp();
    void OnMoreGames();

    void OnCreate() override;
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    void UpdateFacebookButtonState();

    Ref<Button> m_ButtonLoginFB, m_ButtonGiftCode, m_ButtonPrivacy, m_ButtonHelp, m_ButtonMore;
    Ref<UIGameText> m_LabelFBButton;
    Ref<Object> m_Doors; // all that the platform offers
    Ref<Object> m_LoadingEffect;
};
