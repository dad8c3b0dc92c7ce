// Pictures of the player's own parts, and what an upgrade costs him.
#include "match/GameManager.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "profile/Surroundings.h"

SpriteRef GameManager::GetOwnPartSprite(int id, PartType type) const
{
    return PartPictures::Own(id, type);
}

SpriteRef GameManager::GetPieceSprite(int id, PartType type) const
{
    return PartPictures::Piece(id, type);
}

// The item is first turned into its kind of part by PartOfPiece(), then looked up like the
// overload above.
SpriteRef GameManager::GetPieceSprite(int id, Item item) const
{
    return PartPictures::Piece(id, PartOfPiece(item));
}

// Nothing is worked out here; the price comes from Surroundings for this id, level and type
// together.
int GameManager::GetUpgradePrice(int id, int level, PartType type) const
{
    return Surroundings::UpgradePrice(id, level, type);
}

int GameManager::GetFreeSpin() const
{
    return Profile().GetFreeSpin();
}
