#include "shop/UISuperPrebooster.h"

#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/UIImageState.h"
#include "profile/ProfileManager.h"
#include "shop/PopupBuyPrebooster.h"
#include "shop/UIPreBooster.h"

REGISTER_COMPONENT(UISuperPrebooster);

void UISuperPrebooster::Describe(Fields& fields)
{
    fields("ButtonSwitch", m_ButtonSwitch)("ButtonAdd", m_ButtonAdd)("Look", m_Look);
    fields("ImageActiveLevels", m_ImageActiveLevels);
}

void UISuperPrebooster::OnCreate()
{
    EventManager::StartListening("UpdatePreBooster", this, &UISuperPrebooster::UpdateRemainingPreBooster);
    GUIManager::AddClickEvent(m_ButtonSwitch, [this] { OnSwitch(); });
    GUIManager::AddClickEvent(m_ButtonAdd, [this] { m_RemainingAmount > 0 ? OnSwitch() : OnAddMore(); });
}

void UISuperPrebooster::Setup(SuperPreBoosterType spbt, int remainAmount)
{
    m_PreboosterID = spbt;
    m_CurrentActive = 0;
    m_RemainingAmount = remainAmount;
    UpdateRemainingPreBooster();
}

void UISuperPrebooster::UpdateRemainingPreBooster()
{
    m_MaxAmount = Profile().GetMaxCarriableSuperBooster(m_PreboosterID);
    m_RemainingAmount = Profile().GetTempSuperPreBooster(m_PreboosterID);
    UpdateActiveState();
}

void UISuperPrebooster::UpdateActiveState()
{
    for (int i = 0; i < std::ssize(m_ImageActiveLevels); ++i) {
        m_ImageActiveLevels[i]->Show(i < m_MaxAmount);
        m_ImageActiveLevels[i]->Turn(i < m_CurrentActive);
    }
    m_Look->SetAmount(m_RemainingAmount);
    m_Look->SetState(m_CurrentActive > 0 ? 1 : m_RemainingAmount > 0 ? 0 : -1);
}

void UISuperPrebooster::OnSwitch()
{
    if (m_CurrentActive == 0 && m_RemainingAmount == 0)
        OnAddMore();
    else if (m_RemainingAmount > 0 && m_CurrentActive < m_MaxAmount)
        OnActive();
    else
        OnClear();
}

void UISuperPrebooster::OnActive()
{
    if (m_CurrentActive >= m_MaxAmount || m_RemainingAmount <= 0)
        return;
    ++m_CurrentActive;
    --m_RemainingAmount;
    Profile().ActiveSuperBooster(m_PreboosterID, 1);
    UpdateActiveState();
}

void UISuperPrebooster::OnClear()
{
    m_RemainingAmount += std::exchange(m_CurrentActive, 0);
    Profile().ClearActiveSuperBooster(m_PreboosterID);
    UpdateActiveState();
}

void UISuperPrebooster::OnAddMore()
{
    auto* shop = GUIManager::Instance->GetScreen<PopupBuyPrebooster>(UIID::BUY_PREBOOSTER);
    shop->Setup(m_PreboosterID);
    GUIManager::Instance->ShowUIPopup(shop, false);
}

Object& UISuperPrebooster::GetSwitch() const
{
    return m_ButtonSwitch->GetObject();
}
