// The name packs that the account service inside the program knows: the files that somebody has put into the
// folder "NamePacks" beside his careers, and web addresses that he has told it.
#pragma once

#include <nlohmann/json.hpp>

#include <optional>
#include <string>

namespace LocalPacks {
using Json = nlohmann::ordered_json;

Json List(const Json& account, const std::string& search = ""); // whose name has this in it
std::string Add(Json& account, const Json& request);            // what is wrong with it, or nothing
std::optional<std::string> Read(const std::string& address);    // of a file in that folder only
} // namespace LocalPacks
