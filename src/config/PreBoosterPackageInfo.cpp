#include "config/PreBoosterPackageInfo.h"

#include "config/GameData.h"
#include "config/GameText.h"

std::string PreBoosterPackageInfo::GetTitle() const
{
    return GameText(titleID);
}

std::string PreBoosterPackageInfo::GetDescription() const
{
    return GameText(descriptionID);
}

int DoubleGoldBoosterPackageInfo::GetPrice() const
{
    const PlayerStanding* player = GameData::Instance->GetPlayer();
    return GameData::Instance->GetBetPrice(player ? player->GetLevelPass() : 0);
}
