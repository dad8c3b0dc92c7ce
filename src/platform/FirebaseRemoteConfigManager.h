// The values that the makers can change from afar, by key. An operator's page may give others than the defaults:
//
//     { "pvp_betting_option_1": "1,3000", "k_number_iap_config": 1.5 }
//
// It counts as a whole or, with any slip, not at all; keys that the game doesn't have are passed over.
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

class HttpRequest;

class FirebaseRemoteConfigManager : public Component
{
public:
    // A text, or any bytes, stays as it is; the others become their text.
    using Value = std::variant<std::string, int, double, bool>;
    using Configs = std::vector<std::pair<std::string, Value>>;

    // Defaults, in place of whatever stood under these keys.
    void UpdateConfigs(const Configs& configs);
    ConfigValue GetValues(std::string_view key) const;
    // Asks the page that the player's online.json names. The callback comes when the values stand: at once without a page, and
    // not at all after a bad answer.
    void FetchData(std::function<void()> fetchSuccessCallback);

private:
    Routine Fetch(std::string address);
    bool FetchComplete(const HttpRequest& fetchTask); // whether it brought values
    bool Take(const std::string& page);

    std::map<std::string, ConfigValue, std::less<>> _defaults;
    std::function<void()> m_FetchSuccessCallback;
};
