// Templates: objects described in text files under assets/templates, copied by name. A file holds one object or a
// list of them; folders are only for order.
//
//     {
//         "Name": "Lamp", "Base": "Fixture",        // all of Fixture, with these changes
//         "At": [0, 1.5], "Angle": 90, "Scale": 2, "Tag": "Light", "Layer": 3, "Active": false,
//         "Rect": { "At": [0, 40], "Size": [300, 90] },  // instead of At, for UI elements; "Fill" covers the parent
//         "SpriteRenderer": { "Sprite": "lamp" },   // a component and its fields
//         "Children": [ { "Name": "Glow" } ]        // one that the base has by this name is changed, others are added
//     }
//
// Two components of one class stand in a list: "Tween": [ {}, {} ]. A component of the base set to null is left out.
#pragma once

#include "engine/data/DataNode.h"
#include "engine/scene/Object.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Templates {

// Reads all files below a folder; a name that exists already is replaced.
void AddFolder(const std::string& folder);
void Add(DataNode description);
// The model, built when first asked for; it takes no part in the game. None when there is no such template.
Object* Find(std::string_view name);
// The models whose names begin so, in the order of the names.
std::vector<std::string> Names(std::string_view prefix = {});
// The file and line that describe it, for messages.
std::string Where(std::string_view name);
void Clear();

// Builds objects as a scene file describes them, references and all.
std::vector<std::unique_ptr<Object>> BuildObjects(const DataNode& list);
// An exact copy of an object with all below it, outside the world.
std::unique_ptr<Object> Copy(const Object& original);

} // namespace Templates
