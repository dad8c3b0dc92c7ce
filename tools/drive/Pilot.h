// A pilot with a finger like a practised player's: he hunts one enemy after the other, aims ahead of it, fetches what falls,
// and plans his way a second ahead between bullets and bodies. His finger is no faster than a hand, he needs a moment to see
// a new bullet, and he makes up his mind a few times a second.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Object.h"

#include <unordered_map>
#include <vector>

class Drive;
class Fighter;
class IngameObject;
class LaserTakeDamage;
class WeaponEyeLaser;

struct Reflexes
{
    float hand;         // units a second
    float sight;        // of bullets, around his ship
    int framesToNotice; // in sight
    int framesToDecide;
};
constexpr Reflexes kPractised{9.f, 20.f, 15, 8}, kEveryday{7.f, 6.f, 18, 14}, kCasual{6.5f, 5.2f, 18, 16},
    kBeginner{6.f, 4.5f, 18, 18};

// Until the running match is decided, or asks whether he wants another life.
void FlyMatch(Drive& drive, float seconds, const Reflexes& reflexes);

class Pilot
{
public:
    explicit Pilot(const Reflexes& reflexes = kPractised) : m_Reflexes(reflexes) {}
    void Steer(const Fighter& ship); // every frame, with the finger on the glass

private:
    struct Threat
    {
        Vector2 place, speed; // units a second
        float radius;
    };

    void LookAround(Vector2 ship);
    // Its speed in units a second.
    Vector2 Watch(const void* who, Vector2 place);
    void Fear(const void* who, Vector2 place, float radius, Vector2 ship);
    void FearBeam(const LaserTakeDamage& beam);
    void FearGaze(const WeaponEyeLaser& eye);
    static constexpr float kWings = 1.f; // beams meet the ships at his sides, too
    void FearLine(Vector2 from, Vector2 way, Vector2 speed, float radius = kWings);
    Vector2 Decide(Vector2 ship, Vector2 middle);
    Vector2 BesideGates(Vector2 wish, Vector2 ship) const;
    Vector2 Wish(Vector2 ship, Vector2 middle);
    const IngameObject* ChooseTarget(Vector2 ship, Vector2 middle) const;
    float Danger(Vector2 from, Vector2 to) const;

    Reflexes m_Reflexes;
    std::vector<Threat> m_Threats;
    std::vector<std::pair<Vector2, Vector2>> m_Gates; // of lightning: their ends
    std::vector<const IngameObject*> m_Targets;       // in this frame
    Ref<const IngameObject> m_Target;
    struct Sight
    {
        Vector2 place;
        int framesNear = 0; // that it has been in sight
    };
    std::unordered_map<const void*, Sight> m_Before, m_Now; // a frame ago, and now
    Vector2 m_Heading; // where he has decided to go, from the view's middle
    int m_FramesToDecision = 0;
};
