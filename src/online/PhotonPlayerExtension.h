// How a player's data reaches the others in his room. Nobody is there to see it until the room service can connect.
#pragma once

#include "online/PhotonPlayerData.h"

namespace PhotonPlayerExtension {

inline void UpdatePlayerData(const PhotonPlayerData& /*player*/) {}

} // namespace PhotonPlayerExtension
