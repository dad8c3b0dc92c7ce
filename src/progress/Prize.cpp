#include "progress/Prize.h"

#include "framework/GameBasics.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "shop/UIItemPack.h"

Prize Prize::Give(ItemPackage line, PACK_SOURCE source)
{
    if (line.item == Item::RANDOM_PIECE)
        line.item = GameBasics::Instance->GetRandomDevicePieceItem();
    const PartType part = GameBasics::PartOfPiece(line.item);
    const int amount = line.GetAmount();
    if (part == PartType::NONE) {
        Prize prize{line, GameBasics::Instance->GetItemSpriteByID(line.item), {line.item, amount}};
        ProfileManager::Instance->ProcessItemPack(line, source, true, 0);
        return prize;
    }
    line.id2 = GameBasics::Instance->GetRandomPieceIDByPart(line.item);
    ProfileManager::Instance->ProcessDeviceItemPack(line.id2, amount, line.item);
    return {line, PartPictures::Piece(line.id2, part), {line.item, 0}};
}

bool Prize::IsPiece() const
{
    return line.item == Item::MAIN_PIECE || line.item == Item::SUB_PIECE || line.item == Item::CORE_PIECE;
}

void Prize::ShowIn(UIItemPack& tile) const
{
    constexpr Color kYellow{1.f, 0.83f, 0.42f, 1.f};
    const std::string amount = "x" + std::to_string(ItemPackage(line).GetAmount());
    if (IsPiece())
        tile.SetupPiece(picture, amount, GameBasics::Instance->GetItemSpriteByID(line.item));
    else
        tile.Setup(picture, amount, kYellow);
}
