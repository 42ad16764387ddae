#include "online/RemoteConfig.h"

#include "platform/Files.h"
#include "platform/Http.h"
#include "platform/Json.h"
#include "platform/Preferences.h"
#include "platform/Routine.h"

#include <fmt/format.h>

namespace {

using Json = json::Value;

constexpr int SecondsToAnswer = 7; // the game begins without the server's values

const Json& Defaults() {
    static const Json file = Json::parse(Files::ReadResource("RemoteConfig.json"));
    return file;
}
Json& Values() {
    static Json values = Defaults();
    return values;
}

Routine fetchFrom(std::string server, std::function<void(bool)> whenOver) {
    const auto answer = Http::Get(fmt::format("https://{}/RemoteConfig", server), SecondsToAnswer);
    co_await Until([&] { return answer->done; });
    const Json set = json::fromOutside(answer->body);
    bool changed = false;
    if (answer->ok() && set.is_object()) {
        Json values = Defaults();
        values.update(set);
        changed = values != Values();
        Values() = std::move(values);
    }
    whenOver(changed);
}

} // namespace

void RemoteConfig::Fetch(std::function<void(bool changed)> whenOver) {
    const std::string server = Preferences::GetString("server");
    server.empty() ? whenOver(false) : Start(fetchFrom(server, std::move(whenOver)));
}

bool RemoteConfig::GetRemoteConfigValue(std::string_view key, bool otherwise) {
    return json::valueOr(Values(), key, otherwise);
}
int RemoteConfig::GetRemoteConfigValue(std::string_view key, int otherwise) {
    return json::valueOr(Values(), key, otherwise);
}
std::int64_t RemoteConfig::GetRemoteConfigValue(std::string_view key, std::int64_t otherwise) {
    return json::valueOr(Values(), key, otherwise);
}
double RemoteConfig::GetRemoteConfigValue(std::string_view key, double otherwise) {
    return json::valueOr(Values(), key, otherwise);
}
std::string RemoteConfig::GetRemoteConfigValue(std::string_view key, std::string otherwise) {
    return json::valueOr(Values(), key, std::move(otherwise));
}
