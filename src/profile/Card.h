// One unlocked level of a card. A card's bonus is the sum of its unlocked levels.
#pragma once

struct CardInfo;

struct Card
{
    int id = 0;
    int level = 1;                      // 1 to 3
    const CardInfo* cardInfo = nullptr; // not saved, like the value
    float currentValue = 0.f;

    // After loading and unlocking: the row first, then the value. A card without a row is worth 0.
    void InitCardInfo();
    void UpdateValue();
    float GetValue() const { return currentValue; }
};
