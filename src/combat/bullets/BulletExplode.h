// A shell: it stops when its time is over and bursts into a ring, a spiral, a shower or a picture of other bullets.
//
//     shell.SetupSpiralMultiExplode(4, 12.f, 0.24f);
//     shell.SetupBulletExplode(30, BulletExplodeType::SpiralMultiExplode, "Bullet_5", "bullet_14", 0.8f, false);
#pragma once

#include "combat/bullets/BurstingBullet.h"
#include "combat/bullets/PaintPicture.h"

enum class BulletExplodeType
{
    SpiralMultiExplode,
    CircleExplode,
    RandomExplode,
    PaintExplode
};

class BulletExplode : public BurstingBullet
{
public:
    // The countdown begins; seconds.
    void SetupBulletExplode(int BulletAmount, BulletExplodeType type, const std::string& BulletPrefabName,
                            const std::string& BulletSpriteName, float TimeExplode, bool ApplyNewConfig);
    void SetColor(Color color); // of its particles
    // What the others are like when ApplyNewConfig says so; the rate is of the shell's damage.
    void SetNewConfig(float damageRate, float speed, float minspeed, float maxspeed, float accel);
    void SetupSpiralMultiExplode(int SpiralWayNum, float ShiftAngle, float BetweenDelay);
    void SetupPaintData(const PaintPicture& picture) { _PaintDataText = picture; }

    void Boom() override; // at once
    void Shoot();         // the burst alone

    void InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel, BulletType type,
                    IngameType targetType, const std::string& spriteName, int side,
                    int criticalChance) override;
    void Reset() override;
    void
    Describe(Fields& fields) override; // "BaseParticle", "PaintData", "PaintCenterAngle", "BetweenAngle",
                                       // "NextLineDelay"

    BulletExplodeType _BulletExplodeType = BulletExplodeType::SpiralMultiExplode;
    std::string _BulletPrefabName, _BulletSpriteName;
    float _TimeExplode = 0.f;
    int _BulletAmount = 0;
    Ref<ParticleSystem> _BaseParticle;

    int _SpiralWayNum = 1;
    float _BetweenDelay = 0.05f; // seconds from ring to ring
    float _ShiftAngle = -5.f;    // of each ring to the one before

    PaintPicture _PaintDataText;
    float _PaintCenterAngle = 180.f, _BetweenAngle = 2.f; // counter-clockwise from up
    float _NextLineDelay = 0.075f;

    bool _ApplyNewConfig = false;
    float _NewDamageRate = 1.f, _NewSpeed = 0.f, _NewMinspeed = 0.f, _NewMaxspeed = 0.f, _NewAccel = 0.f;

private:
    Routine BurstInSpiral();
    Routine BurstInCircle();
    Routine BurstByChance();
    Routine BurstInPicture();
    Bullet* MakeOne(Vector3 at);
};

template <>
struct FieldNames<BulletExplodeType>
{
    using T = BulletExplodeType;
    static constexpr std::pair<std::string_view, T> kNames[] = {{"SpiralMultiExplode", T::SpiralMultiExplode},
                                                                {"CircleExplode", T::CircleExplode},
                                                                {"RandomExplode", T::RandomExplode},
                                                                {"PaintExplode", T::PaintExplode}};
};
