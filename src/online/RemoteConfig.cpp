#include "online/RemoteConfig.h"

#include "platform/Files.h"

#include <nlohmann/json.hpp>

namespace {

const nlohmann::json& Value(std::string_view key) {
    static const nlohmann::json values = nlohmann::json::parse(Files::ReadResource("RemoteConfig.json"));
    static const nlohmann::json none;
    const auto found = values.find(key);
    return found == values.end() ? none : *found;
}

template <class Number>
Number NumberOr(std::string_view key, Number otherwise) {
    const nlohmann::json& value = Value(key);
    return value.is_number() ? value.get<Number>() : otherwise;
}

} // namespace

bool RemoteConfig::GetRemoteConfigValue(std::string_view key, bool otherwise) {
    const nlohmann::json& value = Value(key);
    return value.is_boolean() ? value.get<bool>() : otherwise;
}
int RemoteConfig::GetRemoteConfigValue(std::string_view key, int otherwise) {
    return NumberOr(key, otherwise);
}
std::int64_t RemoteConfig::GetRemoteConfigValue(std::string_view key, std::int64_t otherwise) {
    return NumberOr(key, otherwise);
}
double RemoteConfig::GetRemoteConfigValue(std::string_view key, double otherwise) {
    return NumberOr(key, otherwise);
}
std::string RemoteConfig::GetRemoteConfigValue(std::string_view key, std::string otherwise) {
    const nlohmann::json& value = Value(key);
    return value.is_string() ? value.get<std::string>() : otherwise;
}
