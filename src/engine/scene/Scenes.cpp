#include "engine/scene/Scenes.h"

#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <filesystem>

namespace Scenes {
namespace {
struct State
{
    std::string active;
    std::vector<std::string> names, paths;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    std::vector<std::unique_ptr<Object>> ready; // the first load's objects
    Event<const std::string&> changed;
};
State& Get()
{
    static State state;
    return state;
}

// Empty when there is no such scene.
std::string PathOf(const std::string& name)
{
    const auto found = std::find(Names().begin(), Names().end(), name);
    return found == Names().end() ? "" : Get().paths[found - Names().begin()];
}

std::shared_ptr<SceneLoad> Begin(const std::string& name, bool mayActivate)
{
    if (PathOf(name).empty()) {
        Log::Error("there is no scene \"" + name + "\"");
        return nullptr;
    }
    return Get().loads.emplace_back(std::make_shared<SceneLoad>(SceneLoad{name, 0.f, mayActivate}));
}
} // namespace

void SetFolder(const std::string& folder)
{
    Get().names.clear();
    Get().paths.clear();
    const DataNode index = DataNode::FromFile(folder + "/index.json");
    for (const DataNode& name : index.Items())
        Add(folder + "/" + name.AsText() + ".json");
}

std::string Add(const std::string& path)
{
    Get().paths.push_back(path);
    return Get().names.emplace_back(std::filesystem::path(path).stem());
}

const std::vector<std::string>& Names()
{
    return Get().names;
}

std::shared_ptr<SceneLoad> Load(const std::string& name)
{
    return Begin(name, true);
}

std::shared_ptr<SceneLoad> Load(int index)
{
    if (index < 0 || index >= static_cast<int>(Names().size())) {
        Log::Error("there is no scene number " + std::to_string(index));
        return nullptr;
    }
    return Load(Names()[index]);
}

std::shared_ptr<SceneLoad> LoadHeld(const std::string& name)
{
    return Begin(name, false);
}

const std::string& Active()
{
    return Get().active;
}
Event<const std::string&>& ActiveChanged()
{
    return Get().changed;
}

void Advance()
{
    State& state = Get();
    if (state.loads.empty())
        return;
    const std::shared_ptr<SceneLoad> load = state.loads.front();
    if (load->progress < 0.9f) {
        const DataNode scene = DataNode::FromFile(PathOf(load->name));
        if (const DataNode* objects = scene.Find("Objects"))
            state.ready = Templates::BuildObjects(*objects);
        load->progress = 0.9f;
    }
    if (!load->mayActivate)
        return;
    state.loads.erase(state.loads.begin());
    World::Get().ClearScene();
    state.active = load->name;
    World::Get().Populate(std::exchange(state.ready, {}));
    load->progress = 1.f;
    state.changed.Raise(state.active);
}

void Clear()
{
    Get().loads.clear();
    Get().ready.clear();
    Get().active.clear();
    Get().changed.Clear();
}

} // namespace Scenes
