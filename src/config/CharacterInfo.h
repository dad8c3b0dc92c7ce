// A main ship, a wing ship or an enemy as the tables describe it.
//
// Columns ("ID" is required; an absent column is 0, false or ""; an empty cell in a number column is a slip):
//   Fighter.json     ID, Name, Power, AssetName, Speed, MaxSpeed, Acceleration, DeadDropRate,
//                    DamagedDropRate, GoldEarn (whole), Size (S, M or L; S), IsChangeImage, IsShowHP,
//                    Weapons ("1,2,3": rows of Main.json), NameTextID, DescriptionID
//   SubFighter.json  the same, but NameID in place of NameTextID
//   Enemy.json       ID, Name, HP, IncreaseHP (whole), AssetName, Speed, MaxSpeed, Acceleration,
//                    DeadDropRate, DamagedDropRate, GoldEarn (whole), Size, IsShowHP, EnemyType (0 small,
//                    1 tower, 2 medium, 3 boss, 4 meteorite), Weapons, IsChangeImage
#pragma once

#include "config/GameTypes.h"

#include <string>
#include <vector>

struct CharacterInfo
{
    int id = 0;
    std::string name;   // for designers
    int hp = 0;         // at level 1
    int increaseHP = 0; // a level
    int value2 = 0, increaseValue2 = 0;
    int goldEarn = 0;
    float powerRate = 0.f; // weight in the combat power
    float speed = 0.f, acceleration = 0.f, maxSpeed = 0.f;
    float deadDropRate = 0.f, damagedDropRate = 0.f; // percent
    std::string assetName;
    bool isChangeImage = false;
    bool isShowHP = false;
    bool isRotateBody = false;
    CharacterSize size = CharacterSize::SMALL;
    int descriptionTextID = 0, nameTextID = 0;
    EnemyType characterType = EnemyType::SMALL;
    std::vector<int> weapons; // one for each gun, in the guns' order

    std::string GetName() const;
    std::string GetDescription() const;
    // How large the character counts in play: 0.3, 0.5 or 0.7.
    float GetSize() const;
};
