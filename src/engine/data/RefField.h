// How a reference field finds its target. Apart from Fields.h, because it needs whole objects.
#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

template <class T>
bool FieldTraits<Ref<T>>::Read(const DataNode& node, Ref<T>& value, FieldReader& reader)
{
    if (!node.IsText())
        return false;
    reader.later->push_back([&value, &node, from = reader.object] {
        Object* target = FieldReader::FindTarget(node, *from);
        if constexpr (std::is_same_v<T, Object>) {
            value = target;
        } else if (target) {
            for (const auto& component : target->Components())
                if (T* found = value ? nullptr : dynamic_cast<T*>(component.get()))
                    value = Ref<T>(found, component.get());
            if (!value)
                FieldReader::Problem(node,
                                     "\"" + node.AsText() + "\" has no component of the kind needed here");
        }
    });
    return true;
}
