// How a player's data reaches the others in his room, and theirs reach him.
#pragma once

#include "profile/PhotonPlayerData.h"

struct RoomPlayer;

namespace PhotonPlayerExtension {

// All that the player shows. Without a room the first one that he enters gets it.
void UpdatePlayerData(const PhotonPlayerData& player);

// What is known of a player so far. It comes from another machine, so each value is brought into its range here: whoever
// reads it may count on it.
PhotonPlayerData DataOf(const RoomPlayer& player);

// Who has no name sends none: everybody reads "Rookie" in his own language.
std::string ShownName(const std::string& name);

} // namespace PhotonPlayerExtension
