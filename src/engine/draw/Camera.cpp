#include "engine/draw/Camera.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(Camera);

namespace {
std::vector<Camera*> s_AtWork;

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

Rect Camera::View()
{
    const Vector2 size = ViewSize(), corner = Eye().XY() - size / 2.f;
    return {corner.x, corner.y, size.x, size.y};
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
