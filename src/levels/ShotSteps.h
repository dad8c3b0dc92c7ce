// What enemies and bosses do, written as stage directions: in a template's row, or in a boss's routine:
//
//     while (GetCurrentHpPercentage() > 50.f)
//         co_await Do("pre 0, wait 0.4, fire 0+1, wait gun 0");
//
//     fire 0+1                guns 0 and 1 fire, in this order
//     wait 0.4, wait 0..0.3   seconds; drawn anew each time
//     wait gun 0              as long as gun 0 needs to reload
//     wait gun 0 / 2          half as long
//     wait shot 0+1           until neither of them shoots any more
//     pre 0+1, stop-pre 0+1   the glow before a shot begins, ends
//     anim shoot              its picture plays this for ever, if it is a skeleton
//     gun-anim shoot          the same for its turning gun
//
// Only in the rows of the roster (enemies/RosterEnemy.h):
//
//     wait T1                 the enemy's first TimeAttack, T2 the second and so on; T2+F adds its FireRate
//     wait delay              its Delay
#pragma once

#include "engine/data/Fields.h"

// Whole numbers are drawn from [3, 5], any from [3.0, 5]; one number is always itself.
struct RandomNumber
{
    float low = 0.f, high = 0.f;
    bool isWhole = false;
    float Get() const;
};

struct ShotStep
{
    enum class Kind
    {
        Fire,
        Wait,
        Prefire,
        StopPrefire,
        Anim,
        GunAnim
    };
    Kind kind = Kind::Fire;
    std::vector<int> guns; // a wait that names some lasts until they have done shooting
    std::string anim;
    int timeAttack = 0;   // a wait of the enemy's own: 1 is T1, 0 none
    bool isDelay = false; // ... its Delay
    bool addsFireRate = false;
    int reloadOf = -1;       // ... as long as this gun needs to reload
    float reloadParts = 1.f; // ... divided by so many
    RandomNumber seconds;    // any other wait
};

struct ShotSteps
{
    std::vector<ShotStep> steps;
    // What is wrong with the text, or nothing.
    std::string Parse(std::string_view text);
};

template <>
struct FieldTraits<RandomNumber> : PlainFieldTraits<RandomNumber>
{
    static std::string Expects() { return "a number, or [lowest, highest]"; }
    static bool Read(const DataNode& node, RandomNumber& value, FieldReader&);
};
template <>
struct FieldTraits<ShotSteps> : PlainFieldTraits<ShotSteps>
{
    static std::string Expects() { return "steps such as \"pre 0, wait 0.3, fire 0+1, wait T1\""; }
    static bool Read(const DataNode& node, ShotSteps& value, FieldReader&);
};
