#include "Tree.h"

#include "engine/core/Text.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"

#include <cstdio>

namespace {
void Print(const Object& object, int depth)
{
    const Vector3 place = object.Position();
    std::string line(2 * depth, ' ');
    line += object.Name().empty() ? "(no name)" : object.Name();
    line += object.IsActive() ? "" : " (off)";
    line += " at " + ToText(place.x) + " " + ToText(place.y);
    if (!object.Tag().empty())
        line += " tag " + object.Tag();
    for (const auto& component : object.Components()) {
        const std::string_view name = component->GetType().name;
        line += " [" + std::string(name.empty() ? "?" : name) + "]";
    }
    if (const Text* text = object.Get<Text>())
        line += " \"" + text->m_Text + "\"";
    std::puts(line.c_str());
    for (const Object* child : object.Children())
        Print(*child, depth + 1);
}
} // namespace

void PrintTree(const Object& top)
{
    Print(top, 0);
}

void PrintTree()
{
    for (const auto& root : World::Get().Roots())
        Print(*root, 0);
}
