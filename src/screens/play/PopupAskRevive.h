// The offer to bring the destroyed ship back into the match: the first time for gold or a video, then for gems, dearer each
// time. Whatever is accepted or declined, it is once.
#pragma once

#include "config/GameTypes.h"
#include "framework/UICanvas.h"

class Button;
class Picture;
class Text;

class PopupAskRevive : public UICanvas
{
public:
    void Setup(int numberRevive); // so many were used in this match

    void OnBuy() { Pay(m_RevivePrice, CURRENCY_UNIT::GOLD); }
    void OnGemRevive() { Pay(m_CurrentGemPrice, CURRENCY_UNIT::GEM); }
    void OnWatch();
    void OnCancel(); // the match is lost

    void OnBack() override { OnCancel(); }
    void OnCreate() override;
    void OnStartOpen() override;
    void OnEnable() override;
    void OnClosed() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    Routine ListenLater();
    void ShowPrices(); // and whether he can pay them
    void Pay(int price, CURRENCY_UNIT unit);
    void Revive();

    Ref<Object> m_PanelFirstRevive, m_PanelSecondRevive;
    Ref<Button> m_ButtonBuyRevive, m_ButtonGemRevive;
    Ref<Picture> m_GoldIcon, m_GemIcon, m_Ship;
    Ref<Text> m_LabelPrice, m_LabelGemPrice;
    int m_RevivePrice = 0, m_CurrentGemPrice = 0;
};
