// One account on several devices, each of which also plays on alone: what he has earned, bought, learned and
// spent on any of them counts once, in whichever order they hear of it.
#pragma once

#include <nlohmann/json.hpp>

#include <string>

namespace LocalMerge {
using Json = nlohmann::ordered_json;

// What has changed here since `before` changes the account as it is there.
Json Carry(const Json& here, const Json& before, const Json& there);

// An account holds the share of each device, all that was added and taken away on it: its credits are their
// sum.
constexpr const char* Shares = "Shares";

// Puts down as this device's own what it has changed since `before`. Throws without whole shares.
void Claim(Json& account, const Json& before, const std::string& device);
// An account without shares: it is new or damaged, or an earlier version has written it. What everybody
// begins with, `fresh`, counts once, even for who has begun on two devices.
void DivideFirst(Json& account, const Json& fresh);
// The latest that either of them knows of each device
Json Unite(Json account, const Json& other);
} // namespace LocalMerge
