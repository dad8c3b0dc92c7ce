#include "screens/online/UIPvPSelectButton.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"

REGISTER_COMPONENT(UIPvPSelectButton);

void UIPvPSelectButton::Describe(Fields& fields)
{
    fields("ButtonSelect", m_ButtonSelect)("CanvasGroup", m_CanvasGroup);
    fields("LabelBettingPrice", m_LabelBettingPrice)("IconCurrency", m_IconCurrency);
}

void UIPvPSelectButton::Setup(int amount, BettingMode currency, std::function<void(int, BettingMode)> chosen)
{
    const GameManager& game = *GameManager::Instance;
    m_LabelBettingPrice->m_Text = std::to_string(amount);
    m_IconCurrency->m_Sprite = currency == BettingMode::GOLD ? game.m_GoldIcon : game.m_GemIcon;
    m_ButtonSelect->m_Clicked.Clear();
    GUIManager::AddClickEvent(m_ButtonSelect, [=] { chosen(amount, currency); });
}

void UIPvPSelectButton::SetActive(bool isActive)
{
    m_ButtonSelect->m_Interactable = isActive;
    m_CanvasGroup->m_Alpha = isActive ? 1.f : 0.5f;
}
