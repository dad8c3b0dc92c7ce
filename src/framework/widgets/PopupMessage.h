// The one message box: something to know, a question with two answers, or the way to a shop when gold or gems run
// short. Whoever needs it puts it into a state and then has it shown:
//
//     auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
//     message->SetupOKState(title, text, {});
//     GUIManager::Instance->ShowUIPopup(message, false);
#pragma once

#include "engine/core/Vector.h"
#include "engine/draw/Sprite.h"
#include "framework/Events.h"
#include "framework/UICanvas.h"

class Button;
class Picture;
class Text;

class PopupMessage : public UICanvas
{
public:
    // --- Its states. Each forgets the actions, the picture and the colour of the one before.

    void SetupOKState(const std::string& title, const std::string& message, std::function<void()> closed);
    void Setup2ButtonState(const std::string& title, const std::string& message, const std::string& left,
                           const std::string& right, std::function<void()> onLeft,
                           std::function<void()> onRight);
    void SetupStateErrorMoney();
    void SetupStateErrorGem();
    // Only other words, and what the right button does.
    void Setup(const std::string& title, const std::string& message, std::function<void()> onRight);

    // In place of what was wanted: texts by their ids, under the sign for trouble.
    static void Refuse(int title, int message, bool closePrevious = false);
    static void Refuse(int title, const std::string& message, bool closePrevious = false);

    // Before a shortage: the cards or the upgrade popup that asks. The way to the shop then leads over the main menu's
    // button bar.
    void SetUICanvas(UICanvas* before, UICanvas* after);
    void SetTextState(int state); // 1 neutral, 2 good news, 3 something is missing
    void SetImage(SpriteRef sprite);
    void SetImageSize(float width, float height);

    void OnLeft();
    void OnRight();

    void OnClosed() override;
    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    void Fill(const std::string& title, const std::string& message, const std::string& left);
    void SetupShortage(int message, std::function<void()> toShop);
    // Whether the bar takes the player there.
    bool SwitchByButtonBar(EventName fromCards, EventName fromUpgrades);
    void OnShowShop();
    void OnShowShopGem();

    Ref<Text> m_LabelTitle, m_LabelMessage, m_LabelLeftButton, m_LabelRightButton;
    Ref<Picture> m_Image;
    SpriteRef m_UsualImage; // the template's
    Ref<Button> m_LeftButton, m_RightButton;
    Color m_White, m_Gold, m_Red;
    std::function<void()> m_OnLeftCallback, m_OnRightCallback, m_ClosedCallback;
    Ref<UICanvas> m_UICanvasBefore;
};
