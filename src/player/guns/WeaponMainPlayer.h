// The main gun of the player's ship. Which of the five guns it is follows the id of its part: 1, 2, 3, 73 or 96. Each has
// its own shots (MainShipShots.h); the third is a laser, which the gun draws. When the ship's skill is charged, the next
// shot is a special one.
#pragma once

#include "combat/MainPart.h"
#include "player/guns/MainWeaponSkillCooldown.h"

class Fighter;
class LaserController;
class MainShipShot;
class SPMainShipShoot3;

class WeaponMainPlayer : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void ChangePart(int id, int level, int rank, float value1, float value2) override;
    void OnRunning() override;
    void StopFire() override; // hides the laser, too
    void Fire() override;
    float GetAttackSpeed() const override { return m_ReloadTime; }
    float GetReloadTime() const override; // shorter in super mode
    int GetBulletAmount() const override;
    void ConfigBulletInfo() override;

    // --- What the ship tells it.

    void OnStartSuper() { IsSuper = true; }
    void OnExitSuper() { IsSuper = false; }
    void OnUpdateBooster(); // the power level has changed
    void SetLaserWidth(float size);
    void SetActiveLaser(bool isActive);
    void InitSkill(); // anew for the ship that it is now

    Fighter* GetFighter() const;
    MainShipShot* ShotOf(int gun) const;    // none for other guns
    void Describe(Fields& fields) override; // the gun's, and the shots and "LaserController" without m_

    Ref<MainShipShot> m_MainShip1ShootPattern, m_MainShip2ShootPattern;
    Ref<SPMainShipShoot3> m_MainShip3ShootPattern;
    Ref<MainShipShot> m_MainShip4ShootPattern, m_MainShip5ShootPattern;
    Ref<LaserController> m_LaserController;

    MainWeaponSkillCooldown m_MainWeaponSkillCooldown;
    bool IsSuper = false;

private:
    void ConnectShots();
    void ShowLaserOfPart();
    void DrawLaser();
    void OnUpdateAbilityPower();
    void OnBulletImpactCallback();

    float m_LaserWidth = 0.5f, m_ShownLaserWidth = 0.f;
    int m_LaserLayerMask = 0, m_SpecialLaserLayerMask = 0; // what stops its picture
};
