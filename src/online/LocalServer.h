// The account service inside the program: it answers as the game's server would, and keeps the account in one
// file of the data folder.
#pragma once

#include <nlohmann/json.hpp>

#include <string>

namespace LocalServer {
constexpr const char* GameVersion = "1.0.0";

nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request);
} // namespace LocalServer
