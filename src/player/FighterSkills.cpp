// What the player sets off by himself: the power core's skill, bought shields and bombs. And the magnet.
#include "player/Fighter.h"

#include "engine/physics/Collider.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "player/CorePart.h"
#include "player/guns/WeaponMainPlayer.h"

namespace {
constexpr int kBombDamage = 10; // of the main gun's
}

void Fighter::ActiveCorePower(bool isCooldown, bool isHoldingSlow)
{
    CorePart* core = Core();
    if (!core || (isCooldown && !core->IsReady()))
        return;
    core->ActiveCorePower(isCooldown);
    m_IsHoldingSlowMode = isHoldingSlow;
    UpdatePlayerUIHPBar(); // it may have healed
}

void Fighter::ActiveBlueShield(float seconds)
{
    if (CorePart* core = Core())
        core->ActiveBlueShield(seconds);
}

void Fighter::ActiveShield(float seconds)
{
    if (CorePart* core = Core())
        core->ActiveShield(seconds, false);
}

void Fighter::InitMagnetRange(float radius)
{
    if (m_MagnetCollider)
        m_MagnetCollider->m_Radius = radius;
}

void Fighter::ActiveSuperBoom()
{
    Object* bomb = SpriteManager::SpawnPool("SuperBoom");
    if (!bomb)
        return;
    bomb->SetLocalScale(1.f);
    bomb->SetPosition(Position());
    SoundManager::PlayFx({"bomb"});
}

int Fighter::GetSuperBoomDamage() const
{
    return m_WeaponMainPlayer ? kBombDamage * m_WeaponMainPlayer->GetDamage() : 0;
}
