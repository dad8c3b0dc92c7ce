#include "screens/loadout/UIBullet.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/WorldWindow.h"
#include "framework/SimplePool.h"
#include "player/guns/Bullet12ColorController.h"

REGISTER_COMPONENT(UIBullet);

void UIBullet::Describe(Fields& fields)
{
    fields("Image", m_Image)("Trail", m_Trail)("Bullet12ColorController", m_Bullet12ColorController);
}

void UIBullet::InitBullet(const SpriteRef& sprite, bool isHasTrail)
{
    m_LifeTime = 0.f;
    m_IsTurning = false;
    if (sprite && m_Image)
        m_Image->m_Sprite = sprite;
    if (m_Trail)
        m_Trail->SetActive(isHasTrail);
}

void UIBullet::Fire(float angle)
{
    m_Direction = Affine::Of({}, angle, {1.f, 1.f}).yAxis;
    GetObject().SetLocalAngle(angle);
}

void UIBullet::FireMainShip4(float angle)
{
    Fire(angle);
    m_IsTurning = true;
}

void UIBullet::SetBullet12Color(int level)
{
    if (m_Bullet12ColorController)
        m_Bullet12ColorController->SetBulletLevel(level);
}

void UIBullet::Destroy()
{
    SimplePool::Despawn(&GetObject());
}

void UIBullet::OnFrame()
{
    constexpr float kSpeed = 10.f; // units of the sky a second
    constexpr float kLongestLife = 3.f, kTurnsAfter = 0.25f, kUpperEnd = 9.6f;
    Object& bullet = GetObject();
    m_LifeTime += GameTime::Delta();
    if (m_LifeTime >= kLongestLife || HasLeftWindow()) {
        Destroy();
        return;
    }
    const Vector2 place = bullet.LocalPosition().XY() + m_Direction * (kSpeed * GameTime::Delta());
    bullet.SetLocalPosition(place);
    if (m_IsTurning && m_LifeTime > kTurnsAfter) {
        const Vector3 end = Camera::View().Center() + Vector2{0.f, kUpperEnd};
        const Vector2 way = (bullet.Parent() ? bullet.Parent()->ToLocal(end) : end).XY() - place;
        Fire(std::atan2(-way.x, way.y) * kRadToDeg);
    }
}

bool UIBullet::HasLeftWindow() const
{
    constexpr float kMargin = 300.f; // units of the canvas: a trail
    const WorldWindow* window = GetObject().GetInParents<WorldWindow>();
    if (!window)
        return false;
    const Vector2 place = window->GetObject().ToLocal(GetObject().Position()).XY();
    const Rect sight = window->GetObject().GetLayout()->LocalRect();
    return !Rect{sight.x - kMargin, sight.y - kMargin, sight.width + 2.f * kMargin,
                 sight.height + 2.f * kMargin}
                .Contains(place);
}
