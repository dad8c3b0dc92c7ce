// The premium subscription: gems every day, cheaper upgrades and free flights with any ship.
#pragma once

#include "framework/UICanvas.h"

class BuyButton;
class Text;

class PopupSubcription : public UICanvas
{
public:
    void Setup(); // before it is shown

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void ShowBenefit();
    Ref<Text> m_TextTitle, m_TextOneTimeGem, m_TextDailyGem, m_TextTotalGem, m_TextDuration, m_TextTimeLeft;
    Ref<BuyButton> m_Buy;
    Ref<Object> m_Active; // in place of the button while it runs
};
