#include "platform/rooms/Properties.h"

#include <nlohmann/json.hpp>

#include <charconv>

using nlohmann::json;

bool IsZero(const RoomValue& value)
{
    return std::visit([](const auto& written) { return written == std::decay_t<decltype(written)>(); },
                      value);
}

void Apply(Properties& table, const Properties& changes)
{
    for (const auto& [key, value] : changes)
        table[key] = value;
}

bool ReadWholeNumber(const Properties& table, std::string_view key, std::int64_t& number)
{
    const auto found = table.find(key);
    if (found == table.end())
        return false;
    if (const auto* small = std::get_if<std::int32_t>(&found->second)) {
        number = *small;
        return true;
    }
    if (const auto* large = std::get_if<std::int64_t>(&found->second)) {
        number = *large;
        return true;
    }
    const auto* text = std::get_if<std::string>(&found->second);
    if (!text)
        return false;
    const char* end = text->data() + text->size();
    const auto [rest, error] = std::from_chars(text->data(), end, number);
    return error == std::errc() && rest == end;
}

// 32-bit numbers stand as they are, 64-bit ones in a list of one.
json ToJson(const Properties& table)
{
    json all = json::object();
    for (const auto& [key, value] : table) {
        json& written = all[key];
        if (const auto* large = std::get_if<std::int64_t>(&value))
            written = json::array({*large});
        else if (const auto* number = std::get_if<std::int32_t>(&value))
            written = *number;
        else if (const auto* truth = std::get_if<bool>(&value))
            written = *truth;
        else if (const auto* text = std::get_if<std::string>(&value))
            written = *text;
    }
    return all;
}

namespace {
bool IsWithin(const json& number, std::int64_t lowest, std::int64_t highest)
{
    if (number.is_number_unsigned() && number.get<std::uint64_t>() > static_cast<std::uint64_t>(highest))
        return false;
    return number.is_number_integer() && number.get<std::int64_t>() >= lowest &&
           number.get<std::int64_t>() <= highest;
}

bool ReadValue(const json& written, RoomValue& value)
{
    if (written.is_boolean())
        value = written.get<bool>();
    else if (written.is_string())
        value = written.get_ref<const std::string&>();
    else if (IsWithin(written, INT32_MIN, INT32_MAX))
        value = written.get<std::int32_t>();
    else if (written.is_array() && written.size() == 1 && IsWithin(written[0], INT64_MIN, INT64_MAX))
        value = written[0].get<std::int64_t>();
    else
        return false;
    return true;
}
} // namespace

bool FromJson(const json& json, Properties& table)
{
    if (!json.is_object())
        return false;
    for (const auto& [key, written] : json.items())
        if (!ReadValue(written, table[key]))
            return false;
    return true;
}
