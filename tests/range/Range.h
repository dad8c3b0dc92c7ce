// A shooting range: one gun at a time fires its pattern at a ship, and the space key takes the next one. `drive` opens it:
//
//     drive tests/range/patterns.drive
#pragma once

#include "combat/Battle.h"
#include "combat/IngameObject.h"
#include "combat/ShootPattern.h"

class Text;

// Its children are the guns, or groups of guns.
class Range : public Component
{
public:
    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Ship", "Caption"

private:
    struct Fight : Battle
    {
        Vector3 PlayerPosition() const override { return ship ? ship->Position() : Vector3{}; }
        IngameObject* Player() const override { return ship; }
        Object* PutEffect(std::string_view name, Vector3 position) override;
        Ref<IngameObject> ship;
    };
    void Show(int gun);
    Ref<IngameObject> m_Ship;
    Ref<Text> m_Caption;
    std::unique_ptr<Fight> m_Fight;
    int m_Gun = 0;
};

// A gun without a ship, a level and a row in the tables. Its pattern is on its object.
class RangeGun : public Component, public IWeaponInterface
{
public:
    Vector3 GetGunPos() const override;
    Vector3 GetFireDirection() const override { return m_Direction.Normalized(); }
    int GetBulletAmount() const override { return m_Amount; }
    int GetDamage() const override { return 10; }

    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<Object> m_Muzzle; // its own place without one
    int m_Amount = 10;
    float m_Reload = 3.f;
    Vector3 m_Direction{0.f, -1.f};
    std::string m_Bullet = "Bullet_1", m_Sprite = "bullet_enemy_1";
    float m_Speed = 5.f, m_MaxSpeed = 10.f, m_Accel = 0.f;
    bool m_Spins = false;
    IngameType m_Target = IngameType::MAIN_FIGHTER;

private:
    float m_Left = 0.f; // seconds
};

// Takes hits and goes on. It may show how much it has taken.
class RangeShip : public IngameObject
{
public:
    using IngameObject::OnHit;
    void OnHit(int damage, Vector3 hitPos) override;
    bool IsDead() const override { return false; }
    void OnEnable() override;
    void Describe(Fields& fields) override; // the entity's, and "Caption"

private:
    Ref<Text> m_Caption;
    int m_Taken = 0;
};
