// The account service inside the program: it answers as the game's server would, and keeps each account in a
// file.
#pragma once

#include <nlohmann/json.hpp>

#include <filesystem>
#include <string>

namespace LocalServer {
// Whoever has played here first has account.json, anybody else a file of his own.
std::filesystem::path FileOf(const std::string& owner);

nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request);
} // namespace LocalServer
