// What the career clock does to many players at once.
#pragma once

#include <vector>

namespace PlayerList {
bool Process(); // once a day: fitness, injuries, morale
void ProcessFitness(int increaseAmount);
int GetFitnessAfterRest(int playerID, int days); // about
void ProcessUnmanagedClubsPlayerContracts();
void ProcessFreeAgents();
void GeneratePlayerContracts(); // the first contracts of a new career
void InitRGYBCodes();
std::vector<int> RetireAssoc(int associationID); // those whom new players must follow
void ForgetRetiredPlayers(); // once a year; lists of the past find them in the career's history
void RefreshPlayerCachedRatings();
void RefreshManagedPlayerCachedRatings();
void PostLoad();
} // namespace PlayerList
