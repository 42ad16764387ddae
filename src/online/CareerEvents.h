// What the analytics service hears of a career.
#pragma once

#include "online/AnalyticsLogger.h"

#include <string>
#include <vector>

struct ClubObjectivesData;

namespace CareerEvents {
// Adds what is known of the running career: "clubName", "leagueName", "currentLeague", "startingLeague",
// "gameMode", "matchesPlayed". Without a career it adds nothing.
AnalyticsLogger::Parameters About(const std::vector<std::string>& names,
                                  AnalyticsLogger::Parameters parameters = {});

void TrackNewGame();
void TrackSeasonComplete();               // before the season is counted
void TrackUsersLeague(const char* event); // something that happened to his club in the league it is in now
void TrackMatchComplete();                // after it has been counted
void TrackObjective(const ClubObjectivesData& objective); // that has ended
void TrackPlayerTransfer(int playerID, short clubToID, short clubFromID, int value);

// In the user's country. Who doesn't play just now is reminded by his device.
void TransferWindowOpens();
void TransferDeadlineApproaches();
void TransferWindowShuts();

// What was bought with credits
void TrackInstantSigning(int playerID, const std::string& product, int credits);
void LogInGamePurchaseEvent(const std::string& product, int credits);
} // namespace CareerEvents
