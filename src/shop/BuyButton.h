// Buys one product for real money. It shows the price, and the old one crossed out where there is a sale.
//
//     m_Buy->Offer(product, isOnSale ? &sale : nullptr);
//     m_Buy->m_Bought.Add(this, [this] { OnClose(); }); // by this button: other purchases don't concern it
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <string>

class Text;
struct IAPPackage;

class BuyButton : public Component
{
public:
    // A sale sells the same for less.
    void Offer(const IAPPackage& product, const IAPPackage* sale = nullptr);
    void Offer(const std::string& productID, const std::string& price);
    void OnBuy();
    bool IsBuying() const { return m_IsBuying; }
    Event<> m_Bought;

    void OnCreate() override;
    void OnDisable() override { m_IsBuying = false; }
    void Describe(Fields& fields) override;

private:
    std::string m_ProductID;
    Ref<Text> m_Price, m_OldPrice;
    bool m_IsBuying = false;
};
