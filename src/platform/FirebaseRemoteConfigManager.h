// The values that the makers could change from afar, by key. There is no service for it: the defaults stand.
#pragma once

#include "engine/scene/Component.h"
#include "platform/ConfigValue.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class FirebaseRemoteConfigManager : public Component
{
public:
    // A text, or any bytes, stays as it is; the others become their text.
    using Value = std::variant<std::string, int, double, bool>;
    using Configs = std::vector<std::pair<std::string, Value>>;

    // Defaults, in place of whatever stood under these keys.
    void UpdateConfigs(const Configs& configs);
    ConfigValue GetValues(std::string_view key) const;
    // The callback comes before this returns.
    void FetchData(std::function<void()> fetchSuccessCallback);

private:
    std::map<std::string, ConfigValue, std::less<>> _defaults;
    std::function<void()> m_FetchSuccessCallback;
};
