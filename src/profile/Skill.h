// A skill that the player has unlocked, at one of its levels.
#pragma once

struct SkillInfo;

struct Skill
{
    static constexpr int kMaxLevel = 5;

    int id = 0;
    int level = 1;
    const SkillInfo* skillInfo = nullptr; // not saved, like the value
    float currentValue = 0.f;

    // After loading and unlocking: the row first, then the value. A skill without a row is worth 0.
    void InitSkillInfo();
    void UpdateValue();
    void LevelUp();
    float GetValue() const { return currentValue; }

    // The id of the one that charges this main ship's gun; -1 is none.
    static int OfMainShip(int mainShipID);
};
