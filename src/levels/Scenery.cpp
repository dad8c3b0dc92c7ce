#include "levels/Scenery.h"

#include "combat/Battle.h"
#include "config/GameData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/PlaneRenderer.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/World.h"
#include "levels/EnviromentController.h"
#include "levels/Spawner.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(Scenery);
REGISTER_COMPONENT(PassingLandmark);

namespace {
constexpr float kPictureScale = 2.5f; // they are drawn at 40 % of their size
constexpr float kRushBeforeBoss = 7.f, kRushSeconds = 5.f;

EnviromentController* Environment()
{
    return Stage::Instance ? Stage::Instance->GetEnviromentController() : nullptr;
}

void Place(const Landmark& landmark, Object& rig, float flown)
{
    Object& object = NewObject("Landmark", &rig);
    auto& renderer = object.Add<SpriteRenderer>();
    renderer.m_Sprite = landmark.picture;
    renderer.m_Color = landmark.color;
    renderer.SetSorting("Background", 5);
    auto& passing = object.Add<PassingLandmark>();
    const float scale = kPictureScale * landmark.size;
    passing.m_Pace = landmark.pace;
    passing.m_HalfHeight = landmark.picture->size.Length() / 200.f * scale; // whatever its angle
    object.SetLocalScale(scale);
    object.SetLocalAngle(landmark.angle);
    object.SetLocalPosition(
        {landmark.x, Camera::kLowest / 2.f + passing.m_HalfHeight - flown * landmark.pace});
}
} // namespace

void Scenery::OnStart()
{
    if (m_Haze.a > 0.f)
        AddHaze();
    for (const Landmark& landmark : m_Landmarks) {
        if (!landmark.picture)
            continue;
        landmark.picture->texture->Ready(); // now, not in the middle of the fight
        m_ToCome.push_back(&landmark);
    }
    const GameData* data = GameData::Instance;
    for (const Object* child : GetObject().Children())
        if (const auto* spawner = child->Get<Spawner>())
            if (data && data->GetEnemyType(spawner->m_ID) == EnemyType::BOSS)
                m_Rushes.push_back(child->Position().y - kRushBeforeBoss);
}

void Scenery::AddHaze()
{
    Object* haze = Instantiate("Haze", {.parent = &GetObject()});
    for (PlaneRenderer* layer :
         haze ? haze->GetAllInChildren<PlaneRenderer>() : std::vector<PlaneRenderer*>{}) {
        layer->m_Color = m_Haze;
        m_HazeLayers.emplace_back(layer);
    }
}

// However long the flight lasts, the gas follows the camera: always by a whole picture, so that nobody sees it. It hangs back by one,
// for the lower end of tall screens.
void Scenery::MoveHaze(float height)
{
    for (const Ref<PlaneRenderer>& layer : m_HazeLayers) {
        const float picture = layer->m_Size.y / layer->m_Repeats.y;
        layer->GetObject().SetLocalPosition({0.f, (std::floor(height / picture) - 1.f) * picture});
    }
}

void Scenery::OnFrame()
{
    EnviromentController* environment = Environment();
    if (!environment)
        return;
    const float height = Battle::Get().CameraPosition().y - GetObject().Position().y;
    MoveHaze(height);
    std::erase_if(m_ToCome, [&](const Landmark* landmark) {
        if (height < landmark->at)
            return false;
        Place(*landmark, environment->GetObject(), height - landmark->at);
        return true;
    });
    std::erase_if(m_Rushes, [&](float at) {
        if (height < at)
            return false;
        environment->Rush(kRushSeconds);
        return true;
    });
}

void Scenery::Describe(Fields& fields)
{
    fields("Haze", m_Haze)("Landmarks", m_Landmarks);
}

void PassingLandmark::OnFrame()
{
    const EnviromentController* environment = Environment();
    Object& object = GetObject();
    const Vector3 place =
        object.LocalPosition() - Vector3{0.f, environment ? environment->Passed() * m_Pace : 0.f};
    object.SetLocalPosition(place);
    if (place.y < -Camera::kHighest + Camera::kLowest / 2.f - m_HalfHeight)
        object.Destroy();
}

void Landmark::Describe(Fields& fields)
{
    fields("At", at)("Picture", picture)("X", x)("Size", size)("Angle", angle)("Pace", pace)("Color", color);
}
