// A level as rows of text. Each row is a wave: when, who, from where, how many, which way.
//
//     {
//         "Name": "Level_1", "Base": "Level",
//         "LevelScript": {
//             "Strength": 1, "Length": 150,
//             "Waves": [
//                 // Five gnats, one behind the other, swing through from the left; then the same from the right.
//                 { "At": 4, "Enemy": "101 Gnat", "Way": "Swing", "Count": 5, "Every": 0.4 },
//                 { "At": 8, "Enemy": "101 Gnat", "Way": "Swing", "IsMirrored": true, "Count": 5, "Every": 0.4 },
//                 // A wedge of three, straight down.
//                 { "At": 12, "Enemy": "102 Wasp", "Way": [[0, 11], [0, -11]], "Formation": [[0, 0], [-1.5, 1], [1.5, 1]] },
//                 // Gunships choose their own way; the first that dies drops a booster.
//                 { "At": 20, "Enemy": "109 Musket", "Places": [[-2, 11], [2, 11]], "Drops": "Booster" },
//                 // Rocks: place and size. Angle slants their fall.
//                 { "At": 35, "Enemy": "162 Pebble", "Rocks": [[-3, 11], [1, 13, 1.5]], "Angle": 10 }
//             ]
//         }
//     }
//
// "At" is in seconds from the start. Places are those on the screen when the wave comes: the middle is [0, 0], the
// upper edge lies at 9.6, the sides at -5.4 and 5.4. Ways by name are in assets/templates/levels/ways.json, enemies
// with their ids in docs/levels.md. The content checker tells every slip with its line.
#pragma once

#include "engine/scene/Component.h"
#include "levels/LevelWave.h"

class LevelScript : public Component
{
public:
    // Every slip that reading the text alone doesn't show, with its line. Needs the tables.
    std::vector<std::string> FindSlips() const;

    void OnCreate() override; // makes the spawners; the level's MapGroup comes after it
    void Describe(Fields& fields) override;

    int m_Strength = 1;     // level of the enemies
    float m_Length = 120.f; // seconds until the end can be reached
    std::vector<LevelWave> m_Waves;
};
