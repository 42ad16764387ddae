// Formations of the user's own: he may put his outfield players on any free cell of the pitch, within limits.
// A shape that no formation has becomes one of his, kept under id 31 until he saves it under 28, 29 or 30.
// During a match each such shape has an id of its own from 32 on, and is forgotten with the match.
#pragma once

#include "tactics/CustomFormation.h"

#include <array>
#include <string>

namespace CustomFormationController {
inline constexpr std::array CustomFormationIDs = {28, 29, 30};
constexpr int CustomFormationIDSoftSave = 31;
constexpr int FirstInMatch = 32;

constexpr int FirstRow = 2; // the keeper, and a sweeper behind the defence, stay where they are

// Where the eleven stand, by slot
extern std::array<FormationPosData, 11> CurrentFormation;

void InitCurrentFormation(); // from the tactics being edited
// To a free cell
std::string WhyNotMove(int slot, FormationPosData to); // in the person's language; empty when he may
bool MovePlayer(int slot, FormationPosData to);        // false when he may not: a toast says why
void SaveCustomFormation(int formationID);             // with the instructions; saves the career
void LoadCustomFormation(int formationID);

void BeginMatch();                                   // no shape has been tried in it
const CustomFormation* FindInMatch(int formationID); // null for none
// The built-in one that comes nearest to a shape of his own, for whoever keeps it longer than he may
int GetLasting(int formationID);
} // namespace CustomFormationController
