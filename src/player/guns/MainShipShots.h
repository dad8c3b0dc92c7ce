// The shots of the five main ships. Each has a shape of its own that grows with the power level, and a special one that
// comes when the ship's skill is charged.
#pragma once

#include "engine/physics/Physics.h"
#include "player/guns/PlayerShot.h"

struct PartInfo;

class MainShipShot : public PlayerShot
{
public:
    // `booster` is the ship's power level.
    virtual int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const = 0;
    void SetSpecialShootLevel(int level) { m_SpecialShootLevel = level; } // of the skill, 1 to 5

protected:
    // As large as the ship's power makes it; what it touches stays the same.
    Bullet* MakeBullet(int percent, Vector3 at, std::string_view templateName);
    float SizeOfPower() const;
    virtual float SizeAt(int power) const;  // 1 is the picture's
    void LookLikeGun(Bullet& bullet) const; // the row's picture, by the gun's level

    int m_SpecialShootLevel = 0;
};

// A row across the gun, bowed forward in the middle. Special: six slow comets.
class SPMainShipShoot1 : public MainShipShot
{
public:
    int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const override;

protected:
    Routine Shot() override;
};

// A cone, filled in a different order each time. Special: a wide one that opens from the middle.
class SPMainShipShoot2 : public MainShipShot
{
public:
    int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const override;

protected:
    Routine Shot() override;

private:
    Routine Cone(int count, int percent);
    Routine SpecialCone(int percent);
};

// A laser, which hurts the first in its way. Special: for half a second it goes through everybody. The gun draws it.
class SPMainShipShoot3 : public MainShipShot
{
public:
    static constexpr float kSpecialSeconds = 0.5f;

    int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const override;
    void SetSpecialShoot(bool isSpecial) override;
    bool IsSpecialShoot() const override { return m_SpecialTime > 0.f; }
    void SetLayerMask(int layers) { m_LaserMaskLayer = layers; } // what stops it
    int GetSpecialDamage();

    void Shoot() override;
    void Reset() override { m_SpecialTime = 0.f; }
    void OnFrame() override;

    int m_LaserMaskLayer = Physics::kAllLayers;
    float m_SpecialTime = 0.f; // seconds left
};

// A fan that flies to the weakest enemies. Special: all of it hits five times as hard, and two more guns open fire.
class SPMainShipShoot4 : public MainShipShot
{
public:
    int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const override;
    void Describe(Fields& fields) override; // the names below without _

    Ref<Object> _GunPos;
    float _CenterAngle = 0.f, _BetweenAngle = 5.f;

protected:
    Routine Shot() override;
    float SizeAt(int power) const override;

private:
    Bullet* MakeDart(int percent, Vector3 at, std::string_view templateName);
    void FireSideGuns(int percent);
};

// Blades one after another, which go through whom they hit. Special: a cone of small shots besides.
class SPMainShip5Shoot : public MainShipShot
{
public:
    int CountingBulletAmountByBooster(int booster, const PartInfo& gun) const override;
    void Shoot() override;
    void Describe(Fields& fields) override; // the names below without _

    Ref<Object> _GunPos;
    int _bulletNumMini = 10;
    std::string bulletPrefabName = "Bullet_12", bulletMiniPrefabName = "Bullet_10";

private:
    Routine Stream(int percent);
    Routine Cone(int percent);
};
