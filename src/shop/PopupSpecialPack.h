// One pack of the store with all that is in it, before it is bought.
#pragma once

#include "framework/UICanvas.h"

class BuyButton;
class Picture;
class Text;
struct IAPPackage;

class PopupSpecialPack : public UICanvas
{
public:
    void Setup(IAPPackage& pack); // before it is shown

    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    Ref<Picture> m_ImagePack;
    Ref<Text> m_Title, m_VipPoint;
    Ref<Object> m_Items, m_Item;
    Ref<BuyButton> m_Buy;
};
