#include "progress/UIDailyGiftItem.h"

#include "config/GameText.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GameBasics.h"

REGISTER_COMPONENT(UIDailyGiftItem);

void UIDailyGiftItem::Describe(Fields& fields)
{
    fields("imgLayout", _imgLayout)("imgGift1", _imgGift1)("imgGift2", _imgGift2)("txtDay", _txtDay);
    fields("txtGiftAmount1", _txtGiftAmount1)("txtGiftAmount2", _txtGiftAmount2);
    fields("Claimed", _Claimed)("Group", _Group);
}

void UIDailyGiftItem::SetUp(int day, DailyGiftPack pack, SpriteRef ground)
{
    constexpr int kDayText = 149;
    const GameBasics& game = *GameBasics::Instance;
    ItemPackage &currency = pack.items[0], &item = pack.items[1];
    _txtDay->m_Text = FillIn(GameText(kDayText), {std::to_string(day)});
    _imgLayout->m_Sprite = ground;
    _imgGift1->m_Sprite = game.GetItemSpriteByID(item.item);
    _txtGiftAmount1->m_Text = "x" + std::to_string(item.GetAmount());
    _imgGift2->m_Sprite = currency.item == Item::GOLD ? game.m_GoldIcon : game.m_GemIcon;
    _txtGiftAmount2->m_Text = std::to_string(currency.GetAmount());
}

void UIDailyGiftItem::ShowClaimed(bool isClaimed)
{
    _Group->m_Alpha = isClaimed ? 0.5f : 1.f;
    _Claimed->SetActive(isClaimed);
    _Claimed->SetLocalScale(1.f);
}

void UIDailyGiftItem::StampClaimed()
{
    constexpr float kSeconds = 0.5f;
    _Claimed->SetActive(true);
    _Claimed->SetLocalScale(0.f);
    Tween::Scale(*_Claimed, Vector3{1.f, 1.f, 1.f}, kSeconds).With(Ease::OutBack);
}
