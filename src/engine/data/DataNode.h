// One value of a text file that people write: JSON with comments. Every value knows its file and line, so that
// whoever reads it can say where a slip is. Members of an object keep their order in the file.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class DataNode
{
public:
    enum class Kind
    {
        Null,
        Bool,
        Number,
        Text,
        List,
        Object
    };
    using Member = std::pair<std::string, DataNode>;

    // Reads a file or a text. When it is broken, the log tells where and the answer is Null.
    static DataNode FromFile(const std::string& path);
    static DataNode Parse(std::string_view text, const std::string& name);

    Kind GetKind() const { return m_Kind; }
    bool IsNull() const { return m_Kind == Kind::Null; }
    bool IsObject() const { return m_Kind == Kind::Object; }
    bool IsList() const { return m_Kind == Kind::List; }
    bool IsText() const { return m_Kind == Kind::Text; }
    bool IsScalar() const { return m_Kind == Kind::Bool || m_Kind == Kind::Number || m_Kind == Kind::Text; }

    // A scalar as it was written, with or without quotes: "1.5", 1.5 and true read alike.
    const std::string& AsText() const { return m_Text; }

    const std::vector<DataNode>& Items() const { return m_Items; }
    std::vector<DataNode>& Items() { return m_Items; }
    const std::vector<Member>& Members() const { return m_Members; }
    // The member of this exact name, or none.
    const DataNode* Find(std::string_view name) const;
    DataNode* Find(std::string_view name);

    // "levels/Level_1.json:12"
    std::string Where() const;
    // Compact JSON of this value.
    std::string ToJson() const;

    // For building and changing trees.
    static DataNode Text(std::string text);
    void Set(std::string name, DataNode value);
    void Append(DataNode item);
    void Erase(std::string_view name);

private:
    friend struct DataNodeBuilder;
    Kind m_Kind = Kind::Null;
    int m_Line = 0;
    std::string m_Text;
    std::vector<DataNode> m_Items;
    std::vector<Member> m_Members;
    std::shared_ptr<const std::string> m_File;
};
