#include "profile/SavedText.h"

#include "engine/core/Text.h"

#include <charconv>

namespace {
constexpr std::string_view kDate = "MM/dd/yyyy HH:mm:ss";

void AppendCodeUnit(std::string& text, unsigned unit)
{
    constexpr char kDigits[] = "0123456789ABCDEF";
    text += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4)
        text += kDigits[unit >> shift & 15];
}

void AppendEscaped(std::string& text, char32_t character)
{
    switch (character) {
    case '"':
        text += "\\\"";
        return;
    case '\\':
        text += "\\\\";
        return;
    case '\b':
        text += "\\b";
        return;
    case '\f':
        text += "\\f";
        return;
    case '\n':
        text += "\\n";
        return;
    case '\r':
        text += "\\r";
        return;
    case '\t':
        text += "\\t";
        return;
    default:
        break;
    }
    if (character >= ' ' && character <= '~') {
        text += static_cast<char>(character);
    } else if (character < 0x10000) {
        AppendCodeUnit(text, character);
    } else {
        AppendCodeUnit(text, 0xD800 + ((character - 0x10000) >> 10));
        AppendCodeUnit(text, 0xDC00 + ((character - 0x10000) & 0x3FF));
    }
}

bool IsPlain(char c)
{
    return c >= ' ' && c <= '~' && c != '"' && c != '\\';
}
} // namespace

std::string SavedText::FromDate(DateTime date)
{
    return date.Format(kDate);
}

std::optional<DateTime> SavedText::ToDate(std::string_view text)
{
    return DateTime::Parse(text, kDate);
}

void SavedWriter::Write(int value)
{
    char digits[16];
    m_Text.append(digits, std::to_chars(digits, digits + sizeof digits, value).ptr);
}

void SavedWriter::Write(const std::string& value)
{
    m_Text += '"';
    if (std::ranges::all_of(value, IsPlain))
        m_Text += value;
    else
        for (char32_t character : FromUtf8(value))
            AppendEscaped(m_Text, character);
    m_Text += '"';
}

void SavedWriter::Write(const std::optional<std::string>& value)
{
    if (value)
        Write(*value);
    else
        m_Text += "null";
}

bool SavedReader::Read(const DataNode& node, int& value)
{
    return node.GetKind() == DataNode::Kind::Number && ParseInt(node.AsText(), value);
}

bool SavedReader::Read(const DataNode& node, bool& value)
{
    return node.GetKind() == DataNode::Kind::Bool && ParseBool(node.AsText(), value);
}

bool SavedReader::Read(const DataNode& node, std::string& value)
{
    if (!node.IsText() && !node.IsNull())
        return false;
    value = node.AsText();
    return true;
}

bool SavedReader::Read(const DataNode& node, std::optional<std::string>& value)
{
    if (!node.IsNull())
        return Read(node, value.emplace());
    value.reset();
    return true;
}

bool SavedReader::Read(const DataNode& node, DateTime& value)
{
    const auto date = node.IsText() ? SavedText::ToDate(node.AsText()) : std::nullopt;
    value = date.value_or(value);
    return date.has_value();
}
