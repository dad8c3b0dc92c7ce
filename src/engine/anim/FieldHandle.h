// A field of one of an object's components, found by its name in data files, to be changed over time. It
// reads as none once the component is gone.
#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

template <class T>
class FieldHandle
{
public:
    FieldHandle() = default;
    // "Color": the first component that has such a field of this kind. "Image.Color": that component's.
    FieldHandle(const Object& object, std::string_view name)
    {
        const std::size_t dot = name.find('.');
        const std::string_view wanted = dot == name.npos ? std::string_view() : name.substr(0, dot);
        for (const auto& component : object.Components()) {
            if (component->IsForgotten() || (!wanted.empty() && component->GetType().name != wanted))
                continue;
            Fields fields;
            component->Describe(fields);
            if (T* value = fields.Find<T>(dot == name.npos ? name : name.substr(dot + 1))) {
                m_Component = component.get();
                m_Value = value;
                return;
            }
        }
    }

    T* Get() const { return m_Component ? m_Value : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T& operator*() const { return *m_Value; }

private:
    Ref<Component> m_Component;
    T* m_Value = nullptr;
};
