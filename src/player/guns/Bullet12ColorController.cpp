#include "player/guns/Bullet12ColorController.h"

#include "config/GameData.h"
#include "engine/data/Fields.h"
#include "engine/draw/ParticleSystem.h"

REGISTER_COMPONENT(Bullet12ColorController);

void Bullet12ColorController::SetBulletLevel(int level)
{
    constexpr float kOuter = 0.7f;
    Color color = GameData::GetBullet12MainColor(level);
    if (m_MainSlash)
        m_MainSlash->SetStartColor(color);
    color.a = kOuter;
    if (m_OuterSlash)
        m_OuterSlash->SetStartColor(color);
}

void Bullet12ColorController::Describe(Fields& fields)
{
    fields("MainSlash", m_MainSlash)("OuterSlash", m_OuterSlash);
    fields.Operation<&Bullet12ColorController::SetBulletLevel>("SetBulletLevel", this);
}
