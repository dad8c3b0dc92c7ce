// In matches against others they see which ships one flies and how strong they are.
#pragma once

#include "combat/Battle.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

namespace OnlineShip {

inline void Publish(int PhotonPlayerData::*what, int value)
{
    if (!Battle::Get().IsAgainstOthers())
        return;
    PhotonPlayerData& shown = ProfileManager::Instance->playerData;
    shown.*what = value;
    PhotonPlayerExtension::UpdatePlayerData(shown);
}

} // namespace OnlineShip
