// What a gun makes its bullets from. The gun fills it from its row of the tables, its pattern reads it for every bullet,
// and shells read it once more when they burst; so they share it.
#pragma once

#include "combat/BuffInfo.h"
#include "config/GameTypes.h"
#include "engine/core/Vector.h"

#include <string>

enum class BulletType
{
    STRAIGHT,
    CHASER,
    EXPLOSION,
    CURVE_MIX,
    Wave
};
enum class BulletShape
{
    CIRCLE,
    SQUARE
};

struct BulletInfo
{
    std::string bulletName; // template
    std::string bulletSpriteName;
    float bulletSpeed = 0.f, bulletMaxSpeed = 0.f, bulletMinSpeed = 0.f; // units a second
    float bulletAccel = 0.f, bulletAccelTurn = 0.f;
    int damage = 0;
    int percentage = 0; // of the damage, when it is divided
    bool isDivideDamage = false;
    float criticalChance = 0.f;
    float aoeDamage = 0.f; // of the blast at its end, in percent of the damage; 0 is no blast
    bool isAoeExplosion = false;
    int bulletSide = 0;
    bool isRotate = false; // the picture spins
    bool isShakeCam = false;
    bool isFollowingCamera = false;
    std::string endEffectName; // pooled effect where it ends
    BulletExplosionColor explosionColor = BulletExplosionColor::NORMAL;
    BulletType bulletType = BulletType::STRAIGHT;
    BulletShape bulletShape = BulletShape::CIRCLE;
    IngameType enemyTarget = IngameType::ALLIANCE; // whom it hurts
    BuffInfo buffInfo;                             // what it does to him
    Color glowColor;

    void SetDivideDamage(int share)
    {
        percentage = share;
        isDivideDamage = true;
    }
    void SetDivideDamage(bool isTurn) { isDivideDamage = isTurn; }
    int GetDamage() const { return isDivideDamage ? damage * percentage / 100 : damage; }
    float GetAoeDamage() const { return aoeDamage; }
};
