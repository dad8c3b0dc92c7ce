// The calendar: moments of the wall clock, without a zone, to the microsecond. Game time is GameTime's matter.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class DateTime
{
public:
    // Midnight of 1 January of the year 1: "never".
    constexpr DateTime() = default;
    static constexpr DateTime FromMicroseconds(std::int64_t sinceYearOne)
    {
        DateTime moment;
        moment.m_Microseconds = sinceYearOne;
        return moment;
    }
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfWeek() const; // 0 is Sunday
    DateTime Date() const; // its midnight

    // They stop at the first and last moment that can be written.
    DateTime AddSeconds(double seconds) const;
    DateTime AddDays(double days) const { return AddSeconds(days * 86400.); }
    // Seconds from `other` to this.
    double operator-(DateTime other) const
    {
        return static_cast<double>(m_Microseconds - other.m_Microseconds) / 1e6;
    }
    auto operator<=>(const DateTime&) const = default;

    // Patterns of yyyy MM dd HH mm ss, the English names MMM (Jan) and ddd (Mon), and fixed characters, those that
    // look like a field in single quotes: "MM/dd/yyyy HH:mm:ss". Parse is strict.
    std::string Format(std::string_view pattern) const;
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);

private:
    std::int64_t m_Microseconds = 0;
};

namespace Clock {

DateTime Now(); // local
DateTime UtcNow();
// From now on the clock shows this local time, which is UTC too, and goes on with the game's frames, not with the
// machine's clock.
void Set(DateTime localNow);
// Back to the machine's clock.
void Release();

} // namespace Clock
