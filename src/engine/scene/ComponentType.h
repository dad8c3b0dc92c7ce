// What the host knows of a class of components: its name in data files, how to make one, and which of the
// host's calls it cares about.
#pragma once

#include <map>
#include <memory>
#include <string_view>
#include <type_traits>

class Component;

struct ComponentType
{
    std::string_view name; // empty: can't be named in data files
    std::unique_ptr<Component> (*make)() = nullptr;
    bool (*isKindOf)(const Component&) = nullptr; // of this class or one derived from it
    bool hasStart = false, hasFrame = false, hasContacts = false, hasStay = false;
};

// All classes that data files may name.
std::map<std::string_view, const ComponentType*>& ComponentTypes();
