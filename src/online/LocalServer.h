// The account service inside the program: it answers as the game's server would, and keeps each account in a
// file.
#pragma once

#include <nlohmann/json.hpp>

#include <filesystem>
#include <string>

namespace LocalServer {
// Of accounts, copies of careers and players. Devices may share one, which preferences.json names:
// "accounts": "/home/ada/shared". Otherwise it is the data folder.
std::filesystem::path Folder();
// Another folder, or none for the data folder. Accounts and copies come along; what was done there meanwhile
// counts, too.
// Once he has an account there, nothing is answered while the folder is missing or empty. False when nobody
// can write there.
bool MoveTo(const std::string& folder);

nlohmann::ordered_json Answer(const std::string& operation, const nlohmann::ordered_json& request);
} // namespace LocalServer
