// What a level has of its own behind the fight, so that a player knows it at a glance: gas in its colour, and landmarks
// that glide by once each.
//
//     "Scenery": {
//         "Haze": "#9a50e0",
//         "Landmarks": [
//             // At the start it is in sight already, at the left edge; far away things pass slowly.
//             { "At": -9, "Picture": "reef_planet", "X": -4, "Pace": 0.5 },
//             { "At": 60, "Picture": "reef_carrier", "X": 2, "Size": 1.2, "Angle": 20, "Pace": 1.4 }
//         ]
//     }
//
// docs/levels.md has the pictures. Before a boss the ship flies faster by itself.
#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class PlaneRenderer;

struct Landmark
{
    float at = 0.f; // seconds of the level when its lower edge enters at the top
    SpriteRef picture;
    float x = 0.f;    // its middle; the screen's edges are at -5.4 and 5.4
    float size = 1.f; // 1 is 8 to 12 units wide
    float angle = 0.f;
    float pace = 0.7f; // of the ship's own speed: planets 0.4, wrecks and stations 1 and more
    Color color;       // times the picture

    void Describe(Fields& fields);
};

class Scenery : public Component
{
public:
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Color m_Haze{0.f, 0.f, 0.f, 0.f}; // none
    std::vector<Landmark> m_Landmarks;

private:
    void AddHaze();
    void MoveHaze(float height);

    std::vector<Ref<PlaneRenderer>> m_HazeLayers;
    std::vector<const Landmark*> m_ToCome;
    std::vector<float> m_Rushes; // heights of the way
};

// One landmark on its way down, below the camera rig.
class PassingLandmark : public Component
{
public:
    void OnFrame() override;

    float m_Pace = 1.f, m_HalfHeight = 0.f;
};
