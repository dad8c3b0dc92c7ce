/*
 * Ties colliders to the ContactWorld and works out their shapes from the object's placing.
 * Enabling and disabling enter and leave its list, and destruction ends the contacts that remain.
 * GetShape computes afresh at each call, so nothing here needs updating when the object moves.
 */
#include "engine/physics/Collider.h"

#include "engine/data/Fields.h"
#include "engine/physics/ContactWorld.h"

REGISTER_COMPONENT(CircleCollider);
REGISTER_COMPONENT(BoxCollider);
REGISTER_COMPONENT(CompoundBody);

void Collider::OnEnable()
{
    ContactWorld::Get().Enter(*this);
}
void Collider::OnDisable()
{
    ContactWorld::Get().Leave(*this);
}
void Collider::OnDestroy()
{
    ContactWorld::Get().Forget(*this);
}
void Collider::Describe(Fields& fields)
{
    fields("Offset", m_Offset);
}

Shape CircleCollider::GetShape() const
{
    const Affine placing = GetObject().WorldPlacing();
    const float scale = std::sqrt(std::max(placing.xAxis.LengthSquared(), placing.yAxis.LengthSquared()));
    return Shape::Circle(placing.Apply(m_Offset), std::abs(m_Radius) * scale);
}

void CircleCollider::Describe(Fields& fields)
{
    Collider::Describe(fields);
    fields("Radius", m_Radius);
}

Shape BoxCollider::GetShape() const
{
    const Affine placing = GetObject().WorldPlacing();
    const Vector2 across = placing.xAxis * (m_Size.x / 2.f), up = placing.yAxis * (m_Size.y / 2.f);
    Shape shape{placing.Apply(m_Offset)};
    const float width = across.Length();
    // With no width the height gives the direction and the box becomes a line; with neither, the
    // shape stays a point that counts as a circle of radius 0.
    if (width > 0.f) {
        // Shape's tests need this axis at length 1.
        shape.axis = across / width;
        // A parent with unequal sides may slant the box; it stays upright on its width.
        shape.half = {width, std::abs(shape.axis.x * up.y - shape.axis.y * up.x)};
    } else if (const float height = up.Length(); height > 0.f) {
        shape.axis = up / height;
        shape.half = {height, 0.f};
    }
    return shape;
}

void BoxCollider::Describe(Fields& fields)
{
    Collider::Describe(fields);
    fields("Size", m_Size);
}

void CompoundBody::OnEnable()
{
    ContactWorld::Get().AddBody(*this);
}
void CompoundBody::OnDisable()
{
    ContactWorld::Get().RemoveBody(*this);
}
