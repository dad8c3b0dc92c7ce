#include "engine/core/Preferences.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdio>
#include <map>
#include <optional>
#include <utility>
#include <variant>

// The file has one line a value: kind, key and value with tabs between them. Line ends and tabs inside a text
// are escaped. The last line tells that the file is whole.
namespace Preferences {
namespace {
using Value = std::variant<int, float, std::string>;
using Values = std::map<std::string, Value, std::less<>>;
constexpr std::array<std::string_view, 3> kKinds{"int", "float", "text"};
constexpr std::string_view kFirstLine = "preferences", kLastLine = "end";

struct State
{
    Values values;
    bool loaded = false, changed = false;
    bool inBackground = false; // a save that may have failed
} s_State;

std::string Path()
{
    return Files::User("preferences.txt");
}

void AppendEscaped(std::string& to, std::string_view text)
{
    for (;;) {
        const std::size_t plain = text.find_first_of("\\\n\t");
        to.append(text.substr(0, plain));
        if (plain == std::string_view::npos)
            return;
        to += '\\';
        to += text[plain] == '\n' ? 'n' : text[plain] == '\t' ? 't' : '\\';
        text.remove_prefix(plain + 1);
    }
}

std::string Unescaped(std::string_view text)
{
    std::string plain;
    plain.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\' || i + 1 == text.size()) {
            plain += text[i];
            continue;
        }
        const char code = text[++i];
        plain += code == 'n' ? '\n' : code == 't' ? '\t' : code;
    }
    return plain;
}

std::string_view TakeUntil(std::string_view& text, char end)
{
    const std::size_t length = text.find(end);
    const std::string_view taken = text.substr(0, length);
    text.remove_prefix(length == std::string_view::npos ? text.size() : length + 1);
    return taken;
}

template <class Number>
std::optional<Value> ReadNumber(std::string_view text)
{
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    return Value(number);
}

// An editor may have written its own line ends.
std::string_view TakeLine(std::string_view& text)
{
    std::string_view line = TakeUntil(text, '\n');
    if (line.ends_with('\r'))
        line.remove_suffix(1);
    return line;
}

// A line that can't be read costs itself.
void ParseLine(std::string_view line, Values& values)
{
    const std::string_view kind = TakeUntil(line, '\t'), key = TakeUntil(line, '\t');
    const std::optional<Value> value = kind == kKinds[0]   ? ReadNumber<int>(line)
                                       : kind == kKinds[1] ? ReadNumber<float>(line)
                                       : kind == kKinds[2] ? std::optional<Value>(Unescaped(line))
                                                           : std::nullopt;
    if (value)
        values.insert_or_assign(Unescaped(key), *value);
    else
        Log::Error("the preference \"" + std::string(key) + "\" can't be read and begins anew");
}

// None when it isn't whole.
std::optional<Values> Parse(std::string_view text)
{
    if (TakeLine(text) != kFirstLine)
        return std::nullopt;
    Values values;
    while (!text.empty()) {
        const std::string_view line = TakeLine(text);
        if (line == kLastLine)
            return values;
        ParseLine(line, values);
    }
    return std::nullopt;
}

// Out of the way of the next save, and there for whoever can mend it.
void KeepBroken()
{
    std::string kept;
    for (int number = 1; kept.empty() || Files::Exists(kept); ++number)
        kept = Files::User("preferences.broken" + std::to_string(number) + ".txt");
    if (std::rename(Path().c_str(), kept.c_str()) == 0)
        Log::Error("the preferences can't be read; they start anew, and the old file is kept as " + kept);
    else
        Log::Error("the preferences can't be read: " + Path());
}

Values& Get()
{
    if (!s_State.loaded) {
        s_State = {.loaded = true};
        if (const auto text = Files::Read(Path())) {
            if (auto values = Parse(*text))
                s_State.values = std::move(*values);
            else
                KeepBroken();
        } else if (Files::Exists(Path())) {
            KeepBroken();
        }
    }
    return s_State.values;
}

// The shortest text that reads back as exactly this number.
template <class Number>
std::string NumberText(Number number)
{
    char digits[32];
    return {digits, std::to_chars(digits, digits + sizeof digits, number).ptr};
}

std::string Plain(const Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        return *text;
    return value.index() == 0 ? NumberText(std::get<int>(value)) : NumberText(std::get<float>(value));
}

void AppendLine(std::string& to, const Values::value_type& entry)
{
    to += kKinds[entry.second.index()];
    to += '\t';
    AppendEscaped(to, entry.first);
    to += '\t';
    AppendEscaped(to, Plain(entry.second));
    to += '\n';
}

bool BeginsLike(Beginnings keys, std::string_view key)
{
    return std::ranges::any_of(keys, [key](std::string_view start) { return key.starts_with(start); });
}

template <class T>
const T* Find(std::string_view key)
{
    const Values& values = Get();
    const auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<T>(&found->second);
}

void Set(std::string_view key, Value value)
{
    Values& values = Get();
    const auto found = values.find(key);
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second == value)
        return;
    else
        found->second = std::move(value);
    s_State.changed = true;
}
} // namespace

int GetInt(std::string_view key, int fallback)
{
    const int* value = Find<int>(key);
    return value ? *value : fallback;
}

float GetFloat(std::string_view key, float fallback)
{
    const float* value = Find<float>(key);
    return value ? *value : fallback;
}

std::string GetString(std::string_view key, std::string_view fallback)
{
    const std::string* value = Find<std::string>(key);
    return value ? *value : std::string(fallback);
}

void SetInt(std::string_view key, int value)
{
    Set(key, value);
}
void SetFloat(std::string_view key, float value)
{
    Set(key, value);
}
void SetString(std::string_view key, std::string value)
{
    Set(key, std::move(value));
}
std::optional<std::string> AsText(std::string_view key)
{
    const auto found = Get().find(key);
    return found == Get().end() ? std::nullopt : std::optional(Plain(found->second));
}

bool Has(std::string_view key)
{
    return Get().contains(key);
}

void Delete(std::string_view key)
{
    Values& values = Get();
    if (const auto found = values.find(key); found != values.end()) {
        values.erase(found);
        s_State.changed = true;
    }
}

std::string Copy(Beginnings keys)
{
    std::string copy;
    for (const auto& entry : Get())
        if (BeginsLike(keys, entry.first))
            AppendLine(copy, entry);
    return copy;
}

void BringBack(Beginnings keys, std::string_view copy)
{
    Values& values = Get();
    std::erase_if(values, [keys](const auto& entry) { return BeginsLike(keys, entry.first); });
    while (!copy.empty())
        ParseLine(TakeLine(copy), values);
    s_State.changed = true;
}

static std::string FileText()
{
    std::string text(kFirstLine);
    text += '\n';
    for (const auto& entry : s_State.values)
        AppendLine(text, entry);
    text += kLastLine;
    text += '\n';
    return text;
}

bool Save()
{
    if (s_State.changed || std::exchange(s_State.inBackground, false))
        s_State.changed = !Files::Write(Path(), FileText());
    Files::FinishWrites();
    return !s_State.changed;
}

void SaveLater()
{
    if (!std::exchange(s_State.changed, false))
        return;
    s_State.inBackground = true;
    Files::WriteLater(Path(), FileText());
}

void Reload()
{
    s_State = {};
}

} // namespace Preferences
