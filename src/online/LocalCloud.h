// Copies of careers with the account service inside the program, in a folder for each user.
#pragma once

#include <nlohmann/json.hpp>

#include <filesystem>
#include <string>

namespace LocalCloud {
using Json = nlohmann::ordered_json;

Json List(const std::string& user);
// In the place of the career's last copy, or in a free one; false when none of so many places is free.
bool Keep(const std::string& user, const Json& request, int places);
Json Fetch(const std::string& user, int place); // null for none
void Delete(const std::string& user, int place);
// Everybody's copies from another folder of accounts. Of two of the same career the one with the later day
// stays.
void BringFrom(const std::filesystem::path& folder);
} // namespace LocalCloud
