#include "shop/BuyButton.h"

#include "config/IAPPackage.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(BuyButton);

void BuyButton::Describe(Fields& fields)
{
    fields("Price", m_Price)("OldPrice", m_OldPrice);
    fields.Operation<&BuyButton::OnBuy>("OnBuy", this);
}

void BuyButton::OnCreate()
{
    EventManager::StartListening("BuyIAPFail", this, [this] { m_IsBuying = false; });
    EventManager::StartListening("BuyIAPSuccessPack", this, [this] {
        if (std::exchange(m_IsBuying, false))
            m_Bought.Raise();
    });
}

void BuyButton::Offer(const IAPPackage& product, const IAPPackage* sale)
{
    Offer((sale ? sale : &product)->productID, (sale ? sale : &product)->GetCurrentPrice());
    if (m_OldPrice) {
        m_OldPrice->m_Text = ToUpper(product.GetCurrentPrice());
        m_OldPrice->GetObject().SetActive(sale != nullptr);
    }
}

void BuyButton::Offer(const std::string& productID, const std::string& price)
{
    m_ProductID = productID;
    m_Price->m_Text = ToUpper(price);
}

void BuyButton::OnBuy()
{
    m_IsBuying = true;
    EventManager::TriggerEvent("TurnOnLoading");
    ProfileManager::Instance->BuyIAPItem(m_ProductID);
}
