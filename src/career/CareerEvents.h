// What the analytics service hears of a career.
#pragma once

namespace CareerEvents {
void TrackNewGame();
void TrackSeasonComplete(); // before the season is counted
void TrackMatchComplete();  // after it has been counted
void TrackPlayerTransfer(int playerID, short clubToID, short clubFromID, int value);
} // namespace CareerEvents
