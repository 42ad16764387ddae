// A player's past, season by season: what he did on the pitch, what he won, where he went.
#pragma once

#include "persistence/CareerHistory.h"
#include "players/PlayerCareerStats.h"
#include "transfers/Transfer.h"

#include <string>
#include <vector>

struct PlayerSeason {
    std::string id;
    SeasonStatsContainer stats; // empty when he didn't play
    std::vector<PlayerAwardRec> awards;
    std::vector<Transfer> moves; // for a fee
};

// The oldest first; the running one is always among them.
std::vector<PlayerSeason> GetSeasonsOf(int playerID);
