// More lives: five for gold, five for gems, or one for watching a video.
#pragma once

#include "screens/menu/common/ScalingPopup.h"

class Text;

class PopupAskLife : public ScalingPopup
{
public:
    void Setup(); // before it is shown

    void OnUseGold();
    void OnUseGem();
    void OnWatchVideo();
    void ShowPopupNotEnoughMoney();

    void Describe(Fields& fields) override; // "LabelGoldPrice", "LabelGemPrice"

private:
    // Five lives have been paid: says so, and leaves.
    void GrantLives();
    void TellShortage(int title, int message, std::function<void()> toShop);

    Ref<Text> m_LabelGoldPrice, m_LabelGemPrice;
    int m_GoldPrice = 0, m_GemPrice = 0;
    bool m_IsDone = false; // lives were granted since it was set up
};
