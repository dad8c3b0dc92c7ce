// More lives: five for gold, five for gems, or one for watching a video.
#pragma once

#include "config/GameTypes.h"
#include "framework/widgets/ScalingPopup.h"

class Text;

class PopupAskLife : public ScalingPopup
{
public:
    void Setup(); // before it is shown

    void OnUseGold() { Pay(m_GoldPrice, CURRENCY_UNIT::GOLD); }
    void OnUseGem() { Pay(m_GemPrice, CURRENCY_UNIT::GEM); }
    void OnWatchVideo();
    void ShowPopupNotEnoughMoney();

    void OnCreate() override;
    void Describe(Fields& fields) override; // "LabelGoldPrice", "LabelGemPrice"

private:
    void ShowWhatHeCanPay();
    void Pay(int price, CURRENCY_UNIT unit);
    // Five lives have been paid: says so, and leaves.
    void GrantLives();
    void TellShortage(CURRENCY_UNIT unit);

    Ref<Text> m_LabelGoldPrice, m_LabelGemPrice;
    int m_GoldPrice = 0, m_GemPrice = 0;
    bool m_IsDone = false; // lives were granted since it was set up
};
