// A day of the daily gift: gold or gems, and something else.
#pragma once

#include "config/DailyGiftPack.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class CanvasGroup;
class Picture;
class Text;

class UIDailyGiftItem : public Component
{
public:
    void SetUp(int day, DailyGiftPack pack, SpriteRef ground); // from 1
    void ShowClaimed(bool isClaimed);
    void StampClaimed(); // before his eyes

    void Describe(Fields& fields) override; // the names without their _

private:
    Ref<Picture> _imgLayout, _imgGift1, _imgGift2; // the ground, the item, the currency
    Ref<Text> _txtDay, _txtGiftAmount1, _txtGiftAmount2;
    Ref<Object> _Claimed;
    Ref<CanvasGroup> _Group;
};
