// One account on two devices that have played on without each other: what he has earned, bought, learned and
// spent on either counts. Before: as both knew it last.
#pragma once

#include <nlohmann/json.hpp>

namespace LocalMerge {
using Json = nlohmann::ordered_json;

Json Profiles(Json here, const Json& before, const Json& there); // what he hasn't touched here stays as there
Json Accounts(const Json& here, const Json& before, const Json& there);

// The account on a device: as it has last seen it in the shared folder. In that folder: as it was when it
// came there from another one.
constexpr const char* LastShared = "LastShared";
constexpr const char* SharedSince = "SharedSince"; // when it came there; each folder has its own time
constexpr const char* Changes = "Changes";         // how often it was written

Json Without(const char* key, Json account);
// The known account with what another device or folder brings; null when they were never shared.
Json Unite(const Json& account, const Json& known);
// Whether the device has seen a later state in the folder than the one that is there: a backup was restored.
bool IsOlder(const Json& inFolder, const Json& onDevice);
// Whether the device knows something that is missing in the folder: the program was ended on the way there,
// or an older copy or a new drive stands in its place.
bool HasMore(const Json& onDevice, const Json& inFolder);
} // namespace LocalMerge
