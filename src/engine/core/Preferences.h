// Small values that outlive the process, by key: whole numbers, numbers and texts. What was set is readable
// at once and reaches the disk at Save, when the application is paused and when it quits.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Preferences {

// The default also when the value is of another kind.
int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0.f);
std::string GetString(std::string_view key, std::string_view fallback = {});
void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetString(std::string_view key, std::string value);
// Whatever its kind; none when it isn't there. For tools.
std::optional<std::string> AsText(std::string_view key);
bool Has(std::string_view key);
void Delete(std::string_view key);
// Those whose keys begin with one of these, as text, to be kept elsewhere too. Brought back, they stand as they did then: what
// the text lacks is gone.
using Beginnings = std::span<const std::string_view>;
std::string Copy(Beginnings keys);
void BringBack(Beginnings keys, std::string_view copy);
// False when the disk refuses.
bool Save();
// The same in the background, in the midst of play.
void SaveLater();
// Forgets what is in memory and reads the file again when next asked.
void Reload();

} // namespace Preferences
