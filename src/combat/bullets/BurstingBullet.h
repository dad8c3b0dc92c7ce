// A bullet that bursts into others when its countdown is over. A hit before that ends it without a burst.
#pragma once

#include "combat/bullets/Bullet.h"
#include "engine/scene/Routine.h"

class BurstingBullet : public Bullet
{
public:
    void OnRunning() override;
    virtual void Boom() = 0;

    float m_CountdownTime = 0.f; // seconds left

protected:
    struct Speeds
    {
        float speed, max, min, accel;
    };
    Speeds OwnSpeeds() const;
    // One of the others, placed, in play and configured like this one, riding with the camera. None when there is no
    // such template.
    Bullet* MakeFragment(const std::string& templateName, const std::string& sprite, Vector3 at, int damage,
                         Speeds speeds);
    // Clockwise from up.
    static void FireAt(Bullet& fragment, float angle);
};
