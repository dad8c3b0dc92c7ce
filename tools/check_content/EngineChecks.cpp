#include "Checks.h"

#include "engine/anim/AnimatorController.h"
#include "engine/anim/Skeleton.h"
#include "engine/audio/MusicStream.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/scene/Scenes.h"

#include <filesystem>
#include <set>

namespace {
namespace fs = std::filesystem;

// Templates and scenes have their own checks.
const AddCheck s_Files("tables and other text files", [] {
    int count = 0;
    for (auto entry = fs::recursive_directory_iterator(Files::Asset("")); entry != fs::end(entry); ++entry) {
        if (entry->path().filename() == "templates" || entry->path().filename() == "scenes")
            entry.disable_recursion_pending();
        if (entry->path().extension() != ".json")
            continue;
        DataNode::FromFile(entry->path());
        ++count;
    }
    return count;
});

// Asks for everything in a folder by its name.
template <class Find>
int FindAll(const std::string& folder, Find find)
{
    int count = 0;
    if (!Files::Exists(Files::Asset(folder)))
        return 0;
    for (const auto& file : fs::recursive_directory_iterator(Files::Asset(folder))) {
        if (file.path().extension() != ".json")
            continue;
        find(file.path().stem().string());
        ++count;
    }
    return count;
}
const AddCheck s_Animations("animations", [] { return FindAll("animations", AnimatorController::Find); });
const AddCheck s_Skeletons("skeletons", [] { return FindAll("skeletons", Skeleton::Find); });

const AddCheck s_NineSlices("pictures that stretch", [] {
    const DataNode file = DataNode::FromFile(Files::Asset("nine_slices.json"));
    for (const auto& [name, borders] : file.Members())
        if (!Sprites::Find(name))
            FieldReader::Problem(borders, "there is no picture \"" + name + "\"");
    return static_cast<int>(file.Members().size());
});

const AddCheck s_Sounds("sounds", [] {
    int count = 0;
    for (const auto& file : fs::directory_iterator(Files::Asset("sounds"))) {
        if (file.path().extension() != ".ogg")
            continue;
        if (!MusicStream::Open(file.path()))
            Log::Error("can't read the sound " + file.path().string());
        ++count;
    }
    return count;
});

void CollectBases(const DataNode& node, std::set<std::string>& bases)
{
    if (const DataNode* base = node.Find("Base"))
        bases.insert(base->AsText());
    for (const auto& [name, value] : node.Members())
        CollectBases(value, bases);
    for (const DataNode& item : node.Items())
        CollectBases(item, bases);
}

const AddCheck s_Templates("templates", [] {
    Templates::AddFolder(Files::Asset("templates"));
    for (const std::string& name : WholeTemplates())
        Templates::Find(name);
    return static_cast<int>(Templates::Names().size());
});

const AddCheck s_Scenes("scenes", [] {
    Scenes::SetFolder(Files::Asset("scenes"));
    for (const std::string& name : Scenes::Names()) {
        const std::string path = Files::Asset("scenes/" + name + ".json");
        const DataNode scene = DataNode::FromFile(path);
        if (const DataNode* objects = scene.Find("Objects"))
            Templates::BuildObjects(*objects);
        else
            Log::Error(path + ": there is no list \"Objects\"");
    }
    return static_cast<int>(Scenes::Names().size());
});
} // namespace

std::vector<std::string> WholeTemplates()
{
    std::set<std::string> bases;
    {
        const Log::Capture told([](LogLevel, std::string_view) {}); // when the folder was read
        for (const auto& file : fs::recursive_directory_iterator(Files::Asset("templates")))
            if (file.path().extension() == ".json")
                CollectBases(DataNode::FromFile(file.path()), bases);
    }
    std::vector<std::string> names = Templates::Names();
    std::erase_if(names, [&bases](const std::string& name) { return bases.contains(name); });
    return names;
}
