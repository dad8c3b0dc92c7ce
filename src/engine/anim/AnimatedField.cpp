/*
 * Turns a field's name and its keys into a function that writes the field for a given time and
 * weight. BindField tries the object's own fields first and leaves other names to the components.
 * The work of finding the field is done once, at binding; the functions then just test that their
 * target is still there. They hold the keys by reference.
 */
#include "engine/anim/AnimatedField.h"

#include "engine/anim/FieldHandle.h"
#include "engine/draw/Sprite.h"

namespace {
// Goes from the shown value towards the key by the weight: 4 towards 8 at 0.25 gives 5. The depth
// z stays as it was, and a full weight sets the key's values without any rounding from the mix.
Vector3 Mix(Vector3 now, const Keys::Values& to, float weight)
{
    return weight < 1.f ? Lerp(now, {to[0], to[1], now.z}, weight) : Vector3(to[0], to[1], now.z);
}

AnimatedField BindPlace(Ref<Object> object, const Keys& keys)
{
    return [object, &keys](float time, float weight) {
        if (!object)
            return;
        // Elements keep to their anchors.
        if (Layout* layout = object->GetLayout())
            layout->SetAnchoredPosition(Mix(layout->AnchoredPosition(), keys.At(time), weight).XY());
        else
            object->SetLocalPosition(Mix(object->LocalPosition(), keys.At(time), weight));
    };
}

AnimatedField BindSprite(const FieldHandle<SpriteRef>& field, const Keys& keys)
{
    // An empty name keeps its slot as an empty picture, so that the indices of IndexAt fit this
    // list.
    std::vector<SpriteRef> sprites;
    for (const std::string& name : keys.Names())
        sprites.push_back(name.empty() ? SpriteRef() : Sprites::Find(name));
    return [field, &keys, sprites = std::move(sprites)](float time, float weight) {
        // Pictures can't be mixed, so the keys take over at half the weight and below it the field
        // is left alone.
        if (field && weight >= 0.5f)
            *field = sprites[keys.IndexAt(time)];
    };
}

AnimatedField BindComponentField(const Object& object, std::string_view name, const Keys& keys)
{
    using Kind = Keys::Kind;
    // The type of the field and the kind of the keys must both match; otherwise the next type is
    // tried.
    if (const FieldHandle<float> field(object, name); field && keys.GetKind() == Kind::Number)
        return [field, &keys](float time, float weight) {
            if (field)
                *field = weight < 1.f ? Lerp(*field, keys.At(time)[0], weight) : keys.At(time)[0];
        };
    if (const FieldHandle<Color> field(object, name); field && keys.GetKind() == Kind::Color)
        return [field, &keys](float time, float weight) {
            const Keys::Values now = keys.At(time);
            if (field)
                *field = Lerp(*field, Color{now[0], now[1], now[2], now[3]}, weight);
        };
    if (const FieldHandle<bool> field(object, name); field && keys.GetKind() == Kind::Switch)
        return [field, &keys](float time, float weight) {
            // A switch is on for values above 0, and like a picture it has no halfway state.
            if (field && weight >= 0.5f)
                *field = keys.At(time)[0] > 0.f;
        };
    if (const FieldHandle<SpriteRef> field(object, name); field && keys.GetKind() == Kind::Name)
        return BindSprite(field, keys);
    // An empty function tests as false, which is how callers learn that nothing fits.
    return {};
}
} // namespace

AnimatedField BindField(Object& object, std::string_view field, const Keys& keys)
{
    const bool moves = keys.GetKind() == Keys::Kind::Place, counts = keys.GetKind() == Keys::Kind::Number;
    const Ref<Object> moved = &object;
    if (field == "At" && moves)
        return BindPlace(moved, keys);
    // Scale takes plain numbers as well as places.
    if (field == "Scale" && (moves || counts))
        return [moved, &keys](float time, float weight) {
            if (moved)
                moved->SetLocalScale(Mix(moved->LocalScale(), keys.At(time), weight));
        };
    if (field == "Angle" && counts)
        return [moved, &keys](float time, float weight) {
            // Adds a share of the turn still to go: with 40 degrees left, a weight of 0.5 adds 20.
            if (moved)
                moved->SetLocalAngle(moved->LocalAngle() +
                                     TurnBetween(moved->LocalAngle(), keys.At(time)[0]) * weight);
        };
    if (field == "Active" && keys.GetKind() == Keys::Kind::Switch)
        return [moved, &keys](float time, float weight) {
            if (moved && weight >= 0.5f)
                moved->SetActive(keys.At(time)[0] > 0.f);
        };
    // The names above come here too when their keys are of the wrong kind.
    return BindComponentField(object, field, keys);
}
