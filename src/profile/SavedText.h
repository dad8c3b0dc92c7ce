// The form of what the player's file says. Everything in it reads and writes the same on every phone:
//
// - Records are compact JSON objects; an enumeration is its number, a missing text is null, and whatever is no
//   plain ASCII letter is written as \uXXXX.
// - A date is "03/07/2026 18:05:09" in local time; a number kept as text has a point and no trailing zeros.
//
// A record lists its members once, for reading and writing, in a function that both find by the record's type:
//
//     template <class Visit, SavedAs<Skill> Record>
//     void Members(Visit& visit, Record& skill)
//     {
//         visit("id", skill.id);
//         visit("level", skill.level);
//     }
#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/DataNode.h"

#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

namespace SavedText {
std::string FromDate(DateTime date);
std::optional<DateTime> ToDate(std::string_view text);
} // namespace SavedText

template <class Record, class Saved>
concept SavedAs = std::same_as<std::remove_const_t<Record>, Saved>;

template <class T>
concept ListOfValues = requires(T list)
{
    list.emplace_back();
    list.begin();
}
&&!std::same_as<T, std::string>;

class SavedWriter
{
public:
    // Members in the order of the calls.
    template <class T>
    void operator()(std::string_view name, const T& value)
    {
        m_Text += '"';
        m_Text += name;
        m_Text += "\":";
        Write(value);
        m_Text += ',';
    }
    template <class T>
    void Write(const T& value)
    {
        if constexpr (std::is_enum_v<T>) {
            Write(static_cast<int>(value));
        } else if constexpr (ListOfValues<T>) {
            m_Text += '[';
            for (const auto& item : value) {
                Write(item);
                m_Text += ',';
            }
            Close(']');
        } else {
            m_Text += '{';
            Members(*this, value);
            Close('}');
        }
    }
    void Write(int value);
    void Write(bool value) { m_Text += value ? "true" : "false"; }
    void Write(const std::string& value);
    void Write(const std::optional<std::string>& value);
    void Write(DateTime value) { Write(SavedText::FromDate(value)); }

    std::string Take() { return std::move(m_Text); }

private:
    // In place of the last comma.
    void Close(char bracket)
    {
        if (m_Text.back() == ',')
            m_Text.back() = bracket;
        else
            m_Text += bracket;
    }
    std::string m_Text;
};

class SavedReader
{
public:
    // False when something in it can't be read: that alone stays as it was, or new in a list, and the rest is read.
    // Members that the text lacks stay as they are, others that it has are passed over.
    template <class T>
    static bool Read(const DataNode& node, T& value)
    {
        if constexpr (std::is_enum_v<T>) {
            int number = 0;
            if (!Read(node, number))
                return false;
            value = static_cast<T>(number);
            return true;
        } else if constexpr (ListOfValues<T>) {
            if (!node.IsList())
                return false;
            value.clear();
            bool good = true;
            for (const DataNode& item : node.Items())
                good = Read(item, value.emplace_back()) && good;
            return good;
        } else {
            if (!node.IsObject())
                return false;
            SavedReader reader(node);
            Members(reader, value);
            return reader.m_Good;
        }
    }
    static bool Read(const DataNode& node, int& value);
    static bool Read(const DataNode& node, bool& value);
    static bool Read(const DataNode& node, std::string& value);
    static bool Read(const DataNode& node, std::optional<std::string>& value);
    static bool Read(const DataNode& node, DateTime& value);

    template <class T>
    void operator()(std::string_view name, T& value)
    {
        if (const DataNode* member = m_Node.Find(name); member && !Read(*member, value)) {
            m_Good = false;
            Log::Error(member->Where() + ": \"" + std::string(name) + "\" can't be read whole");
        }
    }

private:
    explicit SavedReader(const DataNode& node) : m_Node(node) {}
    const DataNode& m_Node;
    bool m_Good = true;
};
