#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/DrawList.h"

#include <set>

namespace {

const std::vector<std::string>& LayerNames()
{
    static const std::vector<std::string> names = [] {
        std::vector<std::string> read;
        const DataNode list = DataNode::FromFile(Files::Asset("sorting_layers.json"));
        for (const DataNode& name : list.Items())
            read.push_back(name.AsText());
        return read;
    }();
    return names;
}

int FindLayer(std::string_view name)
{
    const auto& names = LayerNames();
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

} // namespace

LayerNumber SortingLayer(std::string_view name)
{
    if (const int layer = FindLayer(name); layer >= 0)
        return layer;
    static std::set<std::string, std::less<>> told;
    if (told.emplace(name).second)
        Log::Warning("there is no sorting layer \"" + std::string(name) + "\" in assets/sorting_layers.json");
    return std::max(0, FindLayer("Default"));
}

bool FieldTraits<LayerNumber>::Read(const DataNode& node, LayerNumber& value, FieldReader&)
{
    const int layer = FindLayer(node.AsText());
    if (layer >= 0)
        value = layer;
    return layer >= 0;
}
