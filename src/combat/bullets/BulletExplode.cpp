/*
 * Bursts a shell into other bullets along one of four patterns. What to burst into is stored
 * beforehand by the setup methods. Boom halts the shell and its particles and hands over to Shoot,
 * which starts the routine for the chosen type. That routine takes its fragments one by one from
 * MakeOne, gives each an angle and calls Execute at the end. MakeOne reads the settings anew for
 * each fragment, so a change halfway through a burst shows in the fragments still to come.
 */
#include "combat/bullets/BulletExplode.h"

#include "combat/Percent.h"
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"
#include "engine/draw/ParticleSystem.h"

REGISTER_COMPONENT(BulletExplode);

void BulletExplode::SetupBulletExplode(int BulletAmount, BulletExplodeType type,
                                       const std::string& BulletPrefabName,
                                       const std::string& BulletSpriteName, float TimeExplode,
                                       bool ApplyNewConfig)
{
    _BulletAmount = BulletAmount;
    _BulletExplodeType = type;
    _BulletPrefabName = BulletPrefabName;
    _BulletSpriteName = BulletSpriteName;
    // Reset puts the countdown back to zero, so this has to be called after it.
    _TimeExplode = m_CountdownTime = TimeExplode;
    _ApplyNewConfig = ApplyNewConfig;
}

void BulletExplode::SetColor(Color color)
{
    if (_BaseParticle)
        _BaseParticle->SetStartColor(color);
}

void BulletExplode::SetNewConfig(float damageRate, float speed, float minspeed, float maxspeed, float accel)
{
    _NewDamageRate = damageRate;
    _NewSpeed = speed;
    _NewMinspeed = minspeed;
    _NewMaxspeed = maxspeed;
    _NewAccel = accel;
}

// With a BetweenDelay of zero or less the rings follow each other without a wait.
void BulletExplode::SetupSpiralMultiExplode(int SpiralWayNum, float ShiftAngle, float BetweenDelay)
{
    _SpiralWayNum = SpiralWayNum;
    _ShiftAngle = ShiftAngle;
    _BetweenDelay = BetweenDelay;
}

void BulletExplode::InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel,
                               BulletType type, IngameType targetType, const std::string& spriteName,
                               int side, int criticalChance)
{
    Bullet::InitBullet(damage, speed, maxSpeed, minSpeed, accel, type, targetType, spriteName, side,
                       criticalChance);
    if (_BaseParticle)
        _BaseParticle->Play();
}

void BulletExplode::Reset()
{
    Bullet::Reset();
    m_CountdownTime = 0.f;
    if (_BaseParticle)
        _BaseParticle->Stop();
}

// --- The burst. Its routine ends with the shell.

void BulletExplode::Boom()
{
    // All three together, so that no minimum is left above the speed.
    m_Speed = m_MaxSpeed = m_MinSpeed = 0.f;
    if (_BaseParticle)
        _BaseParticle->Stop();
    Shoot();
}

void BulletExplode::Shoot()
{
    switch (_BulletExplodeType) {
    case BulletExplodeType::SpiralMultiExplode:
        StartRoutine(BurstInSpiral());
        break;
    case BulletExplodeType::CircleExplode:
        StartRoutine(BurstInCircle());
        break;
    case BulletExplodeType::RandomExplode:
        StartRoutine(BurstByChance());
        break;
    case BulletExplodeType::PaintExplode:
        StartRoutine(BurstInPicture());
        break;
    }
}

// May return null, and each burst checks for it: the firing stops there, but Execute is still
// called.
Bullet* BulletExplode::MakeOne(Vector3 at)
{
    if (!_ApplyNewConfig)
        return MakeFragment(_BulletPrefabName, _BulletSpriteName, at, m_Damage, OwnSpeeds());
    // The maximum stands before the minimum here, as in InitBullet; SetNewConfig takes them the
    // other way round.
    return MakeFragment(_BulletPrefabName, _BulletSpriteName, at,
                        Truncated(_NewDamageRate * static_cast<float>(m_Damage)),
                        {_NewSpeed, _NewMaxspeed, _NewMinspeed, _NewAccel});
}

Routine BulletExplode::BurstInSpiral()
{
    // Taken once, so that late rings leave from the same point as the first.
    const Vector3 from = Position();
    // At least one way, or i % ways would divide by zero.
    const int ways = std::max(_SpiralWayNum, 1);
    for (int i = 0; i < _BulletAmount; ++i) {
        // Waits before each ring but the first: 30 bullets in 4 ways make 8 rings, the last of 2
        // bullets, with 7 waits.
        if (i > 0 && i % ways == 0 && _BetweenDelay > 0.f)
            co_await Seconds(_BetweenDelay);
        Bullet* fragment = MakeOne(from);
        if (!fragment)
            break;
        // The place within the ring plus the turn of the whole ring. With 4 ways and a shift of
        // 12, bullet 5 is the second of the second ring: 90 * 1 + 12 * 1 = 102 degrees.
        FireAt(*fragment, 360.f / static_cast<float>(ways) * static_cast<float>(i % ways) +
                              _ShiftAngle * static_cast<float>(i / ways));
    }
    Execute();
}

Routine BulletExplode::BurstInCircle()
{
    const Vector3 from = Position();
    // One offset for the whole ring: the gaps stay even and only their direction varies.
    const auto offset = static_cast<float>(Random::Range(0, 360));
    for (int i = 0; i < _BulletAmount; ++i) {
        Bullet* fragment = MakeOne(from);
        if (!fragment)
            break;
        FireAt(*fragment, 360.f / static_cast<float>(_BulletAmount) * static_cast<float>(i) + offset);
    }
    // The ring leaves without a wait, so this puts Execute one frame after it.
    co_await NextFrame();
    Execute();
}

Routine BulletExplode::BurstByChance()
{
    const Vector3 from = Position();
    for (int i = 0; i < _BulletAmount; ++i) {
        Bullet* fragment = MakeOne(from);
        if (!fragment)
            break;
        FireAt(*fragment, Random::Range(-360.f, 360.f));
        // Also waits after the last bullet, so 30 of them take about 1.5 seconds until Execute.
        co_await Seconds(0.05f);
    }
    Execute();
}

Routine BulletExplode::BurstInPicture()
{
    const Vector3 from = Position();
    const std::vector<PaintPicture::Row> rows = _PaintDataText.Rows();
    const float start = PaintPicture::FirstAngle(rows, _PaintCenterAngle, _BetweenAngle);
    for (std::size_t row = 0; row < rows.size(); ++row) {
        // A row without bullets still costs its delay, which keeps blank lines of the picture as
        // gaps.
        if (row > 0 && _NextLineDelay > 0.f)
            co_await Seconds(_NextLineDelay);
        for (const int column : rows[row].bullets) {
            Bullet* fragment = MakeOne(from);
            // A break would leave this row only and go on with the next, hence the return.
            if (!fragment) {
                Execute();
                co_return;
            }
            // All bullets start at one point; the column becomes an angle and the row a delay.
            // From a start of 170 with 2 between, column 5 flies at 180.
            fragment->OnPaintSetup(start + _BetweenAngle * static_cast<float>(column));
        }
    }
    Execute();
}

void BulletExplode::Describe(Fields& fields)
{
    Bullet::Describe(fields);
    fields("BaseParticle", _BaseParticle)("PaintData", _PaintDataText)("PaintCenterAngle", _PaintCenterAngle);
    fields("BetweenAngle", _BetweenAngle)("NextLineDelay", _NextLineDelay);
}
