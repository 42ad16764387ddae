// One account on two devices that have played on without each other: what he has earned, bought, learned and
// spent on either counts. Before: as both knew it last.
#pragma once

#include <nlohmann/json.hpp>

namespace LocalMerge {
using Json = nlohmann::ordered_json;

Json Profiles(Json here, const Json& before, const Json& there); // what he hasn't touched here stays as there
Json Accounts(const Json& here, const Json& before, const Json& there);
} // namespace LocalMerge
