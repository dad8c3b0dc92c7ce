// One value of the remote configuration. Its bytes are a text, which reads as whatever the asker needs; what it can't be read as
// is 0, or false.
#pragma once

#include <cstdint>
#include <string>

enum class ValueSource
{
    StaticValue, // nobody knows this key: no bytes
    RemoteValue,
    DefaultValue
};

struct ConfigValue
{
    std::string Data;
    ValueSource Source = ValueSource::StaticValue;

    const std::string& StringValue() const { return Data; }
    const std::string& ByteArrayValue() const { return Data; }
    double DoubleValue() const;
    std::int64_t LongValue() const;
    bool BooleanValue() const; // "True", in whatever case
};
