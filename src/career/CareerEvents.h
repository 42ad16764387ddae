// What the analytics service hears of a career.
#pragma once

struct ClubObjectivesData;

namespace CareerEvents {
void TrackNewGame();
void TrackSeasonComplete();               // before the season is counted
void TrackUsersLeague(const char* event); // something that happened to his club in the league it is in now
void TrackMatchComplete();                // after it has been counted
void TrackObjective(const ClubObjectivesData& objective); // that has ended
void TrackPlayerTransfer(int playerID, short clubToID, short clubFromID, int value);
} // namespace CareerEvents
