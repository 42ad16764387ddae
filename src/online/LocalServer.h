// The account service inside the program: it answers as the game's server would, and keeps the account in one
// file of the data folder.
#pragma once

#include <nlohmann/json.hpp>

#include <string>

namespace LocalServer {
nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request);
} // namespace LocalServer
