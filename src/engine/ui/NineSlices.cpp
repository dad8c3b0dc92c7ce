/*
 * Looks up how wide the unstretched edges of a sprite are. The first call to BordersOf reads the
 * whole JSON file into a map that stays for the rest of the run, so later edits to the file go
 * unseen until a restart.
 */
#include "engine/ui/NineSlices.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"

#include <map>

namespace {
Borders ReadBorders(const DataNode& node)
{
    float sides[4] = {};
    bool good = false;
    if (node.IsList() && node.Items().size() == 4) {
        good = true;
        // ParseFloat stands before `good`, so one bad number doesn't keep those after it from
        // being read.
        for (int i = 0; i < 4; ++i)
            good = ParseFloat(node.Items()[i].AsText(), sides[i]) && good;
    } else if (ParseFloat(node.AsText(), sides[0])) {
        good = true;
        sides[1] = sides[2] = sides[3] = sides[0];
    }
    if (!good)
        FieldReader::Problem(node, "borders are one number, or [left, top, right, bottom]");
    return {sides[0], sides[1], sides[2], sides[3]};
}
} // namespace

Borders BordersOf(std::string_view sprite)
{
    static const auto all = [] {
        std::map<std::string, Borders, std::less<>> read;
        const DataNode file = DataNode::FromFile(Files::Asset("nine_slices.json"));
        for (const auto& [name, node] : file.Members())
            read[name] = ReadBorders(node);
        return read;
    }();
    const auto found = all.find(sprite);
    return found == all.end() ? Borders{} : found->second;
}
