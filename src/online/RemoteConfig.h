// Switches that the game's server can set. Until it has set one, the caller's default holds.
#pragma once

#include <string>
#include <string_view>

namespace RemoteConfig {
inline bool GetRemoteConfigValue(std::string_view /*key*/, bool otherwise) {
    return otherwise;
}
inline std::string GetRemoteConfigValue(std::string_view /*key*/, std::string otherwise) {
    return otherwise;
}
} // namespace RemoteConfig
