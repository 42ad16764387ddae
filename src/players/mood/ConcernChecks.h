// What the players of a club think of each matter.
#pragma once

#include "players/mood/PlayerConcerns.h"

struct PlayerData;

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

// What he makes of the place in the league, and how far from the expected one it may be.
struct ClubResultsMood {
    int Predicted, Actual; // places
    int GamesPlayed;
    float PointsPerGame;      // this season
    int GreatDifference;      // places above the expected one
    int AcceptableDifference; // below it
    bool IsGreat() const { return Actual == 1 || Predicted - Actual >= GreatDifference; }
    bool IsAcceptable() const { return Predicted + AcceptableDifference >= Actual; }
};

namespace ConcernChecks {
void RunForClub(ConcernType type, short clubID);

ClubStatusMood GetClubStatusMood(const PlayerData& player);
ColourCodeMood GetColourCodeMood(const PlayerData& player);
WageMood GetWageMood(const PlayerData& player);
ClubResultsMood GetClubResultsMood(const PlayerData& player); // of a club in a running league
float GetAveragePerformance(const PlayerData& player);        // of his last month, 0 for too few games
PlayerConcernSummary GetFormMood(const PlayerData& player, float averagePerformance);

// Wages; a contract length of -1 is what is left of the present one.
int GetExpectedWage(int playerID, int contractLength);
void CheckContractWage(int playerID); // also when he has signed a new contract
} // namespace ConcernChecks
