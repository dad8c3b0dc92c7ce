#include "engine/data/DataNode.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace {
// Counts lines while the parser eats characters.
struct CountingCharacters
{
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* at;
    int* line;

    reference operator*() const { return *at; }
    CountingCharacters& operator++()
    {
        if (*at == '\n')
            ++*line;
        ++at;
        return *this;
    }
    CountingCharacters operator++(int)
    {
        CountingCharacters before = *this;
        ++*this;
        return before;
    }
    bool operator==(const CountingCharacters& other) const { return at == other.at; }
    bool operator!=(const CountingCharacters& other) const { return at != other.at; }
};
} // namespace

// Receives the parser's events and builds the tree.
struct DataNodeBuilder
{
    DataNode root;
    std::vector<DataNode*> open;
    std::string name, error;
    std::shared_ptr<const std::string> file;
    int line = 1;

    DataNode* Put(DataNode::Kind kind, std::string text = {})
    {
        DataNode node;
        node.m_Kind = kind;
        node.m_Text = std::move(text);
        node.m_Line = line;
        node.m_File = file;
        if (open.empty()) {
            root = std::move(node);
            return &root;
        }
        if (open.back()->m_Kind == DataNode::Kind::List)
            return &open.back()->m_Items.emplace_back(std::move(node));
        return &open.back()->m_Members.emplace_back(std::move(name), std::move(node)).second;
    }
    bool Open(DataNode::Kind kind)
    {
        constexpr std::size_t kDeepest = 200; // the tree is taken down step by step, too
        if (open.size() >= kDeepest) {
            error = "brackets stand within brackets too often";
            return false;
        }
        open.push_back(Put(kind));
        return true;
    }
    bool null() { return Put(DataNode::Kind::Null), true; }
    bool boolean(bool value) { return Put(DataNode::Kind::Bool, value ? "true" : "false"), true; }
    bool number_integer(std::int64_t value)
    {
        return Put(DataNode::Kind::Number, std::to_string(value)), true;
    }
    bool number_unsigned(std::uint64_t value)
    {
        return Put(DataNode::Kind::Number, std::to_string(value)), true;
    }
    bool number_float(double, const std::string& text) { return Put(DataNode::Kind::Number, text), true; }
    bool string(std::string& text) { return Put(DataNode::Kind::Text, std::move(text)), true; }
    bool binary(std::vector<std::uint8_t>&) { return false; }
    bool start_object(std::size_t) { return Open(DataNode::Kind::Object); }
    bool start_array(std::size_t) { return Open(DataNode::Kind::List); }
    bool end_object() { return open.pop_back(), true; }
    bool end_array() { return open.pop_back(), true; }
    bool key(std::string& memberName)
    {
        if (open.back()->Find(memberName)) {
            error = "\"" + memberName + "\" stands here twice";
            return false;
        }
        name = std::move(memberName);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& problem)
    {
        const std::string text = problem.what();
        const auto detail = text.find(": ");
        error = detail == std::string::npos ? text : text.substr(detail + 2);
        return false;
    }

    static std::string Quote(const std::string& text)
    {
        return nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }
};

DataNode DataNode::FromFile(const std::string& path)
{
    if (const auto text = Files::Read(path))
        return Parse(*text, path);
    Log::Error(path + ": the file can't be read");
    return {};
}

DataNode DataNode::Parse(std::string_view text, const std::string& name)
{
    DataNodeBuilder handler;
    handler.file = std::make_shared<const std::string>(name);
    const CountingCharacters begin{text.data(), &handler.line}, end{text.data() + text.size(), &handler.line};
    if (nlohmann::json::sax_parse(begin, end, &handler, nlohmann::json::input_format_t::json, true, true))
        return std::move(handler.root);
    Log::Error(name + ":" + std::to_string(handler.line) + ": " + handler.error);
    return {};
}

const DataNode* DataNode::Find(std::string_view name) const
{
    const auto found = std::find_if(m_Members.begin(), m_Members.end(),
                                    [name](const Member& member) { return member.first == name; });
    return found == m_Members.end() ? nullptr : &found->second;
}

DataNode* DataNode::Find(std::string_view name)
{
    return const_cast<DataNode*>(std::as_const(*this).Find(name));
}

std::string DataNode::Where() const
{
    return (m_File ? *m_File : std::string("(made in code)")) + ":" + std::to_string(m_Line);
}

std::string DataNode::ToJson() const
{
    std::string json;
    const char* separator = "";
    switch (m_Kind) {
    case Kind::Null:
        return "null";
    case Kind::Bool:
    case Kind::Number:
        return m_Text;
    case Kind::Text:
        return DataNodeBuilder::Quote(m_Text);
    case Kind::List:
        for (const DataNode& item : m_Items) {
            json += separator + item.ToJson();
            separator = ",";
        }
        return "[" + json + "]";
    case Kind::Object:
        for (const auto& [name, value] : m_Members) {
            json += separator + DataNodeBuilder::Quote(name) + ":" + value.ToJson();
            separator = ",";
        }
        return "{" + json + "}";
    }
    return json;
}

DataNode DataNode::Text(std::string text)
{
    DataNode node;
    node.m_Kind = Kind::Text;
    node.m_Text = std::move(text);
    return node;
}

void DataNode::Set(std::string name, DataNode value)
{
    m_Kind = Kind::Object;
    if (DataNode* old = Find(name))
        *old = std::move(value);
    else
        m_Members.emplace_back(std::move(name), std::move(value));
}

void DataNode::Append(DataNode item)
{
    m_Kind = Kind::List;
    m_Items.push_back(std::move(item));
}

void DataNode::Erase(std::string_view name)
{
    std::erase_if(m_Members, [name](const Member& member) { return member.first == name; });
}
