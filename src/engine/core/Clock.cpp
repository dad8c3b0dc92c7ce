#include "engine/core/Clock.h"

#include "engine/scene/GameTime.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>

namespace {
constexpr std::int64_t kSecond = 1'000'000, kDay = 86'400 * kSecond;
constexpr std::chrono::sys_days kYearOne{std::chrono::year{1} / 1 / 1};
constexpr std::int64_t kLast =
    (std::chrono::sys_days{std::chrono::year{10000} / 1 / 1} - kYearOne).count() * kDay - 1;

constexpr std::array<std::string_view, 7> kDays{"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
constexpr std::array<std::string_view, 12> kMonths{"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                   "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

std::chrono::year_month_day Calendar(std::int64_t microseconds)
{
    return kYearOne + std::chrono::days(microseconds / kDay);
}

// The next piece of a pattern: a field such as "yyyy", or one fixed character.
struct Piece
{
    std::string_view text;
    bool isField;
};
Piece TakePiece(std::string_view& pattern, bool& quoted)
{
    while (!pattern.empty() && pattern[0] == '\'') {
        quoted = !quoted;
        pattern.remove_prefix(1);
    }
    if (!quoted) {
        for (std::string_view field : {"yyyy", "MMM", "MM", "ddd", "dd", "HH", "mm", "ss"}) {
            if (pattern.starts_with(field)) {
                pattern.remove_prefix(field.size());
                return {field, true};
            }
        }
    }
    const std::string_view character = pattern.substr(0, 1);
    pattern.remove_prefix(character.size());
    return {character, false};
}

// How far the local clock is ahead of UTC at this moment, in seconds.
long ZoneOffset(std::time_t moment)
{
    std::tm local{};
    localtime_r(&moment, &local);
    return local.tm_gmtoff;
}

struct SetClock
{
    std::optional<DateTime> start;
    double startedAt = 0.;
} s_Set;
} // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
{
    // Months and days beyond their range carry over, as the other parts do.
    const int months = year * 12 + month - 1;
    const std::chrono::sys_days first{std::chrono::year{months / 12} / (months % 12 + 1) / 1};
    const std::int64_t days = (first - kYearOne).count() + day - 1;
    const std::int64_t seconds = hour * 3600ll + minute * 60ll + second;
    m_Microseconds = std::clamp<std::int64_t>(days * kDay + seconds * kSecond, 0, kLast);
}

int DateTime::Year() const
{
    return static_cast<int>(Calendar(m_Microseconds).year());
}
int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(Calendar(m_Microseconds).month()));
}
int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(Calendar(m_Microseconds).day()));
}
int DateTime::Hour() const
{
    return static_cast<int>(m_Microseconds / (3600 * kSecond) % 24);
}
int DateTime::Minute() const
{
    return static_cast<int>(m_Microseconds / (60 * kSecond) % 60);
}
int DateTime::Second() const
{
    return static_cast<int>(m_Microseconds / kSecond % 60);
}
int DateTime::DayOfWeek() const
{
    return static_cast<int>((m_Microseconds / kDay + 1) % 7);
}
DateTime DateTime::Date() const
{
    return FromMicroseconds(m_Microseconds / kDay * kDay);
}

DateTime DateTime::AddSeconds(double seconds) const
{
    const double step = std::round(seconds * 1e6);
    if (std::isnan(step))
        return *this;
    if (step >= static_cast<double>(kLast - m_Microseconds))
        return FromMicroseconds(kLast);
    if (step <= -static_cast<double>(m_Microseconds))
        return {};
    return FromMicroseconds(m_Microseconds + static_cast<std::int64_t>(step));
}

std::string DateTime::Format(std::string_view pattern) const
{
    std::string text;
    const auto add = [&text](int value, int width) {
        char digits[16];
        text.append(digits, std::snprintf(digits, sizeof digits, "%0*d", width, value));
    };
    for (bool quoted = false; !pattern.empty();) {
        const auto [piece, isField] = TakePiece(pattern, quoted);
        if (!isField)
            text += piece;
        else if (piece == "yyyy")
            add(Year(), 4);
        else if (piece == "MMM")
            text += kMonths[Month() - 1];
        else if (piece == "ddd")
            text += kDays[DayOfWeek()];
        else
            add(piece == "MM"   ? Month()
                : piece == "dd" ? Day()
                : piece == "HH" ? Hour()
                : piece == "mm" ? Minute()
                                : Second(),
                2);
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern)
{
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, weekday = -1;
    const auto takeNumber = [&text](int& value, std::size_t width, int low, int high) {
        const char* end = text.data() + std::min(width, text.size());
        const bool digitsOnly = text.size() >= width &&
                                std::all_of(text.data(), end, [](char c) { return c >= '0' && c <= '9'; });
        if (!digitsOnly)
            return false;
        std::from_chars(text.data(), end, value);
        text.remove_prefix(width);
        return value >= low && value <= high;
    };
    const auto takeName = [&text](int& value, const auto& names) {
        const auto found = std::find(names.begin(), names.end(), text.substr(0, 3));
        value = static_cast<int>(found - names.begin());
        text.remove_prefix(std::min<std::size_t>(3, text.size()));
        return found != names.end();
    };
    for (bool quoted = false; !pattern.empty();) {
        const auto [piece, isField] = TakePiece(pattern, quoted);
        bool fits = true;
        if (!isField) {
            fits = text.starts_with(piece);
            text.remove_prefix(std::min(piece.size(), text.size()));
        } else if (piece == "yyyy") {
            fits = takeNumber(year, 4, 1, 9999);
        } else if (piece == "MMM") {
            fits = takeName(month, kMonths);
            ++month;
        } else if (piece == "MM") {
            fits = takeNumber(month, 2, 1, 12);
        } else if (piece == "ddd") {
            fits = takeName(weekday, kDays);
        } else if (piece == "dd") {
            fits = takeNumber(day, 2, 1, 31);
        } else if (piece == "HH") {
            fits = takeNumber(hour, 2, 0, 23);
        } else {
            fits = takeNumber(piece == "mm" ? minute : second, 2, 0, 59);
        }
        if (!fits)
            return std::nullopt;
    }
    const DateTime moment(year, month, day, hour, minute, second);
    // 30 February would read back as a day in March.
    if (!text.empty() || moment.Day() != day || (weekday >= 0 && weekday != moment.DayOfWeek()))
        return std::nullopt;
    return moment;
}

namespace Clock {

DateTime UtcNow()
{
    using namespace std::chrono;
    if (s_Set.start)
        return Now();
    const auto now = time_point_cast<microseconds>(system_clock::now());
    return DateTime::FromMicroseconds((now - kYearOne).count());
}

DateTime Now()
{
    if (s_Set.start)
        return s_Set.start->AddSeconds(GameTime::RealNow() - s_Set.startedAt);
    return UtcNow().AddSeconds(static_cast<double>(ZoneOffset(std::time(nullptr))));
}

void Set(DateTime localNow)
{
    s_Set = {localNow, GameTime::RealNow()};
}
void Release()
{
    s_Set = {};
}

} // namespace Clock
