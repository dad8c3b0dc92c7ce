#include "levels/Meteorite.h"

#include "combat/CharacterStates.h"
#include "engine/draw/Camera.h"
#include "levels/EnemyOrder.h"

REGISTER_COMPONENT(Meteorite);
REGISTER_COMPONENT(MeteoriteSpawn);

struct MeteoriteState : CharacterState<&Character::OnMeteoriteStart, &Character::OnMeteoriteRunning>
{
};

void Meteorite::Init()
{
    Enemy::Init();
    GetFSM().ChangeState<MeteoriteState>();
}

void Meteorite::Setup(float Angle, float ScaleSize)
{
    _Angle = Angle;
    _ScaleSize = ScaleSize;
}

void Meteorite::Battlecry()
{
    OnMeteoriteSetup(_Angle, _ScaleSize);
    GetFSM().ChangeState<MeteoriteState>();
}

void Meteorite::OnRunning()
{
    Enemy::OnRunning();
    const float height = Camera::WorldToView(Position()).y;
    ShowTails(height > 0.f && height < 1.f);
}

void Meteorite::ShowTails(bool isShow)
{
    for (const Ref<Object>& tail : m_Tails)
        if (tail)
            tail->SetActive(isShow);
}

void Meteorite::Describe(Fields& fields)
{
    Enemy::Describe(fields);
    fields("Tails", m_Tails);
}

// --- Volleys.

void MeteoriteSpawn::StartSpawn()
{
    Spawner::StartSpawn(); // as many bursts as it is told, unlike its base
}

void MeteoriteSpawn::Spawn()
{
    const auto rateOf = [](const std::vector<float>& rates, std::size_t i) {
        return i < rates.size() ? rates[i] : 1.f;
    };
    for (std::size_t i = 0; i < m_Points.size(); ++i) {
        EnemyOrder order = Order();
        order.isLastEnemy = IsLastEnemySpawner;
        order.hpRate = rateOf(m_ScaleSize, i);
        order.speedRate = rateOf(SpeedRate, i);
        Character* rock = order.Place(GetObject().ToWorld(m_Points[i]));
        if (!rock)
            continue;
        if (auto* meteorite = dynamic_cast<Meteorite*>(rock))
            meteorite->Setup(m_Angle, order.hpRate);
        rock->Battlecry();
    }
}

void MeteoriteSpawn::RemovePoint(int index)
{
    const auto removeFrom = [index](auto& list) {
        if (index >= 0 && index < static_cast<int>(list.size()))
            list.erase(list.begin() + index);
    };
    removeFrom(m_Points);
    removeFrom(m_ScaleSize);
    removeFrom(SpeedRate);
}

void MeteoriteSpawn::Describe(Fields& fields)
{
    OnceSpawner::Describe(fields);
    fields("ScaleSize", m_ScaleSize)("SpeedRate", SpeedRate)("Angle", m_Angle);
}
