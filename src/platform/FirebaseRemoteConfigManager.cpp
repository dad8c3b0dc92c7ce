/*
 * Keeps each value as text in a map, together with where it came from. UpdateConfigs turns the
 * variants into text, GetValues looks them up, and FetchData changes none of them.
 */
#include "platform/FirebaseRemoteConfigManager.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"

REGISTER_COMPONENT(FirebaseRemoteConfigManager);

namespace {
std::string TextOf(const FirebaseRemoteConfigManager::Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        return *text;
    if (const auto* isSo = std::get_if<bool>(&value))
        return *isSo ? "True" : "False";
    const auto* whole = std::get_if<int>(&value);
    // Only a double is left after the three tests, so std::get can't throw. Another type in Value
    // would need a test of its own above.
    return whole ? std::to_string(*whole) : ToText(std::get<double>(value));
}
} // namespace

void FirebaseRemoteConfigManager::UpdateConfigs(const Configs& configs)
{
    for (const auto& [key, value] : configs)
        _defaults.insert_or_assign(key, ConfigValue{TextOf(value), ValueSource::DefaultValue});
}

ConfigValue FirebaseRemoteConfigManager::GetValues(std::string_view key) const
{
    const auto found = _defaults.find(key);
    // An unknown key gives a default ConfigValue instead of an error.
    return found == _defaults.end() ? ConfigValue() : found->second;
}

void FirebaseRemoteConfigManager::FetchData(std::function<void()> fetchSuccessCallback)
{
    m_FetchSuccessCallback = std::move(fetchSuccessCallback);
    Log::Info("Fetching Configs data...");
    if (m_FetchSuccessCallback)
        m_FetchSuccessCallback();
}
