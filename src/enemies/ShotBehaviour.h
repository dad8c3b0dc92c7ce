// When an enemy fires which guns, written as stage directions in its template:
//
//     "ShotBehaviour": {
//         "First": "wait delay, anim shoot, fire 0+1, wait T1",
//         "Choice": "Alternate", "OneOf": ["fire 2, wait T2+F", "fire 3, wait T3+F"],
//         "Last": "anim idle"
//     }
//
// One cycle is First, then one of OneOf, then Last. levels/ShotSteps.h has all steps.
#pragma once

#include "levels/ShotSteps.h"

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
