// Pictures of parts as the player has made them.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"

namespace PartPictures {

SpriteRef Own(int id, PartType type);   // at its rank and level
SpriteRef Piece(int id, PartType type); // at its rank; the first of a part that he lacks
SpriteRef SignOfPieces(PartType type);  // of any part of this kind

} // namespace PartPictures
