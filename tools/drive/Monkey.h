// A player without any plan. He taps buttons, often twice, sometimes beside them, drags, presses back, leaves the game and comes
// back, and flies his matches more or less well. The same seed gives the same hands.
#pragma once

#include "Pilot.h"
#include "Referee.h"

#include <deque>
#include <random>

class Drive;
class Object;

class Monkey
{
public:
    Monkey(Drive& drive, unsigned seed) : m_Drive(drive), m_Chance(seed) {}

    void Play(float seconds);
    // What he did last, for whoever looks for the cause.
    std::string Tell() const;
    const Referee& GetReferee() const { return m_Referee; }

private:
    void Act();
    void Fly(float seconds);
    void TapSomething();
    void Tap(Vector2 place, int times = 1);
    void Drag();
    void PressBack(int times = 1);
    void LeaveAndReturn();
    void HearOldNews();
    void Run(float seconds);

    // The same screen for a long time: is there any way on?
    void LookForWayOn();
    bool HasMovedOn();
    void TryEverything();
    std::string WhereHeIs() const;
    static int ValueOfPurse();

    std::vector<Object*> FindTargets() const;
    static std::vector<std::string> ReadTexts();
    static Vector2 PlaceOf(const Object& target);
    void Note(std::string what);
    int Any(int count); // 0 to count - 1
    float Any(float low, float high);
    bool Chance(int percent) { return Any(100) < percent; }

    Drive& m_Drive;
    std::mt19937 m_Chance;
    Referee m_Referee;
    std::deque<std::string> m_Deeds;
    std::string m_Where;
    double m_ThereSince = 0.;
};
