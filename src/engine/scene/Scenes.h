// The scenes of the game and the change from one to the next. assets/scenes/index.json lists them in order; the
// first one is loaded at start. A scene file is { "Objects": [ ... ] }, in the order in which they come to life.
#pragma once

#include "engine/core/Event.h"
#include "engine/data/DataNode.h"

#include <memory>
#include <string>
#include <vector>

// A load under way. The old scene goes on until the new one may take over.
struct SceneLoad
{
    std::string name;
    // 0 to 0.9 while it is read, 0.9 when it waits for permission, 1 when it stands.
    float progress = 0.f;
    bool mayActivate = true;
};

namespace Scenes {

void SetFolder(const std::string& folder);
const std::vector<std::string>& Names();
// One more scene, from a file anywhere; its name is the file's. For tests and tools.
std::string Add(const std::string& path);

// Both take effect between two frames. A name that does not exist changes nothing and is told on the log.
std::shared_ptr<SceneLoad> Load(const std::string& name);
std::shared_ptr<SceneLoad> Load(int index);
// Holds the new scene back until `mayActivate` is set.
std::shared_ptr<SceneLoad> LoadHeld(const std::string& name);

// The scene that stands.
const std::string& Active();
// After the new objects were created and enabled, before their starts.
Event<const std::string&>& ActiveChanged();

// Once a frame, before everything else.
void Advance();
void Clear();

} // namespace Scenes
