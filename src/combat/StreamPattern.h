// Bullets one after another, or volleys from several muzzles: the shape of most guns. All of it can be set in templates,
// so a new gun needs no code:
//
//     "StreamPattern": { "Aim": "Down", "Flight": "Turn", "TurnSpread": [0.5, 0], "Homing": [0.2, 1], "FireRate": 0.3 }
//
// A class of its own is a set of values, and overrides Launch when its bullets do something else:
//
//     struct Enemy150ShotPattern : StreamPattern
//     {
//         Enemy150ShotPattern() { m_Aim = Aim::Down, m_Flight = Flight::Turn, m_Homing = {0.15f, 0.7f}; }
//     };
#pragma once

#include "combat/ShootPattern.h"

class ParticleGroup;

class StreamPattern : public ShootPattern
{
public:
    enum class Muzzle
    {
        Gun,
        Self,       // where the pattern's object is
        InTurn,     // one of m_Muzzles after the other, from the first in every shot
        ShotByShot, // one of them for all of a shot, the next one for the next shot
        Random,     // any of them
        Together    // all of them at once, a volley
    };
    enum class Aim
    {
        FireDirection,
        Down,
        Barrel, // away from the pattern's object
        Ahead,  // where it points, drawn pointing down
        Player,
        Point // the one of m_AimPoints with the muzzle's number, or the last
    };
    enum class Flight
    {
        Straight,
        Turn, // leaves towards the aim and eases from there by Turn, then after the player while Homing
        HalfChase
    };
    enum class Ride // with the camera
    {
        AsBulletSays,
        Never,
        Always
    };

    void StopAll() override;
    void OnStart() override;
    void Describe(Fields& fields) override; // the names below without m_

    // --- How many and from where.
    bool m_CountsOnce = false; // the gun's amount at the first frame holds for good
    Muzzle m_Muzzle = Muzzle::Gun;
    std::vector<Ref<Object>> m_Muzzles;
    bool m_MuzzleStays = false; // all bullets of a shot come from where it was when the shot began
    // One for each muzzle: it plays from its bullet until the next.
    std::vector<Ref<ParticleGroup>> m_MuzzleEffects;
    Vector2 m_MuzzleSpread; // by chance to both sides, as all spreads

    // --- Whereto.
    Aim m_Aim = Aim::FireDirection;
    std::vector<Ref<Object>> m_AimPoints;
    Vector2 m_AimSpread;
    Flight m_Flight = Flight::Straight;
    // Where a turning bullet eases to, beside its aim. Those of every other muzzle turn the other way. What chance adds
    // is the same for all of a volley.
    Vector2 m_Turn, m_TurnSpread;
    Vector2 m_Homing;           // from and to, seconds of flight; both 0 is never
    float m_ChaseSpeed = 120.f; // of the half chase, degrees a second
    Ride m_Ride = Ride::AsBulletSays;

    // --- The bullets.
    std::string m_BulletTemplate; // in place of the gun's
    Vector3 m_BulletScale{1.f, 1.f, 1.f};
    bool m_SaysStart = true; // the gun counts as shooting until the shot is done

protected:
    Routine Shot() override;
    // `muzzle` is its number in m_Muzzles, or 0.
    virtual void Launch(Bullet& bullet, int muzzle);
    virtual Vector3 AimPoint(Vector3 from, int muzzle) const;

private:
    int MuzzleCount() const; // at least the gun's own
    int FirstMuzzle(int shot, int bullet) const;
    bool Fire(int muzzle, Vector3 place); // false: there is no bullet to be had
    Vector3 PlaceOf(int muzzle) const;
    ParticleGroup* EffectOf(int muzzle) const;
    int m_Count = 0, m_Shots = 0;
    Vector3 m_DrawnTurn; // of this volley
};

template <>
struct FieldNames<StreamPattern::Muzzle>
{
    using M = StreamPattern::Muzzle;
    static constexpr std::pair<std::string_view, M> kNames[] = {
        {"Gun", M::Gun},       {"Self", M::Self},        {"InTurn", M::InTurn}, {"ShotByShot", M::ShotByShot},
        {"Random", M::Random}, {"Together", M::Together}};
};
template <>
struct FieldNames<StreamPattern::Aim>
{
    using A = StreamPattern::Aim;
    static constexpr std::pair<std::string_view, A> kNames[] = {{"FireDirection", A::FireDirection},
                                                                {"Down", A::Down},
                                                                {"Barrel", A::Barrel},
                                                                {"Ahead", A::Ahead},
                                                                {"Player", A::Player},
                                                                {"Point", A::Point}};
};
template <>
struct FieldNames<StreamPattern::Flight>
{
    using F = StreamPattern::Flight;
    static constexpr std::pair<std::string_view, F> kNames[] = {
        {"Straight", F::Straight}, {"Turn", F::Turn}, {"HalfChase", F::HalfChase}};
};
template <>
struct FieldNames<StreamPattern::Ride>
{
    using R = StreamPattern::Ride;
    static constexpr std::pair<std::string_view, R> kNames[] = {
        {"AsBulletSays", R::AsBulletSays}, {"Never", R::Never}, {"Always", R::Always}};
};
