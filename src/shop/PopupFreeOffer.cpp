#include "shop/PopupFreeOffer.h"

#include "config/ItemPackage.h"
#include "engine/ui/Rows.h"
#include "platform/sdk/SdkProxyController.h"
#include "shop/UIItemPack.h"

REGISTER_COMPONENT(PopupFreeOffer);

void PopupFreeOffer::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Items", m_Items)("Item", m_Item);
    fields.Operation<&PopupFreeOffer::OnClaim>("OnClaim", this);
}

void PopupFreeOffer::Setup(int gold, int superShields, int superBombs, std::function<void()> onClaim)
{
    OnClaimClick = std::move(onClaim);
    const ItemPackage gifts[] = {{.item = Item::GOLD, .amount = gold},
                                 {.item = Item::SUPER_SHIELD, .amount = superShields},
                                 {.item = Item::SUPER_BOOM, .amount = superBombs}};
    FillRows(*m_Items, *m_Item, gifts,
             [](Object& item, const ItemPackage& line) { item.Get<UIItemPack>()->Setup(line); });
}

void PopupFreeOffer::OnClaim()
{
    if (!OnClaimClick)
        return;
    SdkProxyController::LogEvent("Freeoffer_claim");
    std::exchange(OnClaimClick, {})();
    OnClose();
}
