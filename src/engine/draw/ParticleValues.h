// The values that describe particles in data files: ranges to draw from, and values that change over a life.
#pragma once

#include "engine/data/Fields.h"

// 2 or [1, 3]: every particle gets its own number from the range.
struct FloatRange
{
    float low = 0.f, high = 0.f;
    constexpr FloatRange(float value = 0.f) : low(value), high(value) {}
    constexpr FloatRange(float from, float to) : low(from), high(to) {}
};

// "#ff8800", or a list of which every particle gets one.
struct ColorChoice
{
    std::vector<Color> colors{Color{}};
    ColorChoice(Color color = {}) : colors{color} {}
    ColorChoice(Color first, Color second) : colors{first, second} {}
};

// A value at a moment of a life, from 0 to 1; between two keys it changes evenly. In files [0.5, 2].
template <class T>
struct LifeKey
{
    float at = 0.f;
    T value{};
};
using FloatKeys = std::vector<LifeKey<float>>;
using ColorKeys = std::vector<LifeKey<Color>>;

// `usual` when there are no keys.
template <class T>
T ValueAt(const std::vector<LifeKey<T>>& keys, float at, T usual)
{
    if (keys.empty())
        return usual;
    std::size_t next = 0;
    while (next < keys.size() && keys[next].at <= at)
        ++next;
    if (next == 0)
        return keys.front().value;
    if (next == keys.size())
        return keys.back().value;
    const LifeKey<T>&from = keys[next - 1], &to = keys[next];
    return Lerp(from.value, to.value, (at - from.at) / (to.at - from.at));
}

template <>
struct FieldTraits<FloatRange> : PlainFieldTraits<FloatRange>
{
    static std::string Expects() { return "a number or [lowest, highest]"; }
    static bool Read(const DataNode& node, FloatRange& value, FieldReader& reader);
};

template <>
struct FieldTraits<ColorChoice> : PlainFieldTraits<ColorChoice>
{
    static std::string Expects() { return "a colour or a list of colours to choose from"; }
    static bool Read(const DataNode& node, ColorChoice& value, FieldReader& reader);
};

template <class T>
struct FieldTraits<LifeKey<T>> : PlainFieldTraits<LifeKey<T>>
{
    static std::string Expects() { return "[moment from 0 to 1, " + FieldTraits<T>::Expects() + "]"; }
    static bool Read(const DataNode& node, LifeKey<T>& key, FieldReader& reader)
    {
        return node.IsList() && node.Items().size() == 2 &&
               FieldTraits<float>::Read(node.Items()[0], key.at, reader) &&
               FieldTraits<T>::Read(node.Items()[1], key.value, reader);
    }
};
