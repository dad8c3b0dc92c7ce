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
//                 { "At": 35, "Enemy": "162 Pebble", "Rocks": [[-3, 11], [1, 13, 1.5]], "Angle": 10 },
//                 // Only for those who fly it again on HARD or CRAZY.
//                 { "At": 36, "Enemy": "108 Sparrowhawk", "Places": [[0, 11]], "From": "HARD" }
//             ]
//         }
//     }
//
// "At" is in seconds from the start. Places are those on the screen when the wave comes: the middle is [0, 0], the
// upper edge lies at 9.6, the sides at -5.4 and 5.4. Ways by name are in assets/templates/levels/ways.json, enemies
// with their ids in docs/levels.md. The content checker tells every slip with its line.
#pragma once

#include "config/GameTypes.h"
#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

class Spawner;

struct LevelWave
{
    enum class Drop
    {
        Nothing,
        Booster,
        SuperBooster
    };
    // A name, or points from first to last.
    struct Course
    {
        std::string name;
        std::vector<Vector3> points;
    };

    float at = 0.f;
    std::string enemy; // "101 Gnat": its id, and its name for the reader
    // --- Exactly one of these.
    Course way;                  // a train flies along it
    std::vector<Vector3> places; // one appears at each
    std::vector<Vector3> rocks;  // x, y and size
    // --- For trains.
    int count = 1;
    float every = 0.5f;             // seconds
    std::vector<Vector3> formation; // one train for each, so far beside the way
    bool isMirrored = false;        // left is right
    // --- For all.
    float speed = 0.f;                // 0: as the table says. For rocks a factor
    float angle = 0.f;                // of falling rocks, from straight down to the right
    int stronger = 0;                 // levels above the others
    Drop drops = Drop::Nothing;       // by the first that dies
    GameMode from = GameMode::NORMAL; // it comes only at this difficulty and above

    std::string where;   // its line in the file
    int EnemyID() const; // 0 when the text is no good
    std::string EnemyTemplate() const { return "Enemy" + std::to_string(EnemyID()); }
    std::vector<Vector3> WayPoints() const;
    void Describe(Fields& fields);
};

class LevelScript : public Component
{
public:
    // Units that the camera climbs in a second; the match's camera rig has the same value.
    static constexpr float kClimb = 1.f;

    // Every slip that reading the text alone doesn't show, with its line. Needs the tables.
    std::vector<std::string> FindSlips() const;

    void OnCreate() override; // makes the spawners; the level's MapGroup comes after it
    void Describe(Fields& fields) override;

    int m_Strength = 1;     // level of the enemies
    float m_Length = 120.f; // seconds until the end can be reached
    std::vector<LevelWave> m_Waves;

private:
    void AddWave(const LevelWave& wave);
    template <class Kind>
    Kind& AddSpawner(const LevelWave& wave);
    void AddTrain(const LevelWave& wave, Vector3 beside, bool drops);
    void AddEnd();
};

template <>
struct FieldNames<GameMode>
{
    static constexpr std::pair<std::string_view, GameMode> kNames[] = {
        {"NORMAL", GameMode::NORMAL}, {"HARD", GameMode::HARD}, {"CRAZY", GameMode::CRAZY}};
};
template <>
struct FieldNames<LevelWave::Drop>
{
    using D = LevelWave::Drop;
    static constexpr std::pair<std::string_view, D> kNames[] = {
        {"Nothing", D::Nothing}, {"Booster", D::Booster}, {"SuperBooster", D::SuperBooster}};
};
template <>
struct FieldTraits<LevelWave::Course> : PlainFieldTraits<LevelWave::Course>
{
    static std::string Expects() { return "the name of a way, or a list of points"; }
    static bool Read(const DataNode& node, LevelWave::Course& value, FieldReader& reader);
};
template <>
struct FieldTraits<LevelWave> : PlainFieldTraits<LevelWave>
{
    static std::string Expects() { return "a wave: { ... }"; }
    static bool Read(const DataNode& node, LevelWave& value, FieldReader& reader);
};
