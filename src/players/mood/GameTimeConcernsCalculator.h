// How much a player should play for his squad status, and how much he does. Shares are of matches, 0 to 1; a
// loyal and unambitious player bears a little more or less.
#pragma once

#include "core/DateTime.h"
#include "players/squad/PlayerSquadStatus.h"

namespace GameTimeConcernsCalculator {
float GetMinExpectedRatioOfMinutesForPlayer(const PlayerData& player);
float GetMaxExpectedRatioOfMinutesForPlayer(const PlayerData& player);

DateTime GetPlayerSeasonStartDate(int playerID); // from which his matches count
float GetSeasonActualGameTimeRatio(int playerID);
float GetRecentActualGameTimeRatio(int playerID); // of the last five matches

// The season's matches of his club for which he was fit, and those of them in which he played
struct Matches {
    int fit = 0;
    int played = 0;
    int begun = 0; // played from the first minute
};
Matches CountMatches(int playerID);

bool EnoughGamesForTooLittleGameTime(int playerID);
bool IsGameTimeTooHighForSquadStatus(int playerID); // once there were enough games for that
ePlayerSquadStatus GetExpectedSquadStatusFromPlayerGameTime(int playerID);
} // namespace GameTimeConcernsCalculator
