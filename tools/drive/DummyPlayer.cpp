// A stand-in for the player's ship, to look at levels and enemies: it keeps below the nearest enemy and shoots straight up, as
// hard as a ship of the level's strength should; not at all at 0. It can't be killed; hits are counted on the log.
//
//     "DummyPlayer": { "Strength": 1, "Level": "Level_1" }
#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/SpineTextureManager.h"
#include "levels/Enemy.h"
#include "levels/EnviromentController.h"
#include "levels/MapGroup.h"
#include "match/CameraController.h"
#include "match/GameManager.h"

namespace {
class DummyPlayer;

struct DummyBattle : Battle
{
    explicit DummyBattle(DummyPlayer& player) : m_Player(player) {}
    IngameObject* Player() const override;
    Vector3 PlayerPosition() const override { return Player()->Position(); }
    Vector3 CameraPosition() const override { return Camera().GetObject().Position(); }
    Vector3 CameraMovement() const override { return Camera().GetMovement(); }
    bool IsInsideBorders(Vector3 at) const override
    {
        const CameraController& camera = Camera();
        return at.x > camera.m_LeftBorder->Position().x && at.x < camera.m_RightBorder->Position().x &&
               at.y > camera.m_BottomBorder->Position().y && at.y < camera.m_TopBorder->Position().y;
    }
    void PutExplosion(Vector3 at, int size) override { GameManager::Instance->PutEffect(at, size); }
    Object* PutEffect(std::string_view name, Vector3 at) override
    {
        return GameManager::Instance->PutEffect(name, at);
    }
    void ShakeCamera(float force) override { Camera().Shake(force); }
    void AddScoresByHP(int) override { ++m_Kills; }
    void StartWin() override;
    const PartInfo* GetPartInfo(int id, PartType type) const override
    {
        return GameData::Instance->GetPartInfo(id, type);
    }

    static CameraController& Camera() { return *GameManager::Instance->GetCameraController(); }
    DummyPlayer& m_Player;
    int m_Kills = 0;
    bool m_IsEndNear = false;
};

class DummyPlayer : public Character
{
public:
    DummyPlayer() { m_IngameType = IngameType::MAIN_FIGHTER; }
    void OnCreate() override
    {
        m_Battle = std::make_unique<DummyBattle>(*this);
        Character::OnCreate();
    }
    void OnStart() override
    {
        InitSpecification(1000, 100, 5.f, 5.f, 0.f, 1);
        RegisterInScene();
        SpineTextureManager::Instance->LoadBackgroundMaterialByName(m_World);
        GameManager::Instance->GetEnviromentController()->SetupWorldMap(m_World);
        m_Group = Instantiate(m_LevelName)->Get<MapGroup>();
        if (m_Strength > 0.f)
            StartRoutine(Shoot());
    }
    void OnFrame() override
    {
        m_Time += GameTime::Delta();
        constexpr float kSpeed = 4.5f;
        const IngameEntityManager& entities = IngameEntityManager::Instance();
        const IngameObject* enemy = entities.GetNearestObject(Position(), IngameType::ENEMY);
        if (enemy && enemy->IsHideOnRadar) // a boss that can't be hurt, but its guns can
            enemy = entities.GetRandomWeakestObjectInRanger(Position(), IngameType::ENEMY, 30.f);
        const Vector3 camera = m_Battle->CameraPosition();
        // It aims ahead of whom it follows, as people do.
        constexpr float kBulletSeconds = 0.5f;
        const float flight = enemy == m_Followed.Get() && enemy
                                 ? (enemy->Position().x - m_FollowedX) / GameTime::Delta()
                                 : 0.f;
        m_Followed = enemy;
        m_FollowedX = enemy ? enemy->Position().x : 0.f;
        const float x = std::clamp(m_FollowedX + std::clamp(flight, -6.f, 6.f) * kBulletSeconds, -4.8f, 4.8f);
        const float step = kSpeed * GameTime::Delta();
        GetObject().SetPosition({Position().x + std::clamp(x - Position().x, -step, step), camera.y - 6.2f});
        if (m_Battle->m_IsEndNear && !m_Group->IsHasAnySpawner() &&
            !IngameEntityManager::Instance().HasAnyEnemyLive()) {
            m_Battle->m_IsEndNear = false;
            if (!FindObject("Won"))
                NewObject("Won", &GetObject()); // for scripts
            Tell("won");
        }
    }
    void OnHit(int damage, Vector3) override
    {
        m_Taken += damage;
        Tell("hit for " + std::to_string(damage));
    }
    void OnHit(int damage) override { OnHit(damage, Position()); }
    void OnContactEnter(Collider& other) override
    {
        if (const Enemy* enemy = other.Get<Enemy>())
            OnHit(enemy->GetImpactDamage(), Position());
    }
    void Tell(const std::string& what) const
    {
        Log::Info(ToFixed(m_Time, 1) + " s: " + what + ", " + std::to_string(m_Battle->m_Kills) +
                  " killed, " + std::to_string(m_Taken) + " taken");
    }
    void Describe(Fields& fields) override
    {
        Character::Describe(fields);
        fields("Strength", m_Strength)("Level", m_LevelName)("World", m_World);
    }

private:
    Routine Shoot()
    {
        constexpr float kEvery = 0.1f;
        const int damage = static_cast<int>(550.f * kEvery / 3.f * m_Strength);
        for (;;) {
            for (const float aside : {-0.35f, 0.f, 0.35f}) {
                Bullet* bullet = Bullets::Spawn("Bullet_1", Position() + Vector3{aside, 0.7f});
                bullet->RegisterInScene();
                bullet->InitBullet(damage, 18.f, 18.f, 0.f, 0.f, BulletType::STRAIGHT, IngameType::ENEMY,
                                   "bullet_1_1_0", 0, 0);
                bullet->SetSortingOrder("PlayerBullet");
                bullet->SetEndEffect("EffectSpark");
                bullet->FireTowardTarget(bullet->Position() + Vector3{0.f, 1.f});
            }
            co_await Seconds(kEvery);
        }
    }

    std::unique_ptr<DummyBattle> m_Battle;
    std::string m_LevelName = "Level_1";
    Ref<MapGroup> m_Group;
    Ref<const IngameObject> m_Followed;
    float m_FollowedX = 0.f;
    int m_World = 1; // whose ground is shown
    float m_Strength = 1.f, m_Time = 0.f;
    int m_Taken = 0;
};
REGISTER_COMPONENT(DummyPlayer);

IngameObject* DummyBattle::Player() const
{
    return &m_Player;
}

void DummyBattle::StartWin()
{
    m_IsEndNear = true;
}
} // namespace
