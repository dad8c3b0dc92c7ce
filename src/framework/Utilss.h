// Small helpers that the whole game uses: directions and angles, countdowns, texts, shuffling.
//
// Aims and shots are measured clockwise from the screen's up: 0 is up, 90 right, 180 down, 270 left. An
// object's own angle is counter-clockwise, so a ship faces an aim by SetAngle(-aim).
#pragma once

#include "engine/core/Random.h"
#include "engine/core/Vector.h"

#include <string>
#include <string_view>
#include <utility>

class Collider;

namespace Utilss {

// --- Directions.

// How far clockwise it is from one direction to the other: [0, 360).
float AngleBetweenVectors(Vector2 from, Vector2 to);
// Turned clockwise about z.
Vector3 RotateVector(Vector3 vector, float degrees);
// Whether c lies to the left of the line from a to b; on it is not.
bool IsLeft(Vector3 a, Vector3 b, Vector3 c);
// Brought to where the player sees it: at most 5 beside the main camera and 9 above it.
Vector3 ClampCamera(Vector3 position);
// Whether the player sees any of it.
bool IsInPicture(const Collider& collider);

// --- Texts and numbers.

Color GetColor(float red, float green, float blue); // each 0 to 255
// The number of digits less one: 0 below 10, 2 for 100.
int GetTotalZero(int number);
// "01H:02M:05S", and from a day on "1D:01H:01M:01S".
std::string GetTextCoolDown(double seconds);
// "01:02:05", and from a day on "1:01:01:01".
std::string GetTextCoolDown2(double seconds);
std::string GetHoursText(int seconds);   // "62:02:05", however many hours
std::string GetMinutesText(int seconds); // "62:05", however many minutes
// Breaks a text without blanks into lines of so many characters. Chinese punctuation never begins a line, and
// numbers stay whole.
std::string AutoWrapString(std::string_view text, int length);
// The same for texts of the language in use, when it has no spaces to break at.
std::string WrapWithoutSpaces(const std::string& text, int length);
// "{tag} -- {message}" on the debug log.
void Log(std::string_view tag, std::string_view message);

template <class List>
void Shuffle(List& list)
{
    for (int left = static_cast<int>(list.size()); left > 1; --left) {
        using std::swap;
        swap(list[left - 1], list[Random::Range(0, left)]);
    }
}

} // namespace Utilss
