// A product with one kind of goods on the store's shelves: gems, boxes, spin tickets.
#pragma once

#include "engine/scene/Component.h"

class BuyButton;
class Picture;
class Text;
struct IAPPackage;

class UIItemIAPPackage : public Component
{
public:
    // At its sale's price and amount while there is one.
    void Setup(IAPPackage& product);

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowBought() const;
    int m_Gems = 0; // 0 where it sells something else
    Ref<Picture> m_Image;
    Ref<Text> m_Title, m_Amount, m_OldAmount, m_VipPoint, m_Percent;
    Ref<Object> m_SaleMark, m_DoubleMark;
    Ref<BuyButton> m_Buy;
};
