#include "framework/widgets/PopupMessage.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"

REGISTER_COMPONENT(PopupMessage);

namespace {

// It may put the box into its next state, and so replace what it was stored in.
void Call(std::function<void()> action)
{
    if (action)
        action();
}
} // namespace

void PopupMessage::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LabelTitle", m_LabelTitle)("LabelMessage", m_LabelMessage)("LabelLeftButton", m_LabelLeftButton);
    fields("LabelRightButton", m_LabelRightButton)("Image", m_Image);
    fields("LeftButton", m_LeftButton)("RightButton", m_RightButton);
    fields("White", m_White)("Gold", m_Gold)("Red", m_Red);
    fields.Operation<&PopupMessage::OnLeft>("OnLeft", this);
    fields.Operation<&PopupMessage::OnRight>("OnRight", this);
}

void PopupMessage::OnCreate()
{
    m_UsualImage = m_Image->m_Sprite;
    Init(false);
}

// --- States.

void PopupMessage::Fill(const std::string& title, const std::string& message, const std::string& left)
{
    m_LabelTitle->m_Text = title;
    m_LabelMessage->m_Text = message;
    m_LabelLeftButton->m_Text = left;
    m_OnLeftCallback = m_OnRightCallback = m_ClosedCallback = {};
    m_Image->m_Sprite = m_UsualImage;
    m_Image->GetObject().SetActive(true);
    SetTextState(1);
    m_LeftButton->GetObject().SetActive(true);
}

void PopupMessage::SetupOKState(const std::string& title, const std::string& message,
                                std::function<void()> closed)
{
    Fill(title, message, GameText(TextId::OK));
    m_ClosedCallback = std::move(closed);
    m_RightButton->GetObject().SetActive(false);
}

void PopupMessage::Refuse(int title, int message, bool closePrevious)
{
    Refuse(title, GameText(message), closePrevious);
}

void PopupMessage::Refuse(int title, const std::string& message, bool closePrevious)
{
    auto* box = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    if (!box)
        return;
    box->SetupOKState(GameText(title), message, {});
    box->SetImage(GameBasics::Instance->m_ErrorIcon);
    GUIManager::Instance->ShowUIPopup(box, closePrevious);
}

void PopupMessage::Setup2ButtonState(const std::string& title, const std::string& message,
                                     const std::string& left, const std::string& right,
                                     std::function<void()> onLeft, std::function<void()> onRight)
{
    Fill(title, message, left);
    m_LabelRightButton->m_Text = right;
    m_RightButton->GetObject().SetActive(true);
    m_OnLeftCallback = std::move(onLeft);
    m_OnRightCallback = std::move(onRight);
}

void PopupMessage::Setup(const std::string& title, const std::string& message, std::function<void()> onRight)
{
    m_LabelTitle->m_Text = title;
    m_LabelMessage->m_Text = message;
    m_OnRightCallback = std::move(onRight);
}

void PopupMessage::SetupShortage(int message, std::function<void()> toShop)
{
    Setup2ButtonState(GameText(TextId::RUNNING_LOW), GameText(message), GameText(TextId::CANCEL),
                      GameText(TextId::TO_SHOP), {}, std::move(toShop));
    m_Image->GetObject().SetActive(false);
}

void PopupMessage::SetupStateErrorMoney()
{
    SetupShortage(TextId::NOT_ENOUGH_GOLD, [this] { OnShowShop(); });
}

void PopupMessage::SetupStateErrorGem()
{
    SetupShortage(TextId::NOT_ENOUGH_GEMS, [this] { OnShowShopGem(); });
}

void PopupMessage::SetUICanvas(UICanvas* before, UICanvas* /*after*/)
{
    m_UICanvasBefore = before;
}

void PopupMessage::SetTextState(int state)
{
    if (state >= 1 && state <= 3)
        m_LabelMessage->m_Color = state == 1 ? m_White : state == 2 ? m_Gold : m_Red;
}

void PopupMessage::SetImage(SpriteRef sprite)
{
    m_Image->m_Sprite = sprite;
}

void PopupMessage::SetImageSize(float width, float height)
{
    m_Image->GetObject().GetLayout()->SetSize({width, height});
}

// --- Answers.

void PopupMessage::OnLeft()
{
    if (IsClosing)
        return;
    m_UICanvasBefore = {};
    OnClose();
    Call(m_OnLeftCallback);
}

void PopupMessage::OnRight()
{
    if (IsClosing)
        return;
    OnClose();
    Call(m_OnRightCallback);
}

void PopupMessage::OnClosed()
{
    UICanvas::OnClosed();
    if (!IsClosing)
        return; // another popup has its place for a while
    m_UICanvasBefore = {};
    Call(m_ClosedCallback);
}

bool PopupMessage::SwitchByButtonBar(EventName fromCards, EventName fromUpgrades)
{
    const UICanvas* asking = std::exchange(m_UICanvasBefore, {});
    if (!asking || (asking->m_ID != UIID::CARD && asking->m_ID != UIID::UPGRADE))
        return false;
    EventManager::TriggerEvent(asking->m_ID == UIID::CARD ? fromCards : fromUpgrades);
    return true;
}

void PopupMessage::OnShowShop()
{
    if (!SwitchByButtonBar("SwitchCardToIAPGold", "SwitchUpgradeToIAPGold"))
        GUIManager::Instance->OpenGoldShop();
}

void PopupMessage::OnShowShopGem()
{
    if (!SwitchByButtonBar("SwitchCardToIAPGem", "SwitchUpgradeToIAPGem"))
        GUIManager::Instance->OpenGemShop();
}
