// Rows of players who may be worth having: those that scouts have found, and those of the academy.
#pragma once

#include "core/RGYBCode.h"
#include "ui/Element.h"

#include <string>

namespace ProspectRow {
void SetWho(ui::Element& row, int playerID);         // "Position", "Flag", "Name", "Age"
void SetDevelopment(ui::Element& row, int playerID); // "Development": the arrow of his years
bool IsPotentialSecret();                            // a challenge may want it so
bool HasPotential(int playerID);                     // to be shown: who is grown up has none
// "Lower" and "Higher": never below what he is now, nor above 99
void SetPotential(ui::Element& row, int playerID, int lower, int higher);
// "Xavi would fit in perfectly at Leeds."
std::string DescribeChemistry(int playerID, RGYBCompatibility fit);
} // namespace ProspectRow
