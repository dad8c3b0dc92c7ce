#include "profile/Surroundings.h"

#include "framework/GUIManager.h"
#include "match/GameManager.h"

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

void AskToOpenGemShop()
{
    if (GUIManager::Instance)
        GUIManager::Instance->ShowAskOpenGemShop();
}

void AskToOpenGoldShop()
{
    if (GUIManager::Instance)
        GUIManager::Instance->ShowAskOpenGoldShop();
}

void ShowDailyBenefit()
{
    if (GUIManager::Instance)
        GUIManager::Instance->ShowUIPopup(UIID::DAILY_BENEFIT, true);
}

} // namespace Surroundings
