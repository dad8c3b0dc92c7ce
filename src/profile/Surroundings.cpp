#include "profile/Surroundings.h"

#include "config/GameText.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/sdk/Toast.h"

namespace Surroundings {

bool IsCheating()
{
    return GameManager::Instance && GameManager::Instance->IsInGodMode();
}

bool IsTestDevice()
{
    return GameManager::Instance && GameManager::Instance->IsTestDevice();
}

int UpgradePrice(int id, int level, PartType type)
{
    return GameManager::Instance ? GameManager::Instance->GetUpgradePrice(id, level, type)
                                 : GameData::Instance->GetShopPrice(id, level, type);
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

} // namespace Surroundings
