/*
 * Keeps the enabled cameras in a list and works out from the front one which part of the world is
 * seen. View joins that camera's position with the shared height from SetShape, and both
 * conversions build on View.
 */
#include "engine/draw/Camera.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(Camera);

namespace {
std::vector<Camera*> s_AtWork;
float s_Height = Camera::kLowest;

Vector3 Eye()
{
    const Camera* main = Camera::Main();
    return main ? main->GetObject().Position() : Vector3{};
}
} // namespace

Camera* Camera::Main()
{
    return s_AtWork.empty() ? nullptr : s_AtWork.front();
}

void Camera::OnEnable()
{
    s_AtWork.push_back(this);
}

void Camera::OnDisable()
{
    std::erase(s_AtWork, this);
}

void Camera::Describe(Fields& fields)
{
    fields("GrowsDownwards", m_GrowsDownwards);
}

Rect Camera::View()
{
    const Vector2 size = ViewSize(), eye = Eye().XY();
    // With a height of 21.6 and the eye at 0, the picture spans -10.8 to 10.8, or -12 to 9.6 when
    // it grows downwards.
    const bool growsDownwards = Main() && Main()->m_GrowsDownwards;
    const float top = eye.y + (growsDownwards ? kLowest : size.y) / 2.f;
    return {eye.x - size.x / 2.f, top - size.y, size.x, size.y};
}

Vector2 Camera::ViewSize()
{
    return {kWidth, s_Height};
}

void Camera::SetShape(float heightByWidth)
{
    s_Height = std::clamp(kWidth * heightByWidth, kLowest, kHighest);
}

Vector3 Camera::WorldToView(Vector3 point)
{
    const Rect view = View();
    return {(point.x - view.x) / view.width, (point.y - view.y) / view.height, point.z - Eye().z};
}

Vector3 Camera::ViewToWorld(Vector3 point)
{
    const Rect view = View();
    return {view.x + point.x * view.width, view.y + point.y * view.height, point.z + Eye().z};
}
