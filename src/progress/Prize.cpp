#include "progress/Prize.h"

#include "framework/GameBasics.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "shop/UIItemPack.h"

Prize Prize::Give(ItemPackage line, PACK_SOURCE source, const std::function<int(Item)>& drawPart)
{
    const GameBasics& game = *GameBasics::Instance;
    Prize prize;
    if (line.item == Item::RANDOM_PIECE)
        line.item = game.GetRandomDevicePieceItem();
    prize.line = line;
    const int amount = line.GetAmount(), part = prize.IsPiece() ? drawPart(line.item) : 0;
    prize.picture = prize.IsPiece() ? PartPictures::Piece(part, GameBasics::PartOfPiece(line.item))
                                    : game.GetItemSpriteByID(line.item);
    prize.effect = ClaimEffect(line.item, amount);
    if (prize.IsPiece())
        ProfileManager::Instance->ProcessDeviceItemPack(part, amount, line.item);
    else
        ProfileManager::Instance->ProcessItemPack(line, source, true, 0);
    return prize;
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
