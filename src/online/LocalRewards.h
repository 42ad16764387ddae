// What the account service inside the program gives away: for coming back every day, for the release of the
// game, and for challenges.
#pragma once

#include <nlohmann/json.hpp>

namespace LocalRewards {
using Json = nlohmann::ordered_json;

Json Tables(const Json& account); // what he may know of them
// A clock that was ahead has left dates for which nobody should have to wait: they become now. False when all
// are sound.
bool BringBackDates(Json& account);

// Each changes the account and tells what was added; nothing at all: it wasn't due.
Json ClaimDailyLogin(Json& account);
Json GiveReleaseDay(Json& account);
Json GiveOnetime(Json& account, const std::string& rewardCode); // each once
} // namespace LocalRewards
