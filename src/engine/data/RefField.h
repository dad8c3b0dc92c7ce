// How a reference field finds its target. Apart from Fields.h, because it needs whole objects.
#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

// The object itself, or its first component that is a T.
template <class T>
Ref<T> TargetOn(Object& object)
{
    if constexpr (std::is_same_v<T, Object>)
        return &object;
    else
        for (const auto& component : object.Components())
            if (T* found = dynamic_cast<T*>(component.get()))
                return Ref<T>(found, component.get());
    return {};
}

template <class T>
bool FieldTraits<Ref<T>>::Read(const DataNode& node, Ref<T>& value, FieldReader& reader)
{
    if (!node.IsText())
        return false;
    reader.later->push_back([&value, &node, from = reader.object] {
        Object* target = FieldReader::FindTarget(node, *from);
        if (!target)
            return;
        value = TargetOn<T>(*target);
        if (!value)
            FieldReader::Problem(node, "\"" + node.AsText() + "\" has no component of the kind needed here");
    });
    return true;
}

// The nearest of that name and kind, level by level.
template <class T>
bool FieldTraits<Ref<T>>::BindByName(Ref<T>& value, Object& above, std::string_view name)
{
    std::vector<Object*> level{&above};
    while (!level.empty()) {
        std::vector<Object*> below;
        for (Object* object : level) {
            for (int i = 0; i < object->ChildCount(); ++i) {
                Object& child = *object->Child(i);
                if (child.Name() == name && (value = TargetOn<T>(child)))
                    return true;
                below.push_back(&child);
            }
        }
        level = std::move(below);
    }
    return false;
}
