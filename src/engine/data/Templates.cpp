/*
 * Keeps descriptions of objects by name and turns them into objects. Add stores a description as
 * it was written; the first Find puts its bases under it, builds a model and keeps that for later
 * calls. Building takes two passes: Build makes the objects, components and children and queues
 * the lookups of references, then the queued steps run over the finished tree. Copy makes a
 * separate tree from a model or another object and turns its inner references to the copy.
 */
#include "engine/data/Templates.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <filesystem>
#include <map>

namespace Templates {
namespace {
struct Template
{
    DataNode description;
    std::unique_ptr<Object> model;
};
// Entries of a map stay where they are when others are added, so a reference to one holds while
// more templates come in. std::less<> allows lookup by string_view.
std::map<std::string, Template, std::less<>>& All()
{
    static std::map<std::string, Template, std::less<>> all;
    return all;
}

std::string NameOf(const DataNode& node)
{
    const DataNode* name = node.Find("Name");
    return name ? name->AsText() : std::string();
}

// --- Descriptions: a template with its base under it.

void Merge(DataNode& base, const DataNode& changes);

// A child that the base has by the same name is changed; the others come behind.
void MergeChildren(DataNode& children, const DataNode& changes)
{
    // The match is looked up anew for each change, since Append may move the items. Base children
    // A and B with changes B and C give A, the changed B, then C; a change without a name is
    // appended.
    DataNode merged = children;
    for (const DataNode& change : changes.Items()) {
        const std::string name = NameOf(change);
        DataNode* old = nullptr;
        for (DataNode& child : merged.Items())
            if (!name.empty() && NameOf(child) == name)
                old = &child;
        if (old)
            Merge(*old, change);
        else
            merged.Append(change);
    }
    children = std::move(merged);
}

// Objects are merged member by member, other values are set whole: a base Rect with At and Size,
// changed by a Rect with At alone, keeps its Size, while a list of components gives way to the new
// list.
void Merge(DataNode& base, const DataNode& changes)
{
    for (const auto& [name, value] : changes.Members()) {
        DataNode* old = base.Find(name);
        if (name == "Children" && old)
            MergeChildren(*old, value);
        else if (old && old->IsObject() && value.IsObject())
            Merge(*old, value);
        else
            base.Set(name, value);
    }
}

constexpr int kDeepest = 12; // bases on the way down; a circle of them would fill the memory

// The whole description, children too, with nothing left to look up.
DataNode Expand(DataNode node, int depth = 0)
{
    // Each round puts one base under the node; that base's own "Base" comes along in `whole` and
    // drives the next round. The node's "Base" has to go before the merge, or it would override
    // that one and the same base would be taken again. Twelve bases pass, the thirteenth is
    // reported.
    while (const DataNode* baseName = node.Find("Base")) {
        const auto base = All().find(baseName->AsText());
        if (base == All().end() || ++depth > kDeepest) {
            FieldReader::Problem(*baseName, base == All().end()
                                                ? "there is no template \"" + baseName->AsText() + "\""
                                                : "templates contain each other in a circle");
            node.Erase("Base");
            return node;
        }
        DataNode whole = base->second.description;
        node.Erase("Base");
        Merge(whole, node);
        node = std::move(whole);
    }
    // Children come after the bases, so a change to a child is already merged into it when the
    // child's own base is put underneath, and wins over that base. `depth` is passed by value, so
    // siblings don't add to each other's count.
    if (DataNode* children = node.Find("Children"))
        for (DataNode& child : children->Items())
            child = Expand(std::move(child), depth);
    return node;
}

// --- Objects.

void ReadRect(Layout& layout, const DataNode& node, FieldReader& reader)
{
    if (node.IsText()) {
        if (node.AsText() != "Fill")
            FieldReader::Problem(node, "a rectangle is \"Fill\" or { ... }");
        layout.Fill();
        return;
    }
    // Read takes the members in file order, so what depends on order is collected first and
    // applied below: "Anchor" overrides AnchorMin and AnchorMax, and the offsets come after "At"
    // and "Size".
    Vector2 anchor, at, lowerLeft, upperRight;
    Fields fields;
    fields("Anchor", anchor)("AnchorMin", layout.anchorMin)("AnchorMax", layout.anchorMax)("Pivot",
                                                                                           layout.pivot);
    fields("At", at)("Size", layout.sizeDelta)("LowerLeft", lowerLeft)("UpperRight", upperRight);
    fields.Read(node, reader);
    if (node.Find("Anchor"))
        layout.anchorMin = layout.anchorMax = anchor;
    layout.SetAnchoredPosition(at);
    if (node.Find("LowerLeft") || node.Find("UpperRight"))
        layout.SetOffsets(lowerLeft, upperRight);
}

// The properties of an object itself, as its description names them.
struct OwnProperties
{
    std::string name, tag;
    int layer = 0;
    bool active = true;
    Vector3 at, scale{1.f, 1.f, 1.f};
    float angle = 0.f;

    void Describe(Fields& fields)
    {
        fields("Name", name)("Tag", tag)("Layer", layer)("Active", active)("At", at)("Scale", scale)("Angle",
                                                                                                     angle);
    }
    void Apply(Object& object) const
    {
        object.SetName(name);
        object.SetTag(tag);
        object.SetLayer(layer);
        object.SetActive(active);
        object.SetLocalPosition(at);
        object.SetLocalScale(scale);
        object.SetLocalAngle(angle);
    }
};

// `"Enemy": { "Class": "Diver", ... }` makes a Diver, a class derived from Enemy, with the values of the Enemy that a base
// template describes.
const ComponentType& ClassOf(const ComponentType& type, const DataNode& node)
{
    const DataNode* name = node.Find("Class");
    if (!name)
        return type;
    const auto named = ComponentTypes().find(name->AsText());
    if (named == ComponentTypes().end() || !named->second->make) {
        FieldReader::Problem(*name, "there is no class \"" + name->AsText() + "\"");
        return type;
    }
    if (!type.isKindOf(*named->second->make())) {
        FieldReader::Problem(*name, "\"" + name->AsText() + "\" is no \"" + std::string(type.name) + "\"");
        return type;
    }
    return *named->second;
}

void ReadComponent(Object& object, const ComponentType& type, const DataNode& node, FieldReader& reader)
{
    if (!node.IsObject()) {
        FieldReader::Problem(node, "a component is written as { ... }");
        return;
    }
    Component* component = object.Add(ClassOf(type, node));
    bool enabled = true;
    std::string ownClass;
    Fields fields;
    component->Describe(fields);
    // Listed so that Read knows both names instead of reporting them. `ownClass` isn't used
    // further; ClassOf has already taken the class from the node.
    fields("Enabled", enabled)("Class", ownClass);
    fields.Read(node, reader);
    // Asked while Build goes through the members in file order, so a "Rect" that stands below this
    // component hasn't made its layout yet.
    if (object.GetLayout())
        fields.BindByName(node, reader);
    component->SetEnabled(enabled);
}

// Fills an object that may already be known to others; the description outlives `later`.
void Build(Object& object, const DataNode& description, std::vector<std::function<void()>>& later)
{
    FieldReader reader{&object, &later};
    if (!description.IsObject()) {
        FieldReader::Problem(description, "an object is written as { ... }");
        return;
    }
    OwnProperties own;
    Fields fields;
    own.Describe(fields);
    for (const auto& [name, value] : description.Members()) {
        // A null member is passed over, so a template can take away a component of its base by
        // writing null for it.
        if (name == "Children" || value.IsNull()) {
            continue;
        } else if (name == "Rect") {
            ReadRect(object.MakeLayout(), value, reader);
        } else if (const Fields::Slot* slot = fields.Find(name)) {
            float even = 1.f;
            if (name == "Scale" && !value.IsList() && ParseFloat(value.AsText(), even))
                own.scale = {even, even, even};
            else if (!slot->type->read(value, slot->value, reader))
                FieldReader::Problem(value, "\"" + name + "\" expects " + slot->type->expects());
        } else if (const auto type = ComponentTypes().find(name); type != ComponentTypes().end()) {
            if (value.IsList())
                for (const DataNode& item : value.Items())
                    ReadComponent(object, *type->second, item, reader);
            else
                ReadComponent(object, *type->second, value, reader);
        } else {
            FieldReader::Problem(value,
                                 "\"" + name + "\" is neither a component nor a property of an object");
        }
    }
    // Apply sets the position even when there is no "At", which would undo what ReadRect placed.
    // So the position is saved first and put back unless the object has an "At" of its own.
    const bool placedByRect = object.GetLayout() && !description.Find("At");
    const Vector3 place = object.LocalPosition();
    own.Apply(object);
    if (placedByRect)
        object.SetLocalPosition(place);
    if (const DataNode* children = description.Find("Children"))
        for (const DataNode& child : children->Items())
            Build(object.AddModelChild(), child, later);
}
} // namespace

void AddFolder(const std::string& folder)
{
    std::vector<std::string> files;
    std::error_code error;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
        if (entry.path().extension() == ".json")
            files.push_back(entry.path().string());
    if (error)
        Log::Error(folder + ": the folder can't be read");
    // The order of a directory walk is unspecified; once sorted, the same one of two templates
    // with equal names wins each time.
    std::sort(files.begin(), files.end());
    for (const std::string& file : files)
        Add(DataNode::FromFile(file));
}

void Add(DataNode description)
{
    if (description.IsList()) {
        for (DataNode& item : description.Items())
            Add(std::move(item));
        return;
    }
    const std::string name = NameOf(description);
    if (name.empty()) {
        if (!description.IsNull())
            FieldReader::Problem(description, "a template needs a \"Name\"");
        return;
    }
    Template& added = All()[name];
    if (!added.description.IsNull())
        FieldReader::Problem(description, "\"" + name + "\" stands at " + added.description.Where() + " too");
    // The later of two equal names wins. Dropping the model makes the next Find build from the new
    // description; pointers to the old model end here.
    added.description = std::move(description);
    added.model.reset();
}

Object* Find(std::string_view name)
{
    const auto found = All().find(name);
    if (found == All().end())
        return nullptr;
    Template& wanted = found->second;
    if (!wanted.model) {
        // Known before it is whole: templates may refer to each other.
        wanted.model = std::make_unique<Object>();
        std::vector<std::function<void()>> later;
        // Has to last until the steps below have run, since they hold references to its nodes.
        // Expand works on a copy, so the stored description stays as it was written.
        const DataNode description = Expand(wanted.description);
        Build(*wanted.model, description, later);
        wanted.model->SetTemplateName(wanted.model->Name());
        for (const auto& step : later)
            step();
    }
    return wanted.model.get();
}

std::vector<std::string> Names(std::string_view prefix)
{
    std::vector<std::string> names;
    for (const auto& [name, ignored] : All())
        if (name.starts_with(prefix))
            names.push_back(name);
    return names;
}

std::string Where(std::string_view name)
{
    const auto found = All().find(name);
    return found == All().end() ? std::string() : found->second.description.Where();
}

// Destroys the models too, so pointers that Find gave out must no longer be used.
void Clear()
{
    All().clear();
}

std::vector<std::unique_ptr<Object>> BuildObjects(const DataNode& list)
{
    std::vector<std::unique_ptr<Object>> objects;
    std::vector<std::function<void()>> later;
    // All are expanded before the first is built: the queued steps keep addresses of nodes, which
    // a growing vector could move.
    std::vector<DataNode> descriptions;
    for (const DataNode& item : list.Items())
        descriptions.push_back(Expand(item));
    for (const DataNode& description : descriptions)
        Build(*objects.emplace_back(std::make_unique<Object>()), description, later);
    for (const auto& step : later)
        step();
    return objects;
}

} // namespace Templates

namespace {
void CopyTree(Object& to, const Object& from, ObjectCopy& copy)
{
    to.CopyOwnFrom(from);
    copy.objects[&from] = &to;
    for (const auto& component : from.Components()) {
        Component* made = component->IsForgotten() ? nullptr : to.Add(component->GetType());
        if (!made)
            continue;
        // dynamic_cast to void gives the start of the whole object, so a reference held through
        // some base class finds the same key.
        copy.components[dynamic_cast<const void*>(component.get())] = made;
        Fields target, source;
        made->Describe(target);
        component->Describe(source);
        target.CopyFrom(source, copy);
        made->SetEnabled(component->IsEnabled());
    }
    for (int i = 0; i < from.ChildCount(); ++i)
        CopyTree(to.AddModelChild(), *from.Child(i), copy);
}
} // namespace

std::unique_ptr<Object> Templates::Copy(const Object& original)
{
    auto copied = std::make_unique<Object>();
    ObjectCopy copy;
    CopyTree(*copied, original, copy);
    // Runs after the whole tree is copied, when both maps are full, and while `copy` still lives,
    // since the steps refer to it. References to something outside the original keep their target.
    for (const auto& step : copy.later)
        step();
    return copied;
}
