#include "progress/Prize.h"

#include "framework/GameBasics.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "shop/UIItemPack.h"

Prize::Prize(const ItemPackage& given) : line(given), effect(given.item, 0)
{
    picture = IsPiece() ? PartPictures::Piece(line.id2, GameBasics::PartOfPiece(line.item))
                        : GameBasics::Instance->GetItemSpriteByID(line.item);
}

Prize Prize::Give(ItemPackage line, PACK_SOURCE source, const std::function<int(Item)>& drawPart)
{
    if (line.item == Item::RANDOM_PIECE)
        line.item = GameBasics::Instance->GetRandomDevicePieceItem();
    const bool isPiece = GameBasics::PartOfPiece(line.item) != PartType::NONE;
    if (isPiece)
        line.id2 = drawPart(line.item);
    const int amount = line.GetAmount();
    Prize prize(line);
    prize.effect = ClaimEffect(line.item, amount);
    if (isPiece)
        ProfileManager::Instance->ProcessDeviceItemPack(line.id2, amount, line.item);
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
