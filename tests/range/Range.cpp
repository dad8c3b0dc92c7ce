#include "Range.h"

#include "combat/Effect.h"
#include "engine/app/Input.h"
#include "engine/physics/Shape.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Text.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Range);
REGISTER_COMPONENT(RangeGun);
REGISTER_COMPONENT(RangeShip);

void Range::OnCreate()
{
    m_Fight = std::make_unique<Fight>();
    m_Fight->ship = m_Ship;
    for (Object* gun : GetObject().Children())
        gun->SetActive(false);
    Show(0);
}

void Range::OnFrame()
{
    if (Input::WentDown(Key::Space))
        Show(m_Gun + 1);
}

void Range::Show(int gun)
{
    Object& guns = GetObject();
    guns.Child(m_Gun)->SetActive(false);
    Bullets::ClearHostile(Shape::Circle({}, 100.f));
    m_Gun = gun % guns.ChildCount();
    guns.Child(m_Gun)->SetActive(true);
    if (m_Caption)
        m_Caption->m_Text = guns.Child(m_Gun)->Name();
}

Object* Range::Fight::PutEffect(std::string_view name, Vector3 position)
{
    Object* object = SpriteManager::SpawnPool(name);
    if (Effect* effect = object ? object->Get<Effect>() : nullptr) {
        object->SetPosition(position);
        effect->Setup(1.f);
    }
    return object;
}

void Range::Describe(Fields& fields)
{
    fields("Ship", m_Ship)("Caption", m_Caption);
}

Vector3 RangeGun::GetGunPos() const
{
    return m_Muzzle ? m_Muzzle->Position() : GetObject().Position();
}

void RangeGun::OnEnable()
{
    ShootPattern* pattern = GetObject().Get<ShootPattern>();
    const BulletInfo info{.bulletName = m_Bullet,
                          .bulletSpriteName = m_Sprite,
                          .bulletSpeed = m_Speed,
                          .bulletMaxSpeed = m_MaxSpeed,
                          .bulletAccel = m_Accel,
                          .isRotate = m_Spins,
                          .endEffectName = "EffectSpark",
                          .enemyTarget = m_Target};
    pattern->SetBulletInfo(std::make_shared<BulletInfo>(info));
    pattern->SetWeaponInterface(this);
    pattern->Reset();
    m_Left = 0.1f;
}

void RangeGun::OnFrame()
{
    m_Left -= GameTime::Delta();
    if (m_Left > 0.f)
        return;
    m_Left += m_Reload;
    GetObject().Get<ShootPattern>()->Shoot();
}

void RangeGun::Describe(Fields& fields)
{
    fields("Muzzle", m_Muzzle)("Amount", m_Amount)("Reload", m_Reload)("Direction", m_Direction);
    fields("Bullet", m_Bullet)("Sprite", m_Sprite)("Speed", m_Speed)("MaxSpeed", m_MaxSpeed)("Accel",
                                                                                             m_Accel);
    fields("Spins", m_Spins)("Target", m_Target);
}

void RangeShip::OnEnable()
{
    RegisterInScene();
    IsInSideCamera = true;
    m_HP = m_MaxHp = 100;
}

void RangeShip::OnHit(int damage, Vector3 /*hitPos*/)
{
    m_Taken += damage;
    if (m_Caption)
        m_Caption->m_Text = std::to_string(m_Taken);
}

void RangeShip::Describe(Fields& fields)
{
    IngameObject::Describe(fields);
    fields("Caption", m_Caption);
}
