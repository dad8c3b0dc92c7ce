#include "profile/Surroundings.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "platform/sdk/Toast.h"
#include "profile/ProfileManager.h"

namespace Surroundings {

bool IsCheating()
{
    return GameBasics::Instance && GameBasics::Instance->IsInGodMode();
}

bool IsTestDevice()
{
    return GameBasics::Instance && GameBasics::Instance->IsTestDevice();
}

int UpgradePrice(int id, int level, PartType type)
{
    const int price = GameData::Instance->GetShopPrice(id, level, type);
    const int percentOff = ProfileManager::Instance ? Profile().GetUpgradeDiscountPer() : 0;
    return percentOff < 1 ? price : price - static_cast<int>(std::int64_t{price} * percentOff / 100);
}

void AskToOpenShop(CURRENCY_UNIT missing)
{
    if (!GUIManager::Instance)
        return;
    if (missing == CURRENCY_UNIT::GEM)
        GUIManager::Instance->ShowAskOpenGemShop();
    else
        GUIManager::Instance->ShowAskOpenGoldShop();
}

void TellUnsavedProgress()
{
    constexpr int kCantBeSaved = 928;
    if (GUIManager::Instance)
        Toast::ShowMessage(GameText(kCantBeSaved));
}

DateTime Today()
{
    return GameBasics::Instance ? GameBasics::Instance->dCurrent : Clock::Now();
}

} // namespace Surroundings
