#include "framework/Utilss.h"

#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace Utilss {

float AngleBetweenVectors(Vector2 from, Vector2 to)
{
    const float clockwise = std::atan2(from.y * to.x - from.x * to.y, from.Dot(to)) * kRadToDeg;
    const float angle = clockwise < 0.f ? clockwise + 360.f : clockwise;
    return angle < 360.f ? angle : 0.f; // a hair to the left of `from` may round to a full turn
}

Vector3 RotateVector(Vector3 vector, float degrees)
{
    const float c = std::cos(degrees * kDegToRad), s = std::sin(degrees * kDegToRad);
    return {c * vector.x + s * vector.y, c * vector.y - s * vector.x, vector.z};
}

bool IsLeft(Vector3 a, Vector3 b, Vector3 c)
{
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x) > 0.f;
}

Vector3 ClampCamera(Vector3 position)
{
    const Camera* camera = Camera::Main();
    if (!camera)
        return position;
    const Vector3 eye = camera->GetObject().Position();
    return {std::clamp(position.x, eye.x - 5.f, eye.x + 5.f), std::min(position.y, eye.y + 9.f), position.z};
}

bool IsInPicture(const Collider& collider)
{
    const Rect view = Camera::View();
    return collider.GetShape().GetBounds().Overlaps({{view.x, view.y}, {view.Right(), view.Top()}});
}

Color GetColor(float red, float green, float blue)
{
    return {red / 255.f, green / 255.f, blue / 255.f};
}

int GetTotalZero(int number)
{
    int zeros = 0;
    for (; number >= 10; number /= 10)
        ++zeros;
    return zeros;
}

namespace {
std::string TwoDigits(std::int64_t number)
{
    return (number <= 9 ? "0" : "") + std::to_string(number);
}

std::string Countdown(double seconds, std::string_view day, std::string_view hour, std::string_view minute,
                      std::string_view second)
{
    const auto total = static_cast<std::int64_t>(std::max(seconds, 0.));
    std::string text;
    const auto add = [&text](std::int64_t number, std::string_view unit) {
        text += TwoDigits(number) + std::string(unit);
    };
    if (total >= 86400)
        text = std::to_string(total / 86400) + std::string(day);
    add(total / 3600 % 24, hour);
    add(total / 60 % 60, minute);
    add(total % 60, second);
    return text;
}
} // namespace

std::string GetTextCoolDown(double seconds)
{
    return Countdown(seconds, "D:", "H:", "M:", "S");
}
std::string GetTextCoolDown2(double seconds)
{
    return Countdown(seconds, ":", ":", ":", "");
}

std::string GetHoursText(int seconds)
{
    return TwoDigits(seconds / 3600) + ":" + GetMinutesText(seconds % 3600);
}
std::string GetMinutesText(int seconds)
{
    return TwoDigits(seconds / 60) + ":" + TwoDigits(seconds % 60);
}

static bool IsDigit(char32_t character)
{
    return character >= U'0' && character <= U'9';
}

std::string AutoWrapString(std::string_view text, int length)
{
    constexpr std::u32string_view kNeverFirst = U"、。！，；？";
    std::u32string wrapped = FromUtf8(text);
    if (length < 1)
        return std::string(text);
    for (std::size_t at = length; at < wrapped.size();) {
        const bool isInNumber = IsDigit(wrapped[at]) && IsDigit(wrapped[at - 1]);
        if (isInNumber || kNeverFirst.find(wrapped[at]) != kNeverFirst.npos) {
            ++at;
        } else {
            wrapped.insert(at, 1, U'\n');
            at += length + 1;
        }
    }
    return ToUtf8(wrapped);
}

std::string WrapWithoutSpaces(const std::string& text, int length)
{
    return GameData::Instance->HasSpaces() ? text : AutoWrapString(text, length);
}

void Log(std::string_view tag, std::string_view message)
{
    ::Log::Info(std::string(tag) + " -- " + std::string(message));
}

} // namespace Utilss
