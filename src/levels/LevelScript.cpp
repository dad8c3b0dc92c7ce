#include "levels/LevelScript.h"

#include "combat/Battle.h"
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
#include "levels/WinDetectingCollider.h"

REGISTER_COMPONENT(LevelScript);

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

Object& AddTrigger(Object& parent, std::string name, float height)
{
    Object& object = NewObject(std::move(name), &parent);
    object.SetLocalPosition({0.f, height});
    object.Add<BoxCollider>().m_Size = kTriggerSize;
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
    fields("Speed", speed)("Angle", angle)("Stronger", stronger)("Drops", drops)("From", from);
}

bool FieldTraits<LevelWave>::Read(const DataNode& node, LevelWave& value, FieldReader& reader)
{
    if (!node.IsObject())
        return false;
    value.where = node.Where();
    Fields fields;
    value.Describe(fields);
    fields.Read(node, reader);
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

void LevelScript::Describe(Fields& fields)
{
    fields("Strength", m_Strength)("Length", m_Length)("Waves", m_Waves);
}

// --- Making the spawners.

void LevelScript::OnCreate()
{
    const GameMode difficulty = Battle::Get().GetDifficulty();
    for (const LevelWave& wave : m_Waves)
        if (wave.from <= difficulty)
            AddWave(wave);
    AddEnd();
}

void LevelScript::AddEnd()
{
    AddTrigger(GetObject(), "End", m_Length * kClimb).Add<WinDetectingCollider>();
}

template <class Kind>
Kind& LevelScript::AddSpawner(const LevelWave& wave)
{
    Kind& spawner = AddTrigger(GetObject(), wave.enemy, wave.at * kClimb).Add<Kind>();
    spawner.m_SpawnerObject = Templates::Find(wave.EnemyTemplate());
    spawner.m_ID = wave.EnemyID();
    spawner.m_Level = m_Strength + wave.stronger;
    spawner.m_Amount = wave.count;
    spawner.m_SpawnRate = wave.every;
    spawner.m_Speed = wave.speed;
    spawner.HasBooster = wave.drops == LevelWave::Drop::Booster;
    spawner.HasSuper = wave.drops == LevelWave::Drop::SuperBooster;
    return spawner;
}

void LevelScript::AddWave(const LevelWave& wave)
{
    if (!wave.places.empty()) {
        AddSpawner<OnceSpawner>(wave).m_Points = wave.places;
    } else if (!wave.rocks.empty()) {
        auto& spawner = AddSpawner<MeteoriteSpawn>(wave);
        spawner.m_Angle = wave.angle;
        for (const Vector3& rock : wave.rocks) {
            spawner.m_Points.push_back({rock.x, rock.y});
            spawner.m_ScaleSize.push_back(rock.z > 0.f ? rock.z : 1.f);
            spawner.SpeedRate.push_back(wave.speed > 0.f ? wave.speed : 1.f);
        }
    } else if (wave.formation.empty()) {
        AddTrain(wave, {}, true);
    } else {
        for (const Vector3& beside : wave.formation)
            AddTrain(wave, beside, &beside == &wave.formation.front());
    }
}

void LevelScript::AddTrain(const LevelWave& wave, Vector3 beside, bool drops)
{
    auto& spawner = AddSpawner<OrbitSpawner>(wave);
    spawner.HasBooster &= drops;
    spawner.HasSuper &= drops;
    Object& way = NewObject("Way", &spawner.GetObject());
    way.SetLocalPosition(beside);
    auto& spline = way.Add<BezierSpline>();
    spline.SetPoints(Smooth(UntilOut(wave.WayPoints())));
    spawner.m_Spline = &spline;
}

// --- Checking.

std::vector<std::string> LevelScript::FindSlips() const
{
    std::vector<std::string> slips;
    for (const LevelWave& wave : m_Waves) {
        const auto expect = [&](bool isGood, const std::string& problem) {
            if (!isGood)
                slips.push_back(wave.where + ": " + problem);
        };
        const bool isTrain = !wave.way.name.empty() || !wave.way.points.empty();
        const bool isVolley = !wave.rocks.empty();
        if (const CharacterInfo* info = GameData::Instance->GetEnemyInfo(wave.EnemyID())) {
            const std::string right = std::to_string(info->id) + " " + info->name;
            expect(wave.enemy == right, "\"" + wave.enemy + "\" should be \"" + right + "\"");
            expect(Templates::Find(wave.EnemyTemplate()), "there is no template " + wave.EnemyTemplate());
            expect(isVolley == (info->characterType == EnemyType::METEORITE),
                   "meteorites come as \"Rocks\", and nobody else does");
            expect(!isTrain || info->characterType == EnemyType::SMALL,
                   info->name + " finds its own way: give it \"Places\"");
        } else {
            expect(false, "\"" + wave.enemy + "\" doesn't begin with the id of an enemy");
        }
        expect(isTrain + isVolley + !wave.places.empty() == 1,
               "a wave needs one of \"Way\", \"Places\" and \"Rocks\"");
        expect(!isTrain || wave.WayPoints().size() > 1, wave.way.name.empty()
                                                            ? "a way needs two points at least"
                                                            : "there is no way \"" + wave.way.name + "\"");
        expect(wave.at >= 0.f && wave.at < m_Length, "it comes before the start or after the end");
        expect(wave.count > 0 && wave.every > 0.f, "\"Count\" and \"Every\" must be above 0");
    }
    return slips;
}
