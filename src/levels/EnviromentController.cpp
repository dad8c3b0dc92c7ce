#include "levels/EnviromentController.h"

#include "combat/Battle.h"
#include "config/Worlds.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/PlaneRenderer.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "framework/MatchPause.h"
#include "framework/SpriteManager.h"
#include "levels/BackgroundController.h"
#include "levels/Scenery.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(EnviromentController);

namespace {
constexpr float kFarAway = 90.f; // z of the ground
constexpr float kRushAtStart = 2.6f, kRushFactor = 4.f;
constexpr float kDuskSeconds = 9.f, kDuskFade = 1.2f, kDarkest = 0.55f;
constexpr float kRumbleSeconds = 3.5f, kRumble = 0.02f; // while a hull pushes into the picture

// Of the campaign; the other modes see the first.
int CurrentLevel()
{
    return std::max(Battle::Get().CampaignLevel(), 1);
}

int TintOf(int level)
{
    if (level == 7)
        return 1;
    if (level == 8 || level == 9)
        return 2;
    return level == 10 ? 3 : 0;
}
} // namespace

void EnviromentController::OnCreate()
{
    if (Stage* stage = Stage::Instance)
        stage->SetEnviromentController(this);
    EventManager::StartListening("BossWarning", this, [this] { m_DuskLeft = kDuskSeconds; });
    Rush(kRushAtStart);
}

void EnviromentController::OnStart()
{
    const Stage* stage = Stage::Instance;
    if (Battle::Get().CampaignLevel() > 0)
        SetupWorldMap(WorldOf(CurrentLevel()));
    else if (!stage || !stage->m_EndlessSpawnerEditor) // who sets up its world itself
        SetupEndlessMap();
}

void EnviromentController::SetupWorldMap(int world)
{
    if (m_BackgroundController)
        m_BackgroundController->GetObject().Destroy();
    for (const PassingLandmark* landmark : GetObject().GetAllInChildren<PassingLandmark>())
        landmark->GetObject().Destroy();
    m_BackgroundController = nullptr;
    m_IsActiveEnviroment = true;
    PlaceBackground(world);
    if (m_CloudParticleSystem)
        m_CloudParticleSystem->GetObject().SetActive(true);
    if (!m_BackgroundController)
        return;
    const int level = CurrentLevel(), tint = TintOf(level);
    m_BackgroundController->InitColor(tint);
    if (m_CloudParticleSystem)
        m_CloudParticleSystem->SetStartColor(level == 3 ? Color{}
                                                        : m_BackgroundController->GetCloudColor(tint));
}

void EnviromentController::SetupEndlessMap()
{
    PlaceBackground(1);
}

void EnviromentController::PlaceBackground(int world)
{
    const Object* map = SpriteManager::GetMapPrefab(world);
    if (!map)
        return;
    Object& placed = Instantiate(*map, {.parent = &GetObject(), .localPosition = Vector3{}});
    placed.SetLocalScale(1.f);
    const Vector3 place = placed.Position();
    placed.SetPosition({place.x, place.y, kFarAway});
    m_BackgroundController = placed.Get<BackgroundController>();
    if (m_CloudParticleSystem)
        m_CloudParticleSystem->m_Cover.sprite = SpriteManager::GetCloudTexture(world);
}

void EnviromentController::ChangeMap()
{
    if (!m_ChangingCloud)
        return;
    // The clouds of the world that is left gather.
    auto* clouds = m_ChangingCloud->GetObject().Get<ParticleSystem>();
    if (clouds && m_CloudParticleSystem)
        clouds->m_Cover.sprite = m_CloudParticleSystem->m_Cover.sprite;
    m_ChangingCloud->Play();
}

void EnviromentController::CreateRain()
{
    if (const Object* rain = SpriteManager::GetPrefabByName("Rain"))
        Instantiate(*rain, {.parent = &GetObject(), .localPosition = Vector3{0.f, 0.f, 100.f}})
            .SetLocalAngle(-45.f);
}

void EnviromentController::Rush(float seconds)
{
    m_RushSeconds = m_RushLeft = seconds;
}

void EnviromentController::OnFrame()
{
    m_Passed = 0.f;
    if (MatchPause::IsOn())
        return;
    if (m_IsActiveEnviroment && m_BackgroundController)
        MoveGround();
    ShowDusk();
}

void EnviromentController::MoveGround()
{
    m_RushLeft = std::max(0.f, m_RushLeft - GameTime::Delta());
    const float wave = m_RushSeconds > 0.f ? std::sin(m_RushLeft / m_RushSeconds * kPi) : 0.f;
    const float speed = m_BackgroundSpeed * (1.f + (kRushFactor - 1.f) * wave);
    m_BackgroundController->OnBackgroundMoving(speed);
    m_Passed = -speed * GameTime::Delta() * m_BackgroundController->PictureHeight();
}

void EnviromentController::ShowDusk()
{
    if (m_DuskLeft > kDuskSeconds - kRumbleSeconds)
        if (GameTime::FrameCount() % 12 == 0)
            Battle::Get().ShakeCamera(kRumble);
    m_DuskLeft = std::max(0.f, m_DuskLeft - GameTime::Delta());
    if (m_Dusk)
        m_Dusk->m_Color.a =
            kDarkest * std::clamp(std::min(m_DuskLeft, kDuskSeconds - m_DuskLeft) / kDuskFade, 0.f, 1.f);
}

void EnviromentController::Describe(Fields& fields)
{
    fields("CloudParticleSystem", m_CloudParticleSystem)("ChangingCloud", m_ChangingCloud);
    fields("BackgroundSpeed", m_BackgroundSpeed)("Dusk", m_Dusk);
}
