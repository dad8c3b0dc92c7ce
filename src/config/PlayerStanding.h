// What some prices, rules and advertisements ask about the player. The profile answers.
#pragma once

#include "engine/core/Ref.h"

class PlayerStanding : public Trackable
{
public:
    virtual int GetLevelPass() const = 0; // campaign levels passed
    virtual int GetTotalPlayedGame() const = 0;
    virtual bool HasRemoveAds() const = 0;
    virtual bool IsBoughtPack(int packID) const = 0;
    virtual bool IsGoodToDoubleDailyGift() const = 0;
    virtual float GetTotalValueByCardID(int cardID) const = 0;
    virtual bool IsUnlockMainShip(int id) const = 0;
    virtual bool IsUnlockSubShip(int id) const = 0;
    virtual bool IsUnlockCorePower(int id) const = 0;

protected:
    ~PlayerStanding() = default;
};
