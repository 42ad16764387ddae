// What the players of a club think of each matter.
#pragma once

#include "players/mood/PlayerConcerns.h"

#include <optional>

struct PlayerData;
struct PlayerStatusInfo;

// How a player arrives at his opinion of his club, step by step.
struct ClubStatusMood {
    PlayerConcernSummary WithClubStatus;
    PlayerConcernSummary AfterRelegation;
    PlayerConcernSummary AfterTransferBan;
    PlayerConcernSummary AfterLoyalty;
    PlayerConcernSummary AfterColourCode;
    PlayerConcernSummary AfterSpotlight; // what he thinks
    bool WasRelegated;
};

struct ColourCodeMood {
    PlayerConcernSummary WithColourCode;
    PlayerConcernSummary AfterSpotlight; // what he thinks
};

struct WageMood {
    PlayerConcernSummary Mood;
    int Expected;
    float Acceptable;
    float Generous;
};

// How a club does in its running league.
struct LeagueResults {
    int Predicted, Actual; // places
    int GamesPlayed;
    float PointsPerGame;
};

// What a player makes of it: how far from the expected place his club may be.
struct ClubResultsMood : LeagueResults {
    int GreatDifference;      // places above the expected one
    int AcceptableDifference; // below it
    bool IsGreat() const { return Actual == 1 || Predicted - Actual >= GreatDifference; }
    bool IsAcceptable() const { return Predicted + AcceptableDifference >= Actual; }
};

namespace ConcernChecks {
void RunForClub(ConcernType type, short clubID);

// What all players of a club have in common is looked up once for them.
bool WasRelegated(short club);                             // last season
std::optional<LeagueResults> GetLeagueResults(short club); // none without a running league
ClubStatusMood GetClubStatusMood(const PlayerData& player, bool wasRelegated);
ColourCodeMood GetColourCodeMood(const PlayerData& player);
WageMood GetWageMood(const PlayerData& player);
ClubResultsMood GetClubResultsMood(const PlayerData& player, const LeagueResults& results);
float GetAveragePerformance(const PlayerData& player); // of his last month, 0 for too few games
PlayerConcernSummary GetFormMood(const PlayerData& player, float averagePerformance);

void CheckContractWage(int playerID); // also when he has signed a new contract

bool WantsToLeave(const PlayerData& player, const PlayerStatusInfo& status);
bool IsGladToGo(const PlayerData& player, const PlayerStatusInfo& status);
} // namespace ConcernChecks
