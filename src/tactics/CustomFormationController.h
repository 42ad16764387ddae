// Formations of the user's own: he may put his outfield players on any free cell of the pitch, within limits.
// A shape that no formation has becomes one of his, kept under id 31 until he saves it under 28, 29 or 30.
#pragma once

#include "tactics/FormationData.h"

#include <array>
#include <string>

namespace CustomFormationController {
inline constexpr std::array CustomFormationIDs = {28, 29, 30};
constexpr int CustomFormationIDSoftSave = 31;

constexpr int FirstRow = 2; // the keeper, and a sweeper behind the defence, stay where they are

// Where the eleven stand, by slot. During a match it may be a shape that no formation has; then the match
// goes on with the formation that was chosen last.
extern std::array<FormationPosData, 11> CurrentFormation;

void InitCurrentFormation(); // from the tactics being edited
// To a free cell
std::string WhyNotMove(int slot, FormationPosData to); // in the person's language; empty when he may
bool MovePlayer(int slot, FormationPosData to);        // false when he may not: a toast says why
void SaveCustomFormation(int formationID);             // with the instructions; saves the career
void LoadCustomFormation(int formationID);
} // namespace CustomFormationController
