#include "engine/draw/Material.h"

#include <map>

Material& Material::Named(std::string_view name)
{
    static std::map<std::string, Material, std::less<>> materials;
    const auto found = materials.find(name);
    if (found != materials.end())
        return found->second;
    Material& made = materials[std::string(name)];
    made.name = name;
    return made;
}

bool FieldTraits<Ref<Material>>::Read(const DataNode& node, Ref<Material>& value, FieldReader&)
{
    if (!node.IsText())
        return false;
    value = node.AsText().empty() ? nullptr : &Material::Named(node.AsText());
    return true;
}
