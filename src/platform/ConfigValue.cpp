#include "platform/ConfigValue.h"

#include "engine/core/Text.h"

#include <charconv>

double ConfigValue::DoubleValue() const
{
    double value = 0.;
    return ParseDouble(Data, value) ? value : 0.;
}

std::int64_t ConfigValue::LongValue() const
{
    std::int64_t value = 0;
    const char* end = Data.data() + Data.size();
    const auto [read, error] = std::from_chars(Data.data(), end, value);
    return error == std::errc() && read == end ? value : 0;
}

bool ConfigValue::BooleanValue() const
{
    bool value = false;
    return ParseBool(Data, value) && value;
}
