// How big the leagues and some clubs are on the transfer market, and which clubs are bitter rivals.
#pragma once

#include "core/Dictionary.h"
#include "core/Numbers.h"

#include <vector>

namespace TransferLeagueData {
extern const Dictionary<byte, byte>
    LEAGUE_TRANSFER_TIERS; // league id -> tier, for every league that can be played
extern const Dictionary<short, byte>
    CLUB_TRANSFER_TIERS; // club data id -> tier, for clubs above their league's
extern const Dictionary<short, std::vector<short>> CLUB_RIVALS; // by club data id; not always mutual
} // namespace TransferLeagueData
