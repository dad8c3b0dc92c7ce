#include "engine/core/Text.h"

#include <hb.h>

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>

namespace {
template <class T>
bool ParseNumber(std::string_view text, T& value)
{
    if (text.starts_with('+') && text.size() > 1 && text[1] != '-')
        text.remove_prefix(1);
    T parsed{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), parsed);
    if (error != std::errc() || end != text.data() + text.size() || text.empty())
        return false;
    value = parsed;
    return true;
}

// Plain digits within 10^-5 and 10^digits, else "1.5E+20".
template <class T>
std::string Significant(T value, int digits)
{
    if (value == T(0))
        return "0";
    if (!(std::abs(value) <= std::numeric_limits<T>::max()))
        return value != value ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
    char text[64];
    const auto written =
        std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, digits - 1);
    std::string_view whole(text, written.ptr - text);
    const bool negative = whole.starts_with('-');
    if (negative)
        whole.remove_prefix(1);
    const auto e = whole.find('e');
    int exponent = 0;
    ParseNumber(whole.substr(e + 1), exponent);
    std::string number;
    for (char c : whole.substr(0, e))
        if (c != '.')
            number += c;
    while (number.size() > 1 && number.back() == '0')
        number.pop_back();
    std::string result;
    if (exponent < -5 || exponent >= digits) {
        result = number.substr(0, 1) + (number.size() > 1 ? "." + number.substr(1) : "");
        char tail[16];
        std::snprintf(tail, sizeof tail, "E%c%02d", exponent < 0 ? '-' : '+', std::abs(exponent));
        result += tail;
    } else if (exponent < 0) {
        result = "0." + std::string(-exponent - 1, '0') + number;
    } else {
        const std::size_t whole_digits = exponent + 1;
        if (number.size() <= whole_digits)
            result = number + std::string(whole_digits - number.size(), '0');
        else
            result = number.substr(0, whole_digits) + "." + number.substr(whole_digits);
    }
    return negative ? "-" + result : result;
}

// "e" and an accent become "é".
bool Join(char32_t& letter, char32_t accent)
{
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    hb_codepoint_t joined = 0, bare = 0, first = 0;
    bool fits = hb_unicode_compose(unicode, letter, accent, &joined);
    // Vietnamese keyboards type "ê" and then its dot, but the letter is made of "ẹ" and the roof.
    if (!fits && hb_unicode_decompose(unicode, letter, &bare, &first))
        fits = hb_unicode_compose(unicode, bare, accent, &joined) &&
               hb_unicode_compose(unicode, joined, first, &joined);
    if (fits)
        letter = joined;
    return fits;
}
} // namespace

bool ParseInt(std::string_view text, int& value)
{
    return ParseNumber(text, value);
}
bool ParseFloat(std::string_view text, float& value)
{
    return ParseNumber(text, value);
}
bool ParseDouble(std::string_view text, double& value)
{
    return ParseNumber(text, value);
}

bool ParseBool(std::string_view text, bool& value)
{
    std::string lower;
    for (char c : text)
        lower += c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c;
    if (lower != "true" && lower != "false")
        return false;
    value = lower == "true";
    return true;
}

bool ParseColor(std::string_view text, Color& value)
{
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return false;
    float parts[4] = {0.f, 0.f, 0.f, 1.f};
    for (std::size_t i = 0; i * 2 + 1 < text.size(); ++i) {
        int byte = 0;
        const auto [end, error] = std::from_chars(text.data() + i * 2 + 1, text.data() + i * 2 + 3, byte, 16);
        if (error != std::errc() || end != text.data() + i * 2 + 3)
            return false;
        parts[i] = static_cast<float>(byte) / 255.f;
    }
    value = {parts[0], parts[1], parts[2], parts[3]};
    return true;
}

std::string ToText(float value)
{
    return Significant(value, 7);
}
std::string ToText(double value)
{
    return Significant(value, 15);
}

std::string ToFixed(double value, int digits)
{
    char text[400];
    const auto written = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed, digits);
    return {text, written.ptr};
}

std::string FillIn(std::string_view text, std::initializer_list<std::string> values)
{
    std::string filled;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const std::size_t index =
            i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}' ? text[i + 1] - '0' : ~0u;
        if (index < values.size()) {
            filled += values.begin()[index];
            i += 2;
        } else {
            filled += text[i];
        }
    }
    return filled;
}

std::u32string FromUtf8(std::string_view text)
{
    std::u32string characters;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        int more = first < 0x80                    ? 0
                   : first >= 0xC2 && first < 0xE0 ? 1
                   : first >= 0xE0 && first < 0xF0 ? 2
                   : first >= 0xF0 && first < 0xF5 ? 3
                                                   : -1;
        char32_t character = more < 0 ? 0xFFFD : more == 0 ? first : first & (0x3F >> more);
        for (; more > 0; --more) {
            if (i >= text.size() || (static_cast<unsigned char>(text[i]) & 0xC0) != 0x80) {
                character = 0xFFFD;
                break;
            }
            character = character << 6 | (static_cast<unsigned char>(text[i++]) & 0x3F);
        }
        characters += character;
    }
    return characters;
}

std::string ToUtf8(std::u32string_view text)
{
    std::string bytes;
    for (char32_t c : text) {
        if (c < 0x80) {
            bytes += static_cast<char>(c);
        } else if (c < 0x800) {
            bytes += static_cast<char>(0xC0 | c >> 6);
            bytes += static_cast<char>(0x80 | (c & 0x3F));
        } else if (c < 0x10000) {
            bytes += static_cast<char>(0xE0 | c >> 12);
            bytes += static_cast<char>(0x80 | (c >> 6 & 0x3F));
            bytes += static_cast<char>(0x80 | (c & 0x3F));
        } else {
            bytes += static_cast<char>(0xF0 | c >> 18);
            bytes += static_cast<char>(0x80 | (c >> 12 & 0x3F));
            bytes += static_cast<char>(0x80 | (c >> 6 & 0x3F));
            bytes += static_cast<char>(0x80 | (c & 0x3F));
        }
    }
    return bytes;
}

int CharacterCount(std::string_view text)
{
    return static_cast<int>(FromUtf8(text).size());
}

std::string ToUpper(std::string_view text)
{
    std::u32string characters = FromUtf8(text);
    for (char32_t& c : characters)
        if ((c >= U'a' && c <= U'z') || (c >= 0xE0 && c <= 0xFE && c != 0xF7))
            c -= 32;
    return ToUtf8(characters);
}

bool IsBlank(std::string_view text)
{
    return std::ranges::all_of(FromUtf8(text), [](char32_t c) {
        return c <= U' ' || c == 0xA0 || c == 0x3000 || (c >= 0x2000 && c <= 0x200A);
    });
}

bool IsUnseen(char32_t character)
{
    // What comes along with letters and emojis, and what fonts have without ink. Any other is drawn as an empty box.
    static constexpr std::pair<char32_t, char32_t> kRanges[] = {
        {0x0, 0x1F},      {0x7F, 0x9F},     {0xAD, 0xAD},      {0x115F, 0x1160}, {0x200B, 0x200F},
        {0x2028, 0x202F}, {0x205F, 0x206F}, {0x2800, 0x2800},  {0x3164, 0x3164}, {0xFE00, 0xFE0F},
        {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xE0000, 0xE0FFF}};
    return std::ranges::any_of(kRanges, [character](const auto& range) {
        return character >= range.first && character <= range.second;
    });
}

std::string PlainLine(std::string_view text, std::size_t longest)
{
    std::u32string line;
    for (const char32_t character : FromUtf8(text))
        if (!IsUnseen(character) && (line.empty() || !Join(line.back(), character)))
            line += character;
    line.resize(std::min(line.size(), longest));
    return ToUtf8(line);
}
