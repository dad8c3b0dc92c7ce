// A gift for each day on which the player comes, 28 in a row and then from the beginning. Days that he misses change nothing.
#pragma once

#include "config/DailyGiftPack.h"
#include "engine/anim/Tween.h"
#include "engine/draw/Sprite.h"

#include "progress/RewardPopup.h"
#include <vector>

class UIDailyGiftItem;

class PopupDailyGift : public RewardPopup
{
public:
    void Setup(bool enableClaim); // before it is shown: whether today's gift is still to be claimed
    void OnClaim();

    void OnCreate() override { Init(false); }
    void OnStartOpen() override;
    void OnFrame() override;
    void OnClose() override;
    void OnClosed() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void LoadDailyGift();
    void ShowClaim(bool isClaimable);
    UIDailyGiftItem& Cell(int day) const;

    Ref<Object> m_ScrollContent;         // the cells, in the order of days
    Ref<Object> m_ImageCurrentDailyGift; // around today's
    Ref<Object> _btClaim, _btClose;
    std::vector<SpriteRef> _spriteGiftLayout; // a cell's ground, by DailyGiftType
    Tween m_Pulse;
    int DayCount = 0; // the next gift, from 0
    bool m_IsClaimable = false;
    bool m_HasPremiumGems = false; // they came with the gift; when this closes, he hears of them
};
