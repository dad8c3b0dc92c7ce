#include "levels/LevelWave.h"

#include "config/GameData.h"
#include "engine/anim/Path.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "framework/BezierSpline.h"
#include "levels/Meteorite.h"
#include "levels/Spawner.h"

namespace {
constexpr Vector2 kTriggerSize{1.f, 0.2f};

// A smooth curve through the points, as a spline has it: each point with its two handles.
std::vector<Vector3> Smooth(const std::vector<Vector3>& points)
{
    std::vector<Vector3> spline;
    const int last = static_cast<int>(points.size()) - 1;
    const auto handle = [&](int i) {
        return (points[std::min(i + 1, last)] - points[std::max(i - 1, 0)]) * (1.f / 6.f);
    };
    for (int i = 0; i <= last; ++i) {
        if (i > 0)
            spline.push_back(points[i] - handle(i));
        spline.push_back(points[i]);
        if (i < last)
            spline.push_back(points[i] + handle(i));
    }
    return spline;
}

// Ways that leave below the lowest screen go on until they have left the highest one.
std::vector<Vector3> UntilOut(std::vector<Vector3> way)
{
    constexpr float kFarBelow = -22.f; // a formation's last ships fly above its way
    if (!way.empty() && way.back().y < -Camera::kLowest / 2.f)
        way.push_back({way.back().x, kFarBelow});
    return way;
}

Object& AddTrigger(Object& parent, std::string name, float height, float ahead)
{
    Object& object = NewObject(std::move(name), &parent);
    object.SetLocalPosition({0.f, height});
    auto& trigger = object.Add<BoxCollider>();
    trigger.m_Size = kTriggerSize;
    trigger.m_Offset = {0.f, -ahead};
    return object;
}
} // namespace

// --- Reading.

int LevelWave::EnemyID() const
{
    int id = 0;
    ParseInt(std::string_view(enemy).substr(0, enemy.find(' ')), id);
    return id;
}

std::vector<Vector3> LevelWave::WayPoints() const
{
    std::vector<Vector3> points = way.points;
    if (!way.name.empty())
        if (const Object* named = Templates::Find("Way_" + way.name))
            if (const Path* path = named->Get<Path>())
                points = path->m_Points;
    if (isMirrored)
        for (Vector3& point : points)
            point.x = -point.x;
    return points;
}

void LevelWave::Describe(Fields& fields)
{
    fields("At", at)("Enemy", enemy)("Way", way)("Places", places)("Rocks", rocks);
    fields("Count", count)("Every", every)("Formation", formation)("IsMirrored", isMirrored);
    fields("Speed", speed)("Angle", angle)("Stronger", stronger)("Drops", drops);
}

bool FieldTraits<LevelWave>::Read(const DataNode& node, LevelWave& value, FieldReader& reader)
{
    if (!node.IsObject())
        return false;
    value.where = node.Where();
    Fields fields;
    value.Describe(fields);
    fields.Read(node, reader);
    if (const DataNode* speed = node.Find("Speed"); speed && value.speed <= 0.f)
        FieldReader::Problem(*speed, "\"Speed\" must be above 0");
    return true;
}

bool FieldTraits<LevelWave::Course>::Read(const DataNode& node, LevelWave::Course& value, FieldReader& reader)
{
    if (node.IsText()) {
        value.name = node.AsText();
        return true;
    }
    return FieldTraits<std::vector<Vector3>>::Read(node, value.points, reader);
}

// --- Making the spawners.

template <class Kind>
Kind& LevelWave::AddSpawner(Object& group, int strength) const
{
    Kind& spawner = AddTrigger(group, enemy, at * kClimb, ahead).Add<Kind>();
    spawner.m_SpawnerObject = Templates::Find(EnemyTemplate());
    spawner.m_ID = EnemyID();
    spawner.m_Level = strength + stronger;
    spawner.m_Amount = count;
    spawner.m_SpawnRate = every;
    spawner.m_Speed = speed;
    spawner.HasBooster = drops == LevelWave::Drop::Booster;
    spawner.HasSuper = drops == LevelWave::Drop::SuperBooster;
    return spawner;
}

void LevelWave::AddSpawners(Object& group, int strength) const
{
    // Who begins ahead stands so much above the screen's middle, and his points so much below him.
    if (!places.empty()) {
        auto& spawner = AddSpawner<OnceSpawner>(group, strength);
        for (const Vector3& place : places)
            spawner.m_Points.push_back(place - Vector3{0.f, ahead});
    } else if (!rocks.empty()) {
        auto& spawner = AddSpawner<MeteoriteSpawn>(group, strength);
        spawner.m_Angle = angle;
        for (const Vector3& rock : rocks) {
            spawner.m_Points.push_back({rock.x, rock.y - ahead});
            spawner.m_ScaleSize.push_back(rock.z > 0.f ? rock.z : 1.f);
            spawner.SpeedRate.push_back(speed > 0.f ? speed : 1.f);
        }
    } else if (formation.empty()) {
        AddTrain(group, strength, {}, true);
    } else {
        for (const Vector3& beside : formation)
            AddTrain(group, strength, beside, &beside == &formation.front());
    }
}

void LevelWave::AddTrain(Object& group, int strength, Vector3 beside, bool isFirst) const
{
    auto& spawner = AddSpawner<OrbitSpawner>(group, strength);
    spawner.HasBooster &= isFirst;
    spawner.HasSuper &= isFirst;
    Object& curve = NewObject("Way", &spawner.GetObject());
    curve.SetLocalPosition(beside - Vector3{0.f, ahead});
    auto& spline = curve.Add<BezierSpline>();
    spline.SetPoints(Smooth(UntilOut(WayPoints())));
    spawner.m_Spline = &spline;
}

// --- Checking.

std::vector<std::string> LevelWave::FindSlips() const
{
    std::vector<std::string> slips;
    const auto expect = [&](bool isGood, const std::string& problem) {
        if (!isGood)
            slips.push_back(where + ": " + problem);
    };
    const bool isTrain = !way.name.empty() || !way.points.empty();
    const bool isVolley = !rocks.empty();
    if (const CharacterInfo* info = GameData::Instance->GetEnemyInfo(EnemyID())) {
        const std::string right = std::to_string(info->id) + " " + info->name;
        expect(enemy == right, "\"" + enemy + "\" should be \"" + right + "\"");
        expect(Templates::Find(EnemyTemplate()), "there is no template " + EnemyTemplate());
        expect(isVolley == (info->characterType == EnemyType::METEORITE),
               "meteorites come as \"Rocks\", and nobody else does");
        expect(!isTrain || info->characterType == EnemyType::SMALL,
               info->name + " finds its own way: give it \"Places\"");
    } else {
        expect(false, "\"" + enemy + "\" doesn't begin with the id of an enemy");
    }
    expect(isTrain + isVolley + !places.empty() == 1,
           "a wave needs one of \"Way\", \"Places\" and \"Rocks\"");
    expect(!isTrain || WayPoints().size() > 1,
           way.name.empty() ? "a way needs two points at least" : "there is no way \"" + way.name + "\"");
    expect(EnemyID() != kLightningGate || places.size() == 2,
           "a lightning gate stands between two \"Places\"");
    expect(count > 0 && count <= 100, "\"Count\" must be from 1 to 100");
    expect(every > 0.f, "\"Every\" must be above 0");
    return slips;
}
