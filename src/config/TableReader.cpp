#include "config/TableReader.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace {
template <class T>
T Parse(const DataNode& cell, std::string_view column, bool (*parse)(std::string_view, T&),
        const char* expected)
{
    T value{};
    if (!cell.IsScalar() || !parse(cell.AsText(), value))
        throw TableRow::Fault(cell.Where() + ": \"" + std::string(column) + "\" must be " + expected +
                              ", not " + cell.ToJson());
    return value;
}

int ToInt(const DataNode& cell, std::string_view column)
{
    return Parse(cell, column, ParseInt, "a whole number");
}
float ToFloat(const DataNode& cell, std::string_view column)
{
    return Parse(cell, column, ParseFloat, "a number");
}
} // namespace

const DataNode* TableRow::Find(std::string_view column) const
{
    if (!m_Asked.contains(column))
        m_Asked.emplace(column);
    return m_Node.Find(column);
}

std::string TableRow::Twice(int key) const
{
    return m_Node.Where() + ": there is a row " + std::to_string(key) + " already";
}

const DataNode& TableRow::Get(std::string_view column) const
{
    if (const DataNode* cell = Find(column))
        return *cell;
    throw Fault(m_Node.Where() + ": the column \"" + std::string(column) + "\" is missing");
}

int TableRow::Int(std::string_view column) const
{
    return ToInt(Get(column), column);
}

int TableRow::Int(std::string_view column, int fallback) const
{
    const DataNode* cell = Find(column);
    return cell ? ToInt(*cell, column) : fallback;
}

float TableRow::Float(std::string_view column, float fallback) const
{
    const DataNode* cell = Find(column);
    return cell ? ToFloat(*cell, column) : fallback;
}

bool TableRow::Bool(std::string_view column, bool fallback) const
{
    const DataNode* cell = Find(column);
    return cell ? Parse(*cell, column, ParseBool, "true or false") : fallback;
}

std::string TableRow::Text(std::string_view column, std::string_view fallback) const
{
    const DataNode* cell = Find(column);
    return cell ? cell->AsText() : std::string(fallback);
}

std::vector<int> TableRow::Ints(std::string_view prefix, int count) const
{
    std::vector<int> values;
    for (int i = 1; i <= count; ++i)
        values.push_back(Int(std::string(prefix) + std::to_string(i), 0));
    return values;
}

std::vector<int> TableRow::Ints(std::string_view prefix) const
{
    int last = 0;
    for (const auto& [column, cell] : m_Node.Members()) {
        int number = 0;
        if (column.starts_with(prefix) && ParseInt(column.substr(prefix.size()), number))
            last = std::max(last, number);
    }
    return Ints(prefix, last);
}

std::vector<float> TableRow::Floats(std::string_view prefix, int count) const
{
    std::vector<float> values;
    for (int i = 1; i <= count; ++i)
        values.push_back(Float(std::string(prefix) + std::to_string(i), 0.f));
    return values;
}

std::vector<int> TableRow::IntList(std::string_view column,
                                   const std::function<void(const std::string& what)>& slip) const
{
    std::vector<int> numbers;
    const DataNode* cell = Find(column);
    if (!cell)
        return numbers;
    std::string_view rest = cell->AsText();
    for (bool more = true; more;) {
        const auto comma = rest.find(',');
        const std::string_view piece = rest.substr(0, comma);
        more = comma != std::string_view::npos;
        if (more)
            rest.remove_prefix(comma + 1);
        if (int number = 0; ParseInt(piece, number))
            numbers.push_back(number);
        else if (slip)
            slip(cell->Where() + ": \"" + std::string(column) + "\" holds \"" + std::string(piece) +
                 "\", which is no whole number");
    }
    return numbers;
}

std::string PlainFaultLine(const TableRow&, const std::string& what)
{
    return "Erro  " + what;
}

std::string NumberedFaultLine(const TableRow& row, const std::string& what)
{
    return "Errr " + std::to_string(row.Index()) + " e " + what;
}

void ReadTable(const std::string& name, const std::function<void(const TableRow&)>& read,
               const FaultLine& line)
{
    const DataNode table = DataNode::FromFile(Files::Asset("Data/" + name + ".json"));
    if (table.IsNull())
        return; // the log has said why
    if (!table.IsList()) {
        Log::Error(table.Where() + ": a table must be a list of rows");
        return;
    }
    int index = 0;
    TableRow::Columns asked, told;
    for (const DataNode& node : table.Items()) {
        const TableRow row(node, index++, asked);
        try {
            read(row);
            for (const auto& [column, cell] : node.Members())
                if (TableSlips::Hear && !asked.contains(column) && told.insert(column).second)
                    TableSlips::Hear(cell.Where() + ": nobody reads the column \"" + column + "\"");
        } catch (const TableRow::Fault& fault) {
            Log::Info(line(row, fault.what()));
            if (TableSlips::Hear)
                TableSlips::Hear(fault.what());
        }
    }
}
