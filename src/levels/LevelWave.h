// A wave as a row of text: when, who, from where, how many, which way. Levels are lists of them, and so are the groups
// of endless play; LevelScript.h shows how they are written.
#pragma once

#include "config/GameTypes.h"
#include "engine/data/Fields.h"

class Object;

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
    float speed = 0.f;          // 0: as the table says. For rocks a factor
    float angle = 0.f;          // of falling rocks, from straight down to the right
    int stronger = 0;           // levels above the others
    Drop drops = Drop::Nothing; // by the first that dies

    float ahead = 0.f;   // units above the middle of the screen at which it begins; set by endless play
    std::string where;   // its line in the file
    int EnemyID() const; // 0 when the text is no good
    std::string EnemyTemplate() const { return "Enemy" + std::to_string(EnemyID()); }
    std::vector<Vector3> WayPoints() const;

    // Units that the camera climbs in a second; the match's camera rig has the same value.
    static constexpr float kClimb = 1.f;
    // Makes its spawners below this object, as many units above it as the wave is late. `strength` is the enemies' level.
    void AddSpawners(Object& group, int strength) const;
    // Every slip that reading the text alone doesn't show, with its line. Needs the tables.
    std::vector<std::string> FindSlips() const;
    void Describe(Fields& fields);

private:
    template <class Kind>
    Kind& AddSpawner(Object& group, int strength) const;
    void AddTrain(Object& group, int strength, Vector3 beside, bool isFirst) const;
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
