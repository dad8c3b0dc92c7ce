#include "profile/PartPictures.h"

#include "framework/GameBasics.h"
#include "profile/ProfileManager.h"

SpriteRef PartPictures::Own(int id, PartType type)
{
    const PlayerProfile& profile = Profile();
    const int rank = profile.GetMachineRankByID(id, type) == 2 ? 2 : 1; // there are no pictures of others
    return GameBasics::Instance->GetUIDeviceSprite(
        id, rank, MachinePart::StageOf(profile.GetPartLevelByID(id, type)), type);
}

SpriteRef PartPictures::Piece(int id, PartType type)
{
    const MachinePart* owned = Profile().GetMachinePartById(id, type);
    return GameBasics::Instance->GetUIDeviceSprite(id, owned ? owned->rank : 1, 1, type);
}

SpriteRef PartPictures::SignOfPieces(PartType type)
{
    constexpr const char* kSigns[] = {"item_MAIN_PIECE", "item_SUB_PIECE", "item_CORE_PIECE"};
    return Sprites::Find(kSigns[static_cast<int>(type)]);
}
