// A gun, a wing part or a power core as the tables describe it. What the values 1 to 3 do is up to the part
// that reads them; at level L each is worth value + increase x L.
//
// Columns ("ID" is required; an absent column is 0, false or ""; an empty cell in a number column is a slip):
//   Main.json    ID, Name, Value1, IncreaseValue1, Value2, IncreaseValue2, BulletAmount (whole),
//                BulletIncreaseAmount, BulletSpeed, BulletIncreaseSpeed, BulletMaxSpeed, BulletMinSpeed,
//                BulletAccelSpeed, BulletAccelTurn, AttackSpeed, IncreaseAS, Damage (whole), IncreaseDamage,
//                BulletPrefabName, BulletAssetName, IsRotateBullet, IsShakeCamBullet, ShootType (whole),
//                AssetName, EndEffectName, SkillID (-1)
//   Sub.json     ID, Name, Value1, IncreaseValue1 (whole), Value2, IncreaseValue2, SubFighterID, SkillID (-1)
//   Shield.json  ID, Name, Value1 (whole), IncreaseValue1, Value2, IncreaseValue2, Value3, IncreaseValue3,
//                NameID, DescriptionID, Power, SkillID (-1)
#pragma once

#include "config/GameTypes.h"

#include <string>

struct PartInfo
{
    int id = 0;
    std::string name;     // for designers
    int subFighterID = 0; // wing parts: the wing ship that carries it
    int damage = 0;       // of one bullet
    float increaseDamage = 0.f;
    int bulletAmount = 0; // a shot
    float bulletIncreaseAmount = 0.f;
    int deadDropRate = 0, damagedDropRate = 0, goldEarn = 0;
    int shootType = 0;
    int descriptionID = 0, nameID = 0; // texts of power cores
    int skillID = -1;                  // -1 is none
    float powerRate = 0.f;             // weight in the combat power
    float value1 = 0.f, increaseValue1 = 0.f;
    float value2 = 0.f, increaseValue2 = 0.f;
    float value3 = 0.f, increaseValue3 = 0.f;
    float bulletSpeed = 0.f, bulletIncreaseSpeed = 0.f, bulletMaxSpeed = 0.f, bulletMinSpeed = 0.f;
    float bulletAccelSpeed = 0.f;
    float attackSpeed = 0.f, increaseAttackSpeed = 0.f; // seconds to reload, and what a level takes off
    float bulletAccelTurn = 0.f;
    bool isRotateBullet = false; // the picture turns to where it flies
    bool isShakeCamBullet = false;
    std::string assetName, bulletName, bulletAssetName, endEffectName;

    float GetValue1(int level) const { return value1 + increaseValue1 * static_cast<float>(level); }
    float GetValue2(int level) const { return value2 + increaseValue2 * static_cast<float>(level); }
    float GetValue3(int level) const { return value3 + increaseValue3 * static_cast<float>(level); }
    int GetSkillID() const { return skillID; }
    std::string GetName() const;
    std::string GetDescription() const;

    // Seconds to reload. Enemies never get below `maxAtk`, all others never below 0.01.
    float GetAttackSpeedByLevel(int level, IngameType type, float maxAtk) const;
    int GetIncreaseBulletAmount() const { return static_cast<int>(bulletIncreaseAmount); }
    // For enemies. Whoever else fires knows the amount from its pattern: 0.
    int GetBulletAmountByLevel(int level, IngameType type) const;
};
