// The offer to bring the destroyed ship back into the match, dearer each time.
#pragma once

#include "framework/UICanvas.h"

class Button;
class Picture;
class Text;

class PopupAskRevive : public UICanvas
{
public:
    void Setup(int numberRevive); // so many were used in this match

    void OnBuy();
    void OnCancel(); // the match is lost

    void OnBack() override { OnCancel(); }
    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Button> m_ButtonBuyRevive;
    Ref<Text> m_LabelPrice;
    Ref<Picture> m_PriceIcon;
    int m_RevivePrice = 0;
    bool IsForGems = false;
};
