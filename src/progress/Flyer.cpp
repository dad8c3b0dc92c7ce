#include "progress/Flyer.h"

#include "engine/anim/Tween.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "framework/SimplePool.h"

REGISTER_COMPONENT(Flyer);

void Flyer::FlyToTargetOneSide(Vector3 target, FlyerCallback callback)
{
    Fly(OneSide(target), std::move(callback));
}
void Flyer::FlyToTargetType1(Vector3 target, FlyerCallback callback)
{
    Fly(Type1(target), std::move(callback));
}
void Flyer::FlyToTargetEXP(Vector3 target, FlyerCallback callback, bool rotate, float range, float speed)
{
    Fly(EXP(target, rotate, range, speed), std::move(callback));
}
void Flyer::FlyToTarget(Vector3 target, FlyerCallback callback)
{
    Fly(Winding(target), std::move(callback));
}
void Flyer::FlyToBottle(Vector3 target, float seconds)
{
    Fly(Arc(target, seconds), {});
}

void Flyer::Fly(Routine flight, FlyerCallback callback)
{
    m_Callback = std::move(callback);
    StartRoutine(std::move(flight));
}

void Flyer::OnDisable()
{
    if (const auto callback = std::exchange(m_Callback, {}))
        callback();
}

float Flyer::Scatter(float range, float speed)
{
    constexpr float kIcon = 0.4f; // half of its width
    Object& icon = GetObject();
    const float y = Random::Range(-range, range), x = Random::Range(-range, range);
    const float seconds = std::hypot(x, y) / speed;
    const Rect view = Camera::View();
    Vector3 place = icon.Position() + Vector3{x, y, 0.f};
    place.x = std::clamp(place.x, view.x + kIcon, view.x + view.width - kIcon); // where he sees it
    Tween::Move(icon, place, seconds).With(Ease::InOutQuad);
    return seconds;
}

Routine Flyer::OneSide(Vector3 target)
{
    co_await Seconds(Scatter(3.f, 3.f));
    Tween::Move(GetObject(), target, 1.f).With(Ease::InOutQuad);
    co_await Seconds(1.f);
    SimplePool::Despawn(&GetObject());
}

Routine Flyer::Type1(Vector3 target)
{
    constexpr float kSeconds = 1.5f;
    Tween::MoveY(GetObject(), target.y, kSeconds).With(Ease::InBack);
    Tween::MoveX(GetObject(), target.x, kSeconds).With(Ease::InQuad);
    co_await Seconds(kSeconds);
    SimplePool::Despawn(&GetObject());
}

Routine Flyer::EXP(Vector3 target, bool rotate, float range, float speed)
{
    co_await Seconds(Scatter(range, speed) + 0.3f);
    if (rotate)
        Tween::RotateBy(GetObject(), 360.f, 1.f);
    Tween::Move(GetObject(), target, 0.5f).With(Ease::InQuad);
    co_await Seconds(0.5f);
    SimplePool::Despawn(&GetObject());
}

Routine Flyer::Winding(Vector3 target)
{
    Object& icon = GetObject();
    const Vector3 start = icon.Position(), way = target - start;
    const float length = way.XY().Length();
    std::vector<Vector3> points;
    for (const float share : {1.f / 6.f, 3.f / 6.f, 5.f / 6.f}) {
        const float x = Random::Range(-length / 5.f, length / 5.f),
                    y = Random::Range(-length / 8.f, length / 8.f);
        points.push_back(start + way * share + Vector3{x, y, 0.f});
    }
    points.push_back(target);
    Tween::Move(icon, target, 1.f).Along(points).With(Ease::InQuad);
    Tween::RotateBy(icon, 360.f, 1.f);
    Tween::Scale(icon, 0.9f, 0.2f);
    co_await Seconds(1.f);
    SimplePool::Despawn(&icon);
}

Routine Flyer::Arc(Vector3 target, float seconds)
{
    Object& icon = GetObject();
    const Vector3 start = icon.Position(), step = (target - start) / 4.f;
    const Vector3 aside{step.y, -step.x, 0.f};
    const Vector3 bend = start + step + aside * Random::Range(1.f, 1.5f);
    Tween::Move(icon, target, seconds).Along({bend, (bend + target) / 2.f, target}).With(Ease::InOutQuad);
    Tween::RotateBy(icon, 360.f, seconds);
    Tween::Scale(icon, 1.f, 1.f);
    co_await Seconds(seconds);
}
