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
#include <sstream>

namespace {
namespace fs = std::filesystem;

const AddCheck s_Files(
    "text files",
    [] {
        int count = 0;
        for (const auto& file : fs::recursive_directory_iterator(Files::Asset(""))) {
            if (file.path().extension() != ".json")
                continue;
            DataNode::FromFile(file.path());
            ++count;
        }
        return count;
    },
    Stage::Files);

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

// A file that was cut on its way still opens, and half of it shows or is heard.
bool IsWhole(const std::string& ending, const std::string& bytes)
{
    if (ending == ".svg")
        return bytes.find("</svg>") != bytes.npos;
    if (ending == ".png")
        return bytes.find("IEND") != bytes.npos;
    // The last of a sound's pages says so.
    constexpr int kFlags = 5;
    constexpr char kLast = 4;
    const std::size_t page = bytes.rfind("OggS");
    return page != bytes.npos && page + kFlags < bytes.size() && (bytes[page + kFlags] & kLast);
}

const AddCheck s_WholeFiles("pictures and sounds", [] {
    int count = 0;
    for (const char* folder : {"sprites", "sounds"})
        for (const auto& file : fs::recursive_directory_iterator(Files::Asset(folder))) {
            const std::string ending = file.path().extension(), path = file.path();
            if (ending != ".svg" && ending != ".png" && ending != ".ogg")
                continue;
            ++count;
            const std::string bytes = Files::Read(path).value_or("");
            const auto lines = ending == ".svg" ? std::ranges::count(bytes, '\n') + 1 : 0;
            if (!IsWhole(ending, bytes))
                Log::Error(path + (lines > 0 ? ":" + std::to_string(lines) : "") +
                           ": the file ends too early");
            else if (ending == ".ogg" && !MusicStream::Open(path))
                Log::Error(path + ": can't read this sound");
        }
    return count;
});

// The code names its sounds where it plays them: PlayFx({"siren"}).
const AddCheck s_NamedSounds("sounds that the code names", [] {
    std::set<std::string> names;
    ReadCode([&names](const std::string& file, const std::string& text) {
        for (std::size_t call = 0; (call = text.find("PlayFx({", call)) != text.npos; ++call) {
            std::istringstream words(text.substr(call, text.find(';', call) - call));
            for (std::string word; std::getline(words, word, '"') && std::getline(words, word, '"');)
                if (const std::string sound = Files::Asset("sounds/" + word + ".ogg");
                    names.insert(word).second && !Files::Exists(sound))
                    Log::Error(sound + ": this sound is missing; " + file + " plays it");
        }
    });
    return static_cast<int>(names.size());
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

void ReadCode(const std::function<void(const std::string& file, const std::string& text)>& read)
{
    const fs::path code = fs::path(SOURCE_DIR) / "src";
    if (!fs::exists(code))
        return;
    for (const auto& file : fs::recursive_directory_iterator(code))
        if (file.path().extension() == ".cpp")
            read(file.path().filename(), Files::Read(file.path()).value_or(""));
}

std::vector<std::string> WholeTemplates()
{
    std::set<std::string> bases;
    for (const auto& file : fs::recursive_directory_iterator(Files::Asset("templates")))
        if (file.path().extension() == ".json")
            CollectBases(DataNode::FromFile(file.path()), bases);
    std::vector<std::string> names = Templates::Names();
    std::erase_if(names, [&bases](const std::string& name) { return bases.contains(name); });
    return names;
}
