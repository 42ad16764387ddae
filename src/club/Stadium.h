// The stands of the user's stadium: one of them at a time is rebuilt, higher than it was.
#pragma once

#include "club/StadiumPiece.h"

#include <array>
#include <functional>

namespace Stadium {
constexpr int MAX_STAND_LEVEL = 8;
constexpr int NUM_STANDS = 8; // with the corners

std::array<StadiumPiece, 8> SetupStadium(short clubID); // as the world data built it
void TakeOver(short clubID);            // the user's stadium is now this club's, as it was at first
const char* GetStandName(int position); // a text key

const StadiumPiece* GetUnderConstructionPiece(); // null for none
// What the person may build at this place just now. Level 1 of a corner doesn't exist, and none is higher
// than the stands beside it.
bool PieceIsUpgradable(const StadiumPiece& piece, int level);
bool HasRoof(const StadiumPiece& piece, int level);              // once it is so high
int GetCapacityDifference(const StadiumPiece& piece, int level); // seats that it would gain
// Seats that the ground can have once what is being built is open, and so many places more are built up to
// the top; one takes most of a season.
int GetCapacityWith(int topStands);
int GetCapacityAfter(int seasons); // the most by then; what is being built takes the first one
double GetStandCost(const StadiumPiece& piece, int level);

// Pays and begins. False when the club has no money for it or something else is being built.
bool UpgradePiece(int position, int level);
int GetFinishCost();                            // credits for opening it today
void FinishNow(std::function<void()> whenDone); // asks the server for them first
void EarnWeek(std::function<void()> whenDone);  // a video brings the opening a week closer
void ProcessStadiumUpgrade();                   // every hour

// People who would follow the user's club with so many seats; and with the best team in the largest stadium
int GetNewFanbase(int seats);
int GetMaxFanbase();

int GetGrassCut();  // the pattern of the mower, kept with the save slot
int NumGrassCuts(); // grows with the club zone
void NextGrassCut();
void ResetGrassCut();
} // namespace Stadium
