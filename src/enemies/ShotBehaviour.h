// When an enemy fires which guns, written as stage directions in its template:
//
//     "ShotBehaviour": {
//         "First": "wait delay, anim shoot, fire 0+1, wait T1",
//         "Choice": "Alternate", "OneOf": ["fire 2, wait T2+F", "fire 3, wait T3+F"],
//         "Last": "anim idle"
//     }
//
// One cycle is First, then one of OneOf, then Last. The steps:
//
//     fire 0+1                guns 0 and 1 fire, in this order
//     wait T1                 the enemy's first TimeAttack, T2 the second and so on; T2+F adds its FireRate
//     wait delay              its Delay
//     wait 0.4, wait 0..0.3   seconds; drawn anew each time
//     pre 0+1, stop-pre 0+1   the glow before a shot begins, ends
//     anim shoot              its picture plays this for ever, if it is a skeleton
//     gun-anim shoot          the same for its turning gun
#pragma once

#include "engine/data/Fields.h"

// Whole numbers are drawn from [3, 5], any from [3.0, 5]; one number is always itself.
struct Draw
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
    std::vector<int> guns;
    std::string anim;
    int timeAttack = 0;   // a wait of the enemy's own: 1 is T1, 0 none
    bool isDelay = false; // ... its Delay
    bool addsFireRate = false;
    Draw seconds; // any other wait
};

struct ShotSteps
{
    std::vector<ShotStep> steps;
    // What is wrong with the text, or nothing.
    std::string Parse(std::string_view text);
};

struct ShotProgram
{
    enum class Choice
    {
        Random,
        Alternate,          // one after the other, on from life to life
        AlternateFromFirst, // ... each life from the first
        FirstInNormal,      // the first on normal difficulty in the campaign, else by chance
        OnlyWhenHard        // none on normal difficulty
    };
    ShotSteps first, last;
    std::vector<ShotSteps> oneOf;
    Choice choice = Choice::Random;

    bool IsEmpty() const { return first.steps.empty() && last.steps.empty() && oneOf.empty(); }
    // The highest gun that it names; -1 for none.
    int HighestGun() const;
    void Describe(Fields& fields) { fields("First", first)("Choice", choice)("OneOf", oneOf)("Last", last); }
};

template <>
struct FieldNames<ShotProgram::Choice>
{
    using C = ShotProgram::Choice;
    static constexpr std::pair<std::string_view, C> kNames[] = {{"Random", C::Random},
                                                                {"Alternate", C::Alternate},
                                                                {"AlternateFromFirst", C::AlternateFromFirst},
                                                                {"FirstInNormal", C::FirstInNormal},
                                                                {"OnlyWhenHard", C::OnlyWhenHard}};
};
template <>
struct FieldTraits<Draw> : PlainFieldTraits<Draw>
{
    static std::string Expects() { return "a number, or [lowest, highest]"; }
    static bool Read(const DataNode& node, Draw& value, FieldReader&);
};
template <>
struct FieldTraits<ShotSteps> : PlainFieldTraits<ShotSteps>
{
    static std::string Expects() { return "steps such as \"pre 0, wait 0.3, fire 0+1, wait T1\""; }
    static bool Read(const DataNode& node, ShotSteps& value, FieldReader&);
};
