// Watches a game that a monkey plays, frame by frame, and ends the script when something happens that no player may ever see:
// money or lives that go for nothing, a pause or slow time that nobody ends, things that pile up.
#pragma once

#include "engine/core/Ref.h"

#include <string>

class Drive;

class Referee
{
public:
    // Before every frame.
    void Look();
    // One line for a person.
    std::string Tell() const;

private:
    struct Purse
    {
        int gold = 0, gems = 0, lives = 0, boosters = 0, stars = 0;
        int boxes = 0, pieces = 0;                // tickets for the wheel are boxes, too
        int skills = 0;                           // levels and ranks of ships, skills and cards
        int missions = 0;                         // done, and those paid for
        bool isSelecting = false, isDown = false; // chooses other ships; waits for a revive
        bool operator==(const Purse&) const = default;
    };
    static Purse ReadPurse();
    void LookAtPurse();
    void LookAtTime();
    void LookAtScene();
    void CountObjects();

    Purse m_Before;
    bool m_HasLooked = false, m_IsChanging = false;
    std::string m_Scene;
    int m_LivesPaid = 0; // since the last match began
    double m_LifePaidAt = 0., m_ArrivedAt = 0., m_OddTimeSince = 0., m_OddPauseSince = 0.;
    bool m_IsCounted = false;
    int m_Matches = 0, m_Visits = 0;
    long m_Objects = 0, m_MostObjects = 0; // at the first visits to the menu, and ever
    long m_FirstMegabytes = 0, m_LastMegabytes = 0;
};
