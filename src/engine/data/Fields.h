// The fields and operations that a component offers to data files. A component lists them once:
//
//     void Lamp::Describe(Fields& fields)
//     {
//         fields("Brightness", m_Brightness);
//         fields("Target", m_Target); // a Ref: "Child/Name", "../Other", "@Template"
//         fields.Operation<&Lamp::Toggle>("Toggle", this);
//     }
//
// That list reads templates and scenes, copies objects and feeds the content checker. A field may be a number,
// truth value, text, vector, colour, enumeration (with a FieldNames), Ref, plain struct with a Describe (and, if it
// wants, a Check) of its own, or a vector of these.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Vector.h"
#include "engine/data/DataNode.h"

#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

class Component;
class Object;

// While an object is built from a file.
struct FieldReader
{
    Object* object = nullptr;
    // References are looked up when the whole tree stands.
    std::vector<std::function<void()>>* later = nullptr;

    // Says on the log what is wrong with this value, and where.
    static void Problem(const DataNode& at, const std::string& text);
    // The object that a path or "@Template" names; none, with a line on the log, when there is none.
    static Object* FindTarget(const DataNode& at, Object& from);
};

// While an object is copied: leads from an object or component of the original tree to the copy's own.
struct ObjectCopy
{
    std::unordered_map<const Object*, Object*> objects;
    std::unordered_map<const void*, Component*> components;
    std::vector<std::function<void()>> later;
};

// The texts of an enumeration: specialise with  static constexpr std::pair<std::string_view, E> kNames[] = {...};
template <class E>
struct FieldNames;

template <class T>
struct FieldTraits;

struct FieldType
{
    bool (*read)(const DataNode&, void*, FieldReader&);
    void (*copy)(void* to, const void* from, ObjectCopy&);
    std::string (*expects)();
    // For references: takes what stands below under the field's own name. None for other kinds.
    void (*bindByName)(void*, Object& above, std::string_view name);
};

class Fields
{
public:
    struct Slot
    {
        std::string_view name;
        void* value;
        const FieldType* type;
    };
    struct NamedOperation
    {
        std::string_view name;
        Component* component;
        void (*call)(Component*, int);
    };

    template <class T>
    Fields& operator()(std::string_view name, T& value)
    {
        slots.push_back({name, &value, &kType<T>});
        return *this;
    }
    // The field of this name if it is of this kind, or none: for what changes any field over time.
    template <class T>
    T* Find(std::string_view name) const
    {
        const Slot* slot = Find(name);
        return slot && slot->type == &kType<T> ? static_cast<T*>(slot->value) : nullptr;
    }

    // An operation with no argument or one whole number, for buttons and animations.
    template <auto Method, class T>
    Fields& Operation(std::string_view name, T* component)
    {
        operations.push_back({name, component, [](Component* target, int argument) {
                                  if constexpr (std::is_invocable_v<decltype(Method), T*, int>)
                                      (static_cast<T*>(target)->*Method)(argument);
                                  else
                                      (static_cast<T*>(target)->*Method)();
                              }});
        return *this;
    }

    // Reads the members of `node` into the fields; tells of unknown names and wrong values.
    void Read(const DataNode& node, FieldReader& reader) const;
    // Both lists come from things of the same class.
    void CopyFrom(const Fields& other, ObjectCopy& copy) const;
    const Slot* Find(std::string_view name) const;

    std::vector<Slot> slots;
    std::vector<NamedOperation> operations;

    // Of a UI element: references that the file leaves out lead to the elements below that carry their names, and lists
    // of them to "Name[0]", "Name[1]" and so on.
    void BindByName(const DataNode& node, FieldReader& reader) const;

private:
    template <class T>
    static constexpr auto NameBinder() -> void (*)(void*, Object&, std::string_view)
    {
        if constexpr (requires(T & value, Object & above) { FieldTraits<T>::BindByName(value, above, ""); })
            return [](void* value, Object& above, std::string_view name) {
                FieldTraits<T>::BindByName(*static_cast<T*>(value), above, name);
            };
        else
            return nullptr;
    }
    template <class T>
    static constexpr FieldType kType{[](const DataNode& node, void* to, FieldReader& reader) {
                                         return FieldTraits<T>::Read(node, *static_cast<T*>(to), reader);
                                     },
                                     [](void* to, const void* from, ObjectCopy& copy) {
                                         FieldTraits<T>::Copy(*static_cast<T*>(to),
                                                              *static_cast<const T*>(from), copy);
                                     },
                                     [] { return FieldTraits<T>::Expects(); }, NameBinder<T>()};
};

// Calls a component's operation by its name; false when it has none of this name.
bool CallOperation(Component& component, std::string_view name, int argument = 0);
// The same for the first component of the object that offers it.
bool CallOperation(Object& object, std::string_view name, int argument = 0);
bool HasOperation(const Object& object, std::string_view name);

// An operation that a data file ties to a button or to a moment of an animation:
//     { "On": "../..", "Call": "FindMatch", "Argument": 2 }
struct BoundCall
{
    Ref<Object> on; // when left out, its own object or the nearest above that offers the operation
    std::string call;
    int argument = 0;
    void Describe(Fields& fields);
    // That there is such an operation, when the whole tree stands.
    void Check(const DataNode& at, const FieldReader& reader) const;
    void Run(Object& self) const;

private:
    Object* Target(Object& self) const;
};

// --- How each kind of field is read and copied.

template <class T>
struct PlainFieldTraits
{
    static void Copy(T& to, const T& from, ObjectCopy&) { to = from; }
};

#define PLAIN_FIELD(Type, text)                                                                              \
    template <>                                                                                              \
    struct FieldTraits<Type> : PlainFieldTraits<Type>                                                        \
    {                                                                                                        \
        static std::string Expects() { return text; }                                                        \
        static bool Read(const DataNode& node, Type& value, FieldReader&);                                   \
    }
PLAIN_FIELD(bool, "true or false");
PLAIN_FIELD(int, "a whole number");
PLAIN_FIELD(float, "a number");
PLAIN_FIELD(std::string, "a text");
PLAIN_FIELD(Vector2, "[x, y]");
PLAIN_FIELD(Vector3, "[x, y] or [x, y, z]");
PLAIN_FIELD(Color, "\"#rrggbb\" or \"#rrggbbaa\"");

template <class E>
requires std::is_enum_v<E>
struct FieldTraits<E> : PlainFieldTraits<E>
{
    static std::string Expects()
    {
        std::string names = "one of";
        for (const auto& [name, value] : FieldNames<E>::kNames)
            names += " " + std::string(name);
        return names;
    }
    static bool Read(const DataNode& node, E& value, FieldReader&)
    {
        for (const auto& [name, named] : FieldNames<E>::kNames) {
            if (node.AsText() == name) {
                value = named;
                return true;
            }
        }
        return false;
    }
};

template <class T>
concept Described = requires(T& value, Fields& fields)
{
    value.Describe(fields);
}
&&!std::derived_from<T, Component>;

template <Described T>
struct FieldTraits<T>
{
    static std::string Expects() { return "{ ... }"; }
    static bool Read(const DataNode& node, T& value, FieldReader& reader)
    {
        if (!node.IsObject())
            return false;
        Fields fields;
        value.Describe(fields);
        fields.Read(node, reader);
        if constexpr (requires { value.Check(node, reader); })
            value.Check(node, reader);
        return true;
    }
    static void Copy(T& to, const T& from, ObjectCopy& copy)
    {
        Fields target, source;
        to.Describe(target);
        const_cast<T&>(from).Describe(source);
        target.CopyFrom(source, copy);
    }
};

template <class T>
struct FieldTraits<std::vector<T>>
{
    static std::string Expects() { return "a list, each item " + FieldTraits<T>::Expects(); }
    static bool Read(const DataNode& node, std::vector<T>& values, FieldReader& reader)
    {
        if (!node.IsList())
            return false;
        values.clear();
        values.resize(node.Items().size()); // references keep pointers to their items
        for (std::size_t i = 0; i < values.size(); ++i)
            if (!FieldTraits<T>::Read(node.Items()[i], values[i], reader))
                FieldReader::Problem(node.Items()[i], "expected " + FieldTraits<T>::Expects());
        return true;
    }
    static void Copy(std::vector<T>& to, const std::vector<T>& from, ObjectCopy& copy)
    {
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i)
            FieldTraits<T>::Copy(to[i], from[i], copy);
    }
    static void BindByName(std::vector<T>& values, Object& above, std::string_view name) requires
        requires(T& value)
    {
        FieldTraits<T>::BindByName(value, above, name);
    }
    {
        const auto numbered = [&](std::size_t i) {
            return std::string(name) + "[" + std::to_string(i) + "]";
        };
        values.clear();
        for (T item; FieldTraits<T>::BindByName(item, above, numbered(values.size())); item = {})
            values.push_back(item);
    }
};

template <class T>
struct FieldTraits<Ref<T>>
{
    static std::string Expects() { return "a path to an object, or \"@Template\""; }
    static bool Read(const DataNode& node, Ref<T>& value, FieldReader& reader);
    // Whether there is one.
    static bool BindByName(Ref<T>& value, Object& above, std::string_view name);
    static void Copy(Ref<T>& to, const Ref<T>& from, ObjectCopy& copy)
    {
        to = from;
        if (!from)
            return;
        // A reference inside the original tree becomes one inside the copy.
        copy.later.push_back([&to, &copy] {
            if constexpr (std::is_same_v<T, Object>) {
                if (const auto found = copy.objects.find(to.Get()); found != copy.objects.end())
                    to = found->second;
            } else if (const auto found = copy.components.find(dynamic_cast<const void*>(to.Get()));
                       found != copy.components.end()) {
                to = Ref<T>(dynamic_cast<T*>(found->second), found->second);
            }
        });
    }
};

#include "engine/data/RefField.h"
