// Bullets that don't fly straight.
#include "combat/StreamPattern.h"

// One a frame, each in an arc to a side of its own choice.
struct SPArcShoot : ShootPattern
{
    Routine Shot() override
    {
        OnStartShoot();
        for (int left = GetBulletAmount(); left > 0; --left) {
            Bullet* bullet = MakeBullet(GetGunPos());
            if (!bullet)
                break;
            bullet->FireArcFoward(GetFireDirection(), 0);
            OnBulletAppear();
            co_await EndOfFrame();
        }
        OnShotDone();
    }
};
REGISTER_COMPONENT(SPArcShoot);

// Leave towards a mark and swerve to the player. The template says by how much and when.
struct SPShootMoveRotate : StreamPattern
{
    SPShootMoveRotate()
    {
        m_Aim = Aim::Point;
        m_Flight = Flight::Turn;
    }
};
REGISTER_COMPONENT(SPShootMoveRotate);
