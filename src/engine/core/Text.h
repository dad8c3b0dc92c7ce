// Texts and numbers, the same on every machine whatever its language: numbers have a point, characters are
// Unicode ones, texts are UTF-8.
#pragma once

#include "engine/core/Vector.h"

#include <string>
#include <string_view>

// Strict: the whole text must be the value. They leave `value` alone and answer false otherwise.
bool ParseInt(std::string_view text, int& value);
bool ParseFloat(std::string_view text, float& value);
bool ParseDouble(std::string_view text, double& value);
bool ParseBool(std::string_view text, bool& value);   // true and false in any case
bool ParseColor(std::string_view text, Color& value); // "#rrggbb" or "#rrggbbaa"

// At most 7 (float) or 15 (double) significant digits, no trailing zeros: 0.5, 12, 1E+20.
std::string ToText(float value);
std::string ToText(double value);
// Puts the values in place of {0}, {1} and so on.
std::string FillIn(std::string_view text, std::initializer_list<std::string> values);
// Exactly so many digits after the point.
std::string ToFixed(double value, int digits);

std::u32string FromUtf8(std::string_view text); // broken bytes become U+FFFD
std::string ToUtf8(std::u32string_view text);
int CharacterCount(std::string_view text);
std::string ToUpper(std::string_view text); // Latin letters with accents too
bool IsBlank(std::string_view text);        // nothing but spaces
bool IsUnseen(char32_t character);          // without a look of its own: joiners, directions and the like
// What somebody has typed, as one line of at most so many characters that can be seen. Accents that were typed apart
// are on their letters.
std::string PlainLine(std::string_view text, std::size_t longest = std::string::npos);
