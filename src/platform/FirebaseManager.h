// Values that the makers could change from afar. There is no far end: they are the defaults of its table.
#pragma once

#include "engine/scene/Component.h"

#include <string>

struct ConfigValue
{
    std::string StringValue;
    double DoubleValue() const;
};

class FirebaseManager : public Component
{
public:
    // Empty for a key that the table doesn't have.
    static ConfigValue GetConfigValue(std::string_view key);

    // Tells those who started before it that the values are there.
    void OnStart() override;
};
