#include "engine/draw/ParticleValues.h"

bool FieldTraits<FloatRange>::Read(const DataNode& node, FloatRange& value, FieldReader& reader)
{
    if (!node.IsList()) {
        const bool read = FieldTraits<float>::Read(node, value.low, reader);
        value.high = value.low;
        return read;
    }
    return node.Items().size() == 2 && FieldTraits<float>::Read(node.Items()[0], value.low, reader) &&
           FieldTraits<float>::Read(node.Items()[1], value.high, reader);
}

bool FieldTraits<ColorChoice>::Read(const DataNode& node, ColorChoice& value, FieldReader& reader)
{
    if (node.IsList())
        return !node.Items().empty() && FieldTraits<std::vector<Color>>::Read(node, value.colors, reader);
    value = Color{};
    return FieldTraits<Color>::Read(node, value.colors.front(), reader);
}
