/*
 * Keeps the turn summed up since the object was enabled and derives the scale from it each frame,
 * while the z part is added to the object's angle.
 */
#include "combat/bullets/RotateBullet.h"

#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(RotateBullet);

void RotateBullet::OnEnable()
{
    m_FullScale = GetObject().LocalScale();
    m_Turned = {};
}

void RotateBullet::OnFrame()
{
    const Vector3 turn = rotateVector * (GameTime::Delta() * m_RotateSpeed);
    m_Turned += turn;
    GetObject().SetLocalAngle(GetObject().LocalAngle() + turn.z);
    // Starts from the full scale, since multiplying the current one would shrink it for good. At
    // 90 degrees the cosine is 0, at 180 it is -1, the mirror image.
    GetObject().SetLocalScale(
        m_FullScale * Vector3{std::cos(m_Turned.y * kDegToRad), std::cos(m_Turned.x * kDegToRad), 1.f});
}

void RotateBullet::Describe(Fields& fields)
{
    fields("rotateVector", rotateVector)("RotateSpeed", m_RotateSpeed);
}
