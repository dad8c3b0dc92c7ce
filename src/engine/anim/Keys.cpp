/*
 * Reads the moments of one value from data and works out what holds at a given time. Read sends
 * each moment through ReadValue, which settles the kind that all of them share, and leaves them
 * ordered by time. IndexAt and At count on that order, and At also needs at least one moment, so
 * ask IsEmpty first.
 */
#include "engine/anim/Keys.h"

#include "engine/core/Text.h"

// The first value sets the kind and later ones must fit it. When this returns false, m_Kind is as
// it was.
bool Keys::ReadValue(const DataNode& node, Values& values)
{
    Kind kind = Kind::Number;
    Color color;
    float number = 0.f;
    if (node.IsList()) {
        kind = Kind::Place;
        Vector3 place;
        FieldReader reader;
        if (!FieldTraits<Vector3>::Read(node, place, reader))
            return false;
        values = {place.x, place.y, place.z};
    } else if (node.GetKind() == DataNode::Kind::Bool) {
        kind = Kind::Switch;
        values = {node.AsText() == "true" ? 1.f : 0.f};
    } else if (node.GetKind() == DataNode::Kind::Number && ParseFloat(node.AsText(), number)) {
        // A number fills all four, so it has an x and a y when it stands among places.
        values = {number, number, number, number};
    } else if (node.IsText() && ParseColor(node.AsText(), color)) {
        kind = Kind::Color;
        values = {color.r, color.g, color.b, color.a};
    } else if (node.IsText()) {
        kind = Kind::Name;
    } else {
        return false;
    }
    // Places may be written as single numbers here and there.
    const bool mixes =
        (kind == Kind::Number && m_Kind == Kind::Place) || (kind == Kind::Place && m_Kind == Kind::Number);
    if (!m_Keys.empty() && kind != m_Kind && !mixes)
        return false;
    // One place among numbers makes the whole list places, and it stays so.
    m_Kind = mixes ? Kind::Place : kind;
    return true;
}

Keys Keys::Read(const DataNode& node, Ease usual)
{
    Keys keys;
    const auto add = [&keys](const DataNode& value, float time, Ease ease) {
        Values values{};
        if (!keys.ReadValue(value, values)) {
            FieldReader::Problem(value, "this value doesn't go with the others here");
            return;
        }
        keys.m_Keys.push_back({time, ease, values});
        // Grows together with m_Keys, so that an index from IndexAt fits both.
        keys.m_Names.push_back(value.AsText());
    };
    // [3, 4] is a place that holds all the time, but [[3, 4]] is the value 4 at 3 seconds.
    if (!node.IsList() || node.Items().empty() || !node.Items()[0].IsList()) {
        add(node, 0.f, Ease::Linear);
        return keys;
    }
    for (const DataNode& item : node.Items()) {
        const std::vector<DataNode>& parts = item.Items();
        float time = 0.f;
        Ease ease = usual;
        FieldReader reader;
        if (parts.size() < 2 || parts.size() > 3 || !ParseFloat(parts[0].AsText(), time))
            FieldReader::Problem(item,
                                 "a moment is written as [seconds, value] or [seconds, value, \"Ease\"]");
        else if (parts.size() == 3 && !FieldTraits<Ease>::Read(parts[2], ease, reader))
            FieldReader::Problem(parts[2], "expected " + FieldTraits<Ease>::Expects());
        else if (time < keys.Length())
            FieldReader::Problem(item, "this moment comes before the one above it");
        else
            add(parts[1], time, ease);
    }
    return keys;
}

int Keys::IndexAt(float time) const
{
    int index = 0;
    // Of several moments at the same time the last one wins. Before the first moment the index is
    // 0.
    while (index + 1 < static_cast<int>(m_Keys.size()) && m_Keys[index + 1].time <= time)
        ++index;
    return index;
}

Keys::Values Keys::At(float time) const
{
    const int index = IndexAt(time);
    const Key& key = m_Keys[index];
    // Switch and Name must stay last in Kind for this comparison. Past this line key.time < time <
    // next.time, so the division below is never by zero.
    if (index + 1 == static_cast<int>(m_Keys.size()) || time <= key.time || m_Kind >= Kind::Switch)
        return key.values;
    const Key& next = m_Keys[index + 1];
    // The ease is that of the moment ahead: from 0.8 at 0 to 1.05 at 0.15 with OutQuad, 0.075
    // seconds give 0.8 + 0.25 * 0.75 = 0.9875.
    const float done = Eased(next.ease, (time - key.time) / (next.time - key.time));
    Values values;
    for (int i = 0; i < 4; ++i)
        values[i] = Lerp(key.values[i], next.values[i], done);
    return values;
}

void Keys::Multiply(const Values& factors)
{
    for (Key& key : m_Keys)
        for (int i = 0; i < 4; ++i)
            key.values[i] *= factors[i];
}
