// A pilot with a finger like a practised player's: he hunts one enemy after the other, aims ahead of it, fetches what falls,
// and plans his way a second ahead between bullets and bodies. His finger is no faster than a hand.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Object.h"

#include <unordered_map>
#include <vector>

class Enemy;
class Fighter;

class Pilot
{
public:
    void Steer(const Fighter& ship); // every frame, with the finger on the glass

private:
    struct Threat
    {
        Vector2 place, speed; // units a second
        float radius;
    };

    void LookAround();
    Vector2 SpeedOf(const void* who, Vector2 place);
    Vector2 Wish(Vector2 ship, Vector2 middle);
    const Enemy* ChooseTarget(Vector2 ship, Vector2 middle) const;
    float Danger(Vector2 from, Vector2 to) const;

    std::vector<Threat> m_Threats;
    std::vector<const Enemy*> m_Enemies; // in this frame
    Ref<const Enemy> m_Target;
    std::unordered_map<const void*, Vector2> m_Before, m_Now; // where they were a frame ago, and are
};
