#include "platform/FirebaseRemoteConfigManager.h"

#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/DataNode.h"
#include "online/OnlineSettings.h"

#include <cmath>

REGISTER_COMPONENT(FirebaseRemoteConfigManager);

namespace {
std::string TextOf(const FirebaseRemoteConfigManager::Value& value)
{
    if (const auto* text = std::get_if<std::string>(&value))
        return *text;
    if (const auto* isSo = std::get_if<bool>(&value))
        return *isSo ? "True" : "False";
    const auto* whole = std::get_if<int>(&value);
    return whole ? std::to_string(*whole) : ToText(std::get<double>(value));
}

bool IsNumber(const std::string& text)
{
    double number = 0.;
    return ParseDouble(text, number) && std::isfinite(number);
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
    return found == _defaults.end() ? ConfigValue() : found->second;
}

void FirebaseRemoteConfigManager::FetchData(std::function<void()> fetchSuccessCallback)
{
    m_FetchSuccessCallback = std::move(fetchSuccessCallback);
    Log::Info("Fetching Configs data...");
    if (const std::string address = OnlineSettings::Read().Config; !address.empty())
        StartRoutine(Fetch(address));
    else if (m_FetchSuccessCallback)
        m_FetchSuccessCallback();
}

Routine FirebaseRemoteConfigManager::Fetch(std::string address)
{
    constexpr float kMostSeconds = 10.f;
    const auto page = Http::Download(address, kMostSeconds);
    co_await page->ToEnd();
    if (FetchComplete(*page) && m_FetchSuccessCallback)
        m_FetchSuccessCallback();
}

bool FirebaseRemoteConfigManager::FetchComplete(const HttpRequest& fetchTask)
{
    constexpr int kGood = 200;
    const bool isGood = fetchTask.Error().empty() && fetchTask.Status() == kGood && Take(fetchTask.Body());
    if (isGood)
        Log::Info("Fetch completed successfully!");
    else
        Log::Warning("Fetch encountered an error.");
    return isGood;
}

bool FirebaseRemoteConfigManager::Take(const std::string& page)
{
    const DataNode answer = DataNode::Parse(page, "the page with the configuration");
    if (!answer.IsObject())
        return false;
    auto values = _defaults;
    for (const auto& [key, value] : answer.Members()) {
        const auto known = values.find(key);
        if (known == values.end())
            continue;
        if (!value.IsScalar() || (IsNumber(known->second.Data) && !IsNumber(value.AsText()))) {
            Log::Warning(value.Where() + ": \"" + key + "\" should be like " + known->second.Data);
            return false;
        }
        known->second = {value.AsText(), ValueSource::RemoteValue};
    }
    _defaults = std::move(values);
    return true;
}
