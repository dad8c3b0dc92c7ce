// The running sale: one product for less, for a day.
#pragma once

#include "framework/UICanvas.h"

class BuyButton;
class Picture;
class Text;

class PopupSpecialOffer : public UICanvas
{
public:
    void LoadPack(); // before it is shown

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Ref<Picture> m_ImagePack;
    Ref<Text> m_Title, m_TextAmount, m_TextPercent, m_TextVipPoint, txtCooldown;
    Ref<BuyButton> m_Buy;
};
