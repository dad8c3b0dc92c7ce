/*
 * Fills the members that a component lists in Describe from a data file, copies them between
 * objects and calls operations by name. A slot holds a bare pointer and the read, copy and bind
 * functions of its type, so the lists need not know the class. References aren't looked up while
 * reading: they go on the reader's `later` list, which has to run once the whole tree stands.
 */
#include "engine/data/Fields.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"

#include <algorithm>

void FieldReader::Problem(const DataNode& at, const std::string& text)
{
    Log::Error(at.Where() + ": " + text);
}

// An empty path gives null without a line on the log. "@Enemy" asks for the template "Enemy",
// which is built now if nothing asked for it before; other paths are followed from `from`.
Object* FieldReader::FindTarget(const DataNode& at, Object& from)
{
    const std::string& path = at.AsText();
    if (path.empty())
        return nullptr;
    if (path.starts_with('@')) {
        Object* model = Templates::Find(path.substr(1));
        if (!model)
            Problem(at, "there is no template \"" + path.substr(1) + "\"");
        return model;
    }
    Object* target = from.Find(path);
    if (!target)
        Problem(at, "no object stands at \"" + path + "\", seen from \"" + from.Name() + "\"");
    return target;
}

const Fields::Slot* Fields::Find(std::string_view name) const
{
    const auto found =
        std::find_if(slots.begin(), slots.end(), [name](const Slot& slot) { return slot.name == name; });
    return found == slots.end() ? nullptr : &*found;
}

// Goes by what the file holds: a field that the node doesn't mention keeps its value, and a bad
// member is reported without stopping the rest.
void Fields::Read(const DataNode& node, FieldReader& reader) const
{
    for (const auto& [name, value] : node.Members()) {
        const Slot* slot = Find(name);
        if (!slot) {
            std::string known;
            for (const Slot& other : slots)
                known += (known.empty() ? "" : ", ") + std::string(other.name);
            FieldReader::Problem(value, "unknown field \"" + name + "\"; known are: " + known);
        } else if (!slot->type->read(value, slot->value, reader)) {
            FieldReader::Problem(value, "\"" + name + "\" expects " + slot->type->expects());
        }
    }
}

void Fields::BindByName(const DataNode& node, FieldReader& reader) const
{
    // The slot is captured by value because the caller's list of fields is gone when the step
    // runs. A member that is present, even a wrong one, keeps its field from being bound.
    for (const Slot& slot : slots)
        if (slot.type->bindByName && !node.Find(slot.name))
            reader.later->push_back(
                [slot, above = reader.object] { slot.type->bindByName(slot.value, *above, slot.name); });
}

// Slots are paired by position, not by name, so both sides must list the same fields in the same
// order.
void Fields::CopyFrom(const Fields& other, ObjectCopy& copy) const
{
    for (std::size_t i = 0; i < slots.size(); ++i)
        slots[i].type->copy(slots[i].value, other.slots[i].value, copy);
}

bool CallOperation(Component& component, std::string_view name, int argument)
{
    Fields fields;
    component.Describe(fields);
    for (const auto& operation : fields.operations) {
        if (operation.name == name) {
            operation.call(operation.component, argument);
            return true;
        }
    }
    return false;
}

bool CallOperation(Object& object, std::string_view name, int argument)
{
    for (std::size_t i = 0; i < object.Components().size(); ++i)
        if (CallOperation(*object.Components()[i], name, argument))
            return true;
    return false;
}

bool HasOperation(const Object& object, std::string_view name)
{
    Fields fields;
    for (const auto& component : object.Components())
        component->Describe(fields);
    return std::any_of(fields.operations.begin(), fields.operations.end(),
                       [name](const Fields::NamedOperation& known) { return known.name == name; });
}

void BoundCall::Describe(Fields& fields)
{
    fields("On", on)("Call", call)("Argument", argument);
}

// An `on` that is set is returned without asking whether it offers the operation. Otherwise the
// search climbs from `self`: from a button in a panel in a screen, where only the screen offers
// the call, it takes two steps up. Past the root it ends with null.
Object* BoundCall::Target(Object& self) const
{
    Object* target = on ? on.Get() : &self;
    while (target && !on && !HasOperation(*target, call))
        target = target->Parent();
    return target;
}

// Waits on `later` because `on` may itself be filled by a step queued just before. The step keeps
// the addresses of this call and of the node, so neither may move or go until it has run.
void BoundCall::Check(const DataNode& at, const FieldReader& reader) const
{
    reader.later->push_back([this, &at] {
        // A part of a screen may call what the screen that it is built into offers.
        if (!call.empty() && on && !HasOperation(*on, call))
            FieldReader::Problem(at, "\"" + on->Name() + "\" has no operation \"" + call + "\"");
    });
}

void BoundCall::Run(Object& self) const
{
    if (call.empty())
        return;
    Object* target = Target(self);
    if (!target || !CallOperation(*target, call, argument))
        Log::Error("neither \"" + self.Name() + "\" nor what it stands on has an operation \"" + call + "\"");
}

bool FieldTraits<bool>::Read(const DataNode& node, bool& value, FieldReader&)
{
    if (node.GetKind() != DataNode::Kind::Bool)
        return false;
    value = node.AsText() == "true";
    return true;
}

bool FieldTraits<int>::Read(const DataNode& node, int& value, FieldReader&)
{
    return node.GetKind() == DataNode::Kind::Number && ParseInt(node.AsText(), value);
}

bool FieldTraits<float>::Read(const DataNode& node, float& value, FieldReader&)
{
    return node.GetKind() == DataNode::Kind::Number && ParseFloat(node.AsText(), value);
}

bool FieldTraits<std::string>::Read(const DataNode& node, std::string& value, FieldReader&)
{
    if (!node.IsText())
        return false;
    value = node.AsText();
    return true;
}

namespace {
// May stop halfway at a bad item with some values already written, so callers pass an array of
// their own and assign it on success.
bool ReadNumbers(const DataNode& node, float* values, std::size_t least, std::size_t most)
{
    const auto& items = node.Items();
    if (!node.IsList() || items.size() < least || items.size() > most)
        return false;
    for (std::size_t i = 0; i < items.size(); ++i)
        if (!ParseFloat(items[i].AsText(), values[i]))
            return false;
    return true;
}
} // namespace

bool FieldTraits<Vector2>::Read(const DataNode& node, Vector2& value, FieldReader&)
{
    float xy[2];
    if (!ReadNumbers(node, xy, 2, 2))
        return false;
    value = {xy[0], xy[1]};
    return true;
}

bool FieldTraits<Vector3>::Read(const DataNode& node, Vector3& value, FieldReader&)
{
    // z starts as the field's present value, so [1, 2] read into (0, 0, 5) gives (1, 2, 5).
    float xyz[3] = {0.f, 0.f, value.z};
    if (!ReadNumbers(node, xyz, 2, 3))
        return false;
    value = {xyz[0], xyz[1], xyz[2]};
    return true;
}

bool FieldTraits<Color>::Read(const DataNode& node, Color& value, FieldReader&)
{
    return node.IsText() && ParseColor(node.AsText(), value);
}
