// A bullet that sheds a spiral of small ones on its way. It loses its bright core then, and ends with the last of them.
#pragma once

#include "combat/bullets/BurstingBullet.h"

class Bullet_8 : public BurstingBullet
{
public:
    void Boom() override;
    void Shoot(); // the spiral alone

    void InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel, BulletType type,
                    IngameType targetType, const std::string& spriteName, int side,
                    int criticalChance) override;
    void Reset() override;
    void Describe(Fields& fields) override; // the names below without _ and m_

    int _SpiralWayNum = 8;              // bullets of a ring
    int _bulletNum = 18, _totalWay = 1; // bullets of a volley, volleys
    float _BetweenDelay = 0.05f;        // seconds from ring to ring
    float m_FireRate = 0.2f;            // seconds after a volley
    float _StartAngle = 0.f, _ShiftAngle = -5.f;
    Ref<Object> m_CoreParticle;

private:
    Routine Spiral();
};
