#include "progress/Flyer.h"

#include "engine/anim/Tween.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "framework/SimplePool.h"

REGISTER_COMPONENT(Flyer);

void Flyer::FlyToTargetOneSide(Vector3 target, std::function<void()> callback)
{
    m_Callback = std::move(callback);
    StartRoutine(OneSide(target));
}

Routine Flyer::OneSide(Vector3 target)
{
    constexpr float kDetour = 3.f, kDetourSpeed = 3.f, kFlight = 1.f; // units, units a second, seconds
    Object& icon = GetObject();
    const float y = Random::Range(-kDetour, kDetour), x = Random::Range(-kDetour, kDetour);
    const float seconds = std::hypot(x, y) / kDetourSpeed;
    const Rect view = Camera::View();
    Vector3 detour = icon.Position() + Vector3{x, y, 0.f};
    detour.x = std::clamp(detour.x, view.x, view.x + view.width); // where he sees it
    Tween::Move(icon, detour, seconds).With(Ease::InOutQuad);
    co_await Seconds(seconds);
    Tween::Move(icon, target, kFlight).With(Ease::InOutQuad);
    co_await Seconds(kFlight);
    SimplePool::Despawn(&icon);
}

void Flyer::OnDisable()
{
    if (const auto callback = std::exchange(m_Callback, {}))
        callback();
}
