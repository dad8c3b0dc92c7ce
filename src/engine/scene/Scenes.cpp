#include "engine/scene/Scenes.h"

#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Scenes {
namespace {
struct State
{
    std::string folder, active;
    std::vector<std::string> names;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    std::vector<std::unique_ptr<Object>> ready; // the first load's objects
    Event<const std::string&> changed;
};
State& Get()
{
    static State state;
    return state;
}

std::shared_ptr<SceneLoad> Begin(const std::string& name, bool mayActivate)
{
    if (std::find(Names().begin(), Names().end(), name) == Names().end()) {
        Log::Error("there is no scene \"" + name + "\"");
        return nullptr;
    }
    return Get().loads.emplace_back(std::make_shared<SceneLoad>(SceneLoad{name, 0.f, mayActivate}));
}
} // namespace

void SetFolder(const std::string& folder)
{
    Get().folder = folder;
    Get().names.clear();
    const DataNode index = DataNode::FromFile(folder + "/index.json");
    for (const DataNode& name : index.Items())
        Get().names.push_back(name.AsText());
}

const std::vector<std::string>& Names() { return Get().names; }

std::shared_ptr<SceneLoad> Load(const std::string& name) { return Begin(name, true); }

std::shared_ptr<SceneLoad> Load(int index)
{
    if (index < 0 || index >= static_cast<int>(Names().size())) {
        Log::Error("there is no scene number " + std::to_string(index));
        return nullptr;
    }
    return Load(Names()[index]);
}

std::shared_ptr<SceneLoad> LoadHeld(const std::string& name) { return Begin(name, false); }

const std::string& Active() { return Get().active; }
Event<const std::string&>& ActiveChanged() { return Get().changed; }

void Advance()
{
    State& state = Get();
    if (state.loads.empty())
        return;
    const std::shared_ptr<SceneLoad> load = state.loads.front();
    if (load->progress < 0.9f) {
        const DataNode scene = DataNode::FromFile(state.folder + "/" + load->name + ".json");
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
