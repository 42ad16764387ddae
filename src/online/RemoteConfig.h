// Values that the game's server can set: prices, rewards, switches. Without a server those of the file that
// comes with the game hold.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace RemoteConfig {
// Asks the server, if there is one, what it has set. When it doesn't answer, all stays as it was.
void Fetch(std::function<void(bool changed)> whenOver);

// For a key that nobody has set, or set to something else, the caller's own value
bool GetRemoteConfigValue(std::string_view key, bool otherwise);
int GetRemoteConfigValue(std::string_view key, int otherwise);
std::int64_t GetRemoteConfigValue(std::string_view key, std::int64_t otherwise);
double GetRemoteConfigValue(std::string_view key, double otherwise);
std::string GetRemoteConfigValue(std::string_view key, std::string otherwise);
} // namespace RemoteConfig
