// A shot of a ship in the loadout popup's window. It flies for the eye alone, in the frame of the sky that it stands in,
// and ends with the window or after three seconds. There are dozens of them, so they come from pools.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Bullet12ColorController;
class SpriteRenderer;

class UIBullet : public Component
{
public:
    // Before each shot. Without a sprite it keeps its own picture.
    void InitBullet(const SpriteRef& sprite, bool isHasTrail);
    void Fire(float angle);           // straight on; 0 is up, 90 to the left
    void FireMainShip4(float angle);  // and from a quarter of a second on to the upper end of the screen
    void SetBullet12Color(int level); // only blades have one
    void Destroy();                   // back to its pool

    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<SpriteRenderer> m_Image;
    Ref<Object> m_Trail;
    Ref<Bullet12ColorController> m_Bullet12ColorController;

private:
    bool HasLeftWindow() const;

    Vector2 m_Direction;
    float m_LifeTime = 0.f;
    bool m_IsTurning = false;
};
