// What the shots of the player's ships have in common. A shot shares the gun's damage out among its bullets, their
// pictures grow with the gun, and they never cover hostile ones.
#pragma once

#include "combat/ShootPattern.h"

class PlayerShot : public ShootPattern
{
public:
    // The player's skill for this gun changes the shot: the next one of a main ship, all of a wing ship.
    virtual void SetSpecialShoot(bool isSpecial) { m_IsSpecialShoot = isSpecial; }
    virtual bool IsSpecialShoot() const { return m_IsSpecialShoot; }

    // How hits of a main ship's bullets sound.
    static void PlayHit(int mainShipID);

protected:
    // A bullet that does so many percent of the gun's damage. None when its template is missing: end the shot.
    Bullet* MakeBullet(int percent, Vector3 at, std::string_view templateName);
    Bullet* MakeBullet(int percent, Vector3 at) { return MakeBullet(percent, at, m_BulletInfo->bulletName); }
    // Percent for each of the gun's bullets, when all of them together do `percent`.
    int ShareOf(int percent = 100) const;

    int GunLevel() const;
    int Tier() const; // 1 to 5: ten levels of the gun are one
    int Step() const; // 0 to 4: two levels, within the tier

    // Evenly from one side to the other around the fire direction, clockwise from up.
    std::vector<float> AnglesOfCone(int count, float width) const;
    static void FireAlong(Bullet& bullet, float angle);

private:
    bool m_IsSpecialShoot = false;
};
