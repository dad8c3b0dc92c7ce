#include "shop/PopupFreeOffer.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Text.h"
#include "platform/sdk/SdkProxyController.h"

REGISTER_COMPONENT(PopupFreeOffer);

void PopupFreeOffer::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("textEarn", textEarn);
    fields.Operation<&PopupFreeOffer::OnClaim>("OnClaim", this);
}

void PopupFreeOffer::Setup(int gold, int superShields, int superBombs, std::function<void()> onClaim)
{
    constexpr int kSuperShield = 165, kSuperBomb = 167;
    OnClaimClick = std::move(onClaim);
    textEarn->m_Text = "+" + std::to_string(gold) + " " + GameText(TextId::GOLD) + " \n+" +
                       std::to_string(superShields) + " " + GameText(kSuperShield) + ", +" +
                       std::to_string(superBombs) + " " + GameText(kSuperBomb);
}

void PopupFreeOffer::OnClaim()
{
    if (!OnClaimClick)
        return;
    SdkProxyController::LogEvent("Freeoffer_claim");
    std::exchange(OnClaimClick, {})();
    OnClose();
}
