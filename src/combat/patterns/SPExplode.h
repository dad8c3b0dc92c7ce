// Throws shells that burst into other bullets. Guns with other shells are other values of it:
//
//     "SPExplode": { "ExplodeType": "RandomExplode", "ExplodeAmountClone": 10, "BurstTime": [0.5, 0.9] }
#pragma once

#include "combat/StreamPattern.h"
#include "combat/bullets/BulletExplode.h"

class SPExplode : public StreamPattern
{
public:
    SPExplode();
    void Describe(Fields& fields) override; // the names below without _ and m_

    BulletExplodeType _ExplodeType = BulletExplodeType::CircleExplode;
    int _ExplodeAmountClone = 4;
    std::string m_BurstTemplate = "Bullet_5", m_BurstSprite = "bullet_14";
    Vector2 m_BurstTime{0.4f, 0.8f}; // seconds after the launch, from and to
    Color _BulletColor;              // of the shell
    // What the others are like; otherwise they are like the shell.
    bool m_HasNewConfig = true;
    float _damageRate = 0.5f, _speed = 6.f, _minSpeed = 0.f, _maxSpeed = 6.f, _accelSpeed = 0.f;

protected:
    void Launch(Bullet& bullet, int muzzle) override;
};
