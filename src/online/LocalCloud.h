// Copies of careers with the account service inside the program, in a folder for each user.
#pragma once

#include <nlohmann/json.hpp>

#include <string>

namespace LocalCloud {
using Json = nlohmann::ordered_json;

Json List(const std::string& user);
// In the place of the career's last copy, or in a free one; false when none of so many places is free.
bool Keep(const std::string& user, const Json& request, int places);
Json Fetch(const std::string& user, int place); // null for none
void Delete(const std::string& user, int place);
} // namespace LocalCloud
